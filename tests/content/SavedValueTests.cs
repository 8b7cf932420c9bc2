/*
 * Checks what the player's saved values give back: plain values, defaults, balances, progress,
 * lists, and values bound to a day or a moment. Each test hands a private static method to
 * FreshRun.Of, and the method counts on finding nothing stored before it. Inside a method the
 * steps build on each other through static state (Preferences, Clock, the remote parameters,
 * GameController), so their order matters. Where the stored form itself has to stay, the test
 * reads or writes Preferences directly by key.
 */
using System.Reflection;
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Lumo;
using Xunit;

/// <summary>The table of saved values: every accessor finds its own value again.</summary>
public class SavedValueTests
{
    private const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly;

    [Fact]
    public void Every_value_is_found_again_and_no_two_share_a_place() => FreshRun.Of(EveryValue);

    /// <summary>
    /// Writes a different value through each pair of setter and getter first, and reads back only
    /// afterwards. If two pairs shared a key, the later write would have replaced the earlier value
    /// and that getter would fail.
    /// </summary>
    private static void EveryValue()
    {
        var number = 100;
        // The month's counter begins with the first look at it.
        PlayerPrefsManager.GetDailyProcess();
        // A setter belongs to the getter of the same name that takes one parameter less, the value
        // itself. Comparing the counts also keeps overloads apart.
        var pairs =
            from facade in new[] { typeof(PlayerPrefsManager), typeof(StandardPlayerPrefsManager) }
            from setter in facade.GetMethods(Statics)
            where setter.Name.StartsWith("Set") && setter.ReturnType == typeof(void)
            let types = setter.GetParameters().Select(parameter => parameter.ParameterType).ToArray()
            from getter in facade.GetMethods(Statics)
            where getter.Name == "Get" + setter.Name[3..] && types.Length == getter.GetParameters().Length + 1
            select (setter, getter, types);
        var written = new List<(MethodInfo Getter, object?[] Where, object Value)>();
        foreach (var (setter, getter, types) in pairs)
        {
            // Flags, lists and times that have rules of their own are tested by themselves.
            if (getter.ReturnType != typeof(int) && getter.ReturnType != typeof(string)) continue;
            // These don't simply give back what was put in, or depend on other state.
            // SetLang("Serbian") reads back as Serbocroatian, for example, and SetHintDiscountTime
            // ignores a time earlier than the stored one.
            if (!types.Contains(getter.ReturnType) || setter.Name is "SetLang" or "SetHintDiscountTime" or "SetExtraWordCount" or "SetLevelCloverNumber" or "SetTotalPlayedLevelCount") continue;
            var names = setter.GetParameters().Select(parameter => parameter.Name).ToArray();
            // Getter and setter must name their place parameters alike. A setter parameter whose
            // name is missing here is taken for the value, so a renamed one would get the value
            // instead of 7 or "place".
            var places = getter.GetParameters().ToDictionary(parameter => parameter.Name!, object? (parameter) =>
                parameter.ParameterType == typeof(int) ? 7 : "place");
            // The counter goes up for texts too, so no two values are equal: 101, then perhaps
            // "text 102".
            object value = getter.ReturnType == typeof(int) ? ++number : $"text {++number}";
            setter.Invoke(null, [.. names.Select(name => places.GetValueOrDefault(name!) ?? value)]);
            written.Add((getter, [.. places.Values], value));
        }
        // Pairs are found by name, so a renamed method would drop out unnoticed; this lower bound
        // makes a larger loss fail.
        Assert.True(written.Count > 130, $"{written.Count}");
        foreach (var (getter, where, value) in written) Assert.True(value.Equals(getter.Invoke(null, where)), getter.Name);
    }

    [Fact]
    public void Nothing_stored_reads_as_the_defaults() => FreshRun.Of(Defaults);

