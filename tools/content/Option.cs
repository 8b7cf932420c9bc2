namespace Lumo.Content;

/// <summary>A word that a level may take, with the clue whose turn it is.</summary>
/// <param name="Worth">How well it suits the level: theme, difficulty, and how long it has been away.</param>
public sealed record Option(string Word, Clue Clue, int Worth)
{
    /// <summary>Whether the two can't stand on one board: they are the same, or one is part of the other or of its clue.</summary>
    public bool Betrays(Option other) => Word == other.Word || Shows(Word, other) || Shows(other.Word, this);

    static bool Shows(string word, Option other) => word.Length < 4
        ? other.Clue.Text.Split(Separators).Any(part => part.Equals(word, StringComparison.OrdinalIgnoreCase))
        : other.Word.Contains(word) || other.Clue.Text.Contains(word, StringComparison.OrdinalIgnoreCase);

    static readonly char[] Separators = [.. " ,.:;!?'’\"()-…،؟"];
}
