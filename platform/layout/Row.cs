namespace Lumo;

/// <summary>Children from left to right.</summary>
public sealed class Row() : Strip(true);