    private static void Defaults()
    {
        // Remote parameters are texts; the balance that follows from this one is the number 250.
        RemoteConfigPanel.ModifiedParametersDict["starting_coin"] = "250";
        (object Expected, object Actual)[] cases =
        [
            (250, PlayerPrefsManager.GetCoin()), (1, PlayerPrefsManager.GetLevel()), (0, PlayerPrefsManager.GetTotalPlayedLevelCount()),
            (-1, PlayerPrefsManager.GetLatestLevel()), (true, PlayerPrefsManager.isItFirst()), (1, PlayerPrefsManager.GetSoundEffects()),
            (0, PlayerPrefsManager.GetMusic()), (-1, PlayerPrefsManager.GetHapticStatus()), ("D92E2EFF", PlayerPrefsManager.GetLoadingPanelColor()),
            (-1, PlayerPrefsManager.GetFirstOpen()), (-1, PlayerPrefsManager.GetLanguagePopupFirstOpen()), (true, PlayerPrefsManager.GetAssetBundleInvalidateRequired()),
            (5, PlayerPrefsManager.GetHintTutorialCurrentTime(5)), (-1, PlayerPrefsManager.GetDailyPlayed()), (true, PlayerPrefsManager.IsItFirstDaily()),
            ("-1", PlayerPrefsManager.GetCheatDailyLevel()), (-1, PlayerPrefsManager.GetCurrentDailyMetaGameStatus(5, 3, 2024)),
            (-1, PlayerPrefsManager.GetCurrentDailyMetaStar(5, 3, 2024)), (0, PlayerPrefsManager.GetDailyMetaGameStarCount(5, 3, 2024)),
            ("04/01/2021", PlayerPrefsManager.GetLastWeeklyEventActiveDay()), ("20210401", PlayerPrefsManager.GetLastWeeklyEventActiveDayNewFormat()),
            (-10, PlayerPrefsManager.GetLastButterflyLevel()), (-1, PlayerPrefsManager.GetFortuneWheelDailyCount()), (5, PlayerPrefsManager.GetInGameRewardedDailyCount()),
            (-10, PlayerPrefsManager.GetLastRocketLevel()), (1, PlayerPrefsManager.GetFreeRocketFirstTime()), (-10, PlayerPrefsManager.GetRocketDaily()),
            (-1, PlayerPrefsManager.GetBonusWordPackageID()), (-10, PlayerPrefsManager.GetLastBonusWordLevel()), (-10, PlayerPrefsManager.GetLastOysterLevel()),
            (int.MaxValue, PlayerPrefsManager.GetLastInterstitialLevel()), (-1, PlayerPrefsManager.GetNoAdsShownLevel()), (-1, PlayerPrefsManager.GetHiddenPos()),
            (1, PlayerPrefsManager.GetLastHiddenPurchasable()), (DateTime.MinValue, PlayerPrefsManager.GetValentineLastShowDate("x")),
            (false, StandardPlayerPrefsManager.GetFirstDailyPopupShown()),
        ];
        // The values are boxed, so the type counts as well: a getter that gives 1 would not pass
        // for true.
        foreach (var (expected, actual) in cases) Assert.Equal(expected, actual);
    }

    // ---- balances ----------------------------------------------------------------------------------------------

    [Fact]
    public void However_much_is_given_nobody_ends_in_debt() => FreshRun.Of(Riches);

    private static void Riches()
    {
        // Added as plain ints, twice int.MaxValue would wrap round to -2; the balance has to stop
        // at the maximum instead.
        for (var i = 0; i < 2; i++) PlayerPrefsManager.IncreaseCoin("test", int.MaxValue, CoinIncreaseSource.DeepLink, requireLogging: false, onlyLog: false);
        Assert.Equal(int.MaxValue, PlayerPrefsManager.GetCoin());
    }

    [Fact]
    public void Every_change_of_a_balance_has_its_source() => FreshRun.Of(Balances);

