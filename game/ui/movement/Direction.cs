namespace BrioBase;

/// <summary>The side of its place on which an object waits.</summary>
public enum Direction { Up, Down, Left, Right }
