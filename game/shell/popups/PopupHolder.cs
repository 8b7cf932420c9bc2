using Lumo;

/// <summary>The place for popups over a scene: what darkens the scene, and above that the popups.</summary>
public static class PopupHolder
{
    /// <summary>Over the scene's own layers; buttons can be lifted above it.</summary>
    internal const int DimOrder = 9;

    /// <summary>Popups are above whatever order a dim is given.</summary>
    private const int PopupOrder = 1000;

    /// <param name="dim">The name under which the hub finds what darkens this scene.</param>
    /// <param name="tapped">A tap beside the popup.</param>
    public static Node Make(string dim, Action? tapped = null) => new("PopupHolder", Rect.Fill)
    {
        new Node(dim, Rect.Fill) { new FadePanel(tapped) }.With(static node => node.Layer = DimOrder).Hidden(),
        new Node("ScaleHelper", Rect.Fill).With(static node => node.Layer = PopupOrder),
    };
}
