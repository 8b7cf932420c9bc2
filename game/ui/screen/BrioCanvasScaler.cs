using System.Numerics;
using Brio.Tavik.Monetization;
using Lumo;

/// <summary>Keeps a panel above the strip that a banner takes from the screen's lower edge.</summary>
public class BrioCanvasScaler : SceneSingleton<BrioCanvasScaler>
{
    private float _strip;

    protected override void OnCreate()
    {
        instance = this;
        BottomArea.AddListener(calculateSafeArea);
        Stage.Resized += Fit;
        calculateSafeArea(BottomArea.RelativeSafeHeight, 0);
    }

    protected override void OnDestroy() => Stage.Resized -= Fit;

    /// <param name="relativeSafeHeight">The strip's height as a share of the screen's.</param>
    /// <param name="relativeBannerHeight">The banner's own; the strip holds it.</param>
    public void calculateSafeArea(float relativeSafeHeight, float relativeBannerHeight)
    {
        _strip = relativeSafeHeight;
        if (!Destroyed) Fit();
    }

    /// <summary>The screen in layout units.</summary>
    public static Vector2 CanvasSize() => Stage.Size;

    private void Fit()
    {
        Node.Rect = Rect.Fill;
        Node.OffsetMin = new(0, Stage.Size.Y * _strip);
    }
}
