namespace Lumo;

/// <summary>Children from top to bottom.</summary>
public sealed class Column() : Strip(false);
