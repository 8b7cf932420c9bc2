/// <summary>How many coins a player has, compared with others.</summary>
public enum GemSegmentationType
{
    /// <summary>Not compared.</summary>
    EMPTY,
    POOR,
    NORMAL,
    RICH,
}
