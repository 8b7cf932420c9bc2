/// <summary>Levels of a hidden set that share one large board, part after part.</summary>
public sealed class Adventure
{
    /// <summary>The upper edge of the topmost part, upwards.</summary>
    public static int yBorder;

    /// <summary>The part being played, from 0.</summary>
    public int curPos;

    public int slidePos;

    /// <summary>Columns and rows of all parts together.</summary>
    public int Width, Height;

    public List<Level> levels = [];
}
