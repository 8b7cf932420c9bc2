using System.Numerics;

namespace Lumo;

/// <summary>Children of one size in rows and columns.</summary>
public sealed class Grid : Layout, IContent
{
    public Vector2 Cell { get; set; } = new(100);

    public Vector2 Gap { get; set; }

    public Inset Padding { get; set; }

    /// <summary>How many stand in a row; 0: as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>The first child's corner: 0 left and top, 1 right and bottom.</summary>
    public Vector2 Corner { get; set; }

    /// <summary>Where an incomplete row stands, and the whole when there is room left.</summary>
    public float Along { get; set; }

    public Vector2 Measure(float maxWidth)
    {
        var count = Node.Children.Count(Strip.Counts);
        var columns = Math.Min(Math.Max(1, count), ColumnsIn(maxWidth));
        var rows = (count + columns - 1) / columns;
        return new Vector2(columns, rows) * (Cell + Gap) - Gap + new Vector2(Padding.Width, Padding.Height);
    }

    protected internal override void Arrange()
    {
        var size = Node.Size;
        var columns = ColumnsIn(size.X);
        var count = Node.Children.Count(Strip.Counts);
        var height = (count + columns - 1) / columns * (Cell.Y + Gap.Y) - Gap.Y;
        var index = 0;
        foreach (var child in Node.Children)
        {
            if (!Strip.Counts(child)) continue;
            var (row, column) = Math.DivRem(index, columns);
            var inRow = Math.Min(columns, count - row * columns);
            var spare = size.X - Padding.Width - (inRow * (Cell.X + Gap.X) - Gap.X);
            var x = column * (Cell.X + Gap.X) + spare * Along;
            var y = row * (Cell.Y + Gap.Y);
            if (Corner.X == 1) x = size.X - Padding.Width - Cell.X - x;
            if (Corner.Y == 1) y = height - Cell.Y - y;
            Strip.Put(child, Padding.Left + x, Padding.Top + y, Cell);
            index++;
        }
    }

    private int ColumnsIn(float width) => Columns > 0
        ? Columns
        : Math.Max(1, (int)((width - Padding.Width + Gap.X + 0.01f) / (Cell.X + Gap.X)));
}
