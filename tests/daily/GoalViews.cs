/*
 * Brings the game to one moment of the daily quest or the weekend event for each view and leaves
 * it standing there. The quest's popup and its end screen go through Quest and QuestAtLevelEnd,
 * which set the day and the counts; the event's views go through Show, which sets theme and day,
 * reloads the menu and then runs the view's own action. All of it works on the static state of the
 * running game, so each view starts anew with Gallery.StartAtMenu before it touches counts or
 * popups.
 */
using codesubmodule;
using static GoalRun;

/// <summary>The daily quest, and the weekend event in both its themes.</summary>
public static class GoalViews
{
    /// <summary>
    /// Show writes these numbers into the type of the event's record, so they must stay the values
    /// that the game reads there.
    /// </summary>
    private const int Clover = 0, Starfish = 1;

    [View(AllSizes = true)]
    public static void QuestNew() => Quest(FreshRun.Monday, count: 0);

    [View(AllSizes = true)]
    public static void QuestWords() => Quest(Tuesday, count: 18);

    [View(AllSizes = true)]
    public static void QuestButterflyCaught() => Quest(Friday, count: 1);

    [View(AllSizes = true)]
    public static void QuestGain() => QuestAtLevelEnd(count: 12, seconds: 1.2f);

    [View(AllSizes = true)]
    public static void QuestTutorial() => QuestAtLevelEnd(count: 28, seconds: 4);

    [View(AllSizes = true)]
    public static void QuestWordMark()
    {
        Gallery.StartAtMenu(level: 22, Tuesday);
        ShellRun.PlayLevel();
        LevelRun.Swipe(v2Gameplay.GameController.game!.currentSelectedWord!.word);
        LevelRun.Run(0.9f);
    }

    [View(AllSizes = true)]
    public static void QuestDebugPanel() => Show(Clover, static () => PopupManager.instance.OpenDailyQuestDebugPanel());

    [View(AllSizes = true)]
    public static void EventDebugPanel() => Show(Clover, static () => PopupManager.instance.OpenWeeklyEventDebugPanel());

    [View(AllSizes = true)]
    public static void CloverMenu() => Menu(Clover);

    [View(AllSizes = true)]
    public static void StarfishMenu() => Menu(Starfish);

    [View(AllSizes = true)]
    public static void CloverSoon() => Show(Clover, static () => Tap(EventButton), Friday);

    [View(AllSizes = true)]
    public static void StarfishSoon() => Show(Starfish, static () => Tap(EventButton), Friday);

    [View(AllSizes = true)]
    public static void CloverIntroduction() => Show(Clover, static () => PopupManager.instance.OpenWeeklyEventPopup(early: false));

    [View(AllSizes = true)]
    public static void StarfishIntroduction() => Show(Starfish, static () => PopupManager.instance.OpenWeeklyEventPopup(early: false));

    [View(AllSizes = true)]
    public static void CloverLevel() => Show(Clover, Level);

    [View(AllSizes = true)]
    public static void StarfishLevel() => Show(Starfish, Level);

    [View(AllSizes = true)]
    public static void CloverTutorial() => Show(Clover, Tutorial);

    [View(AllSizes = true)]
    public static void StarfishTutorial() => Show(Starfish, Tutorial);

    /// <summary>
    /// Of the thresholds 20, 50, 100 and 180, two lie below 73 and both their prizes are marked as
    /// taken, so 100 is the next goal.
    /// </summary>
    [View(AllSizes = true)]
    public static void CloverProgress() => Progress(Clover, count: 73, taken: 2);

    [View(AllSizes = true)]
    public static void StarfishProgress() => Progress(Starfish, count: 13, taken: 0);

    /// <summary>
    /// Meets the first threshold exactly, with no prize taken yet.
    /// </summary>
    [View(AllSizes = true)]
    public static void CloverPrize() => Progress(Clover, count: 20, taken: 0);

    /// <summary>
    /// Prizes 0 to 2 are marked as taken, so at 180 only prize 3 is left.
    /// </summary>
    [View(AllSizes = true)]
    public static void StarfishPrize() => Progress(Starfish, count: 180, taken: 3);

    [View(AllSizes = true)]
    public static void CloverFinished() => Progress(Clover, count: 180, taken: 4);

    [View(AllSizes = true)]
    public static void StarfishFinished() => Progress(Starfish, count: 180, taken: 4);

    [View(AllSizes = true)]
    public static void CloverEnd() => Show(Clover, static () => PopupManager.instance.OpenEventEndPopup());

    [View(AllSizes = true)]
    public static void StarfishEnd() => Show(Starfish, static () => PopupManager.instance.OpenEventEndPopup());

    private static void Quest(DateTime day, int count)
    {
        Gallery.StartAtMenu(level: 22, day);
        Count(count);
        PopupManager.instance.OpenDailyQuestPopup();
        LevelRun.Run(2);
    }

    private static void QuestAtLevelEnd(int count, float seconds)
    {
        Gallery.StartAtMenu(level: 22, Tuesday);
        StandardPlayerPrefsManager.SetFirstDailyPopupShown(1);
        StandardPlayerPrefsManager.SetDailyQuestTutorial(0);
        Count(count);
        // Comes after Count and before the level, so that the counts made here are on the earlier
        // side and only the level's own come after them.
        DailyQuestUtils.StorePreviousCounts();
        ShellRun.PlayLevel();
        LevelRun.Solve();
        LevelRun.Until(static () => EndScreen.dailyQuestButton!.Live);
        LevelRun.Run(seconds);
    }

    private static void Show(int theme, Action show, DateTime? day = null)
    {
        Gallery.StartAtMenu(level: 22, day ?? Saturday);
        UseEvent(record => record.type = theme);
        StandardPlayerPrefsManager.SetFirstDailyPopupShown(1);
        // The changed theme applies from the next scene on, so without this reload the action
        // would still meet the old one.
        ToMenu();
        show();
        LevelRun.Run(2);
    }

    /// <summary>
    /// Show has loaded the menu already; it is loaded again here because the counts change after
    /// that. With 30 and no prize taken, the starfish are past the threshold of 20, while the 12
    /// clovers are still below it.
    /// </summary>
    private static void Menu(int theme) => Show(theme, () =>
    {
        SetClovers(theme == Clover ? 12 : 30);
        Count(theme == Clover ? 50 : 20);
        ToMenu();
    });

    private static void Level()
    {
        SetClovers(12);
        ShellRun.PlayLevel();
    }

    private static void Tutorial()
    {
        PlayerPrefsManager.SetWeeklyGameTutorialOpened(0);
        // One short of the first threshold, so a single clover from the level reaches it.
        SetClovers(19);
        ShellRun.PlayLevel();
        FinishLevel();
        // Called for its assertion that the tutorial is on top; the popup it returns isn't needed.
        Opened<TutorialPopupScript>();
    }

    private static void Progress(int theme, int count, int taken) => Show(theme, () =>
    {
        SetClovers(count, taken);
        PopupManager.instance.OpenWeeklyEventProgressPopup(inGameOpen: false);
    });
}
