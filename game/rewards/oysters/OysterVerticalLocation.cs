/// <summary>Whether an oyster lies in the board's upper rows or below them.</summary>
public enum OysterVerticalLocation { High, Low }
