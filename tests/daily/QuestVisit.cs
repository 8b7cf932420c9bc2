/*
 * Plays through one daily quest as a player sees it, from the greeting to the quest that follows
 * the claimed reward. Prepare stores the progress one level short of the target, and Go then
 * solves that level, claims, and takes a photograph at each stage. Each step waits for a visible
 * state first, so the order of the steps is the order of the game's own screens.
 */
using codesubmodule;

/// <summary>Level 15 on a Monday: the quest greets, the level completes it, and its reward is claimed.</summary>
internal sealed class QuestVisit : Visit
{
    protected override int Level => 15;

    /// <summary>
    /// Null while anything else is on top, so the waits below simply go on until the quest's popup
    /// is there.
    /// </summary>
    private static DailyQuestPopupScript? Quest => PopupManager.instance.TopPopup as DailyQuestPopupScript;

    protected override void Prepare(string folder)
    {
        StandardPlayerPrefsManager.SetDailyQuestPopupOpen(0);
        StandardPlayerPrefsManager.SetDailyQuestTutorial(0);
        // Four of its five levels.
        var counters = StandardPlayerPrefsManager.DailyQuestCounters[DailyQuestType.LEVEL];
        // All three get the same value, so the four levels don't look like a fresh gain.
        counters.Count.Value = counters.Previous.Value = counters.PopupCount.Value = 4;
    }

    protected override void Go()
    {
        // Four of five is 0.8; the slightly lower bound allows for rounding and still waits until
        // the bar has filled.
        Until(static () => Quest is { progressBar.Share: > 0.79f }, "the quest");
        Photograph("greeting");
        Tap(static () => Quest?.startButton.Node, "Continue");
        SolveLevel();
        Until(static () => EndGameDPController.instance?.dailyQuestButton?.collectedController.Node.Find("Count") is { Alpha: > 0.9f }, "the gain");
        Photograph("gain");
        Until(static () => PopupManager.instance.IsTutorialActive() && GoalRun.EndScreen.dailyQuestButton!.claimTable.Active, "the tutorial");
        Pause(1);
        Photograph("tutorial");
        // Read before the claim, as the last wait compares against it.
        var coins = Ask(PlayerPrefsManager.GetCoin);
        Tap(static () => GoalRun.EndScreen.dailyQuestButton!.Node, "the quest's button");
        Tap(static () => Quest?.claimButton.Node, "Claim");
        Until(static () => PopupManager.instance.TopPopup?.Node.GetInChildren<Floating>() is not null, "the open box");
        Photograph("reward");
        Tap(static () => PopupManager.instance.TopPopup?.Node.Find("Claim"), "the reward");
        // The reward is 40 coins, and the next quest starts at zero with a target of 10 instead of
        // 5.
        Until(() => PlayerPrefsManager.GetCoin() == coins + 40
            && Quest is { progressText.Text: "0/10", startButton: { Live: true, interactable: true } }, "the next quest");
        Pause(1.5f);
        Photograph("next");
    }
}
