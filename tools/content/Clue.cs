namespace Lumo.Content;

/// <summary>One way to ask for a word.</summary>
/// <param name="Id">Number of the clue in its language, as the level files carry it.</param>
/// <param name="Difficulty">From 1 (a child gets it at once) to 5 (nice to crack).</param>
public sealed record Clue(int Id, string Text, int Difficulty, string Theme);
