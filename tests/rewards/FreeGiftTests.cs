/*
 * Plays whole levels and takes the ad gifts as a player would, comparing coins, stored counts and
 * screen texts with fixed numbers. Each fact hands a static method to FreshRun.Of, with Folder as
 * the place of its stored values. Fill and Collect form one story that is joined only by that
 * folder, so Collect finds the waiting box only if Fill's gifts were stored. Rules and rolls have
 * to be set before a level is entered, because its offer follows them.
 */
using Brio.Tavik.Tools;
using Lumo;
using v2Gameplay;
using Xunit;
using static RewardRun;

/// <summary>Gifts for ads in a level: the icon, its popup, the day's box and the word bank's double coins.</summary>
public sealed class FreeGiftTests : SdkTest
{
    private static int Progress => PlayerPrefsManager.GetInGameRewardedDailyProgressCount();

    /// <summary>
    /// Null as soon as another popup, such as the opened box, lies on top; Collect therefore keeps
    /// its own reference before it opens the box.
    /// </summary>
    private static InGameRewardedPopupScript? Gifts => PopupManager.instance.TopPopup as InGameRewardedPopupScript;

    private static bool Offered => Offer.button.interactable;

    /// <summary>Changes the shipped values, from the next level on.</summary>
    private static void UseRules(Action<InGameRewardedVideoParams> change)
    {
        // This edits the live object and then publishes it, so a change would carry over into the
        // next call unless the earlier text is put back first, as Rules does.
        var rules = RemoteClasses.instance.inGameRewardedVideoParams;
        change(rules);
        Remote("ingame_rewarded_params_v5", TavikJson.Serialize(rules));
    }

    private static void NextDay()
    {
        // The clock jumps while the game is out of focus, so the new day is met when the focus
        // returns. OverMidnight moves the clock with the popup open instead.
        Stage.Focus(false);
        Clock.Set(Clock.UtcNow.AddDays(1));
        Stage.Focus(true);
    }

    [Fact]
    public void Five_gifts_open_the_days_box_which_outlives_a_kill_and_pays_once()
    {
        FreshRun.Of(Fill, Folder);
        FreshRun.Of(Collect, Folder);
    }

    private static void Fill(string folder)
    {
        ShellRun.StartAtMenu(folder, 18);
        // 60 is the highest roll that still brings the offer under the shipped rules; in Rules a
        // 61 fails.
        PlayerPrefsManager.SetInGameRewardedNormalLevelChance(60);
        ShellRun.PlayLevel();
        var (coins, before) = (Coins, ShopRun.Wealth);
        TapOffer();
        Finger.Tap(WatchButton(ItemType.GEM));
        AdRun.Abort();
        Assert.Equal((coins, 0), (Coins, Progress));

        // What has been won after each ad: coins, rockets, hammers, hints, spins.
        (ItemType Gift, int[] Won)[] ads =
        [
            (ItemType.GEM, [25, 0, 0, 0, 0]), (ItemType.GEM, [50, 0, 0, 0, 0]), (ItemType.SPIN, [50, 0, 0, 0, 1]),
            (ItemType.GEM, [75, 0, 0, 0, 1]), (ItemType.ROCKET, [75, 2, 0, 0, 1]),
        ];
        // Index counts from 0: after the third ad, the spin, i is 2, the day's count 3, and 50
        // coins and one spin have been won.
        foreach (var (i, (gift, won)) in ads.Index())
        {
            var button = WatchButton(gift);
            // Before the fifth gift this call must open nothing, so the gifts popup stays on top.
            // The button is then tapped and also clicked directly, and the one ad that follows
            // must pay once.
            Gifts!.OpenBox();
            Assert.NotNull(Gifts);
            Finger.Tap(button);
            button.Get<BrioButton>()!.Click!();
            AdRun.Watch();
            Assert.Equal(won, ShopRun.Gained(before));
            Assert.Equal(i + 1, Progress);
        }
        Assert.Equal(BrioUtils.SeperateThausand(Coins), Counter);
        // Back must not close the popup while the box waits. Opening the box pays nothing yet, so
        // the totals stay as after the fifth ad.
        ShellRun.Back();
        Assert.NotNull(Gifts);
        Finger.Tap(PopupButton("Panel/Day/Box"));
        PopupButton("Collect");
        Assert.Equal(ads[^1].Won, ShopRun.Gained(before));
        // The run stops with the box open but not collected, and without ShellRun.End.
        Preferences.Close();
    }

