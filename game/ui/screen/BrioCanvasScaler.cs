using System.Numerics;
using Brio.Tavik.Monetization;
using Lumo;

/// <summary>
/// Makes room for the banner: the whole scene, with its popups, stands above the banner's strip and shrinks where it has to.
/// Add it before all else, so that the rest is built for the right size.
/// </summary>
public class BrioCanvasScaler : SceneSingleton<BrioCanvasScaler>
{
    /// <summary>The screen in layout units, without the banner's strip.</summary>
    public static Vector2 CanvasSize() => Stage.Size;

    /// <param name="relativeSafeHeight">The strip's height as a share of the screen's.</param>
    /// <param name="relativeBannerHeight">The banner's own; the strip holds it.</param>
    public void calculateSafeArea(float relativeSafeHeight, float relativeBannerHeight)
    {
        Node.Active = relativeSafeHeight > 0;
        Stage.BottomRoom = relativeSafeHeight;
    }

    protected override void OnBuild()
    {
        instance = this;
        // What is seen of the strip while the banner is hidden.
        Node.Rect = Rect.Between(0, -1, 1, 0);
        Node.Layer = DrawOrder.BannerRoom;
        Node.Add(new Shape(Look.Set.Bottom));
        calculateSafeArea(BottomArea.RelativeSafeHeight, BottomArea.RelativeBannerHeight);
        BottomArea.AddListener(calculateSafeArea);
    }
}
