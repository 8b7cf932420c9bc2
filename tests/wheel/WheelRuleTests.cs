/*
 * Checks the wheel's logic by calling its classes directly: parsing of prizes, odds, slice
 * changes, turn planning and payment. Begin starts each run on the same Monday at PlayerLevel, and
 * Remote then overrides keys of the built-in parameter record. Remote starts from the built-in
 * record each time, so keys from an earlier call are gone after the next one. The tests therefore
 * pass all keys they need at once and make new WheelParameters after a change.
 */
using Brio.Tavik.Core;
using Lumo;
using Xunit;
using static FortuneWheelSliceType;
using static FortuneWheelType;
using static WheelRun;

/// <summary>The prize wheel's prizes, odds and changing slices, without its screen.</summary>
public class WheelRuleTests : SdkTest
{
    private static WheelPrize Coins(int amount) => new(COIN, amount);

    private static void Begin(string folder, string services = "{}")
    {
        SdkRun.Begin(folder, FreshRun.Monday, services);
        SetLevel(PlayerLevel);
    }

    private static void SetLevel(int level) => PlayerPrefsManager.SetLevel(level, level - 1);

    [Fact]
    public void Prizes_suit_the_player_and_survive_a_damaged_record() => FreshRun.Of(Prizes, Folder);

    private static void Prizes(string folder)
    {
        Begin(folder);
        // Taken before the first override, as the measure for the fallbacks below.
        var builtIn = new WheelParameters().ParsePrizeString(STANDARD);
        // Rockets need level 24 and hammers level 25 here; below that, 1 rocket becomes 11 coins,
        // 15 become 175, and 3 hammers become 600. The ninth entry is unreadable and must not
        // spoil the eight before it.
        Remote(("prizeString", "-4,1|-4,15|-2,3|0,1|1,5|1,6|1,7|1,8|nonsense"));
        foreach (var (level, expected) in new (int, WheelPrize[])[]
        {
            (6, [Coins(11), Coins(175), Coins(600), new(GIFT, 1)]),
            (24, [new(ROCKET, 1), new(ROCKET, 15), Coins(600), new(GIFT, 1)]),
            (25, [new(ROCKET, 1), new(ROCKET, 15), new(HAMMER, 3), new(GIFT, 1)]),
        })
        {
            SetLevel(level);
            Assert.Equal(expected, new WheelParameters().ParsePrizeString(STANDARD)[..4]);
        }
        UserData.SetPro();
        var previous = new WheelParameters().ParsePrizeString(STANDARD);
        // For a pro player the entry "0,1", a gift until now, turns into 50 coins.
        Assert.Equal(Coins(50), previous[3]);

        // A missing key, an empty list, too few entries, an amount that is no number and an entry
        // without an amount: one bad entry rejects the whole list, and the built-in prizes come
        // back.
        foreach (var damaged in new[] { null, "", "1,5|1,6", "1,5|1,6|1,7|1,x|1,5|1,6|1,7|1,8", "1,5|1,6|1,7|1|1,5|1,6|1,7|1,8" })
        {
            Remote(("prizeString", damaged), ("wheel_spincount", damaged), ("durationMin", damaged), ("durationMax", 0), ("rocket_colors", damaged));
            var parameters = new WheelParameters();
            Assert.Equal(builtIn, parameters.ParsePrizeString(STANDARD));
            Assert.Equal((3, 3), (parameters.SpinCount, parameters.RocketColors().Length));
            // The maximum of 0 is below the minimum, and the range must still be the usable 3 to
            // 4.
            Assert.InRange(parameters.Between("duration"), 3, 4);
        }
        Remote(("prizeString", "1,5|1,6"), ("colors", "111111,222222"));
        // When a previous list is passed, it is the fallback in place of the built-in one.
        Assert.Equal(previous, new WheelParameters().ParsePrizeString(STANDARD, previous));
        Assert.Equal("#ff2bd492", new WheelParameters().ParseColorString("colors")[0].ToString());

        // The record keeps kinds and amounts as two lists of equal length. The angle is not stored
        // as plain degrees, so 300 is compared with a tolerance after the way back.
        WheelSave.State = FortuneWheelStateData.Of(builtIn, 300);
        Assert.StartsWith("""{"prizeTypes":"1,-3,1,-4,1,-100,1,-5","prizeValues":"20,1,50,3,100,1,10,1","wheelAngle":{"x":0,"y":0,"z":""",
            Preferences.GetString("fortune_wheel_v2_data"));
        Assert.Equal(300, WheelSave.State!.GetDegrees(), 0.01f);
        // Broken JSON, wrong shapes, two slices in place of eight, and lists of unequal length all
        // have to read as no state, without an exception.
        string[] unusable =
            ["{", "[]", "{}", "null", """{"prizeTypes":"1,1","prizeValues":"5,5"}""", """{"prizeTypes":"1,1,1,1,1,1,1,1","prizeValues":"5"}"""];
        foreach (var text in unusable)
        {
            Preferences.SetString("fortune_wheel_v2_data", text);
            Assert.Null(WheelSave.State);
        }

        // The word stands before the price, but behind it in Hungarian; an empty price gives no
        // text at all.
        LanguageScript.ForText = "for";
        Assert.Equal(("for $2", ""), (FortuneWheelv2.PriceText("$2"), FortuneWheelv2.PriceText("")));
        PlayerPrefsManager.SetLang("Hungarian");
        Assert.Equal("$2 for", FortuneWheelv2.PriceText("$2"));
    }

