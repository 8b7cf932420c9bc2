/*
 * Plays whole spins through the wheel's screen and compares the outcome with what the player owns
 * and what is saved. Each test hands a private method to FreshRun.Of, which gets the folder and
 * the theory's values; that method starts at the menu, prepares prizes and counts, and has the
 * wheel opened by a new day or from the menu. Then Spin or Press turns it, AwaitIdle waits for the
 * end, and Owned, Spins and WheelSave are read. Where a prize is rigged, that comes before the
 * wheel opens. The state is static, so the order of the steps matters throughout.
 */
using System.Numerics;
using Brio.Tavik.Core;
using Lumo;
using Xunit;
using static FortuneWheelSliceType;
using static WheelRun;

/// <summary>Spins on the wheel's screen: what is paid, in which order spins are used, and how each prize's show ends.</summary>
public class WheelSpinTests : SdkTest
{
    /// <summary>
    /// Looked up at each use, so it follows the current instance after NewMenu.
    /// </summary>
    private static MenuController Menu => MenuController.instance!;

    /// <summary>
    /// Counts the carousel's markers by opacity: one with an image at half alpha or less counts as
    /// used up.
    /// </summary>
    private static int Markers => Wheel.StandardWheelCarousel.Node.Children.Count(static marker => marker.Find("Image")!.Alpha > 0.5f);

    [Fact]
    public void The_free_spin_comes_first_then_stored_ones_then_ads_then_the_countdown() => FreshRun.Of(Order, Folder);

    /// <summary>
    /// One stored spin joins the day's three. The expected counts then go from (3, 1) to (2, 1) by
    /// the free spin, to (2, 0) by the stored one, and to (1, 0) and (0, 0) by one watched ad each.
    /// </summary>
    private static void Order(string folder)
    {
        ShellRun.StartAtMenu(folder, PlayerLevel);
        Rig(COIN);
        NextDay();
        // The free spin outlasts a visit to a level.
        Close();
        PlayerPrefsManager.SetFreeSpinCount(1);
        NewMenu();
        LevelRun.Run(2);
        var button = LumoMainMenuComponentHolder.instance!.fortuneWheelButton;
        Finger.Tap(button.Node);
        AwaitIdle();
        // Without a connection no ad can help out, so the two spins that follow must be the free
        // and the stored one.
        AdRun.SetOnline(false);
        Check(3, 1);
        Finger.Tap(Wheel.standard.disc);
        AwaitIdle();
        Check(2, 1);
        Assert.Equal("1 free", Wheel.freeSpinCount.Text);
        Spin();
        Check(2, 0);
        Finger.Tap(Wheel.standard.disc);
        Press();
        // Two spins are left for today, but both need an ad: offline, neither the disc nor the
        // button may start one.
        Assert.True(Idle && !Wheel.spinButton.button.Usable);

        AdRun.SetOnline(true);
        LevelRun.Run(1.1f);
        var goods = Owned;
        Press();
        AdRun.Abort();
        // An aborted ad neither pays nor uses up a spin; the counts stay at (2, 0).
        Assert.True(Idle && Owned == goods);
        Check(2, 0);
        for (var left = 1; left >= 0; left--)
        {
            // The button has to come back and be usable before each ad spin, or the press would go
            // nowhere.
            Assert.True(LevelRun.Until(static () => Wheel.spinButton is { Live: true, button.Usable: true }));
            Press();
            AdRun.Watch();
            AwaitIdle();
            Check(left, 0);
        }
        Assert.Matches(@"^13:5\d:\d\d$", Wheel.timeText.Text);
        // With no spin left the same button closes the wheel, and the menu's wheel button is gone
        // as well.
        Press();
        LevelRun.Run(1);
        Assert.Equal((false, false, true), (Wheel.Live, button.Live, LumoMainMenuComponentHolder.instance.shopButton.interactable));

        // Compares the saved counts with all that shows them. For (2, 1) there are two markers,
        // the menu's button reads 3 and the stored count is visible; the countdown appears only
        // when both counts are zero.
        void Check(int today, int stored)
        {
            Assert.Equal((today, stored), Spins);
            Assert.Equal((today, $"{today + stored}"), (Markers, button.amountText.Text));
            Assert.Equal((stored > 0, today + stored == 0), (Wheel.freeSpinCount.Live, Wheel.timeText.Live));
        }
    }

    [Fact]
    public void An_open_wheel_that_nobody_touches_stops_drawing() => FreshRun.Of(Rest, Folder);

