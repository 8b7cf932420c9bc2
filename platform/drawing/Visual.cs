using SkiaSharp;

namespace Lumo;

/// <summary>A component that draws its node. Setters of anything visible call <see cref="Changed"/>.</summary>
public abstract class Visual : Component
{
    private SKColor _colour = SKColors.White;

    /// <summary>The colour, or the tint of a picture; its alpha counts with the node's.</summary>
    public SKColor Colour
    {
        get => _colour;
        set => Set(ref _colour, value);
    }

    /// <summary>How far it may draw beyond its node's edge: the shadow of a panel, or the way that particles fly.</summary>
    protected internal virtual float Reach => 80;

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
    protected static void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    protected static void Changed() => Stage.Invalidate();
}