    [Fact]
    public void Slices_are_weighed_by_the_list_of_the_day() => FreshRun.Of(Weights, Folder);

    private static void Weights(string folder)
    {
        Begin(folder, """{"developmentBuild": true}""");
        WheelPrize[] prizes = [Coins(70), Coins(100), Coins(30), new(HAMMER, 1), new(HINT, 1), new(LIGHTNING, 1)];
        Remote(("wheel_percentages_firstspins", "100,5|50,20|-2,12.5|-100,50"), ("wheel_percentages", "-3,10|100,5"), ("golden_wheel_percentages", "1,0"));
        var odds = new WheelOdds(new());
        PlayerPrefsManager.SetRemainingSpinCount(1);
        // A coin slice takes the first entry in list order whose key is not above its amount: 100
        // finds 100 and gets 5, 70 finds 50 and gets 20, 30 gets as far as -2 and gets 12.5. Other
        // kinds need their own key, so the hint has 0.
        Assert.Equal([20, 5, 12.5f, 12.5f, 0, 50], odds.GetPossibilityArray(prizes, STANDARD));
        PlayerPrefsManager.SetRemainingSpinCount(0);
        Preferences.SetInt("fortune_wheel_daily_count", 2);
        // With no spins remaining, lightning loses its 50, and the other weights, which add up to
        // 50, are doubled to fill 100.
        Assert.Equal([40, 10, 25, 25, 0, 0], odds.GetPossibilityArray(prizes, STANDARD));
        PlayerPrefsManager.IncreaseFortuneWheelDailyCount();
        // The third day switches to the other list. Its first entry, -3, is below all coin
        // amounts, so the three coin slices and the hint weigh 10 each, which makes 25 percent.
        Assert.Equal([25, 25, 25, 0, 25, 0], odds.GetPossibilityArray(prizes, STANDARD));
        // The only entry gives coins a weight of 0; when nothing has any weight, the first slice
        // gets it all.
        Assert.Equal([100, 0, 0, 0, 0, 0], odds.GetPossibilityArray(prizes, GOLDEN));
        // Three weights of 3e38 add up to more than a float can hold, and 1e-45 is about the
        // smallest one there is; both must still give equal shares.
        foreach (var weight in new[] { "3e38", "1e-45" })
        {
            Remote(("golden_wheel_percentages", "1," + weight));
            Assert.Equal([33, 33, 34, 0, 0, 0], WheelOdds.Round(new WheelOdds(new()).GetPossibilityArray(prizes, GOLDEN)));
        }
        SetLevel(40);
        // At this level in a development build the draw gives slice 3, the hammer, whose chance
        // was 0 in the last standard array above.
        Assert.Equal(3, odds.GetGift(prizes, STANDARD));
    }

    /// <summary>
    /// Rounding alone can miss 100, so one slice takes the difference. 33, 33 and 33 lack 1, which
    /// the last slice above zero gets. Four times 22, 13 and 1 make 102; the last slice can't give
    /// up 2, so the fifth drops to 11.
    /// </summary>
    [Theory]
    [InlineData("16.7 16.7 16.7 16.7 16.7 16.5", "17 17 17 17 17 15")]
    [InlineData("33.4 33.3 33.3 0 0 0", "33 33 34 0 0 0")]
    [InlineData("21.6 21.6 21.6 21.6 12.6 1", "22 22 22 22 11 1")]
    [InlineData("100 0", "100 0")]
    public void The_odds_that_are_shown_total_100(string chances, string shown) =>
        Assert.Equal(shown, string.Join(' ', WheelOdds.Round([.. chances.Split(' ').Select(static chance => WheelParameters.Decimal(chance)!.Value)])));

