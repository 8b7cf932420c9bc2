using Lumo;

/// <summary>The place for popups over a scene: what darkens the scene, and above that the popups.</summary>
public static class PopupHolder
{
    /// <param name="dim">The name under which the hub finds what darkens this scene.</param>
    /// <param name="tapped">A tap beside the popup.</param>
    public static Node Make(string dim, Action? tapped = null) => new("PopupHolder", Rect.Fill)
    {
        ShopCurtain.MakeHolder(),
        new Node(dim, Rect.Fill) { new FadePanel(tapped) }.With(static node => node.Layer = DrawOrder.Dim).Hidden(),
        new Node("ScaleHelper", Rect.Fill).With(static node => node.Layer = DrawOrder.Popup),
    };
}