    private static void Balances()
    {
        RemoteConfigPanel.ModifiedParametersDict["starting_coin"] = "250";
        var events = AnalyticsFake.Start();

        // The start balance of 250 grows to 260, while the difference holds only the 10 that were
        // added.
        PlayerPrefsManager.IncreaseCoin("endGame", 10, CoinIncreaseSource.EndGame, requireLogging: true, onlyLog: false);
        Assert.Equal((260, 10), (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetCoinDiff()));
        Assert.Equal(["game_currency_change screen=endGame cur=coin value=10 reason=EndGame"], events.Take());

        // With onlyLog the event is sent but balance and difference stay, even though
        // requireLogging is false.
        PlayerPrefsManager.IncreaseCoin("endGame", 10, CoinIncreaseSource.EndGame, requireLogging: false, onlyLog: true);
        Assert.Equal((260, 10), (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetCoinDiff()));
        Assert.Single(events.Take());

        // With both flags false it is the other way round: the balance changes and no event is
        // sent.
        PlayerPrefsManager.IncreaseHint("hinttutorial", 2, CoinIncreaseSource.Tutorial, requireLogging: false, onlyLog: false);
        Assert.Equal((2, 2), (PlayerPrefsManager.GetHintValue(), PlayerPrefsManager.GetHintDiff()));
        Assert.Empty(events.Take());

        PlayerPrefsManager.DecreaseHint("normal", 1, FreeHintType.RandomHint, true);
        // No hammer was ever given, so this one takes the balance from 0 to -1.
        PlayerPrefsManager.DecreaseHammer("normal", 1, FreeHintType.HammerHint, true);
        PlayerPrefsManager.IncreaseRocket("new_wheel_golden", 3, "golden_wheel", requireLogging: true, onlyLog: false);
        PlayerPrefsManager.FortunewheelGift("new_wheel_golden", 5, "golden_wheel");
        Assert.Equal(
        [
            "game_currency_change screen=normal cur=hint value=-1 reason=RandomHint",
            "game_currency_change screen=normal cur=hammer value=-1 reason=HammerHint",
            "game_currency_change screen=new_wheel_golden cur=rocket value=3 reason=golden_wheel",
            "game_currency_change screen=new_wheel_golden cur=gift value=0 reason=golden_wheel",
        ], events.Take());
        Assert.Equal((1, -1, 3), (PlayerPrefsManager.GetHintValue(), PlayerPrefsManager.GetHammerValue(), PlayerPrefsManager.GetRocketValue()));

        // A spend is not checked here, and the server's balance takes over what it doesn't know yet.
        PlayerPrefsManager.SetCoin(30);
        PlayerPrefsManager.ClearCoinDiff();
        // Leaves a difference of -50 beside the balance of -20.
        PlayerPrefsManager.DecreaseCoin("normal", 50, CoinDecreaseSource.Hint, false);
        Assert.Equal(-20, PlayerPrefsManager.GetCoin());
        // The difference is now -50 + 30 = -20. The commit adds it to the server's 100, which
        // gives 80, and sets it back to 0 so that it can't count twice.
        PlayerPrefsManager.AddCoinDiff(30);
        PlayerPrefsManager.CommitCoinDiff(100);
        Assert.Equal((80, 0), (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetCoinDiff()));
    }

    [Fact]
    public void The_club_has_free_hints() => FreshRun.Of(FreeHints);

    private static void FreeHints()
    {
        RemoteConfigPanel.ModifiedParametersDict["hint_price"] = "75";
        PlayerPrefsManager.ResetProHint();
        Assert.Equal(75, PlayerPrefsManager.GetHintPrice());

        PlayerPrefsManager.SetPro(1);
        PlayerPrefsManager.ResetProHint();
        Assert.Equal((2, 0), (PlayerPrefsManager.GetProHint(), PlayerPrefsManager.GetHintPrice()));
        // Free hints are left, but they don't apply while a chosen level is to be opened, nor in
        // the daily game below. Both fields are static and have to be put back before the next
        // check.
        v2Gameplay.GameController.levelToOpen = 3;
        Assert.Equal(75, PlayerPrefsManager.GetHintPrice());
        v2Gameplay.GameController.levelToOpen = -1;
        v2Gameplay.GameController.dailyMeta = true;
        Assert.Equal(75, PlayerPrefsManager.GetHintPrice());
        v2Gameplay.GameController.dailyMeta = false;
        // One use more than the two hints there are: the count stops at 0, and the normal price
        // returns.
        for (var i = 0; i < 3; i++) PlayerPrefsManager.UseProHint();
        Assert.Equal((0, 75), (PlayerPrefsManager.GetProHint(), PlayerPrefsManager.GetHintPrice()));

        // Hidden levels have free hints of their own for each set, so the price is 75 until those
        // of set 4 are filled up.
        v2Gameplay.GameController.mode = GameMode.HIDDEN;
        v2Gameplay.GameController.adventureSetId = "4";
        Assert.Equal(75, PlayerPrefsManager.GetHintPrice());
        PlayerPrefsManager.ResetHiddenProHint("4");
        Assert.Equal(0, PlayerPrefsManager.GetHintPrice());

        // With this status set, a reset no longer brings the two free hints back, although the
        // player still has the club.
        PlayerPrefsManager.SetNewProPopupStatus(1);
        PlayerPrefsManager.ResetProHint();
        Assert.Equal(0, PlayerPrefsManager.GetProHint());
        PlayerPrefsManager.SetPro(0);
        Assert.False(UserData.HasPro());
    }