    [Fact]
    public void Won_and_struck_slices_change() => FreshRun.Of(Changes, Folder);

    private static void Changes(string folder)
    {
        Begin(folder);
        Remote(("coinTransformParameters", "0,hint,1|100,Coin,500"), ("hintTransformParameters", "45,gift,1|45,nonsense,7"));
        // The factor falls as the win grows: 5 coins become 3 to 5 times as much, 49 become 2 to 4
        // times, 51 become 1.5, 2 or 2.5 times with fractions cut off (76.5 gives 76), and 200
        // become 1.3 to 1.7 times.
        Assert.Equal([15, 20, 25], After(Coins(5)).Select(static prize => prize.Amount));
        Assert.Equal([98, 147, 196], After(Coins(49)).Select(static prize => prize.Amount));
        Assert.Equal([76, 102, 127], After(Coins(51)).Select(static prize => prize.Amount));
        Assert.Equal([260, 280, 300, 320, 340], After(Coins(200)).Select(static prize => prize.Amount));
        // The unreadable entry and the 10 percent that the list leaves open both end as 10 coins.
        Assert.Equal([new(GIFT, 1), Coins(10)], After(new(HINT, 2)));

        WheelPrize[] wheel = [Coins(100), new(HINT, 1), Coins(50), Coins(10), Coins(50), new(LIGHTNING, 1)];
        // Three coin slices are struck, the cheapest first, and the one with 100 is spared. At 20
        // coins a hint, 50 coins buy 2.5 and give 2; the cheapest slice turns into a gift.
        Assert.Equal([(3, new(GIFT, 1)), (2, new(HINT, 2)), (4, new(HINT, 2))], Strike("100,hint,20", wheel));
        // A lone coin slice becomes no gift, and 100 coins at 300 a hint still give one hint.
        Assert.Equal([(0, new(HINT, 1))], Strike("100,hint,300", wheel[..2]));
        // Only coin slices can be struck, so a wheel with just a hint has no changes.
        Assert.Empty(Strike("100,hint,20", wheel[1..2]));
        // The amounts are drawn at random, so each range is tried a hundred times.
        for (var i = 0; i < 100; i++)
        {
            Assert.True(Strike("100,coin,0", [Coins(30)])[0].Prize is { Kind: COIN, Amount: >= 30 and <= 810 and var coins } && coins % 10 == 0);
            Assert.InRange(Strike("100,coin,0", [Coins(2)])[0].Prize.Amount, 10, 50);
            // A booster that is worth nothing can't be divided by.
            Assert.InRange(Strike("100,hint,0", [Coins(30)])[0].Prize.Amount, 1, 810);
        }
        UserData.SetPro();
        // A pro player gets no gift: 10 coins at 20 a hint are raised to one hint.
        Assert.Equal((3, new(HINT, 1)), Strike("100,hint,20", wheel)[0]);

        // Collects the distinct results of 200 draws, enough to make a missing outcome practically
        // impossible, and sorts them by amount to make the order fixed.
        static IEnumerable<WheelPrize> After(WheelPrize won)
        {
            var changes = new SliceChanges(new());
            return Enumerable.Range(0, 200).Select(_ => changes.AfterWin(won)).Distinct().OrderBy(static prize => prize.Amount);
        }

        static (int Index, WheelPrize Prize)[] Strike(string list, WheelPrize[] prizes)
        {
            Remote(("ligthningConversionParameters", list));
            return new SliceChanges(new()).Lightning(prizes);
        }
    }

    [Fact]
    public void A_turn_is_a_full_one_at_least_and_the_free_one_is_longer() => FreshRun.Of(Turns, Folder);

    private static void Turns(string folder)
    {
        Begin(folder);
        // 3 seconds at 0.01 turns a second are only about 11 degrees, so the plan has to add turns
        // until there is at least a full one.
        Remote(("durationMin", 3), ("durationMax", 3), ("spinPerSecondMin", 0.01), ("spinPerSecondMax", 0.01));
        for (var slice = 0; slice < 8; slice++)
            Assert.InRange(WheelTurn.Plan(new(), STANDARD, FortuneWheelRotationType.WHEEL, slice, start: 0, isFree: false).Degrees, 360, 720);
        Remote(("durationMin", 3), ("durationMax", 3), ("spinPerSecondMin", 1), ("spinPerSecondMax", 1));
        var free = WheelTurn.Plan(new(), STANDARD, FortuneWheelRotationType.WHEEL, slice: 0, start: 0, isFree: true);
        // The free turn lasts 5 seconds where the parameters say 3. It ends 10 to 35 degrees short
        // of 16 full turns, a band narrower than the 45 degrees of one slice in eight.
        Assert.Equal(5, free.Seconds);
        Assert.InRange(free.Degrees, 16 * 360 - 35, 16 * 360 - 10);
    }

