using Lumo;

namespace v2Gameplay;

/// <summary>Runs one level. Its static fields hand the level over from scene to scene.</summary>
public sealed class GameController : Component
{
    public static GameController? instance;

    /// <summary>-1 plays the player's own progress, any other number plays that level again.</summary>
    public static int levelToOpen = -1;

    public static GameMode mode;

    public static bool daily;

    public static bool dailyMeta;

    /// <summary>The hidden set being played.</summary>
    public static string adventureSetId = "";

    /// <summary>The level being played.</summary>
    public static Level? game;

    protected override void OnCreate() => instance = this;
}
