using Lumo;
using v2Gameplay;

/// <summary>A Friday: the notice, the introduction, clovers, and the prizes up to the last one.</summary>
internal sealed class CloverVisit : Visit
{
    /// <summary>Level 20 ends a set, and its card leaves no room for a tutorial.</summary>
    protected override int Level => 21;

    protected override DateTime Time => GoalRun.Friday;

    private static WeeklyEventProgressPopup? Progress => PopupManager.instance.TopPopup as WeeklyEventProgressPopup;

    private static WeeklyEventIntroductionPopupScript? Introduction => PopupManager.instance.TopPopup as WeeklyEventIntroductionPopupScript;

    protected override void Prepare(string folder)
    {
        PlayerPrefsManager.SetWeeklyEventPopupOpen(0, eventId: 1);
        PlayerPrefsManager.SetWeeklyGameTutorialOpened(0);
        PlayerPrefsManager.SetWeeklyEventCurrentCloverCount(179, eventId: 1);
    }

    protected override void Go()
    {
        Tap(static () => GoalRun.EventButton.Node, "Soon");
        Until(static () => Introduction is { animator.Playing: false }, "the notice");
        Photograph("notice");
        Ask(static () =>
        {
            Clock.Set(GoalRun.StartHour.AddSeconds(-1));
            return true;
        });
        Until(static () => Introduction is null, "the start hour");
        Tap(static () => GoalRun.EventButton.Node, "the event's button");
        Tap(static () => Introduction?.okButton.Node, "Let's go");
        Until(static () => LevelRun.MaySwipe && GoalRun.Clovers.Length > 0, "clovers");
        Photograph("board");
        while (Ask(static () => !WeeklyEventGameManager.instance!.IsCloverAnim)) SwipeAnswer();
        Pause(0.6f);
        Photograph("flight");
        if (Ask(static () => !GameController.instance!.levelFinished)) SolveLevel();
        Until(static () => PopupManager.instance.IsTutorialActive(), "the tutorial");
        Tap(static () => GoalRun.EndScreen.weeklyEventBrioButton!.Node, "the event's link");
        Until(static () => Progress is { bubble.Prize: 0 }, "the first prize");
        Mouse.Hold(Ask(static () => Player.Middle(Progress!.stages[3].Node)), () =>
        {
            Until(static () => Progress is { bubble: { Prize: 3, Node.Alpha: 1 } }, "the preview");
            Photograph("preview");
        });
        for (var prize = 0; prize < 4; prize++)
        {
            Tap(static () => Progress is { claimButton: { Usable: true } collect } ? collect.Node : null, "Collect");
            Until(() => GoalRun.Event.Progress.IsTaken(prize), "the prize");
        }
        Tap(static () => Progress?.closeButton.Node, "Close");
        Until(static () => !PopupManager.instance.fadePanel!.Active && !GoalRun.EndScreen.weeklyEventBrioButton!.Node.Active, "the button's leaving");
        Photograph("finished");
    }
}
