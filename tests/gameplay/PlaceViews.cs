using codesubmodule;

/// <summary>A level and its end screen with every button that can stand on them at once.</summary>
public static class PlaceViews
{
    [View]
    public static void LevelWithEverything()
    {
        Start();
        RewardRun.LetButterflyLand();
        // In play a package keeps the next butterfly away.
        RewardRun.Package.SetTimer();
        RewardRun.Package.ShowWaitingPackage();
        // The rockets have been fired by now, and their button has left.
        var rockets = GameplayComponentHolder.instance!.rocketButton;
        rockets.Node.Active = true;
        rockets.slideAnimator!.StartAnimation();
        LevelRun.Run(1);
    }

    /// <summary>Clovers stay below the dim: the hammer doesn't open them.</summary>
    [View]
    public static void HammerChoice()
    {
        Start();
        Finger.Tap(GameplayComponentHolder.instance!.hammerButton.Node);
        LevelRun.Run(2);
    }

    [View]
    public static void LevelEndWithEverything()
    {
        Start();
        LevelRun.Solve();
        var screen = EndGameDPController.instance!;
        LevelRun.Until(() => screen.ButtonsShown);
        screen.rocketBrioButton.Node.Active = true;
        LevelRun.Run(4);
    }

    private static void Start()
    {
        Gallery.StartAtMenu(level: 45, GoalRun.Saturday);
        StandardPlayerPrefsManager.SetFirstDailyPopupShown(1);
        PlayerPrefsManager.OnFirstExtraFound();
        PlayerPrefsManager.IncreaseRocket("test", 20, CoinIncreaseSource.Tutorial, requireLogging: false, onlyLog: false);
        PlayerPrefsManager.SetInGameRewardedNormalLevelChance(1);
        ShellRun.PlayLevel();
        LevelRun.Swipe(v2Gameplay.GameController.game!.currentSelectedWord!.word);
        LevelRun.Run(2);
    }
}
