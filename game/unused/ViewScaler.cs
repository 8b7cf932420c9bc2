using Lumo;

/// <summary>Stacks views from the top, each with its share of the height; the last one stands at the bottom.</summary>
public sealed class ViewScaler : Component
{
    /// <summary>The height that there is, in layout units.</summary>
    public static float height;

    /// <summary>The height for which <see cref="heights"/> are given.</summary>
    public float referenceHeight = Rect.Design.Y;

    public Node[] views = [];

    public float[] heights = [];

    public void scale()
    {
        var top = 0f;
        for (var i = 0; i < views.Length; i++)
        {
            var own = heights[i] / referenceHeight * height;
            views[i].Rect = i == views.Length - 1 ? Rect.Bottom(own) : Rect.Top(own).Moved(0, -top);
            top += own;
        }
    }
}
