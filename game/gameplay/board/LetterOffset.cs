using System.Numerics;

/// <summary>How far an Arabic letter is moved to stand in the middle; y up.</summary>
/// <param name="cellOffset">On a tile whose side is 100.</param>
/// <param name="letterOffset">In the preview.</param>
public sealed record LetterOffset(Vector2 cellOffset, Vector2 letterOffset);
