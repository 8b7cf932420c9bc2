/*
 * Checks which popup, tutorial or ad wins when a level ends with several of them due. Order starts
 * a level, lets MakeDue arrange the stored values and remote settings for each word of its list,
 * finishes the level and compares what WhatComes reports with the expected words. Stall checks
 * that one long frame cannot bring the ad up ahead of the end screen. All setup has to be done
 * before finishGame, after which the choice is made.
 */
using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;
using static MainTutorialController;

/// <summary>What follows a level when several things are due at once.</summary>
public class LevelEndOrderTests : SdkTest
{
    // Levels whose end screen shows nothing special, a gift, and a set's card.
    private const int Plain = 47, Gift = 48, Card = 52;

    /// <summary>
    /// Game time that WhatComes looks on; anything that came later would go unnoticed.
    /// </summary>
    private const float WatchedSeconds = 12;

    /// <summary>"rockets", "event-prize" and "quest-prize" are tutorials; "event" and "quest" are their introductions.</summary>
    [Theory]
    [InlineData(Gift, "rockets event-prize accent starter rating ad no-ads quest reminders", "ad")]
    [InlineData(Card, "rockets accent starter rating ad no-ads quest-prize event reminders", "ad")]
    [InlineData(Gift, "event quest reminders", "")]
    [InlineData(Plain, "rockets event-prize accent starter rating ad", "rockets")]
    [InlineData(Plain, "event-prize accent starter rating ad quest-prize", "event-prize")]
    [InlineData(Plain, "accent starter rating ad", "accent")]
    [InlineData(Plain, "starter rating ad", "starter")]
    [InlineData(Plain, "rating ad quest", "rating")]
    [InlineData(Plain, "ad no-ads event quest reminders", "ad no-ads")]
    [InlineData(Plain, "no-ads quest-prize event reminders", "quest-prize")]
    [InlineData(Plain, "ad event quest reminders", "ad event")]
    [InlineData(Plain, "quest reminders", "quest")]
    [InlineData(Plain, "reminders", "reminders")]
    public void Only_the_first_that_is_due_comes_and_after_an_ad_one_more(int level, string due, string expected) =>
        FreshRun.Of(Order, Folder, level, due, expected);

    /// <summary>
    /// Two rows as examples: at level 47 "ad event quest reminders" must give "ad event", since the
    /// ad lets one more through and the rest wait. At the gift level 48 "event quest reminders"
    /// must give nothing.
    /// </summary>
    private static void Order(string folder, int level, string due, string expected)
    {
        var things = due.Split(' ');
        Services.Notifications = new NotificationsFake();
        // This record is read once in a run.
        if (things.Contains("accent")) Hub.Remote("accent_popup", $$"""{"popup_place":"1","languages":["English"],"levels":["{{level}}"]}""");
        ShellRun.StartAtMenu(folder, level, utc: GoalRun.Saturday, services: """{"storePage": "https://example.org/lumo"}""");
        ShellRun.PlayLevel();
        LevelRun.Run(2);
        foreach (var thing in things) MakeDue(thing, level);
        v2Gameplay.BoardController.instance!.finishGame();

        // Join runs the lazy WhatComes, so the frames after the level pass here and the end screen
        // is examined only after them.
        Assert.Equal(expected, string.Join(' ', WhatComes()));
        var screen = GoalRun.EndScreen;
        Assert.Equal((level == Gift, level == Card), (level == screen.gift, level == screen.bg));
    }

    [Fact]
    public void Nothing_comes_before_the_end_screen_when_the_game_stalls() => FreshRun.Of(Stall, Folder);

    private static void Stall(string folder)
    {
        ShellRun.StartAtMenu(folder, Plain);
        ShellRun.PlayLevel();
        LevelRun.Run(2);
        MakeDue("ad", Plain);
        v2Gameplay.BoardController.instance!.finishGame();
        // Just before everything leaves for the end screen.
        Assert.True(LevelRun.Until(static () => AnimController.isInEndgameState));
        // After 0.58 seconds of ordinary frames a single frame of 0.3 seconds jumps over whatever
        // was timed in between.
        LevelRun.Run(0.58f);
        Stage.Frame(0.3f);
        Assert.True(LevelRun.Until(static () => AdRun.Showing is not null));
        Assert.True(GoalRun.EndScreen.Live);
    }