    // ---- progress ----------------------------------------------------------------------------------------------

    [Fact]
    public void Levels_count_on_through_the_endless_loop() => FreshRun.Of(EndlessLoop);

    private static void EndlessLoop()
    {
        Games.sections = [new() { TotalLevelCount = 2000 }];
        // The first pass has 2000 levels. Each later one starts at level 161 and has 1840, so the
        // second loop begins at 2000 + 1840 = 3840 played levels.
        foreach (var (total, loops) in new[] { (0, 0), (1500, 0), (1999, 0), (2000, 1), (3839, 1), (3840, 2) })
            Assert.Equal(loops, PlayerPrefsManager.CalculateLoopCount(total));

        // As the game does it: a level end counts one up, a play request after the last level goes back to the loop's start.
        PlayerPrefsManager.SetLevel(1500, 1499);
        // Passes the end of the catalogue at 2000, 3840 and 5680 played levels. The step from 2001
        // back to 161 must not change the total: level 161 in the first loop is 160 + 1840 = 2000
        // played.
        for (var played = 1499; played < 6000; played++)
        {
            Assert.Equal(played, PlayerPrefsManager.GetTotalPlayedLevelCount());
            PlayerPrefsManager.SetLevel(PlayerPrefsManager.GetLevel() + 1, -1);
            if (PlayerPrefsManager.GetLevel() > 2000) PlayerPrefsManager.SetLevel(161, -1);
        }
        Assert.Equal(3, PlayerPrefsManager.GetCurrentInfiniteLevelLoopCount());
        // The cloud save doesn't carry the mark of the loop: a restored player has no other sign of it than the count.
        Assert.True(PlayerPrefsManager.IsInfiniteLevelPlaying());

        // Without a catalogue nothing is known, so nothing is changed.
        Games.sections = null;
        // Level 200 is lower than the level reached, which could look like a new loop; the count
        // has to stay at 3.
        PlayerPrefsManager.SetLevel(200, -1);
        Assert.Equal(3, PlayerPrefsManager.GetCurrentInfiniteLevelLoopCount());
    }

    [Theory]
    [InlineData("Serbian", "Serbocroatian", "Serbocroatian", "Serbocroatian", "Serbocroatian")]
    [InlineData("JapanaseKatakana", "Japanase", "Japanase", "Japanase", "Japanase")]
    [InlineData("Tagalog", "English", "English", "English", "Tagalog")]
    [InlineData("Chinese", "Chinese", "chinese", "English", "Chinese")]
    [InlineData("German", "German", "german", "German", "German")]
    public void Some_languages_are_played_in_others(string stored, string name, string file, string levels, string detected) =>
        FreshRun.Of(LanguageNames, stored, name, file, levels, detected);

    /// <summary>
    /// One stored name is read in four ways. Tagalog is played with English names, files and
    /// levels, yet is still reported as the detected language; Chinese keeps its own texts and
    /// takes only the levels from English. The lower-case form applies to names that aren't
    /// replaced: "german", but "Serbocroatian".
    /// </summary>
    private static void LanguageNames(string stored, string name, string file, string levels, string detected)
    {
        PlayerPrefsManager.SetLang(stored);
        PlayerPrefsManager.SetDefaultLang(stored);
        Assert.Equal((name, file, levels, detected), (PlayerPrefsManager.GetLang(), PlayerPrefsManager.GetLangLower(), PlayerPrefsManager.GetLangForSPGamedata(), PlayerPrefsManager.GetDefaultlang()));
    }

    // ---- lists, days and windows -------------------------------------------------------------------------------

    [Fact]
    public void Lists_keep_their_form() => FreshRun.Of(Lists);

