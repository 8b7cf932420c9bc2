namespace Lumo.Content;

/// <summary>A word that a level may take, with the clue whose turn it is.</summary>
/// <param name="Worth">How well it suits the level: theme, difficulty, and how long it has been away.</param>
public sealed record Option(string Word, Clue Clue, int Worth)
{
    /// <summary>Whether the two can't stand on one board: they are the same, or one is part of the other or of its clue.</summary>
    public bool Betrays(Option other) => Word == other.Word || Shows(Word, other) || Shows(other.Word, this);

    private static bool Shows(string word, Option other) => other.Clue.Shows(word) || (word.Length >= Clue.TellingLength && other.Word.Contains(word));
}
