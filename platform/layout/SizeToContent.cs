using System.Numerics;

namespace Lumo;

/// <summary>Makes its node as large as the text, row, column or grid on it.</summary>
public sealed class SizeToContent : Layout
{
    /// <summary>The width follows; the height too unless told otherwise.</summary>
    public bool Width { get; set; } = true;

    public bool Height { get; set; } = true;

    public Vector2 Least { get; set; }

    public Vector2 Most { get; set; } = new(100_000);

    /// <summary>Added on each side of a text.</summary>
    public Inset Padding { get; set; }

    protected internal override void Arrange()
    {
        if (Node.Get<IContent>() is not { } content) return;
        var size = Node.Size;
        var wanted = content.Measure((Width ? Most.X : size.X) - Padding.Width) + new Vector2(Padding.Width, Padding.Height);
        wanted = Vector2.Clamp(wanted, Least, Most);
        Node.Size = new(Width ? MathF.Ceiling(wanted.X) : size.X, Height ? MathF.Ceiling(wanted.Y) : size.Y);
    }
}
