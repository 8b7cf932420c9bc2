/*
 * Follows the club from the offer to the end of a membership: joining, the daily gift, cancelling,
 * wrong clocks, the trial, and the prices in Arabic. Tests that span several days give the same
 * folder to one FreshRun after another, so the purchase and the claimed gifts last while the clock
 * is set anew at each start. What the store says about cancelling is written to store.json between
 * the starts. Other tests stay in one run and move Clock themselves.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Lumo;
using Xunit;
using static ShopRun;

/// <summary>When the club is offered, and a member's days.</summary>
public class ClubTests : SdkTest
{
    private static Popup? Top => PopupManager.instance.TopPopup;

    [Fact]
    public void A_member_gets_one_gift_a_day_until_a_cancelled_week_ends()
    {
        // The numbers are days after the purchase. Day 0.2 brings no second gift, while day 8.0
        // does and lies in the second week. That week ends at day 14, so a cancelled member still
        // has the club at 13.9 and no longer at 14.1.
        FreshRun.Of(Join, Folder);
        FreshRun.Of(Day, Folder, 0.2, true, false);
        FreshRun.Of(Day, Folder, 8.0, true, true);
        // Written between two starts, so that the next one finds the club cancelled in the store.
        File.WriteAllText(Path.Combine(Folder, "services", "store.json"), """{"cancelled": true}""");
        FreshRun.Of(Day, Folder, 13.9, true, true);
        FreshRun.Of(Day, Folder, 14.1, false, false);
        FreshRun.Of(MemberFromElsewhere, Folder);
    }

    private static void Join(string folder)
    {
        ShellRun.StartAtMenu(folder, 40, services: AdRun.Offline);
        var before = Wealth;
        Press(LumoMainMenuComponentHolder.instance!.joinButton.Node);
        var popup = Assert.IsType<ProPopupStandardScript>(Top);
        Assert.Equal("$6.00 / WEEK", popup.buyButton.Text);
        Press(popup.buyButton.Node);
        Assert.IsType<NoConnectionPopupScript>(Top);
        // Without a connection the buy button leads to the notice and the store isn't asked at
        // all. The back key then closes only the notice, and the same popup is used again below.
        Assert.Null(Sheet);
        ShellRun.Back();
        Finger.Wait(1);

        ServiceSettings.Use("{}");
        // The remote amount changes while the popup is open. The popup must still show x50, and
        // the purchase must give 50: a player gets what was on the screen.
        RemoteClasses.instance.proPopupParameters.coinAmount = 1;
        // Assert.Subset takes the larger set first, so this asks whether both texts are among
        // those of the popup.
        Assert.Subset(Texts(popup.Node).ToHashSet(), new HashSet<string> { "x50", "x3" });
        Press(popup.buyButton.Node);
        Assert.Subset(Texts(Sheet!.Node).ToHashSet(), new HashSet<string> { "$6.00", "a week" });
        Answer("Buy");
        Finger.Wait(1);
        Assert.Equal([50, 3, 0, 0, 0], Gained(before));
        Assert.False(MenuController.instance!.isPopupOpened || PopupManager.instance.fadePanel!.Active);
        CheckMenu(member: true);

        // A member who asks for the trial is told by the store that the club is already bought.
        Ask(Products.ClubTrial);
        Assert.Contains(LanguageScript.AlreadyPurchasedText, Texts(Sheet!.Node));
        ShellRun.End();
        // The events are read from the folder once the game has ended.
        Assert.Contains("pro_popup screen=Shop status=purchased", SdkRun.Events(folder));
    }

    /// <summary>
    /// One start on a later day: checks the membership, then whether a gift is offered, and takes
    /// it if there is one.
    /// </summary>
    private static void Day(string folder, double days, bool member, bool gift)
    {
        // The day's mark must not depend on how the device writes dates.
        System.Globalization.CultureInfo.CurrentCulture = new("de-DE");
        ShellRun.StartAtMenu(folder, 40, utc: FreshRun.Monday.AddDays(days));
        CheckMenu(member);
        var before = Wealth;
        Assert.Equal(gift, Top is ProPopupDailyRewardPopupScript);
        if (Top is ProPopupDailyRewardPopupScript popup)
        {
            // As when joining, a remote value that changes under the open popup must not change
            // the gift, which stays at 50 coins.
            RemoteClasses.instance.proPopupParameters.coinAmount = 1;
            Finger.Tap(popup.claimButton.Node);
            // The second tap comes right after the first, and the gift must still be given only
            // once.
            Finger.Tap(popup.claimButton.Node);
            Finger.Wait(2);
            Assert.Equal([50, 3, 0, 0, 0], Gained(before));
            Assert.Equal($"{Wealth[0]}", LumoMainMenuComponentHolder.instance!.shopButton.text.Text);
            // At day 8.0 the key ends in 01/23/2024, with month first and slashes, although the
            // German culture set above would write the date in another way.
            Assert.Equal(1, Preferences.GetInt($"pro_popup_prize_date_01/{Clock.Now.Day}/2024"));
        }
        // Whether the gift was just taken or there was none, nothing may be left to claim.
        Assert.False(ProPopupController.ProPopupClaimControl());
        // For the next start: a membership that was not bought here.
        if (!member) UserData.SetPro();
        ShellRun.End();
    }

    private static void MemberFromElsewhere(string folder)
    {
        ShellRun.StartAtMenu(folder, 40, utc: FreshRun.Monday.AddDays(30));
        CheckMenu(member: true);
        // Closes the gift's popup in the menu without claiming it, so that it is still owed when
        // the level begins.
        ShellRun.Back();
        Finger.Wait(1);

        // The gift that was left lying comes again in a level, once however often the focus changes.
        ShellRun.PlayLevel();
        var before = Wealth;
        // The focus goes, comes, goes and comes. Two returns must not bring the gift twice, which
        // is why each text may appear only once below.
        for (var i = 0; i < 4; i++) Stage.Focus(i % 2 == 1);
        Assert.Equal(["LUMO CLUB", "50", "x3"], Texts(Top!.Node).Where(static text => text is "LUMO CLUB" or "50" or "x3"));
        ShellRun.Back();
        RemoteClasses.instance.proPopupParameters.claimPopup = 0;
        for (var i = 0; i < 4; i++) Stage.Focus(i % 2 == 1);
        // Nobody has tapped the claim button, and the focus has come back four times in all, twice
        // with claimPopup at 0. The whole gain is still a single gift.
        Assert.Equal([50, 3, 0, 0, 0], Gained(before));
    }

    /// <summary>
    /// The membership and the menu have to agree: a member sees the club's background and play
    /// button, and everyone else the button for joining.
    /// </summary>
    private static void CheckMenu(bool member)
    {
        var menu = LumoMainMenuComponentHolder.instance!;
        Assert.Equal((member, member, member, !member),
            (UserData.HasPro(), menu.proBg.Active, menu.exploreButtonHolder.exploreProButton.Node.Active, menu.joinButton.Node.Active));
    }

    [Fact]
    public void A_gift_belongs_to_the_day_on_which_it_opened() => FreshRun.Of(OverMidnight, Folder);

    private static void OverMidnight(string folder)
    {
        // 23.99 hours is 36 seconds before midnight. The membership is stored in prepare, before
        // the menu is built, so that the first gift opens while it is still Monday.
        ShellRun.StartAtMenu(folder, 40, utc: FreshRun.Monday.Date.AddHours(23.99), prepare: static () =>
        {
            UserData.SetPro();
            PlayerPrefsManager.SetNewProPopupStatus(1);
        });
        var before = Wealth;
        for (var day = 1; day <= 2; day++)
        {
            Assert.True(LevelRun.Until(static () => Top is ProPopupDailyRewardPopupScript));
            Finger.Wait(1);
            // Midnight passes while the popup is open. The claim must count for the day on which
            // the gift opened; if it counted for the new day, the second round would wait in vain
            // for its popup. After two rounds the gain is 100 coins and 6 of the other.
            Clock.Set(FreshRun.Monday.Date.AddDays(day).AddHours(0.01));
            LevelRun.KnowEverything();
            Finger.Tap(((ProPopupDailyRewardPopupScript)Top!).claimButton.Node);
            Finger.Wait(2);
            Assert.Equal([50 * day, 3 * day, 0, 0, 0], Gained(before));
        }
        ShellRun.End();
    }

    /// <summary>The starts after the purchase: the day that the clock shows, "c" once the club is cancelled, and "+" for a member.</summary>
    [Theory]
    [InlineData("365+ 3+ 8+ 9c+ 15c-", false)]
    [InlineData("365c- 3c+ 6c+ 8c-", false)]
    [InlineData("8c- 9- 2+ 8+", false)]
    [InlineData("-365+ 3+ 8c-", false)]
    [InlineData("8c-", true)]
    public void Neither_a_wrong_clock_nor_a_new_beginning_ends_or_prolongs_it(string starts, bool beginsAnew)
    {
        // The club is bought once, on day 0, and each later start only looks. In "365+ 3+ 8+ 9c+
        // 15c-" a clock a year ahead does no harm, and cancelling on day 9 leaves the second week,
        // which ends at day 14.
        FreshRun.Of(Buy, Folder, beginsAnew);
        foreach (var start in starts.Split(' '))
        {
            File.WriteAllText(Path.Combine(Folder, "services", "store.json"), start.Contains('c') ? """{"cancelled": true}""" : "{}");
            // Only trailing signs are trimmed, so "9c+" gives 9 and "-365+" keeps its minus and
            // gives -365.
            FreshRun.Of(Look, Folder, int.Parse(start.TrimEnd('c', '+', '-')), start);
        }

        static void Buy(string folder, bool beginsAnew)
        {
            ShellRun.StartAtMenu(folder, 40);
            ShopRun.Buy(Products.Club);
            // Starting over as a new player must not lose the end of the week that was bought:
            // with the club cancelled, it is over on day 8.
            if (beginsAnew) NewPlayer.Begin();
            LevelRun.Run(2);
            ShellRun.End();
        }

        static void Look(string folder, int day, string start)
        {
            ShellRun.StartAtMenu(folder, 40, utc: FreshRun.Monday.AddDays(day));
            // The start stands on both sides, so that a failure tells which one of the story it
            // was.
            Assert.Equal((start, start[^1] == '+'), (start, UserData.HasPro()));
            ShellRun.End();
        }
    }

    [Fact]
    public void It_is_offered_as_its_remote_values_say() => FreshRun.Of(Rules, Folder);

    private static void Rules(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        var rules = RemoteClasses.instance.proPopupParameters;
        // A cooldown is days, hours and minutes: 1:0:30 is 1470 minutes, so 1469 is too early and
        // 1471 is due. With a part that is no number it lasts a day, 1440 minutes. With only two
        // parts, or a last date that can't be read, the offer isn't due even after 9999 minutes.
        foreach (var (cooldown, last, minutes, due) in new[]
                 {
                     ("1:0:30", "01/15/2024 09:00:00", 1469, false), ("1:0:30", "01/15/2024 09:00:00", 1471, true),
                     ("0:x:0", "01/15/2024 09:00:00", 1439, false), ("0:x:0", "01/15/2024 09:00:00", 1441, true),
                     ("00:24:00", "01/15/2024 09:00:00", 30, false), ("0:1", "01/15/2024 09:00:00", 9999, false),
                     ("0:0:1", "yesterday", 9999, false), ("", "", 0, true),
                 })
        {
            rules.cooldown = cooldown;
            PlayerPrefsManager.SetLastProPopupOpenDate(last);
            // Monday's time is 10:00 and the last offer was at 09:00. Taking off 60 makes the
            // minutes count from that offer.
            Clock.Set(FreshRun.Monday.AddMinutes(minutes - 60));
            Assert.True(due == ProPopupController.CooldownControl(), $"{cooldown} after {minutes} minutes");
        }

        PlayerPrefsManager.SetProPopupOpenCount(0);
        (rules.cooldown, rules.startingLevel) = ("07:00:00", 41);
        // The player is at level 40, so a starting level of 41 forbids the offer, while 40 itself
        // is enough.
        Assert.False(ProPopupController.MenuStartProPopup());
        rules.startingLevel = 40;
        Assert.False(ProPopupController.LevelStartProPopup() || ProPopupController.SessionStartProPopup());
        // Nothing runs until ToArray below, which then asks once for each day in order. That
        // matters, as each answer depends on the offers before it.
        var offered = Enumerable.Range(0, 40).Where(static day =>
        {
            // Each day begins a minute later than the one before, so a week from day 1 to day 8 is
            // 7 days and 7 minutes, which is past the cooldown instead of just on it.
            Clock.Set(FreshRun.Monday.AddDays(day).AddMinutes(day));
            // The first day is not noted as a new one.
            PlayerPrefsManager.SetDaily(day == 0 ? 0 : Clock.Now.Day);
            return ProPopupController.MenuStartProPopup();
        });
        // Day 0 isn't noted as a new day, so the first offer comes on day 1, and the cooldown of 7
        // days gives 8 and 15. Day 22 would be due as well, but three offers are the most, which
        // is why maxShown is raised before the next check.
        Assert.Equal([1, 8, 15], offered.ToArray());

        (rules.maxShown, rules.sessionStart, PopupManager.PopupShown) = (9, 1, true);
        // All else now allows the offer, so it is only the popup already shown that holds it back.
        // Once that mark is cleared, the same call says yes.
        Assert.False(ProPopupController.SessionStartProPopup());
        PopupManager.PopupShown = false;
        Assert.True(ProPopupController.SessionStartProPopup());
    }

    [Fact]
    public void The_trial_greets_a_level_and_costs_nothing() => FreshRun.Of(Trial, Folder);

    private static void Trial(string folder)
    {
        ShellRun.StartAtMenu(folder, 60);
        UserData.SetProgress(60);
        PlayerPrefsManager.SetProPopupOpenCount(0);
        // The rules are given as the text of a remote value, and before the level is started,
        // because the offer is decided on the way into it.
        RemoteConfigPanel.ModifiedParametersDict["pro_popup_parameters"] =
            """{"enabled":1,"startingLevel":40,"maxShown":3,"cooldown":"07:00:00","levelStart":1,"coinAmount":70,"rocketAmount":0,"trialPopup":1}""";
        MenuController.instance!.PlayButtonClicked();
        Assert.True(LevelRun.Until(static () => Top is ProPopupStandardScript));
        Finger.Wait(3);
        var popup = (ProPopupStandardScript)Top!;
        Assert.Contains("Try it free, then $6.00 a week", Texts(popup.Node));
        Assert.False(Brio.Tavik.Monetization.Ads.Banner.OnScreen);
        Press(popup.buyButton.Node);
        // Cancelling must leave the popup open and usable, since the same button is pressed again.
        // In the events below the two presses make one attempted line and one purchased line.
        Answer("Cancel");
        Press(popup.buyButton.Node);
        Answer("Buy");
        Finger.Wait(1);
        // The trial adds nothing to the total paid, yet its gift is given: 250 coins from the
        // beginning and the 70 of coinAmount make 320.
        Assert.Equal((true, 0, "320"), (UserData.HasPro(), RevenueTracker.GetTotalPurchased(), GameplayComponentHolder.instance!.shopButton.text.Text));
        Assert.False(v2Gameplay.GameController.instance!.tutorialControl || Brio.Tavik.Monetization.Ads.Banner.OnScreen);
        ShellRun.End();
        Assert.Equal(["trial_pro_popup screen=LevelStart status=attempted", "trial_pro_popup screen=LevelStart status=purchased"],
            SdkRun.Events(folder).Where(static line => line.StartsWith("trial_", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_price_reads_the_same_inside_Arabic_lines() => FreshRun.Of(ArabicPrices, Folder);

    /// <summary>
    /// Collects the lines with a price from both club popups and the wheel, and checks the order in
    /// which their characters stand on the screen.
    /// </summary>
    private static void ArabicPrices(string folder)
    {
        ShellRun.StartAtMenu(folder, 60, "Arabic");
        PopupManager.instance.OpenProPopup(ProPopupOpenScene.Shop);
        var weekly = Priced(Top!.Node);
        ShellRun.Back();
        Finger.Wait(1);
        PopupManager.instance.OpenProTrialPopup(ProPopupOpenScene.Shop);
        var golden = new Label(Look.Body, FortuneWheelv2.PriceText(IAPManager.GetPriceText(Products.GoldenSpin)));
        // The label is put on a node with a size, so that it is laid out like those of the popups.
        _ = new Node("Golden", Rect.Centre(400, 50)) { golden };
        Label[] lines = [.. weekly, .. Priced(Top!.Node), golden];
        // The count guards the loop below, which would pass without checking anything if no line
        // were found.
        Assert.Equal(5, lines.Length);
        foreach (var line in lines)
        {
            var price = line.Text.IndexOf('$');
            // Takes the left edge of each of the five characters of "$6.00". They must already be
            // in rising order, so the sign stands left of the 6 and no digit has been turned round
            // by the Arabic text.
            var places = Enumerable.Range(price, "$6.00".Length).Select(character => line.SpanOf(character)!.Value.Left).ToArray();
            Assert.True(places.SequenceEqual(places.Order()), line.Text);
        }

        // Only visible labels that run to the left are of use here, as a price in any other line
        // can't be turned round.
        static Label[] Priced(Node popup) =>
            [.. popup.All<Label>().Where(static label => label.Node.ActiveInHierarchy && label.Text.Contains('$') && label.RunsLeft)];
    }
}
