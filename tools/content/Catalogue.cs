namespace Lumo.Content;

/// <summary>"gamedata/gamedata" + language: the sections and sets of a language, in the order in which they are played.</summary>
public sealed record Catalogue(IReadOnlyList<Catalogue.Section> Sections)
{
    /// <summary>A landscape on the level map. Its id names its looks and its level file.</summary>
    public sealed record Section(string SectionID, string Title, int TotalLevelCount, IReadOnlyList<Set> Sets);

    /// <summary>A stretch of levels.</summary>
    public sealed record Set(
        string SetID, string SectionID, string SetName, string SetFullName, string TopText, string BottomText, int TotalLevelCount);
}