    private static void Lists()
    {
        PlayerPrefsManager.SetHiddenLevel("3", 5);
        PlayerPrefsManager.SetHiddenLevel("7", 2);
        Assert.Equal((2, -1), (PlayerPrefsManager.GetHiddenLevel("7"), PlayerPrefsManager.GetHiddenLevel("9")));
        // A set already in the list is changed where it stands, a new one goes to the end, and an
        // unknown one reads as -1.
        PlayerPrefsManager.SetHiddenLevel("7", 4);
        PlayerPrefsManager.SetHiddenLevel("9", 1);
        Assert.Equal("3|5,7|4,9|1", Preferences.GetString("hiddenlevellevel"));
        // One term for each set in the order of the list: 5 gives 2, 4 gives 1 and 1 gives 0.
        Assert.Equal(2 + 1 + 0, PlayerPrefsManager.GetBrilliance());

        // A card given twice is kept once.
        foreach (var card in new[] { "3", "7", "7" }) PlayerPrefsManager.SetGalleryString(card);
        Assert.Equal(["3", "7"], PlayerPrefsManager.GetGalleryString());
        PlayerPrefsManager.SetCampaignID("5");
        PlayerPrefsManager.SetCampaignID("7");
        // The list begins with a comma, because each ID is added with one before it.
        Assert.Equal(",5,7", PlayerPrefsManager.GetCampaignIDs());

        // An entry that is no number and the empty one after the last bar are passed over; the
        // rest is still read.
        Preferences.SetString("daily_solved_puzzles", "4|x|9|");
        Assert.Equal([4, 9], PlayerPrefsManager.GetDailySolvedPuzzles());
        PlayerPrefsManager.ClearDailySolvedPuzzles();
        Assert.Empty(PlayerPrefsManager.GetDailySolvedPuzzles());

        PlayerPrefsManager.setFoundWords([new() { word = "CAT" }, new() { word = "DOG" }]);
        // The words end with an empty entry, which readers of the list have to expect.
        Assert.Equal(["CAT", "DOG", ""], PlayerPrefsManager.getFoundWords());
        // Without hints the table has no rows but is not null.
        Assert.Equal(0, PlayerPrefsManager.GetHints().GetLength(0));
        PlayerPrefsManager.AddHint(3, 0);
        PlayerPrefsManager.AddHint(10, 2);
        Assert.Equal("|3:0|10:2", PlayerPrefsManager.GetHint());
        Assert.Equal(new[,] { { 3, 0 }, { 10, 2 } }, PlayerPrefsManager.GetHints());
        Assert.Equal([-1, -1], PlayerPrefsManager.getStarPos());
        PlayerPrefsManager.setStarPosition(4, 6);
        Assert.Equal([4, 6], PlayerPrefsManager.getStarPos());
    }

    [Fact]
    public void Days_months_and_levels_have_places_of_their_own() => FreshRun.Of(Places);

    private static void Places()
    {
        // Days 5 and 15 of one month have keys that differ by a single digit; neither may
        // overwrite the other.
        PlayerPrefsManager.SetCurrentDailyMetaStar(5, 3, 2024, 1);
        PlayerPrefsManager.SetCurrentDailyMetaStar(15, 3, 2024, 2);
        Assert.Equal((1, 2), (Preferences.GetInt("current:5.3.2024"), Preferences.GetInt("current:15.3.2024")));
        Preferences.SetInt("month_status_3.2024:2", 1);
        Assert.Equal(1, PlayerPrefsManager.GetDailyMetaMonthStatus(3, 2024, 2));
        Assert.Equal(0, PlayerPrefsManager.GetDailyMetaMonthStatus(3, 2024, 1));
        PlayerPrefsManager.SetLevel(13, 12);
        PlayerPrefsManager.SetLevelCloverNumber(4);
        Assert.Equal(4, Preferences.GetInt("event_level_clover_number_121"));

        Clock.Set(new(2026, 3, 31, 12, 0, 0));
        // This first look starts the month's counter; only then does the value set below belong to
        // the month.
        PlayerPrefsManager.GetDailyProcess();
        PlayerPrefsManager.SetDailyProcess(9);
        Assert.Equal(9, PlayerPrefsManager.GetDailyProcess());
        PlayerPrefsManager.SetUserGotFreeRocketsToday();
        Assert.True(PlayerPrefsManager.GetUserGotFreeRocketsToday());
        // Both the month and the day have changed by now, so the month's counter and the day's
        // mark must both be gone.
        Clock.Set(new(2026, 4, 2, 12, 0, 0));
        Assert.Equal(0, PlayerPrefsManager.GetDailyProcess());
        Assert.False(PlayerPrefsManager.GetUserGotFreeRocketsToday());
    }

    [Fact]
    public void A_moment_stays_the_same_wherever_the_player_is() => FreshRun.Of(Moments);

