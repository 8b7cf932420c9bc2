/*
 * Compares a game left open over two nights with one started anew each morning. MeasureFreshStarts
 * plays the days with a restart in between and stores a Morning for Friday and one for Saturday;
 * LeftOverNight plays the same days without a restart, from one place and through one kind of
 * night, and expects the same. Both use SpendDay, which leaves each day in the same state, and
 * ComeBack, which collects what opens by itself and what the menu shows. ReturnToMenu does the
 * clearing for both, guided by Greeting and OtherScreen.
 */
using System.Text.Json;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools;
using Lumo;
using Xunit;
using static WheelRun;

/// <summary>
/// A game that stays open over night gives the new day what a fresh start gives it. Each case spends two nights: a month begins
/// with the first, and the player joins the club before the second, which leads into a weekend.
/// </summary>
public class MorningTests : SdkTest
{
    public enum Place
    {
        Menu, Map, Settings, Languages, Shop, StoreSheet, Wheel, LastSpin, Calendar, Categories, Popup, UpdateNotice, Level, DailyGame,
    }

    public enum Night { Open, Minimised, Asleep }

    /// <param name="InFirstMenu">What has opened by itself before the player went anywhere else.</param>
    /// <param name="InAllMenus">The same with the menus that follow, sorted.</param>
    /// <param name="Seen">What the player has then, and what menu and calendar show.</param>
    public sealed record Morning(string[] InFirstMenu, string[] InAllMenus, string Seen);

    private const string NewWheel = "wheel", Quest = "quest", ClubGift = "club gift", Weekend = "weekend";

