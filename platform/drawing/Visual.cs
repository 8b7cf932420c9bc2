using SkiaSharp;

namespace Lumo;

/// <summary>A component that draws its node. Setters of anything visible call <see cref="Changed"/>.</summary>
public abstract class Visual : Component
{
    private SKColor _colour = SKColors.White;

    /// <summary>Counts how often its look has changed.</summary>
    internal int Version { get; private set; }

    /// <summary>Its place in the last <see cref="Sketch"/> of the screen.</summary>
    internal int SketchedAt { get; set; }

    /// <summary>The colour, or the tint of a picture; its alpha counts with the node's.</summary>
    public SKColor Colour
    {
        get => _colour;
        set => Set(ref _colour, value);
    }

    /// <summary>How far it may draw beyond its node's edge: the shadow of a panel.</summary>
    protected internal virtual float Reach(float width, float height) => 80;

    /// <summary>The rectangle that it may draw in, in the space of <see cref="Draw"/>; for what lies elsewhere than round its node.</summary>
    protected internal virtual SKRect Extent(float width, float height)
    {
        var reach = Reach(width, height);
        return new(-reach, -reach, width + reach, height + reach);
    }

    /// <summary>Grows an extent, which may be empty, by a square round a point.</summary>
    protected static SKRect Including(SKRect extent, SKPoint point, float reach)
    {
        var square = new SKRect(point.X - reach, point.Y - reach, point.X + reach, point.Y + reach);
        return extent.IsEmpty ? square : SKRect.Union(extent, square);
    }

    /// <summary>Nothing behind it can be seen through its rectangle.</summary>
    internal virtual bool Hides => false;

    /// <summary>Draws into a space whose origin is the node's upper left corner, y down, in layout units.</summary>
    protected internal abstract void Draw(SKCanvas canvas, float width, float height, float alpha);

    /// <summary>Undoes the mirroring of a mirrored parent, for what must stay readable; true: restore the canvas afterwards.</summary>
    protected bool TurnBack(SKCanvas canvas, float width)
    {
        if (!Node.Mirrored) return false;
        canvas.Save();
        canvas.Scale(-1, 1, width / 2, 0);
        return true;
    }

    /// <summary>Sets a field of anything visible.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    /// <summary>It has to be drawn anew, though its node has stayed as it is.</summary>
    protected void Changed()
    {
        Version++;
        Stage.Invalidate();
    }
}
