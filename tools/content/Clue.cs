using System.Text.RegularExpressions;

namespace Lumo.Content;

/// <summary>One way to ask for a word.</summary>
/// <param name="Id">Number of the clue in its language, as the level files carry it.</param>
/// <param name="Difficulty">From 1 (a child gets it at once) to 5 (nice to crack).</param>
public sealed record Clue(int Id, string Text, int Difficulty, string Theme)
{
    /// <summary>A word of so many letters is noticed even inside a longer one.</summary>
    public const int TellingLength = 4;

    /// <summary>The text as answers are written: an alif carries no hamza or madda.</summary>
    private string Plain => Text.Replace('أ', 'ا').Replace('إ', 'ا').Replace('آ', 'ا');

    /// <summary>Whether the text gives a word away; a short one only when it stands alone, but for an Arabic article.</summary>
    public bool Shows(string word) => Plain.Contains(word, StringComparison.OrdinalIgnoreCase)
        && (word.Length >= TellingLength || Regex.IsMatch(Plain, $@"\b(ال)?{word}\b", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant));
}
