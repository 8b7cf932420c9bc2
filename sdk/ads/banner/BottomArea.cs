using System.Numerics;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Monetization.Internal;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Monetization;

/// <summary>
/// The room that is kept for the banner at the screen's lower edge; it stays while the banner is only hidden. Listeners get the
/// height of that room and of the banner's background, as shares of the screen's.
/// </summary>
public sealed class BottomArea
{
    /// <summary>Above the game, below the ad itself.</summary>
    private const int Layer = 4000;

    private static BottomArea? _Instance;
    private static Action<float, float>? _OnVisibilityChanged;
    private static Action<float, float>? _OnVisibilityChangedPersistent;

    private readonly SafeArea _safeArea = new();
    private readonly BannerArea _bannerArea = new();

    /// <summary>Null while the area is off.</summary>
    private Vector2? _size;

    static BottomArea() => Scenes.Unloaded += static _ => _OnVisibilityChanged = null;

    internal BottomArea()
    {
        _Instance = this;
        // The penalty's skin lies on the background.
        foreach (var strip in new BottomStrip[] { _bannerArea, _safeArea })
            UIElements.CanvasTransform.Add(new Node(strip.GetType().Name) { strip }.With(static node => node.Layer = Layer).Hidden());
        Stage.Resized += OnResized;
    }

    /// <summary>0 while no room is kept.</summary>
    public static float RelativeSafeHeight => _Instance?._safeArea.relativeHeight ?? 0;

    public static float RelativeBannerHeight => _Instance?._bannerArea.relativeHeight ?? 0;

    /// <summary>Adds a listener that is dropped when the scene ends.</summary>
    public static void AddListener(Action<float, float> listener) => _OnVisibilityChanged += listener;

    public static void RemoveListener(Action<float, float> listener) => _OnVisibilityChanged -= listener;

    public static void AddPersistentListener(Action<float, float> listener) => _OnVisibilityChangedPersistent += listener;

    public static void RemovePersistentListener(Action<float, float> listener) => _OnVisibilityChangedPersistent -= listener;

    /// <param name="size">The banner's proportions.</param>
    internal void Activate(Vector2 size)
    {
        if (_size is not null) return;
        _size = size;
        _safeArea.SetSize(size);
        _safeArea.ChangeSkin(PenaltyManager.Status);
        Notify(RelativeSafeHeight, RelativeBannerHeight);
        PenaltyManager.AddPersistentListener(_safeArea.ChangeSkin);
    }

    internal void Deactivate()
    {
        if (_size is null) return;
        _size = null;
        _safeArea.SetSize(Vector2.Zero);
        ShowBannerArea(false);
        Notify(0, 0);
        PenaltyManager.RemovePersistentListener(_safeArea.ChangeSkin);
    }

    /// <summary>The skin goes with the background: scenes that hide the banner have their own buttons in its place.</summary>
    internal void ShowBannerArea(bool shown)
    {
        if (shown) _bannerArea.SetSize(_size!.Value);
        _safeArea.Node.Active = _bannerArea.Node.Active = shown;
    }

    private static void Notify(float safeHeight, float bannerHeight)
    {
        _OnVisibilityChanged.SafeInvoke(safeHeight, bannerHeight);
        _OnVisibilityChangedPersistent.SafeInvoke(safeHeight, bannerHeight);
    }

    private void OnResized()
    {
        if (_size is not { } size) return;
        var before = RelativeSafeHeight;
        _safeArea.SetSize(size);
        if (_bannerArea.Node.Active) _bannerArea.SetSize(size);
        if (RelativeSafeHeight != before) Notify(RelativeSafeHeight, RelativeBannerHeight);
    }
}
