using Lumo;

namespace v2Gameplay;

/// <summary>The crossword board.</summary>
public sealed class BoardController : Component
{
    public static BoardController? instance;

    /// <summary>The level shown.</summary>
    public Level? game;

    /// <summary>The player has solved this level before.</summary>
    public bool oldLevel;

    protected override void OnCreate() => instance = this;
}