    private static void Rest(string folder)
    {
        ShellRun.StartAtMenu(folder, PlayerLevel);
        NextDay();
        // Everything that moves after opening must end first, or its frames would be counted
        // below.
        Assert.True(LevelRun.Until(static () => Pointer.Rests, 120));
        Picture.FinishLoading();
        Finger.Wait(10);
        Finger.Settle();
        var drawn = 0;
        for (var frame = 0; frame < 120; frame++)
        {
            Stage.Frame(LevelRun.Step);
            if (Stage.NeedsDrawing) drawn++;
            Finger.Wait(0);
        }
        // The countdown on the menu's button changes once a second.
        Assert.InRange(drawn, 0, 2);
    }

    [Fact]
    public void Waiting_for_an_ad_ends_when_a_spin_needs_none() => FreshRun.Of(Loading, Folder);

    /// <summary>
    /// The free spin is used up first, so that the next one needs an ad. The ad service fails,
    /// which leaves the loading circle in the button's place; a stored spin must then be playable
    /// all the same.
    /// </summary>
    private static void Loading(string folder)
    {
        ShellRun.StartAtMenu(folder, PlayerLevel, services: AdRun.Failing);
        Rig(COIN);
        NextDay();
        Spin();
        LevelRun.Run(1.2f);
        Assert.Equal((true, false), (Wheel.loadingCircle.Live, Wheel.spinButton.Live));
        Close();
        PlayerPrefsManager.SetFreeSpinCount(1);
        Menu.OpenWheelPopup(fromButton: true);
        LevelRun.Run(3);
        Spin();
        // The services work from here on, so the button must return for the next ad spin and the
        // circle must go.
        ServiceSettings.Use("{}");
        Assert.True(LevelRun.Until(static () => Wheel.spinButton is { Live: true, button.Usable: true }, 120));
        Assert.False(Wheel.loadingCircle.Live);
    }

    [Theory]
    [InlineData(0, "English", false)]
    [InlineData(1, "English", true)]
    [InlineData(0, "Arabic", true)]
    [InlineData(1, "Arabic", false)]
    public void The_slice_under_the_pin_is_paid_as_it_reads(int spinType, string language, bool member) =>
        FreshRun.Of(UnderThePin, Folder, spinType, language, member);

    /// <summary>
    /// Plays 30 rounds from random angles and checks that the payment equals what the slice under
    /// the pin said just before it.
    /// </summary>
    private static void UnderThePin(string folder, int spinType, string language, bool member)
    {
        ShellRun.StartAtMenu(folder, PlayerLevel, language);
        // Gives each kind of entry in the prize string below the same weight, so that the stops
        // spread over the slices.
        const string Even = "1,1|-2,1|-3,1|-4,1";
        Remote(("spin_type", spinType), ("wheel_percentages_firstspins", Even), ("golden_wheel_percentages", Even),
            ("prizeString", "1,20|-3,1|1,50|-4,3|1,100|-2,2|1,10|-3,14"));
        // A player who isn't a member gets enough coins to count as RICH, which the assertion
        // below relies on.
        if (member) UserData.SetPro();
        else PlayerPrefsManager.IncreaseCoin("test", 100_000, CoinIncreaseSource.Tutorial, requireLogging: false, onlyLog: false);
        Assert.Equal(!member, GemSegmentationController.segmentationType == GemSegmentationType.RICH);
        var fresh = new WheelParameters().ParsePrizeString(FortuneWheelType.STANDARD);
        // A fixed seed for each spin type repeats the same angles and frame lengths in every run.
        var chance = new Random(spinType);
        HashSet<(bool, int)> won = [];
        for (var round = 0; round < 30; round++)
        {
            // Rounds 2, 5, 8 and so on are golden: 10 of the 30.
            var golden = round % 3 == 2;
            // The first three rounds, two standard and one golden, run at the usual step. Later
            // ones take frames of 0.2 to 1.4 seconds, so that a stop must also come out right when
            // frames are long.
            var step = round < 3 ? LevelRun.Step : 0.2f + chance.NextSingle() * 1.2f;
            LevelRun.Frame = () => Stage.Frame(step);
            // Every round starts from the same prizes, whatever the round before changed on the
            // wheel.
            WheelSave.State = FortuneWheelStateData.Of(fresh, chance.NextSingle() * 360);
            WheelSave.GoldenSpins = golden ? 1 : 0;
            PlayerPrefsManager.SetFreeSpinCount(1);
            Menu.OpenWheelPopup(fromButton: true);
            AwaitIdle();
            var (before, read) = (Owned, Vector4.Zero);
            Press();
            // Reads the slice on each check until the goods change. The reading is not renewed
            // once they have, so it holds what the player saw last before the payment.
            Assert.True(LevelRun.Until(() =>
            {
                if (Owned != before) return true;
                read = Read(UnderPin());
                return false;
            }));
            won.Add((golden, Wheel.Front.slices.IndexOf(UnderPin())));
            AwaitIdle();
            // Members get double on the standard wheel only: a slice that reads 20 coins pays them
            // 40, while a golden one pays as it reads.
            Assert.Equal(read * (member && !golden ? 2 : 1), Owned - before);
            Assert.Equal(BrioUtils.SeperateThausand(PlayerPrefsManager.GetCoin()), LumoMainMenuComponentHolder.instance!.shopButton.text.Text);
            Close();
        }
        // Counts different pairs of wheel and slice. Too few would mean that the wheel keeps
        // stopping in the same places.
        Assert.InRange(won.Count, 9, 14);
    }