    private static void MakeDue(string thing, int level)
    {
        // A word without a case changes nothing. That is how "accent" passes, whose record Order
        // sets before the start.
        switch (thing)
        {
            case "rockets":
                // Without its stored mark the tutorial counts as not yet seen.
                Preferences.Delete($"tutorial_{(int)Tutorials.ShopRocketTutorial}");
                break;
            case "event-prize":
                GoalRun.SetClovers(20);
                PlayerPrefsManager.SetWeeklyGameTutorialOpened(0);
                break;
            case "starter":
                // The pack may start at this very level, and zero openings lie below the max_shown
                // of 1.
                Hub.Remote("starter_pack", $$"""
                    {"enabled":1,"non_purchaser_enabled":1,"activate_event":"level_end","max_shown":1,"starting_level":{{level}},"level_interval":1}
                    """);
                PlayerPrefsManager.SetStarterPackPopupOpenCount(0);
                break;
            case "rating":
                Hub.Remote("rateus_popup_levels", $"{level}F");
                break;
            case "ad":
                AdRun.BeginSecondSession();
                break;
            case "no-ads":
                // Being due is not enough here: in the rows this popup comes only behind an ad,
                // and without one "quest-prize" takes its place.
                Preferences.Delete("last_no_ads_popup_level");
                PlayerPrefsManager.SetLastInterstitialLevel(level - 1);
                break;
            case "quest-prize":
                // The first popup is marked as shown and the quests are counted up to the daily
                // number, which leaves the tutorial as the thing still to come.
                StandardPlayerPrefsManager.SetFirstDailyPopupShown(1);
                GoalRun.Count(DailyQuestUtils.dailyCount);
                StandardPlayerPrefsManager.SetDailyQuestTutorial(0);
                break;
            case "event":
                PlayerPrefsManager.SetWeeklyEventPopupOpen(0, GoalRun.Event.EventId);
                // Called after the stored value has changed, so that the event's state takes it
                // into account.
                GoalRun.Event.UpdateState();
                break;
            case "quest":
                StandardPlayerPrefsManager.SetDailyQuestPopupOpen(0);
                break;
            case "reminders":
                PlayerPrefsManager.SetNotificationPopupClaim(0);
                break;
        }
    }

    /// <summary>Ads are watched; popups stay open.</summary>
    private static IEnumerable<string> WhatComes()
    {
        // Add returns false for a popup already met, so one that stays open is named once, in the
        // first frame in which it is found.
        HashSet<Popup> seen = [];
        for (var time = 0f; time < WatchedSeconds; time += LevelRun.Step)
        {
            LevelRun.Frame();
            if (AdRun.Showing is not null)
            {
                // The ad is ended right after it is reported; left showing, it would be reported
                // again in the next frame.
                yield return "ad";
                AdRun.Watch();
            }
            foreach (var popup in PopupManager.instance.scaleHelper!.All<Popup>().Where(seen.Add)) yield return NameOf(popup);
        }
    }

    /// <summary>
    /// The three tutorials share a class and are told apart by the raised button, which must be up
    /// by the popup's first frame. A button without a layer compares as false. An unexpected popup
    /// yields its class name, so the failed comparison in Order shows what came.
    /// </summary>
    private static string NameOf(Popup popup) => popup switch
    {
        TutorialPopupScript when IsRaised(GoalRun.EndScreen.rocketBrioButton) => "rockets",
        TutorialPopupScript when IsRaised(GoalRun.EndScreen.weeklyEventBrioButton!) => "event-prize",
        TutorialPopupScript when IsRaised(GoalRun.EndScreen.dailyQuestButton!) => "quest-prize",
        AccentPopup => "accent",
        StarterPackPopupScript => "starter",
        RateUsPopupScriptZelta => "rating",
        RemoveAdsPopupScript => "no-ads",
        WeeklyEventIntroductionPopupScript => "event",
        DailyQuestPopupScript => "quest",
        NotificationPopupScript => "reminders",
        _ => popup.GetType().Name,
    };

    /// <summary>A tutorial lifts the button that it explains above the dim.</summary>
    private static bool IsRaised(BrioButton button) => button.Node.Layer >= DrawOrder.AboveDim;
}
