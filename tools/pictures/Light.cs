namespace Lumo.Pictures;

/// <summary>The light over a landscape. It tints the colours of the picture, never those of the board and wheel.</summary>
public enum Light
{
    /// <summary>The landscape's colours as they are.</summary>
    Own,
    Dawn,
    Noon,
    Dusk,
    Night,
    Mist,
}
