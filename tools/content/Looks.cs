namespace Lumo.Content;

/// <summary>"gameproperties": colours and pictures of all sections and sets, shared by all languages.</summary>
public sealed record Looks(IReadOnlyList<Looks.Section> Sections)
{
    /// <summary>How a section shows itself on the level map.</summary>
    public sealed record Section(
        string SectionID, string FirstSetColor, string BGName, string MapName, IReadOnlyList<Set> Sets, IReadOnlyList<Set> HiddenSets);

    /// <summary>How a set looks while it is played.</summary>
    public sealed record Set(
        string SetID, string SectionID, string SetColor, string RibbonColor, string BackgroundImage, int XCoordinate = 0, int YCoordinate = 0);
}
