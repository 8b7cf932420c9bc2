using Lumo;

/// <summary>The view of the level map, for the menu's canvas.</summary>
public static class LevelMap
{
    /// <summary>The whole screen with its header; hidden until the menu switches it on.</summary>
    /// <param name="close">What the close button does.</param>
    public static Node Make(Action close) => new Node("SectionPanel", Rect.Fill)
    {
        new SectionController(),
        new SectionDynamicContentScroller(),
    }.Hidden();
}
