using Lumo;

namespace Brio.Tavik.Core.Internal;

/// <summary>The SDK's own views, on a canvas above the whole game that outlives every scene.</summary>
public static class UIElements
{
    /// <summary>Above all that the game draws.</summary>
    private const int Order = 5000;

    private static Node? _canvas;

    public static Node CanvasTransform
    {
        get
        {
            if (_canvas.Alive()) return _canvas;
            _canvas = new Node("SdkCanvas", Rect.Fill) { Layer = Order };
            Stage.Keep(_canvas);
            return _canvas;
        }
    }

    /// <summary>Puts a view on the canvas, or beside it if it brings a layer of its own.</summary>
    public static void Show(Node view)
    {
        if (view.Layer is null) CanvasTransform.Add(view);
        else Stage.Keep(view);
    }
}
