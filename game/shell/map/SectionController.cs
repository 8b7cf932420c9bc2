using Lumo;

/// <summary>What other screens ask the level map: whether a set was just finished, how narrow the screen is, and the sections' pictures.</summary>
public static class SectionController
{
    /// <summary>A finished set is being celebrated: the map still shows it as open.</summary>
    public static bool setCompleted;

    /// <summary>The screen's width by its height, measured against 9:16.</summary>
    public static float ratio => StandardNarrowScreenScript.GetRatio();

    /// <summary>The resource path of a section's picture by its <see cref="Section.BGName"/>, or null.</summary>
    public static string? GetSectionBGImage(string name) => name.Length > 0 && Resource.Has("BGImages/" + name) ? "BGImages/" + name : null;
}
