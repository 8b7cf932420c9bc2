namespace Lumo;

/// <summary>Where the lines of a text stand. Start and end follow the direction in which the text reads.</summary>
public enum Align { Centre, Start, End, Left, Right }
