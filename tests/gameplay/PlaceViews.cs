using codesubmodule;
using Lumo;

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
        LevelRun.Run(1);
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

    private static Node Box(string name, Rect place) => new(name, place) { new Shape(Look.Paper, 24), new Label(Look.Least, name) };
}
