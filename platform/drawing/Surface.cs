namespace Lumo;

/// <summary>A kind of face with all that makes it look raised: what a <see cref="Shape"/> is made of.</summary>
public sealed record Surface(Fill Fill)
{
    /// <summary>Light inside the top edge.</summary>
    public Edge Highlight { get; init; }

    /// <summary>Soft shade inside the top edge, for what lies deeper than the rest.</summary>
    public Edge Hollow { get; init; }

    /// <summary>A line inside the whole edge.</summary>
    public Edge Outline { get; init; }

    /// <summary>A line round the outside of the edge.</summary>
    public Edge Rim { get; init; }

    /// <summary>The same shape a little lower: the thickness.</summary>
    public Edge Lip { get; init; }

    public Shadow? Shadow { get; init; }

    /// <summary>Part of the way to another surface; the shadow stays.</summary>
    public Surface Mix(Surface to, float share)
    {
        Edge Part(Edge a, Edge b) => new(a.Width == 0 ? b.Colour : b.Width == 0 ? a.Colour : a.Colour.Mix(b.Colour, share), float.Lerp(a.Width, b.Width, share));
        return this with
        {
            Fill = new(Fill.Top.Mix(to.Fill.Top, share), Fill.Bottom.Mix(to.Fill.Bottom, share), Fill.Round),
            Highlight = Part(Highlight, to.Highlight),
            Outline = Part(Outline, to.Outline),
            Lip = Part(Lip, to.Lip),
        };
    }

    public static implicit operator Surface(Fill fill) => new(fill);

    public static implicit operator Surface(SkiaSharp.SKColor colour) => new(new Fill(colour));
}
