namespace Brio.Tavik.Monetization;

/// <summary>The strip at the screen's lower edge that a banner covers. Without banners it has no height.</summary>
public static class BottomArea
{
    /// <summary>Its height as a share of the screen's.</summary>
    public static float RelativeSafeHeight => 0;

    /// <summary>Called with both heights, the strip's and the banner's, when they change; let go when the scene ends.</summary>
    public static void AddListener(Action<float, float> listener) { }
}
