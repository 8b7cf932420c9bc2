using Lumo;

/// <summary>What the game's other screens ask the level map: whether a set was just finished, its size, and its sections' pictures.</summary>
public static class SectionController
{
    /// <summary>A finished set is being celebrated: the map still shows it as open.</summary>
    public static bool setCompleted;

    /// <summary>A hidden set that was just finished; -1: none.</summary>
    public static int hiddenSetCompleted = -1;

    /// <summary>The screen's size in layout units.</summary>
    public static float canvasWidth => Stage.Size.X;

    public static float canvasHeight => Stage.Size.Y;

    /// <summary>The screen's width by its height, measured against 9:16.</summary>
    public static float ratio => StandardNarrowScreenScript.GetRatio();

    /// <summary>The resource path of a section's picture by its <see cref="Section.BGName"/>, or none.</summary>
    public static string? GetSectionBGImage(string name) => name.Length > 0 && Resource.Has("BGImages/" + name) ? "BGImages/" + name : null;
}
