using Lumo;
using static CalendarRun;

/// <summary>The calendar, what opens over it, and a daily game.</summary>
public static class CalendarViews
{
    private static void Start(string march = "2212202202212", int level = 190)
    {
        Gallery.StartAtMenu(level, March14);
        SetCoins(1240);
        Played(3, 2026, march);
    }

    [View(AllSizes = true)]
    public static void CalendarOfSixRows()
    {
        Start();
        PlayerPrefsManager.SetDailyMetaMonthStatus(3, 2026, 0, 1);
        Open();
    }

    [View(AllSizes = true)]
    public static void CalendarMissedDay()
    {
        Start(level: 30);
        Open();
        Select(new(9, 2, 2026));
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void CalendarSolvedDay()
    {
        Start("22222222222222", level: 100);
        Open();
        Select(new(14, 3, 2026));
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void CalendarFlyingStars()
    {
        Start("");
        Played(3, 2026, "2210202", seen: false);
        Calendar.OpenPanel();
        LevelRun.Run(1.5f);
    }

    [View]
    public static void CalendarGrowingBar()
    {
        Start("");
        Played(3, 2026, "2221", seen: false);
        Calendar.OpenPanel();
        Await(static () => Month.calendarGroup.Share > 0, "the bar");
        LevelRun.Run(0.6f);
    }

    [View]
    public static void CalendarFlyingCard()
    {
        CalendarLastBox();
        Finger.Tap(Top<GiftPop>()!.collectButton.Node);
        LevelRun.Run(0.8f);
    }

    [View(AllSizes = true)]
    public static void CalendarLastBox()
    {
        Start();
        Played(2, 2026, new('2', 28));
        Open();
        Select(new(1, 2, 2026));
        OpenBox(3);
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void CalendarFirstBox()
    {
        Start();
        Open();
        OpenBox(0);
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void CalendarCollection() => OpenCollection(3, 9, 14, 1, 6);

    [View(AllSizes = true)]
    public static void CalendarEmptyCollection() => OpenCollection();

    [View(AllSizes = true)]
    public static void CalendarPicture()
    {
        OpenCollection(9);
        Finger.Tap(Stage.Find<DailyCalendar._Scripts.CollectionCardController>()!.Node);
    }

    private static void OpenCollection(params int[] cards)
    {
        Start();
        foreach (var card in cards) CollectionCards.Award(card);
        Open();
        Finger.Tap(Calendar.collectionButton.Node);
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void CalendarMenuTutorial()
    {
        Start(level: 30);
        PopupManager.instance.OpenDailyMenuTutorialPopup();
        LevelRun.Run(2);
    }

    [View(AllSizes = true)]
    public static void CalendarTutorial()
    {
        Start();
        v2Gameplay.GameController.dailyMetaTutorial = true;
        Calendar.OpenPanel();
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void CalendarDebugPanel()
    {
        Start();
        PopupManager.instance.OpenDailyMetaDebugPanel();
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void DailyCategories()
    {
        Start("22122022022121");
        Open();
        Select(new(14, 3, 2026));
        TapPlay();
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void DailyGame()
    {
        DailyCategories();
        Pick();
        for (var words = 0; words < 2; words++)
        {
            LevelRun.Swipe(Asked.word);
            LevelRun.Run(3);
        }
        DailyQuestionTimer.instance!.currentLeftTime -= 40;
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void DailyGameFrozen()
    {
        DailyGame();
        Finger.Tap(ObjectHolder.instance!.freezeButton!);
        LevelRun.Run(2);
    }

    [View(AllSizes = true)]
    public static void DailyTimeIsUp()
    {
        DailyGame();
        DailyQuestionTimer.instance!.currentLeftTime = 0;
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void DailyOneStar() => Congratulate(day: 13, "2212202202211");

    [View(AllSizes = true)]
    public static void DailyTwoStars() => Congratulate(day: 13, "2212202202212");

    private static void Congratulate(int day, string march)
    {
        Start(march);
        Open();
        PopupManager.instance.OpenDailyCongratsPopup(new(day, 3, 2026));
        LevelRun.Run(1.1f);
    }
}
