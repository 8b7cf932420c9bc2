namespace Lumo.Sounds;

/// <summary>How one clip is made, and its place in the game's sound list.</summary>
internal sealed record Recipe(string Place, string File, Kind Kind, Action<Tape> Play)
{
    /// <summary>The longest that it may ring.</summary>
    public double Seconds { get; init; } = 4;

    /// <summary>The game pans it by the place of a letter, so it has one channel.</summary>
    public bool Mono { get; init; }

    /// <summary>Decibels below its kind, for what is heard in quick succession; at most 1.2.</summary>
    public double Softer { get; init; }

    /// <summary>The length after which it starts again without a seam; 0 for a clip that ends.</summary>
    public double Loop { get; init; }
}
