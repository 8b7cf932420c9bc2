namespace Lumo.Content;

/// <summary>The road through all landscapes that a language's levels follow, as "journey.json" tells it.</summary>
public sealed record Journey(IReadOnlyList<Journey.Section> Sections)
{
    /// <summary>A landscape with the sets that lie in it.</summary>
    public sealed record Section(string Title, string Scene, IReadOnlyList<Set> Sets);

    /// <summary>A stretch of levels with its own picture and texts; "●" in <paramref name="Top"/> breaks the line.</summary>
    public sealed record Set(string Name, string FullName, string Top, string Bottom, int Levels);
}
