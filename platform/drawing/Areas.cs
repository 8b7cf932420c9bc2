using SkiaSharp;

namespace Lumo;

/// <summary>A few rectangles of whole pixels that together hold all that was added.</summary>
internal sealed class Areas
{
    /// <summary>Each is drawn on its own: many small ones would cost more than a large one.</summary>
    private const int Most = 6;

    /// <summary>Two become one if that adds no more than this share of pixels.</summary>
    private const float Waste = 0.25f;

    private readonly List<SKRectI> _areas = [];

    public int Count => _areas.Count;

    public SKRectI this[int number] => _areas[number];

    public float AllPixels
    {
        get
        {
            var all = 0f;
            foreach (var area in _areas) all += Pixels(area);
            return all;
        }
    }

    public void Clear() => _areas.Clear();

    public void Add(SKRect area)
    {
        if (area.IsEmpty) return;
        var added = new SKRectI((int)MathF.Floor(area.Left), (int)MathF.Floor(area.Top), (int)MathF.Ceiling(area.Right), (int)MathF.Ceiling(area.Bottom));
        for (var i = 0; i < _areas.Count; i++)
        {
            var both = SKRectI.Union(_areas[i], added);
            if (both == _areas[i]) return;
            if (Pixels(both) > (1 + Waste) * (Pixels(_areas[i]) + Pixels(added))) continue;
            // The larger one may now meet those that were passed by.
            _areas.RemoveAt(i);
            added = both;
            i = -1;
        }
        _areas.Add(added);
        if (_areas.Count > Most) JoinNearest();
    }

    /// <summary>Joins the two that add the fewest pixels by it.</summary>
    private void JoinNearest()
    {
        var (first, second, least) = (0, 0, float.MaxValue);
        for (var i = 0; i < _areas.Count; i++)
            for (var j = i + 1; j < _areas.Count; j++)
            {
                var more = Pixels(SKRectI.Union(_areas[i], _areas[j])) - Pixels(_areas[i]) - Pixels(_areas[j]);
                if (more < least) (first, second, least) = (i, j, more);
            }
        var both = SKRectI.Union(_areas[first], _areas[second]);
        _areas.RemoveAt(second);
        _areas.RemoveAt(first);
        Add(both);
    }

    private static float Pixels(SKRectI area) => (float)area.Width * area.Height;
}
