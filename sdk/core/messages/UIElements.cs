using Brio.Tavik.Admin;
using Lumo;

namespace Brio.Tavik.Core.Internal;

/// <summary>The SDK's own views, on a canvas above the whole game that outlives every scene.</summary>
public static class UIElements
{
    /// <summary>Above all that the game draws.</summary>
    private const int Order = 5000;

    private static Node? _canvas;
    private static Node? _iapLoading;

    public static Node CanvasTransform
    {
        get
        {
            if (_canvas.Alive()) return _canvas;
            _canvas = new Node("SdkCanvas", Rect.Fill) { Layer = Order };
            Stage.Overlay(_canvas);
            return _canvas;
        }
    }

    /// <summary>Keeps the player from the game during a purchase: seen from the first question on, until it is hidden.</summary>
    public static Node IAPLoading
    {
        get
        {
            if (_iapLoading.Alive()) return _iapLoading;
            _iapLoading = new Node("IAPLoading", Rect.Fill) { new PurchaseWait() };
            CanvasTransform.Add(_iapLoading);
            return _iapLoading;
        }
    }

    /// <summary>The game's click, which follows its sound switch.</summary>
    public static Action? ClickSound { get; set; }

    /// <summary>What a button does, after the click has sounded.</summary>
    public static Action WithClick(Action action) => () =>
    {
        ClickSound?.Invoke();
        action();
    };

    /// <summary>The testers' panel; it starts hidden.</summary>
    public static Node AdminPanel => field ??= Shown(new Node("AdminPanel", Rect.Fill) { new AdminPanel() }.Hidden());

    /// <summary>Opens the testers' panel, and floats over it.</summary>
    public static Node AdminPanelButton =>
        field ??= Shown(new Node("AdminPanelButton") { new AdminPanelButton() }.With(static node => node.Layer = Order + 1));

    /// <summary>Puts a view on the canvas, or beside it if it brings a layer of its own.</summary>
    public static void Show(Node view)
    {
        if (view.Layer is null) CanvasTransform.Add(view);
        else Stage.Overlay(view);
    }

    private static Node Shown(Node view)
    {
        CanvasTransform.Add(view);
        return view;
    }
}
