/*
 * Opens a level in a fixed order, one frame after OnStart. In the player's own progress a gift and
 * an offer may open first, and a tutorial is scheduled only if nothing has taken the screen. Then,
 * in every mode, onNewGame lets the listeners build the level, and a delayed check ends it if it
 * was already complete.
 */
using System.Collections;
using static MainTutorialController;

namespace v2Gameplay;

/// <summary>What a level begins with: a gift, a note or an offer, and else a tutorial.</summary>
public sealed partial class GameController
{
    private IEnumerator delay()
    {
        // By then every object of the scene has had its first frame and listens.
        yield return null;
        if (OwnProgress)
        {
            // Gift and offer must come before the tutorial, which reads from tutorialControl
            // whether a popup has the screen.
            OpenGift();
            OpenOffer();
            StartTutorial();
        }
        // Done before onNewGame, so that listeners find the count of opened cells already set.
        if (game!.mode == GameMode.NORMAL && TestMode.ModeType == TestModeTypes.UNCROSSED) CountOpenedCells();
        onNewGame?.Invoke(game);
        // A level restored with all its words found may see no further guess, so this check is
        // what ends it.
        Movements.instance.executeWithDelay(checkLevelEnd, FirstEndCheck);
    }

    private static void OpenGift()
    {
        // The first condition that holds wins, so the order is the priority.
        var popups = PopupManager.instance;
        if (WelcomeGiftController.WelcomeGiftControl()) popups.OpenWelcomeGiftPopup();
        else if (CoinRefillController.CoinRefill()) popups.OpenCoinRefillPopup();
        else if (ThreeWordPopupController.ThreeWordPopupControl()) popups.OpenThreeWordPopup();
    }

    private static void OpenOffer()
    {
        var popups = PopupManager.instance;
        if (AccentPopupControl.LevelStartAccentPopup()) popups.OpenAccentPopup();
        else if (ProPopupController.LevelStartProPopup()) popups.OpenClubOffer(ProPopupOpenScene.LevelStart);
        else if (StarterPackPopupControl.LevelStartStarterPack()) popups.OpenStarterPackPopup();
    }

    /// <summary>Schedules what is to be explained now, one thing at most.</summary>
    private void StartTutorial()
    {
        // The first match wins here too. At level 6, with no hint, starter pack or rockets due, an
        // unfinished shuffle tutorial comes before the hammer's.
        if (tutorialControl || MainTutorialController.instance is not { } tutorial) return;
        var level = PlayerPrefsManager.GetLevel();
        if (level == 1) Later(tutorial.OpenWordTutorial, 0.5f);
        else if (level == 3) Later(tutorial.OpenShuffleTutorial, 0.5f);
        else if (level >= 5 && tutorial.HintDue) Later(tutorial.CheckHintTutorial, 1.2f);
        else if (StarterPackPopupControl.LevelStartStarterPack()) return;
        else if (RocketsDue(level)) Later(PopupManager.instance.OpenRocketTutorialPopup, 0.1f);
        else if (level >= 4 && !Done(Tutorials.ShuffleTutorial)) Later(tutorial.OpenShuffleTutorial, 0.5f);
        else if (level >= MegaHintController.firstLevel) Later(tutorial.OpenHammerTutorial, 1.2f);

        static void Later(Action open, float seconds) => Movements.instance.executeWithDelay(open, seconds);
    }

    /// <summary>The player is to be given the first rockets.</summary>
    private static bool RocketsDue(int level)
    {
        // Without a minimum_level entry no rockets are due, even if they are enabled.
        var rockets = RemoteClasses.instance.rocketParameters;
        return !Done(Tutorials.FreeRocketTutorial) && rockets.GetValueOrDefault("enabled").IntValue == 1
            && rockets.TryGetValue("minimum_level", out var least) && level >= least.IntValue;
    }
}
