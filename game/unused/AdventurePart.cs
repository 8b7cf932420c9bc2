/// <summary>Where a level stands in an <see cref="Adventure"/>.</summary>
public enum AdventurePart
{
    NONE,
    START,
    MID,
    END,
}
