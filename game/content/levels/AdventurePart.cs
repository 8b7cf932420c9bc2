/// <summary>Where a level stands in an <see cref="Adventure"/>. No scene uses it.</summary>
public enum AdventurePart
{
    NONE,
    START,
    MID,
    END,
}
