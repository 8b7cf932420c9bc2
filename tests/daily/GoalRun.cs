using Brio.Tavik.Admin;
using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Plays the daily quest and the weekend event in the whole game. Run it inside a <see cref="FreshRun"/>.</summary>
internal static class GoalRun
{
    public static readonly DateTime Tuesday = FreshRun.Monday.AddDays(1), Friday = FreshRun.Monday.AddDays(4), Saturday = FreshRun.Monday.AddDays(5);

    /// <summary>The shipped event begins then.</summary>
    public static readonly DateTime StartHour = Friday.Date.AddHours(16);

    public static WeeklyEventData Event => WeeklyEventData.Instance;

    public static EndGameDPController EndScreen => EndGameDPController.instance!;

    public static DailyQuestMenuButtonScript QuestButton => DailyQuestMenuManager.instance!.dailyQuestEventButton;

    public static WeeklyEventMenuButtonController EventButton => WeeklyEventManager.instance!.eventButton;

    /// <summary>Coins, hints, hammers, rockets and free spins.</summary>
    public static int[] Owned =>
    [
        PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetHintValue(), PlayerPrefsManager.GetHammerValue(),
        PlayerPrefsManager.GetRocketValue(), PlayerPrefsManager.GetFreeSpinCount(),
    ];

    public static Cell[] Clovers => [.. GameController.game!.words.SelectMany(static word => word.cells).Where(static cell => cell.clovered)];

    public static int[] Since(int[] goods) => [.. Owned.Zip(goods, static (now, before) => now - before)];

    /// <summary>Makes this the quest of every weekday.</summary>
    public static void UseQuest(string type, int target, string reward = "c", int amount = 50, bool endless = true, int rotates = 0)
    {
        var days = Enum.GetNames<DayOfWeek>().Select(day =>
            $$""" "{{day.ToLowerInvariant()}}":{"quest_type":"{{type}}","total_progress":{{target}},"reward_type":"{{reward}}","reward_amount":{{amount}}}""");
        RemoteConfigPanel.ModifiedParametersDict["daily_quest_parameters_v2"] = $$"""
            {"min_level":15,"progress_multiplier":1.5,"reward_multiplier":1.5,"reward_increase_type":{{rotates}},
             "endless_enable":{{(endless ? "true" : "false")}},{{string.Join(',', days)}}}
            """;
    }

    /// <summary>Changes the shipped event, from the next scene on.</summary>
    public static void UseEvent(Action<WeeklyEventParameters> change)
    {
        var record = WeeklyEventData.Parameters;
        change(record);
        RemoteConfigPanel.ModifiedParametersDict["weekly_parameters_v2"] = Brio.Tavik.Tools.TavikJson.Serialize(record);
    }

    /// <summary>Counts for today's quest as playing would.</summary>
    public static void Count(int times)
    {
        for (var i = 0; i < times; i++) Assert.True(DailyQuestUtils.Count(DailyQuestUtils.type));
    }

    public static void SetClovers(int count, int taken = 0)
    {
        PlayerPrefsManager.SetWeeklyEventCurrentCloverCount(count, Event.EventId);
        for (var prize = 0; prize < taken; prize++) PlayerPrefsManager.SetWeeklyEventPrizeOpened(1, Event.EventId, prize);
    }

    /// <summary>Loads the menu anew, and waits until it answers.</summary>
    public static void ToMenu()
    {
        var before = MenuController.instance;
        Scenes.Load(MenuScene.Name);
        Assert.True(LevelRun.Until(() => MenuController.instance != before && ShellRun.MenuReady));
        Finger.Wait(0.3f);
    }

    /// <summary>Solves the running level and waits for the end screen's links.</summary>
    public static void FinishLevel()
    {
        LevelRun.Solve();
        Assert.True(LevelRun.Until(static () => EndScreen.ButtonsShown), "The end screen's buttons don't come");
        // Their row arranges them when it is drawn.
        Finger.Wait(LevelRun.Step);
    }

    /// <summary>Waits until such a popup is on top.</summary>
    public static T Opened<T>() where T : Popup
    {
        Assert.True(LevelRun.Until(static () => PopupManager.instance.TopPopup is T), $"{typeof(T).Name} doesn't open; on top is {PopupManager.instance.TopPopup}");
        return (T)PopupManager.instance.TopPopup!;
    }

    /// <summary>Waits until a button answers, and taps it.</summary>
    public static void Tap(BrioButton button)
    {
        Assert.True(LevelRun.Until(() => button is { Live: true, interactable: true, Usable: true } && Player.OnTop(button.Node)),
            $"{button.Node} can't be tapped; on top is {PopupManager.instance.TopPopup}");
        Finger.Wait(0.3f);
        Finger.Tap(button.Node);
    }

    /// <summary>Waits until all popups and their dim have gone.</summary>
    public static void AssertClosed() =>
        Assert.True(LevelRun.Until(static () => PopupManager.instance is { TopPopup: null, fadePanel.Active: false }, 4),
            $"Still open: {PopupManager.instance.TopPopup}");
}