    private static void Collect(string folder)
    {
        var reports = new AnalyticsFake();
        Services.Analytics = reports;
        ShellRun.StartAtMenu(folder, 18);
        // Equal lower and upper bounds take the chance out of the box: it must hold 60 coins, 7
        // rockets and 3 spins.
        UseRules(static rules =>
        {
            rules.minBigCoinReward = rules.maxBigCoinReward = 60;
            rules.minRocketReward = rules.maxRocketReward = 7;
            rules.minSpinReward = rules.maxSpinReward = 3;
        });
        ShellRun.PlayLevel();
        var coins = Coins;
        TapOffer();
        var gifts = Gifts!;
        Finger.Tap(PopupButton("Panel/Day/Box"));
        // Opening twice must not stack two boxes, which Assert.Single checks below. Collecting is
        // doubled in the same way, and must give one payment and one coin report.
        gifts.OpenBox();
        var collect = PopupButton("Collect");
        var before = ShopRun.Wealth;
        Finger.Tap(collect);
        Assert.Single(Scenes.Root!.All<InGameRewardedBoxPopup>()).CollectButtonOnClick();
        Assert.Equal([60, 7, 0, 0, 3], ShopRun.Gained(before));
        Assert.Single(reports.Take(), static line => line.Contains("screen=inGameRewarded cur=coin"));

        // The popup below is closed while the coins still fly.
        ShellRun.Back();
        LevelRun.Run(4);
        Assert.True(GameplayComponentHolder.instance!.shopButton is { interactable: true, Node.Layer: null });

        // Further gifts still pay, but no second box comes today.
        TapOffer();
        // This ad's 25 and the box's 60 make the 85 below. It is the sixth gift, yet the text
        // stays at 5/5.
        Finger.Tap(WatchButton(ItemType.GEM));
        AdRun.Watch();
        LevelRun.Run(1);
        Assert.Equal((coins + 85, false, "5/5"), (Coins, Gifts!.BoxWaits, Gifts.Node.Find("Panel/Day/Count")!.Get<BrioText>()!.Text));

        NextDay();
        Assert.Equal((null, 0, 0), (Gifts, Progress, PlayerPrefsManager.GetInGameRewardedDailyReward()));
        // With a goal of 0 the count of 0 already reaches it, but no box may wait. Enter starts a
        // level anew so that the rule is taken up.
        UseRules(static rules => rules.dailyTotalProgress = 0);
        Enter(18);
        TapOffer();
        Assert.False(Gifts!.BoxWaits);
        ShellRun.End();
    }

    [Fact]
    public void A_gift_counts_for_the_day_on_which_it_is_paid() => FreshRun.Of(OverMidnight, Folder);

    private static void OverMidnight(string folder)
    {
        ShellRun.StartAtMenu(folder, 18, utc: FreshRun.Monday.Date.AddHours(23.9));
        PlayerPrefsManager.SetInGameRewardedNormalLevelChance(60);
        ShellRun.PlayLevel();
        TapOffer();
        // Each pair is the days since Monday and the count after the gift. Day 0 gives 1 and 2,
        // day 1 starts again at 1, and so does day 32 after a gap of 31 days.
        foreach (var (clock, counted) in new[] { (0, 1), (0, 2), (1, 1), (1, 2), (32, 1) })
        {
            Clock.Set(FreshRun.Monday.Date.AddDays(clock).AddHours(23.9));
            Finger.Tap(WatchButton(ItemType.GEM));
            AdRun.Watch();
            LevelRun.Run(1);
            // The clock stands on both sides only to name the case when the comparison fails.
            Assert.Equal((clock, counted, $"{counted}/5"), (clock, Progress, Gifts!.Node.Find("Panel/Day/Count")!.Get<BrioText>()!.Text));
        }
        ShellRun.End();
    }

    [Fact]
    public void Without_the_popup_the_icon_counts_down_and_pays_for_a_watched_ad() => FreshRun.Of(Icon, Folder);

    private static void Icon(string folder)
    {
        ShellRun.StartAtMenu(folder, 21);
        // With popupEnable at 0 a tap on the icon leads straight to the ad. The ratio of 100 takes
        // the roll out.
        UseRules(static rules => (rules.popupEnable, rules.levelChanceRatio, rules.dailyCount, rules.destroyTime) = (0, 100, 2, 4));
        ShellRun.PlayLevel();
        var coins = Coins;
        Await(static () => Offered);
        // The icon lasts 4 seconds, so "2" is due after two, and its end two seconds later; both
        // limits leave a margin.
        Await(static () => Offer.icon.Caption == "2", 2.1f);
        Await(static () => !Offered, 3.1f);
        Assert.False(LevelRun.Until(static () => Offered, 7));
        TapOffer();
        AdRun.Abort();
        Assert.Equal((coins, 2), (Coins, PlayerPrefsManager.GetInGameRewardedDailyCount()));

        // Each round asks for the ad twice but is paid once, so the gifts left go from 2 to 1 to
        // 0.
        for (var ad = 1; ad <= 2; ad++)
        {
            TapOffer();
            Offer.OnClickButton();
            AdRun.Watch();
            Assert.Equal((coins + 25 * ad, 2 - ad), (Coins, PlayerPrefsManager.GetInGameRewardedDailyCount()));
            Assert.NotNull(Stage.Find<ClaimTemplateControllerScript>());
        }
        Assert.False(LevelRun.Until(static () => Offered, 20));
        Assert.Equal(BrioUtils.SeperateThausand(Coins), Counter);

        // The answer comes in another scene.
        NextDay();
        // The level and its icon are gone when the ad ends, yet the third 25 coins must arrive.
        TapOffer();
        Scenes.Load(MenuScene.Name);
        AdRun.Watch();
        Assert.Equal(coins + 75, Coins);
        LevelRun.Run(3);
        ShellRun.End();
    }