    [Fact]
    public void Payments_name_their_source_and_a_golden_spin_gives_the_right_spin_back() => FreshRun.Of(Payments, Folder);

    private static void Payments(string folder)
    {
        Begin(folder);
        var analytics = AnalyticsFake.Start();
        foreach (var (source, kind, words) in new[]
        {
            (SpinSource.Daily, HINT, "new_wheel_standard daily_spin"), (SpinSource.Stored, GIFT, "free_spin gift new_wheel_gift"),
            (SpinSource.Ad, LIGHTNING, "2.spin coin new_wheel_lightining"), (SpinSource.Golden, COIN, "new_wheel_golden golden_wheel"),
        })
        {
            // Takes away what was logged before, so the text below holds this payment only.
            analytics.Take();
            WheelPayout.Pay(new(source, 0, new(kind, 3), 3, UsedToday: 2), new());
            var logged = string.Join(' ', analytics.Take());
            // The words are compared letter for letter with what is logged, new_wheel_lightining
            // included.
            Assert.All(words.Split(' '), word => Assert.Contains(word, logged));
        }

        // Each row gives the source, the spins before and after as day's and stored, and whether a
        // free spin is pending. A stored spin goes from 1 to 0 and back to 1. A daily spin comes
        // back as the free one; with 2 stored spins the day's count stays at 2, with none it
        // returns to 3.
        foreach (var (source, before, after, free) in new[]
        {
            (SpinSource.Daily, (3, 0), (3, 0), true), (SpinSource.Daily, (3, 2), (2, 2), true), (SpinSource.Daily, (0, 2), (0, 2), true),
            (SpinSource.Stored, (2, 1), (2, 1), false), (SpinSource.Ad, (1, 0), (1, 0), false), (SpinSource.Golden, (1, 0), (1, 0), false),
        })
        {
            PlayerPrefsManager.SetRemainingSpinCount(before.Item1);
            PlayerPrefsManager.SetFreeSpinCount(before.Item2);
            WheelSave.GoldenSpins = 1;
            // Spend has to come first, because the prize gives back the spin that was spent. The
            // golden count ends at 1 in all rows, even where the golden spin itself was the
            // source.
            WheelPayout.Spend(source);
            WheelPayout.Pay(new(source, 0, new(GOLDENSPIN, 1), 1, 0), new());
            Assert.Equal((after, free, 1), (Spins, WheelSave.FreeSpinPending, WheelSave.GoldenSpins));
        }
    }

    [Fact]
    public void Only_a_member_of_the_older_club_is_paid_twice_and_a_golden_spin_takes_one() => FreshRun.Of(Doubles, Folder);

    private static void Doubles(string folder)
    {
        Begin(folder);
        // Set once and carried through the rows, so their order matters: the first four leave 3,
        // and the two golden ones take it to 2 and then 1.
        WheelSave.GoldenSpins = 3;
        // The club's status is 1 for who has joined through its popup.
        foreach (var (member, status, source, paid, goldenLeft) in new[]
        {
            (false, 0, SpinSource.Daily, 10, 3), (false, 1, SpinSource.Daily, 10, 3),
            (true, 0, SpinSource.Daily, 20, 3), (true, 1, SpinSource.Daily, 10, 3),
            (true, 0, SpinSource.Golden, 10, 2), (false, 0, SpinSource.Golden, 10, 1),
        })
        {
            // Set in both directions, since the membership of the row before would otherwise
            // remain.
            if (member) UserData.SetPro();
            else UserData.RevokePro();
            PlayerPrefsManager.SetNewProPopupStatus(status);
            var coins = PlayerPrefsManager.GetCoin();
            WheelPayout.Spend(source);
            WheelPayout.Pay(new(source, Slice: 0, Coins(10), Worth: 10, UsedToday: 0), new());
            // Member and status stand on both sides only so that a failure shows which row it was.
            Assert.Equal((member, status, paid, goldenLeft), (member, status, PlayerPrefsManager.GetCoin() - coins, WheelSave.GoldenSpins));
        }
    }
}