    /// <summary>
    /// 29 February 2024, so one day later is Friday, 1 March, and two days later Saturday, 2 March.
    /// </summary>
    private static readonly DateTime Thursday = new(2024, 2, 29, 10, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Measured once, at the first case that asks, and shared by the others. If the measuring
    /// fails, Lazy keeps the exception and each case reports it.
    /// </summary>
    private static readonly Lazy<Morning[]> FreshStarts = new(MeasureFreshStarts);

    /// <summary>
    /// 14 places times 3 nights make 42 cases.
    /// </summary>
    public static IEnumerable<object[]> Cases =>
        from place in Enum.GetValues<Place>() from night in Enum.GetValues<Night>() select new object[] { place, night };

    private static MenuController Menu => MenuController.instance!;

    private static LumoMainMenuComponentHolder Widgets => LumoMainMenuComponentHolder.instance!;

    [Theory]
    [MemberData(nameof(Cases))]
    public void Wherever_the_game_was_left_the_morning_is_that_of_a_fresh_start(Place place, Night night) =>
        FreshRun.Of(LeftOverNight, Folder, place, night, FreshStarts.Value);

    private static void LeftOverNight(string folder, Place place, Night night, Morning[] freshStarts)
    {
        StartPlayer(folder);
        // The two rounds run in one game without a restart, so the second night starts with
        // whatever the first left behind.
        foreach (var fresh in freshStarts)
        {
            SpendDay();
            GoTo(place);
            Pass(night);
            var morning = ComeBack();
            // The first menu may show more than after a fresh start, but nothing less. Over all
            // menus together the greetings have to match exactly.
            Assert.Superset(fresh.InFirstMenu.ToHashSet(), morning.InFirstMenu.ToHashSet());
            Assert.Equal(fresh.InAllMenus, morning.InAllMenus);
            Assert.Equal(fresh.Seen, morning.Seen);
        }
    }

    // ---- the measure -------------------------------------------------------------------------------------------

    private static Morning[] MeasureFreshStarts()
    {
        var folder = Directory.CreateTempSubdirectory("mornings-");
        try
        {
            // Day 0 only sets the player up and spends Thursday; days 1 and 2 write the mornings
            // that are read here. Results travel through files in the folder, which also carries
            // the player's saved state from run to run.
            for (var day = 0; day <= 2; day++) FreshRun.Of(FreshStart, folder.FullName, day);
            var (friday, saturday) = (Read(1), Read(2));
            // A measure without these would prove nothing.
            Assert.Equal([NewWheel, Quest], friday.InFirstMenu);
            Assert.Equal([ClubGift, Quest, Weekend, NewWheel], saturday.InAllMenus);
            Assert.StartsWith("leaf MAR 1, selected 1.3.2024, free True, spins 3, quest 0", friday.Seen);
            return [friday, saturday];
        }
        finally
        {
            folder.Delete(recursive: true);
        }

        Morning Read(int day) => JsonSerializer.Deserialize<Morning>(File.ReadAllText(MorningFile(folder.FullName, day)))!;
    }

    private static string MorningFile(string folder, int day) => Path.Combine(folder, $"morning{day}.json");

    private static void FreshStart(string folder, int day)
    {
        if (day == 0) StartPlayer(folder);
        else
        {
            ShellRun.Start(folder, utc: Thursday.AddDays(day));
            Assert.True(LevelRun.Until(static () => ShellRun.MenuReady, 15));
            // Measured before SpendDay, which uses up the very things the morning is about.
            File.WriteAllText(MorningFile(folder, day), JsonSerializer.Serialize(ComeBack()));
        }
        SpendDay();
        ShellRun.End();
    }

    // ---- the day before ----------------------------------------------------------------------------------------

    private static void StartPlayer(string folder)
    {
        ShellRun.StartAtMenu(folder, PlayerLevel, utc: Thursday, prepare: static () =>
        {
            PlayerPrefsManager.SetWeeklyEventPopupOpen(0, eventId: 1);
            StandardPlayerPrefsManager.SetFirstDailyPopupShown(1);
            PlayerPrefsManager.ActivateFortuneWheelDailyCount();
        });
        Rig(FortuneWheelSliceType.HINT);
    }

    /// <summary>Uses the day's spins up, gets on with its quest, and gives a daily game up.</summary>
    private static void SpendDay()
    {
        // Joining on Friday makes the club's gift due on Saturday, so only the second morning has
        // it.
        if (Clock.Now.DayOfWeek == DayOfWeek.Friday) ProPopupController.Join();
        PlayerPrefsManager.SetRemainingSpinCount(0);
        WheelSave.FreeSpinPending = false;
        DailyQuestUtils.Counters!.Count.Value = 1;
        GoTo(Place.DailyGame);
        // Nothing may open by itself during the day, or it would be missing from the next
        // morning's list.
        Assert.Empty(ReturnToMenu());
    }

    private static void GoTo(Place place)
    {
        switch (place)
        {
            case Place.Map:
                Menu.LevelsButtonClicked();
                break;
            case Place.Settings:
                Menu.SettingsButtonClicked();
                break;
            case Place.Languages:
                Wanderer.ChooseOtherLanguage();
                break;
            case Place.Shop:
                Menu.ShopButtonClicked();
                break;
            case Place.StoreSheet:
                // The inner call ends with its own 1.5 seconds, so the outer screen has settled
                // before the next step. DailyGame goes through Calendar and Categories in this
                // way, 4.5 seconds in all.
                GoTo(Place.Shop);
                ShopRun.Ask(Products.GoldenSpin);
                break;
            case Place.Wheel:
                PlayerPrefsManager.SetFreeSpinCount(1);
                Menu.OpenWheelPopup(fromButton: true);
                AwaitIdle();
                // One of the day's spins is left, and no stored one.
                PlayerPrefsManager.SetFreeSpinCount(0);
                PlayerPrefsManager.SetRemainingSpinCount(1);
                break;
            case Place.LastSpin:
                PlayerPrefsManager.SetFreeSpinCount(1);
                Menu.OpenWheelPopup(fromButton: true);
                AwaitIdle();
                // Starts the wheel with its only spin, so that the night falls around a spin and
                // not an idle wheel.
                Press();
                break;
            case Place.Calendar:
                CalendarRun.Open();
                break;
            case Place.Categories:
                GoTo(Place.Calendar);
                CalendarRun.TapPlay();
                break;
            case Place.Popup:
                // Pressed on the free menu, the back key has nothing to close, and this is the way
                // to the popup.
                ShellRun.Back();
                break;
            case Place.UpdateNotice:
                UIElements.Show(ForceUpdatePanel.Build(Updater.UpdateType.Flexible));
                break;
            case Place.Level:
                ShellRun.PlayLevel();
                break;
            case Place.DailyGame:
                GoTo(Place.Categories);
                CalendarRun.Pick();
                break;
        }
        LevelRun.Run(1.5f);
    }

    /// <summary>From a second before midnight to ten in the morning.</summary>
    private static void Pass(Night night)
    {
        const float Seconds = 10 * 3600;
        // From 10:00 on 29 February this goes to 23:59:59 of the same day.
        Clock.Set(Clock.UtcNow.Date.AddDays(1).AddSeconds(-1));
        switch (night)
        {
            case Night.Open:
                // Midnight passes in ordinary frames; then a single frame lasts 36000 seconds, so
                // whatever counts frame time gets ten hours in one step.
                LevelRun.Run(2);
                Stage.Frame(Seconds);
                break;
            case Night.Minimised:
                // Focus goes before the pause and returns after it, so the game gets both messages
                // around the jump in time.
                Stage.Focus(false);
                Stage.Pause(true);
                // No frame runs while the window is minimised.
                Stage.WakeUp(Seconds);
                Stage.Pause(false);
                Stage.Focus(true);
                break;
            case Night.Asleep:
                // Here the game gets neither a pause nor a focus message and has only the jump in
                // time to notice the new day by.
                Stage.WakeUp(Seconds);
                break;
        }
    }

    // ---- the morning -------------------------------------------------------------------------------------------

    private static Morning ComeBack()
    {
        // Comes first, because the labels read below belong to a menu that is free again.
        var first = ReturnToMenu();
        var leaf = $"{Widgets.calendarButton.monthText.Text} {Widgets.calendarButton.dayText.Text}";
        var spins = Widgets.fortuneWheelButton is { Live: true } wheelButton ? wheelButton.amountText.Text : "none";
        var weekend = $"{GoalRun.EventButton.Live} {GoalRun.Event.EventId}";
        // The quest's button comes with today's quest: yesterday's is gone.
        Assert.Equal(first.Contains(Quest), GoalRun.QuestButton.Live);
        CalendarRun.Open();
        var selected = CalendarRun.Month.SelectedDay;

        // Each menu greets once, so the rest comes with the next ones; the last of them has nothing left.
        List<string> all = [.. first, .. ReturnToMenu()];
        string[] more;
        // The limit of ten entries ends the loop if some greeting comes back in each new menu; the
        // list then differs from the measured one and the case fails instead of hanging.
        do
        {
            Hub.NewMenu();
            all.AddRange(more = ReturnToMenu());
        }
        while (more.Length > 0 && all.Count < 10);

        var quest = GoalRun.QuestButton.Live ? $"{DailyQuestUtils.GetCurrentCountNumber()} of {DailyQuestUtils.dailyCount} {DailyQuestUtils.type}" : "none";
        // One string holds all the values, so a single comparison covers them and a failure shows
        // them side by side.
        return new(first, [.. all.Order()],
            $"leaf {leaf}, selected {selected.Key}, free {selected.IsFree}, spins {spins}, quest {quest}, weekend {weekend}, " +
            $"coins {PlayerPrefsManager.GetCoin()}, days {PlayerPrefsManager.GetFortuneWheelDailyCount()}");
    }

    /// <summary>Closes one thing after the other until the menu stays free.</summary>
    /// <returns>What has opened by itself meanwhile.</returns>
    private static string[] ReturnToMenu()
    {
        List<string> came = [];
        // At most 20 looks of five seconds, 100 seconds of game time, before the menu counts as
        // stuck.
        for (var look = 0; look < 20; look++)
        {
            SdkRun.Wait(5, step: 0.05f);
            if (Greeting() is { } greeting)
            {
                came.Add(greeting);
                // A greeting must not open over another screen. Only the club's gift may, and only
                // within a level.
                Assert.True(OtherScreen() is null || (greeting, Scenes.Active) == (ClubGift, GameScene.Name), $"The {greeting} meets {OtherScreen()}");
            }
            if (Greeting() == NewWheel) AwaitIdle();
            // The gift is left through its claim button, so that the player really receives it,
            // and not with the back key.
            if (Hub.Top is ProPopupDailyRewardPopupScript gift) GoalRun.Tap(gift.claimButton);
            // A wheel without spins has to go by itself.
            else if (FortuneWheelHelper.instance?.newWheel.isActive == true && FortuneWheelv2.OutOfSpins) continue;
            else if (Hub.Top is not null || OtherScreen() is not null || Wheel.Live) ShellRun.Back();
            else if (!Menu.isWheelOpened && !Menu.isPopupOpened) return [.. came];
        }
        throw new TimeoutException($"The menu doesn't come free after: {string.Join(", ", came)}");
    }

    /// <summary>
    /// An open wheel is a greeting only while a free spin is pending. SpendDay clears that flag, so
    /// a wheel the player opened before the night isn't taken for one that came by itself.
    /// </summary>
    private static string? Greeting() => Hub.Top switch
    {
        DailyQuestPopupScript => Quest,
        ProPopupDailyRewardPopupScript => ClubGift,
        WeeklyEventIntroductionPopupScript => Weekend,
        _ => FortuneWheelHelper.instance?.newWheel.isActive == true && WheelSave.FreeSpinPending ? NewWheel : null,
    };

    /// <summary>
    /// The scene is asked first, since the later questions reach into the menu's own objects. The
    /// store's sheet comes before the shop, because it opens from there and both can be open at
    /// once. Null means that nothing covers the menu.
    /// </summary>
    private static string? OtherScreen() =>
        Scenes.Active != MenuScene.Name ? "a level"
        : ShopRun.Sheet is not null ? "the store's sheet"
        : Stage.Find<ForceUpdatePanel>() is not null ? "the update notice"
        : ShopPopupScript.instance is { IsOpen: true } ? "the shop"
        : Menu.dailyMetaPopup.Active ? "the calendar"
        : Menu.newSectionPanel!.Live ? "the map"
        : Widgets.settings.Live ? "the settings"
        : null;
}
