namespace Lumo;

/// <summary>What has become of the word that the player swipes.</summary>
public enum PreviewState { Swiping, Right, Wrong, FoundBefore }
