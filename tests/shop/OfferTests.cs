/*
 * Checks when the starter pack, the offers to remove ads and the rockets' offer appear, and what
 * they sell. Some tests write a record into RemoteConfigPanel.ModifiedParametersDict and ask the
 * deciding methods directly; others play levels and press what comes up. Earlier showings are
 * remembered in preferences, so a test clears them where an offer has to come again. Sales are
 * checked by the price on the sheet and then by Gained, whose order is coins, rockets, hammers,
 * hints, spins.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;
using static ShopRun;

/// <summary>The starter pack, the offers to remove ads, and the rockets' offer.</summary>
public class OfferTests : SdkTest
{
    /// <summary>
    /// Null when no popup is open; read anew after a press, because popups close and cover one
    /// another.
    /// </summary>
    private static Popup? Top => PopupManager.instance.TopPopup;

    /// <summary>
    /// Writes the record and clears the count of showings and the level of the last one, or limits
    /// used up under an earlier record would hold back the new one. The goods of 1 apiece differ
    /// from the real pack, so a popup that took them from here would be noticed.
    /// </summary>
    private static void SetStarterPack(string moment, int first, int interval, int most)
    {
        RemoteConfigPanel.ModifiedParametersDict["starter_pack"] = $$"""
            {"enabled": 1, "non_purchaser_enabled": 1, "activate_event": "{{moment}}", "max_shown": {{most}}, "starting_level": {{first}},
             "level_interval": {{interval}}, "menu_enterance": 0, "coin": 1, "hint": 1, "hammer": 1, "free_spin": 1}
            """;
        PlayerPrefsManager.SetStarterPackPopupOpenCount(0);
        PlayerPrefsManager.SetStarterPackLastPopupOpenLevel(0);
    }

    [Fact]
    public void The_starter_pack_comes_when_its_record_says() => FreshRun.Of(StarterRules, Folder);

    private static void StarterRules(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        // Keyed by the values of activate_event, so that a case can ask its own moment and check
        // that the others stay silent.
        Dictionary<string, Func<bool>> rules = new()
        {
            ["session_start"] = StarterPackPopupControl.SessionStartStarterPack,
            ["level_start"] = StarterPackPopupControl.LevelStartStarterPack,
            ["level_end"] = StarterPackPopupControl.LevelEndStarterPack,
            ["set_end"] = StarterPackPopupControl.SetEndStarterPack,
        };
        PopupManager.PopupShown = false;
        // The first case fits a threshold of first plus interval for each showing so far: 16
        // passes 10, the same 16 is refused, 17 passes 15, 19 falls short of 20, 20 reaches it,
        // and 99 meets the limit of three. An interval of 0 allows a single showing, and -1 allows
        // one at the very next level.
        foreach (var (moment, first, interval, progress, expected) in new (string, int, int, int[], int[])[]
                 {
                     ("set_end", 10, 5, [9, 16, 16, 17, 19, 20, 99], [16, 17, 20]),
                     ("session_start", 10, 5, [9, 10, 14, 15], [10, 15]),
                     ("level_end", 12, 10, [2, 12, 12, 17, 22, 32, 42], [12, 22, 32]),
                     ("level_end", 12, 0, [0, 12, 13, 24], [12]),
                     ("level_end", 12, -1, [11, 12, 13], [12, 13]),
                     ("level_start", 12, 10, [0, 12, 12, 13, 22, 22, 32], [12, 12, 22]),
                 })
        {
            SetStarterPack(moment, first, interval, most: 3);
            // The answers have side effects, since a showing is counted, so ToArray asks once per
            // entry and in order. Where keeps a level for each yes, which is how 12 can be
            // expected twice. The other moments are asked first, before the right one changes the
            // counts.
            Assert.Equal(expected, progress.Where(level =>
            {
                Preferences.SetInt("QEL.Progress", level);
                LevelRun.Frame();
                Assert.DoesNotContain(rules, rule => rule.Key != moment && rule.Value());
                return rules[moment]();
            }).ToArray());
        }

        // The second question of a level's start is answered alike, even after the last showing, and counts for nothing.
        SetStarterPack("level_start", 32, 10, most: 1);
        // Progress still stands at 32 from the last case above, which is why the record starts
        // there.
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => rules["level_start"]()).ToArray());
        Assert.Equal(1, PlayerPrefsManager.GetStarterPackPopupOpenCount());

        SetStarterPack("session_start", 1, 1, most: 3);
        // A popup already shown holds the pack back although level and interval allow it. The flag
        // is cleared again below, so that it can't be the cause of the next refusal.
        PopupManager.PopupShown = true;
        Assert.False(rules["session_start"]());
        PopupManager.PopupShown = false;
        PlayerPrefsManager.SetDaily(0);
        Assert.False(rules["session_start"]());
        SetStarterPack("set_end", 1, 1, most: 3);
        // Revenue from a purchase is enough for a refusal, even with a fresh record and no showing
        // used.
        RevenueTracker.AddIAPRevenue(1);
        Assert.False(rules["set_end"]());
    }

    [Fact]
    public void The_starter_pack_greets_a_fresh_start_and_sells_what_it_shows() => FreshRun.Of(StarterPack, Folder);

    private static void StarterPack(string folder)
    {
        // Set before the menu comes up, because the offer is decided during the start: it needs
        // the progress and a count below the limit.
        ShellRun.StartAtMenu(folder, 40, prepare: static () =>
        {
            UserData.SetProgress(40);
            PlayerPrefsManager.SetStarterPackPopupOpenCount(0);
        });
        var popup = Assert.IsType<StarterPackPopupScript>(Top);
        // The same point is tapped again at the level's start. Here the popup must stay, there it
        // must close.
        Finger.Tap(new System.Numerics.Vector2(10, 700));
        Assert.Same(popup, Top);
        ShellRun.Back();
        Finger.Wait(1);

        // At a level's start, with other goods after a fetch.
        SetStarterPack("level_start", 40, 10, most: 1);
        ShellRun.PlayLevel();
        popup = Assert.IsType<StarterPackPopupScript>(Top);
        // The record now says 1 of each good, yet the pack's own amounts are shown: a fetch
        // decides when the pack comes, not what it holds.
        Assert.Subset(Texts(popup.Node).ToHashSet(), new HashSet<string> { "600", "x2", "x3", "x5", "$1.99" });
        Finger.Tap(new System.Numerics.Vector2(10, 700));
        Finger.Wait(1);
        Assert.Null(Top);
        Assert.False(StarterPackPopupControl.LevelStartStarterPack());

        // Offline it warns, and doesn't ask the store.
        PopupManager.instance.OpenStarterPackPopup();
        popup = Assert.IsType<StarterPackPopupScript>(Top);
        Finger.Wait(0.5f);
        ServiceSettings.Use(AdRun.Offline);
        Press(popup.buyButton.Node);
        Assert.Null(Sheet);
        Assert.IsType<NoConnectionPopupScript>(Top);
        // Closes the warning alone; the pack's popup stays open beneath it and is used for the
        // sale.
        ShellRun.Back();
        Finger.Wait(1);

        ServiceSettings.Use("{}");
        var before = Wealth;
        Press(popup.buyButton.Node);
        Assert.Contains("$1.99", Texts(Sheet!.Node));
        Answer("Buy");
        Finger.Wait(2);
        Assert.Equal([600, 0, 3, 5, 2], Gained(before));
        var coins = GameplayComponentHolder.instance!.shopButton;
        // The 850 is the starting 250 plus the pack's 600. The fade must be gone too, or it would
        // still cover the level.
        Assert.Equal((1, "850", true, false),
            (PlayerPrefsManager.GetStarterPackPurchased(), coins.text.Text, coins.interactable, PopupManager.instance.fadePanel!.Active));
    }

    [Fact]
    public void After_an_interstitial_each_variant_of_no_ads_is_offered_once_and_sold() => FreshRun.Of(NoAds, Folder);

    private static void NoAds(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        ShellRun.PlayLevel();
        var game = GameController.instance!;
        (int, string, string, int)[] cases =
            [(0, "$6.00", "$6.00", 0), (1, "$3.99", "$6.99", 0), (2, "$6.99", "9.71 USD", 500), (3, "$4.99", "8.32 USD", 500)];
        // Variant 0 has no reduction, so both of its prices are the same text. Variants 2 and 3
        // add 500 coins, although the record says 7.
        foreach (var (variant, price, oldPrice, coins) in cases)
        {
            RemoteConfigPanel.ModifiedParametersDict["noad_popup_variant_parameter"] = $$"""{"variant": {{variant}}, "gem_amount": 7}""";
            // Undoes the purchase of the round before and forgets the level of its last offer;
            // either would keep the next variant from being offered.
            UserData.RevokeNoAds();
            Preferences.Delete("last_no_ads_popup_level");
            // Without an earlier offer, 40 is too low and 41 is enough. The offer at 41 is then
            // remembered: 90 is 49 levels later and too soon, 200 is 159 levels later and far
            // enough.
            Assert.False(OfferedAt(40));
            Assert.True(OfferedAt(41));
            Assert.False(OfferedAt(90));
            Finger.Wait(0.5f);
            ShellRun.Back();
            Finger.Wait(1);
            Assert.True(OfferedAt(200));
            Finger.Wait(0.5f);

            var (popup, before) = (Top!, Wealth);
            Assert.Subset(Texts(popup.Node).ToHashSet(), new HashSet<string> { price, oldPrice, coins > 0 ? "500 COINS" : "NO ADS" });
            Press(popup.Node.GetInChildren<PriceButton>()!.Node);
            Answer("Cancel");
            // Variants 0 and 1 close when the purchase is cancelled, so they are offered again
            // below after their level is forgotten. Variants 2 and 3 stay open and take the second
            // press.
            Assert.Equal(variant < 2, popup.Closing);
            Finger.Wait(1);
            Preferences.Delete("last_no_ads_popup_level");
            if (variant < 2) Assert.True(OfferedAt(200));
            Finger.Wait(0.5f);

            Press(Top!.Node.GetInChildren<PriceButton>()!.Node);
            Assert.Contains(price, Texts(Sheet!.Node));
            Answer("Buy");
            Finger.Wait(2);
            Assert.Equal((true, coins, false), (UserData.HasPermanentNoAds(), Gained(before)[0], PopupManager.instance.fadePanel!.Active));
            Assert.Equal($"{Wealth[0]}", GameplayComponentHolder.instance!.shopButton.text.Text);
            // Forgotten once more, so that the distance between offers can't explain the refusal
            // and owning the removal has to.
            Preferences.Delete("last_no_ads_popup_level");
            Assert.False(OfferedAt(200));
        }

        // Sets the level first, because SetLastInterstitialLevel is given none and has to find the
        // new one. The offer follows an interstitial, so without that mark the question would not
        // be a fair one.
        bool OfferedAt(int level)
        {
            PlayerPrefsManager.SetLevel(level, level - 1);
            PlayerPrefsManager.SetLastInterstitialLevel();
            return game.CheckForNoAdsPopup();
        }
    }

    [Fact]
    public void A_levels_end_brings_its_offer()
    {
        // A first session has no interstitials.
        FreshRun.Of(FirstSession, Folder);
        // Runs in the same folder, so it finds what the first session left and counts as a later
        // one.
        FreshRun.Of(AfterLevel, Folder);

        static void FirstSession(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday.AddHours(-5));
            SdkRun.End();
        }
    }

    private static void AfterLevel(string folder)
    {
        ShellRun.StartAtMenu(folder, 42);
        UserData.SetProgress(42);
        // One showing at most: the first level's end uses it up and leaves the second to the offer
        // to remove ads.
        SetStarterPack("level_end", 1, 1, most: 1);
        Preferences.Delete("last_no_ads_popup_level");
        ShellRun.PlayLevel();
        LevelRun.Solve();
        Assert.True(LevelRun.Until(static () => Top is StarterPackPopupScript));
        Finger.Wait(0.5f);
        Press(Top!.Node.Find("Panel/Close")!);
        // Waits for the buttons and for the fade to go, since a press before that could meet the
        // overlay instead of the coins.
        Assert.True(LevelRun.Until(static () => EndGameDPController.instance!.ButtonsShown && !PopupManager.instance.fadePanel!.Active));
        // The end screen's coins lead nowhere, also after an offer over it.
        Press(GameplayComponentHolder.instance!.shopButton.Node);
        Assert.False(ShopScript.instance!.isShopPanelOpen);
        Press(EndGameDPController.instance!.Node.Find("Next")!);
        Assert.True(LevelRun.Until(static () => GameController.instance is { levelFinished: false } && LevelRun.MaySwipe));

        // Long enough for an interstitial to be due.
        Stage.Frame(600);
        LevelRun.Solve();
        AdRun.Watch();
        Assert.True(LevelRun.Until(static () => Top is RemoveAdsPopupScript));
        ShellRun.End();
        // Read after the run has ended. Closing the pack must be reported as declined exactly
        // once.
        Assert.Single(SdkRun.Events(folder), "starterpack place=popup status=declined");
    }

    [Fact]
    public void Rockets_and_no_ads_are_sold_from_a_level_and_its_end_screen() => FreshRun.Of(Buttons, Folder);

    private static void Buttons(string folder)
    {
        ShellRun.StartAtMenu(folder, 10, services: AdRun.Failing);
        TavikIAPInit.increaseRocket(5);
        ShellRun.PlayLevel();
        var holder = GameplayComponentHolder.instance!;
        // The button slides into place, and a press before it rests could miss it.
        Assert.True(LevelRun.Until(() => Player.OnTop(holder.rocketButton.Node) && !holder.rocketButton.slideAnimator!.isAnimating));
        Press(holder.rocketButton.Node);
        Press(Assert.IsType<RocketShopPopupScript>(Top).Node.Find("Panel/Close")!);
        LevelRun.Run(4);
        Assert.True(holder.menuButton.interactable);

        // Out of rockets for the first time: a tutorial points at the end screen's button.
        Preferences.SetInt("rocket_value", 0);
        Preferences.Delete($"tutorial_{(int)MainTutorialController.Tutorials.ShopRocketTutorial}");
        LevelRun.Solve();
        var screen = EndGameDPController.instance!;
        Assert.True(LevelRun.Until(PopupManager.instance.IsTutorialActive));
        Finger.Wait(1.5f);
        Press(screen.rocketBrioButton.Node);
        var popup = Assert.IsType<RocketShopPopupScript>(Top);
        // The popup stays open between the two sales, so the second round also checks that its
        // text follows the running balance.
        foreach (var (card, price, rockets) in new[] { (1, "$9.99", 260), (0, "$1.99", 40) })
        {
            var before = Wealth;
            Assert.Equal([$"x{rockets}", price], Texts(popup.products[card]));
            Press(popup.products[card]);
            Assert.Contains(price, Texts(Sheet!.Node));
            Answer("Buy");
            Finger.Wait(1);
            Assert.Equal([0, rockets, 0, 0, 0], Gained(before));
            Assert.Contains($"You have {Wealth[1]}", Texts(popup.Node));
        }
        Press(popup.Node.Find("Panel/Close")!);
        Finger.Wait(1);
        Assert.False(PopupManager.instance.fadePanel!.Active);

        var noAds = screen.Node.GetInChildren<EndGameNoAdButtonScript>()!;
        // Offline comes first: the icon shows and a press opens no offer. The online round leaves
        // its popup open for the purchase below, so the order has to stay.
        foreach (var online in new[] { false, true })
        {
            ServiceSettings.Use(online ? AdRun.Failing : AdRun.Offline);
            Assert.True(LevelRun.Until(() => noAds.wifiIcon.Active != online));
            Finger.Wait(1);
            Press(noAds.Node);
            Assert.Equal(online, Top is RemoveAdsPopupScript);
        }
        Press(((RemoveAdsPopupScript)Top!).buyButton.Node);
        Answer("Buy");
        // Checked without a wait: the button must go with the purchase itself, not at the next end
        // screen.
        Assert.False(noAds.Node.Active);
    }
}
