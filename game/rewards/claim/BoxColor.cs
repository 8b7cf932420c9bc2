/// <summary>The box that a reward comes in.</summary>
public enum BoxColor
{
    /// <summary>None: the reward shows itself.</summary>
    CLEAR = -1,
    RED,
    PINK,
    DARKBLUE,
    LIGHTBLUE,
    GREEN,
    GOLD,
    LEGENDARY,
}
