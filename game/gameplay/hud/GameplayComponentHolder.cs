using codesubmodule;
using Lumo;

/// <summary>The parts of the game scene's interface that other features show, hide and write on.</summary>
public sealed class GameplayComponentHolder : SceneSingleton<GameplayComponentHolder>
{
    /// <summary>The coin counter; it leads to the shop.</summary>
    public BrioButton shopButton = null!;

    /// <summary>Opens the settings.</summary>
    public BrioButton menuButton = null!;

    public BrioButton backButton = null!;
    public BrioButton hintButton = null!;
    public BrioButton hammerButton = null!;
    public BrioButton rocketButton = null!;

    /// <summary>The bank of extra words.</summary>
    public HippoButton? hippoButton;

    /// <summary>The offer of a gift for a video.</summary>
    public BrioButton? rewardedButton;

    /// <summary>The weekend event's ring.</summary>
    public readonly WeeklyEventInGameButtonController eventInGameButton = new();

    public LevelTitle levelTitle = new();

    /// <summary>Praise for a long word.</summary>
    public RibbonSet longWordRibbon = new();

    /// <summary>Praise at the end of the level.</summary>
    public RibbonSet endGameRibbon = new();

    /// <summary>The end-of-level screen, hidden until then.</summary>
    public EndGameDPController? endgame;

    protected override void OnCreate() => instance = this;
}