    [Theory]
    [InlineData(5, 0)]
    [InlineData(PlayerLevel, 1)]
    public void The_odds_shown_are_the_odds_drawn(int level, int goldenSpins) => FreshRun.Of(Odds, Folder, level, goldenSpins);

    /// <summary>
    /// Opens the odds popup and compares each row's percentage with the share of its index among
    /// many draws from the golden prizes.
    /// </summary>
    private static void Odds(string folder, int level, int goldenSpins)
    {
        const int Draws = 40_000;
        ShellRun.StartAtMenu(folder, level);
        WheelSave.GoldenSpins = goldenSpins;
        NextDay();
        Finger.Wait(0.4f);
        Finger.Tap(Wheel.infoButton);
        var rows = ((FortuneWheelInfoPopup)PopupManager.instance.TopPopup!).rewardPlaceholders;
        Assert.Equal(level == 5 ? "1000 x3 250 175 500 600" : "1000 x3 250 x15 500 x3", string.Join(' ', rows.Select(static row => row.amountText.Text)));
        var (prizes, odds) = (new WheelParameters().ParsePrizeString(FortuneWheelType.GOLDEN), new WheelOdds(new()));
        var drawn = Enumerable.Range(0, Draws).CountBy(_ => odds.GetGift(prizes, FortuneWheelType.GOLDEN)).ToDictionary();
        // The tolerance covers the whole-number percentages and the scatter of the draws, whose
        // standard deviation is at most 0.25 points for 40,000 draws. A row that is never drawn
        // fails the lookup.
        foreach (var (i, row) in rows.Index()) Assert.Equal(int.Parse(row.percentageText.Text.TrimEnd('%')), 100.0 * drawn[i] / Draws, tolerance: 1.1);

        // The back key closes the odds, not the wheel.
        ShellRun.Back();
        LevelRun.Run(1);
        Assert.True(Idle && PopupManager.instance.TopPopup is null && Player.OnTop(SpinButton));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_kind_of_prize_plays_to_its_end(bool golden) => FreshRun.Of(Kinds, Folder, golden);

    /// <summary>
    /// Wins each kind once, on the standard or the golden wheel, and checks the payment, the spins
    /// left, the slices that change and that the show leaves nothing behind.
    /// </summary>
    private static void Kinds(string folder, bool golden)
    {
        // A kind that the enum doesn't name: it must use up its spin and end like the others, but
        // pay nothing and change no slice.
        const FortuneWheelSliceType Unknown = (FortuneWheelSliceType)(-7);
        ShellRun.StartAtMenu(folder, PlayerLevel);
        LevelRun.Frame = static () => Stage.Frame(0.05f);
        foreach (var kind in new[] { COIN, HINT, HAMMER, ROCKET, GIFT, DISCOUNT, LIGHTNING, GOLDENSPIN, Unknown })
        {
            Rig(kind);
            NewMenu();
            WheelSave.GoldenSpins = golden ? 1 : 0;
            NextDay();
            var (goods, before) = (Owned, Shown());
            Spin();
            // This call also declines the offer, so it must run exactly once, and before the wheel
            // is examined further.
            Assert.Equal(kind == GIFT, ClubOffered());
            // The components are coins, hints, hammers and rockets, in the order of Owned.
            Vector4 paid = kind switch
            {
                COIN => new(700, 0, 0, 0),
                GIFT => new(50, 0, 0, 0),
                HINT => new(0, 3, 0, 0),
                HAMMER => new(0, 0, 3, 0),
                ROCKET => new(0, 0, 0, 3),
                _ => default,
            };
            Assert.Equal(paid, Owned - goods);
            // Takes the won coins back, so that the balance doesn't grow from kind to kind.
            PlayerPrefsManager.DecreaseCoin("test", (int)paid.X, default, requireLogging: false);
            // Only a discount just won leaves a hint sale with more than 59 minutes to go; one
            // from an earlier round must have less by now.
            Assert.Equal(kind == DISCOUNT, PlayerPrefsManager.HintSaleEnd > Clock.UtcNow.AddMinutes(59));
            // A golden spin leaves the day's three alone, and so does winning one. Coins on the
            // standard wheel give (2, 0); a golden spin won on the golden wheel gives (3, 1),
            // since the used one is replaced.
            Assert.Equal((golden || kind == GOLDENSPIN ? 3 : 2, golden && kind == GOLDENSPIN ? 1 : 0), (Spins.Today, WheelSave.GoldenSpins));
            // Only the standard wheel's slices are compared. The rigged win lies on slice 2, which
            // gets a new prize; lightning changes 0, 1 and 5 instead, and a golden turn changes
            // none.
            int[] changed = golden || kind is GOLDENSPIN or Unknown ? [] : kind == LIGHTNING ? [0, 1, 5] : [2];
            Assert.Equal(changed, Enumerable.Range(0, 8).Where(i => Shown()[i] != before[i]));

            Assert.Equal(kind == GOLDENSPIN, Wheel.golden.Live);
            // Leaves the golden wheel, which stays open after this prize, so that the standard one
            // can come to rest.
            if (kind == GOLDENSPIN) ShellRun.Back();
            AwaitIdle();
            LevelRun.Run(3);
            // No flying prize may remain, the disc must have its eight children again, and the
            // saved prizes must match those on show.
            Assert.Empty(Wheel.Node.Find("Stage/Flights")!.Children);
            Assert.Equal((8, false), (Wheel.standard.disc.Children.Count, Wheel.discountPopup.Active));
            Assert.Equal(WheelSave.State!.GetPrizes(), Shown());
            Close();
        }

        static WheelPrize[] Shown() => [.. Wheel.standard.slices.Select(static slice => slice.Prize)];
    }

    [Fact]
    public void A_member_gets_an_old_gift_without_the_offer_and_a_bought_spin_turns_once() => FreshRun.Of(GiftAndPurchase, Folder);

    /// <summary>
    /// Membership starts when the gift is already on the opened wheel: the 50 coins are still paid,
    /// but the club is not offered. After that a golden spin is bought.
    /// </summary>
    private static void GiftAndPurchase(string folder)
    {
        ShellRun.StartAtMenu(folder, PlayerLevel);
        Rig(GIFT);
        NextDay();
        UserData.SetPro();
        var coins = PlayerPrefsManager.GetCoin();
        Spin();
        Assert.Equal((coins + 50, false), (PlayerPrefsManager.GetCoin(), ClubOffered()));

        Rig(GOLDENSPIN);
        NewMenu();
        NextDay();
        Spin();
        var price = SpinButton.Find("Face/Caption/Price")!;
        // Cancelling comes first and must leave the price on the button, since the second round
        // expects it again before buying.
        foreach (var (answer, owned) in new[] { ("Cancel", 0), ("Buy", 1) })
        {
            Assert.Equal((true, "for $2.99"), (price.Active, price.Get<Label>()!.Text));
            Press();
            Finger.Wait(0.6f);
            Finger.Tap(Stage.Find<StoreSheet>()!.Node.Find("Panel/" + answer)!);
            Finger.Wait(2);
            Assert.Equal(owned, WheelSave.GoldenSpins);
        }
        Assert.False(price.Active);

        // It waits behind the menu's button, also when the day's spins are gone.
        PlayerPrefsManager.SetRemainingSpinCount(0);
        // With neither free nor daily spins left, the 1 on the menu's button can only be the
        // bought spin.
        WheelSave.FreeSpinPending = false;
        ShellRun.Back();
        AwaitIdle();
        Close();
        var button = LumoMainMenuComponentHolder.instance!.fortuneWheelButton;
        Assert.Equal((true, "1"), (button.Live, button.amountText.Text));
        Finger.Tap(button.Node);
        AwaitIdle();
        Press();
        // Right after the press the spin is already saved as unpaid, with its golden source.
        Assert.Equal(SpinSource.Golden, WheelSave.UnpaidSpin?.Source);
    }

    /// <summary>Also declines it.</summary>
    private static bool ClubOffered()
    {
        // No popup on top means no offer, and nothing is touched.
        if (PopupManager.instance.TopPopup is null) return false;
        ShellRun.Back();
        // Waits until the popup is gone and the wheel's close button can be reached, so that
        // callers can go on tapping.
        Assert.True(LevelRun.Until(static () => !Menu.isPopupOpened && Player.OnTop(Wheel.closeButton)));
        return true;
    }
}