    private static void Moments()
    {
        // The player is three hours ahead. A moment written as local time without its zone would
        // come back three hours off once the zone changes to UTC below.
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Three", TimeSpan.FromHours(3), "", "");
        // As earlier versions have stored it.
        Preferences.SetString("last_active_time", "20240115130000");
        Assert.Equal(FreshRun.Monday, PlayerPrefsManager.GetLastActiveTime());
        PlayerPrefsManager.SaveLastActiveTime(FreshRun.Monday);
        Clock.Set(FreshRun.Monday);
        // "reset" ends the sale at the current moment, which is why HintSaleEnd is compared with
        // the same Monday.
        PlayerPrefsManager.SetHintDiscountTime("reset");
        Clock.Zone = TimeZoneInfo.Utc;
        Assert.Equal((FreshRun.Monday, FreshRun.Monday), (PlayerPrefsManager.GetLastActiveTime(), PlayerPrefsManager.HintSaleEnd));
        // The earliest time a DateTime can hold. Taking off the three hours of the zone would go
        // below it, so the read must neither fail nor leave year 1.
        Preferences.SetString("last_active_time", "00010101000000");
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Three", TimeSpan.FromHours(3), "", "");
        Assert.Equal(1, PlayerPrefsManager.GetLastActiveTime().Year);
    }

    [Fact]
    public void Butterflies_come_as_often_as_they_are_caught() => FreshRun.Of(Butterflies);

    private static void Butterflies()
    {
        PlayerPrefsManager.ButterflySuccess();
        Assert.Equal("1111111100", Preferences.GetString("butterfly_success_queue"));
        Assert.Equal(3.583f, PlayerPrefsManager.GetButterflyWordTreshold(), 0.001f);
        // The queue has ten marks, so sixty calls of one kind push out whatever was there before.
        // The threshold then stands at its lower end, 1, and after the successes at its upper end,
        // 15.
        for (var i = 0; i < 60; i++) PlayerPrefsManager.ButterflyFail();
        Assert.Equal(1, PlayerPrefsManager.GetButterflyWordTreshold());
        for (var i = 0; i < 60; i++) PlayerPrefsManager.ButterflySuccess();
        Assert.Equal(100, PlayerPrefsManager.GetButteflySuccesRate());
        Assert.Equal(15, PlayerPrefsManager.GetButterflyWordTreshold());

        PlayerPrefsManager.IncreaseButterflyWaitingTime();
        Assert.Equal(15, PlayerPrefsManager.GetButterflyWaitingTime());
        PlayerPrefsManager.DecreaseButterflyWaitingTime();
        Assert.Equal(0, PlayerPrefsManager.GetButterflyWaitingTime());
        // A stored time above the limit is brought down to 600 by the next increase, not raised
        // further.
        Preferences.SetInt("butterfly_additional_time", 5000);
        PlayerPrefsManager.IncreaseButterflyWaitingTime();
        Assert.Equal(600, Preferences.GetInt("butterfly_additional_time"));
    }

    [Fact]
    public void A_discount_only_grows_longer() => FreshRun.Of(Discount);

    private static void Discount()
    {
        Clock.Set(new(2026, 5, 1, 12, 0, 0));
        Clock.Zone = TimeZoneInfo.Utc;
        // With nothing stored, the end lies one hour before now, so no discount is running.
        Assert.Equal("2026-05-01 11:00:00Z", PlayerPrefsManager.GetHintDiscountTime());
        // Each row builds on the one before. 12:30 is earlier than the stored 13:00 and is
        // ignored; 14:00 is later and is kept as written, in its other date format. "reset" alone
        // may shorten the discount, and sets it to now.
        foreach (var (set, expected) in new[]
        {
            ("2026-05-01 13:00:00", "2026-05-01 13:00:00"), ("2026-05-01 12:30:00", "2026-05-01 13:00:00"),
            ("05/01/2026 14:00:00", "05/01/2026 14:00:00"), ("reset", "2026-05-01 12:00:00Z"),
        })
        {
            PlayerPrefsManager.SetHintDiscountTime(set);
            Assert.Equal(expected, PlayerPrefsManager.GetHintDiscountTime());
        }
    }

    [Fact]
    public void The_first_hint_is_free_in_two_languages() => FreshRun.Of(FirstHint);

    private static void FirstHint()
    {
        PlayerPrefsManager.SetLevel(7, 6);
        Assert.False(PlayerPrefsManager.ShouldLevelBeHinted());
        PlayerPrefsManager.SetLang("Russian");
        // The question itself uses up the free hint: asked again for the same level, the answer is
        // no.
        Assert.True(PlayerPrefsManager.ShouldLevelBeHinted());
        Assert.False(PlayerPrefsManager.ShouldLevelBeHinted());
    }
}
