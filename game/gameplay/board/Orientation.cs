/// <summary>A word's direction on the board.</summary>
public enum Orientation
{
    HORIZONTAL,
    VERTICAL,
}