    [Fact]
    public void The_icon_comes_only_where_its_rules_say() => FreshRun.Of(Rules, Folder);

    private static void Rules(string folder)
    {
        ShellRun.StartAtMenu(folder, 18);
        ShellRun.PlayLevel();
        // Taken before any case changes the rules. The cases share one run, so their order
        // matters: the money spent in "a buyer" is still stored for the last case.
        var shipped = TavikJson.Serialize(RemoteClasses.instance.inGameRewardedVideoParams);
        (string Name, int Level, int Roll, Action<InGameRewardedVideoParams> Change, bool Comes)[] cases =
        [
            ("as shipped", 18, 60, static _ => { }, true),
            ("too early", 15, 1, static _ => { }, false),
            ("between two", 19, 1, static _ => { }, false),
            ("a bad roll", 18, 61, static _ => { }, false),
            ("no interval", 18, 1, static rules => rules.levelInterval = 0, false),
            ("no chance, no pause", 18, 1, static rules => (rules.chanceRatio, rules.cooldown) = (0, 0), false),
            ("a delay", 18, 1, static rules => (rules.popupEnable, rules.dailyCount, rules.delayTime) = (0, 0, 60), false),
            ("a delay, but few coins", 18, 1, static rules =>
            {
                (rules.popupEnable, rules.dailyCount, rules.delayTime) = (0, 0, 60);
                // Below 100 coins the wait of 60 seconds is dropped, so the offer comes within the
                // 5 seconds watched.
                PlayerPrefsManager.SetCoin(99);
            }, true),
            ("a buyer", 18, 1, static rules =>
            {
                rules.availableToInapp = 0;
                Preferences.SetFloat("QEL.TotalMoneySpent", 2);
            }, false),
            ("as shipped, for a buyer", 18, 1, static _ => { }, true),
        ];
        foreach (var (name, level, roll, change, comes) in cases)
        {
            Remote("ingame_rewarded_params_v5", shipped);
            RemoteClasses.instance.UpdateValues();
            UseRules(change);
            PlayerPrefsManager.SetInGameRewardedNormalLevelChance(roll);
            Enter(level);
            Assert.True(comes == LevelRun.Until(static () => Offered, 5), name);
        }
        // The end of the level must remove the icon and set the stored roll back to 0.
        v2Gameplay.BoardController.instance!.finishGame();
        LevelRun.Run(0.5f);
        Assert.Equal((false, 0), (Offered, PlayerPrefsManager.GetInGameRewardedNormalLevelChance()));
        ShellRun.End();
    }

    [Fact]
    public void The_word_bank_pays_double_for_an_ad_and_greys_its_button_without_one() => FreshRun.Of(Bank, Folder);

    private static void Bank(string folder)
    {
        ShellRun.StartAtMenu(folder, 12, services: AdRun.Offline);
        Preferences.SetInt("hippo_extras", 7);
        PlayerPrefsManager.OnFirstExtraFound();
        ShellRun.PlayLevel();
        LevelRun.Run(2);
        var coins = Coins;
        Finger.Tap(GameplayComponentHolder.instance!.hippoButton!.Node);
        var watch = PopupButton("Panel/Buttons/Watch").Get<BrioButton>()!;
        Assert.False(watch.Usable);
        AdRun.SetOnline(true);
        // The broken-off ad comes first and must leave all 7 words, so that the watched one can
        // pay 2 × 7 = 14 and empty the bank.
        foreach (var (end, paid) in new (Action, int)[] { (AdRun.Abort, 0), (AdRun.Watch, 14) })
        {
            Await(() => watch is { Usable: true, interactable: true });
            Finger.Tap(watch.Node);
            end();
            Assert.Equal((coins + paid, paid > 0 ? 0 : 7), (Coins, ExtraWordController.GetHippoExtras()));
        }
        ShellRun.End();
    }
}
