namespace Lumo.Sounds;

/// <summary>What a clip is for. Clips of one kind are equally loud and stand in the same room.</summary>
internal sealed record Kind(string Name, double Loudness, double Room, double Decay)
{
    /// <summary>Under the finger, many times a minute.</summary>
    public static readonly Kind Tap = new("tap", -24, 0.05, 0.35);

    /// <summary>Things that move: popups, cards, letters.</summary>
    public static readonly Kind Move = new("move", -25, 0.07, 0.5);

    /// <summary>What the game says to a word or a button.</summary>
    public static readonly Kind Answer = new("answer", -21, 0.12, 0.9);

    /// <summary>Gifts, prizes and ends of levels.</summary>
    public static readonly Kind Reward = new("reward", -19, 0.16, 1.3);

    /// <summary>Longer scenes with music of their own.</summary>
    public static readonly Kind Scene = new("scene", -19, 0.2, 1.8);

    /// <summary>Clips that the game itself plays at a fraction of their volume.</summary>
    public static readonly Kind Hushed = new("hushed", -14, 0.03, 0.3);

    public static readonly Kind Music = new("music", -11.5, 0.22, 2.2);
}
