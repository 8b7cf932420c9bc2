/*
 * Drives the shop from the menu, the calendar and a running level, checks what its rows show,
 * charge and grant, and does the same for the older panel. The tests hand a static method and
 * their folder to FreshRun.Of, and that method calls ShellRun.StartAtMenu before it touches the
 * interface. Most purchases run alike: read Wealth, press a row, answer the sheet, compare the
 * gain with Packs. The order of Packs carries meaning, since prices are made from positions and
 * the older panel's test picks packs by index. The waits decide whether a flight of coins is seen
 * under way or finished.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Monetization;
using Lumo;
using Xunit;
using static ShopRun;

/// <summary>The shop, its rows and the older panel.</summary>
public class MarketTests : SdkTest
{
    /// <summary>In the list's order: coins, rockets, hammers, hints, spins.</summary>
    private static readonly (string Id, int[] Goods)[] Packs =
    [
        ("lumostarterpackage", [600, 0, 3, 5, 2]),
        ("lumobundle1", [900, 2, 2, 2, 0]), ("lumobundle2", [2400, 3, 5, 5, 0]),
        ("lumobundle3", [5200, 10, 10, 10, 0]), ("lumobundle4", [12000, 25, 25, 25, 0]),
        ("lzcoinpack1", [240, 0, 0, 0, 0]), ("lzcoinpack2", [720, 0, 0, 0, 0]), ("lzcoinpack3", [1340, 0, 0, 0, 0]),
        ("lzcoinpack4", [2940, 0, 0, 0, 0]), ("lzcoinpack5", [6240, 0, 0, 0, 0]), ("lzcoinpack6", [13440, 0, 0, 0, 0]),
        ("lzfirework1", [0, 40, 0, 0, 0]), ("lzfirework2", [0, 260, 0, 0, 0]), ("lzfirework3", [0, 1200, 0, 0, 0]),
        ("lzremoveads", [0, 0, 0, 0, 0]),
    ];

    /// <summary>
    /// Looked up at each use, because the menu, the calendar and a level are checked through it and
    /// a kept button could belong to a screen that has gone.
    /// </summary>
    private static BrioButton Counter => RewardAnimationHelper.GetShopHolder()!;

    [Theory]
    [InlineData("menu")]
    [InlineData("calendar")]
    public void A_double_click_on_the_coins_opens_it_and_one_on_the_cross_closes_it_although_they_share_a_place(string place) => FreshRun.Of(DoubleClose, Folder, place);

    /// <summary>
    /// The second tap of a pair must not reach what the first one brought up: the cross appears at
    /// the counter's end, and closing uncovers the counter again. A shop that took that tap would
    /// be shut at the first check or open at the second.
    /// </summary>
    private static void DoubleClose(string folder, string place)
    {
        ShellRun.StartAtMenu(folder, 40);
        if (place == "calendar") CalendarRun.Open();
        Finger.Wait(2);
        // The end of the counter, where the cross appears.
        var end = Player.Middle(Counter.Node) with { X = Finger.BoxOf(Counter.Node).Right + Stage.Pixels.X / 2 - 20 };
        Finger.DoubleTap(end);
        Finger.Wait(1);
        Assert.True(Shop.IsOpen);
        Finger.DoubleTap(Shop.Node.Find("Close")!);
        Finger.Wait(0.5f);
        Assert.False(Shop.IsOpen);
        OpenShop();
        Assert.True(Shop.IsOpen);
    }

    [Fact]
    public void Every_row_sells_what_it_shows_at_the_price_that_it_shows() => FreshRun.Of(BuyAll, Folder);

    /// <summary>
    /// A pack's price is its position plus 1.25, so lumobundle1 at index 1 costs €2.25 and
    /// lzremoveads at index 14 costs €15.25. As no two packs share a price, a row that showed or
    /// charged another's would fail.
    /// </summary>
    private static void BuyAll(string folder)
    {
        var prices = string.Join(", ", Packs.Select(static (pack, i) => $"\"{pack.Id}\": {i + 1}.25"));
        Directory.CreateDirectory(Path.Combine(folder, "services"));
        File.WriteAllText(Path.Combine(folder, "services", "store.json"), $$$"""{"currency": "EUR", "prices": { {{{prices}}} }}""");
        ShellRun.StartAtMenu(folder, 40);
        // A fetch after the start changes neither what is shown nor what is granted.
        RemoteConfigPanel.ModifiedParametersDict["shop_bundle_v2"] = """{"bundlePack1":{"enable":1,"coin":1,"rocket":1,"hammer":1,"hint":1}}""";
        // The table's order matters here: the starter pack is bought first and its row must be
        // gone from index 1 on, while the removal of ads comes last and its row is checked after
        // the loop.
        foreach (var (i, (id, goods)) in Packs.Index())
        {
            OpenShop();
            Assert.Equal(i == 0, Shop.rows.starterPackItem.Node.Active);
            Assert.Equal($"{Wealth[0]}", Shop.coinText.Text);
            var row = Shop.rows.All.Single(item => item.productID == id).Node;
            // Coins are written bare, other goods with an x, and zeros are left out: [900, 2, 2,
            // 2, 0] gives 900, x2, x2, x2. For lzremoveads the list is empty, so its row must show
            // no amount. Both sides are sorted because the layout's order isn't tested.
            string[] amounts = [.. goods.Select(static (amount, kind) => kind == 0 ? $"{amount}" : $"x{amount}")
                .Where(static text => text is not ("0" or "x0"))];
            Assert.Equal(amounts.Order(), Amounts(row));
            Assert.Contains($"€{i + 1}.25", Texts(row));

            var before = Wealth;
            Press(row);
            Assert.Contains($"€{i + 1}.25", Texts(Sheet!.Node));
            Answer("Buy");
            Finger.Wait(0.3f);
            Assert.Equal(goods, Gained(before));
            var claim = Assert.IsType<ShopClaimAnimController>(PopupManager.instance.TopPopup);
            Assert.Equal(amounts.Order(), Amounts(claim.Node));
            // A pack with coins lifts the counter over the popup, where the coins arrive; a pack
            // without coins must leave it below.
            Assert.Equal(goods[0] > 0, Counter.Node.Layer > DrawOrder.Popup);
            Assert.True(LevelRun.Until(() => claim.Destroyed, 4));
            Assert.Equal(($"{Wealth[0]}", true), (Counter.text.Text, Counter.interactable));
        }
        OpenShop();
        Assert.True(UserData.HasPermanentNoAds() && !Shop.rows.noadItem.Node.Active);

        // Golden spins have no entry in Packs, so they are bought apart. Two purchases must add up
        // to 2 instead of overwriting each other.
        Buy(Products.GoldenSpin);
        Buy(Products.GoldenSpin);
        Assert.Equal(2, Preferences.GetInt("remaining_golden_spincount"));

        // Keeps texts that are digits after a leading x: 900 and x2 stay, while €2.25 drops out
        // for its sign and point.
        static IEnumerable<string> Amounts(Node node) => Texts(node).Where(static text => text.TrimStart('x').All(char.IsAsciiDigit)).Order();
    }

    [Fact]
    public void Without_a_price_file_the_packs_cost_their_dollar_prices() => FreshRun.Of(DollarPrices, Folder);

    private static void DollarPrices(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        OpenShop();
        // The rows' order is checked along with their prices. StartsWith lets further rows follow,
        // whereas the starter pack and the removal of ads are compared whole.
        Assert.StartsWith("$1.00 $3.00 $5.00 $10.00 $20.00 $40.00", Prices(Shop.rows.gemItems));
        Assert.StartsWith("$1.99 $9.99 $39.99", Prices(Shop.rows.rocketItems));
        Assert.StartsWith("$3.99 $8.99 $17.99 $37.99", Prices(Shop.rows.bundleItems));
        Assert.Equal("$1.99 $6.00", Prices(Shop.rows.starterPackItem, Shop.rows.noadItem));

        static string Prices(params ShopItem[] rows) => string.Join(' ', rows.Select(static row => row.priceText.Text));
    }

    [Fact]
    public void A_bundles_rockets_fly_for_a_player_who_has_not_met_rockets_yet() => FreshRun.Of(BundleRockets, Folder);

    private static void BundleRockets(string folder)
    {
        ShellRun.StartAtMenu(folder, 5);
        // Without this record the player counts as new to rockets. The purchase alone must make
        // the level fire them, which shows as a balance below the one after buying.
        Preferences.Delete("tutorial_41");
        Buy("lumobundle3");
        var bought = PlayerPrefsManager.GetRocketValue();
        ShellRun.PlayLevel();
        Assert.True(LevelRun.Until(() => PlayerPrefsManager.GetRocketValue() < bought), "No rocket flies");
    }

    [Fact]
    public void Over_a_level_it_hides_the_interface_and_the_banner_and_gives_them_back() => FreshRun.Of(OverLevel, Folder);

    private static void OverLevel(string folder)
    {
        ShellRun.StartAtMenu(folder, 60, "Arabic");
        UserData.SetProgress(60);
        // Opened in the menu first and kept, so that NotSame below can show that the level has a
        // shop of its own.
        OpenShop();
        var first = Shop;
        ShellRun.Back();
        ShellRun.PlayLevel();
        Assert.True(LevelRun.Until(static () => Ads.Banner.OnScreen), "no banner");
        LevelRun.Run(3);
        Assert.False(ShopHelper.instance.CloseShop());
        var (hud, cards) = (ObjectHolder.instance!.environment!, ObjectHolder.instance.gameplayZelta!);

        OpenShop();
        Assert.NotSame(first, Shop);
        Assert.Equal((0, 0, false), (hud.Alpha, cards.Alpha, Ads.Banner.OnScreen));
        var list = Shop.Node.GetInChildren<ScrollArea>()!;
        // Scrolls 50 units a frame until the logger names the coins, or to the list's limit if it
        // doesn't. The frame in each step lets the logger notice the new position.
        for (; list.Offset < list.Limit && SceneLogger.currentScene != SceneLoggerEnum.SHOPCOINS; list.Offset += 50) LevelRun.Frame();
        Assert.Equal(SceneLoggerEnum.SHOPCOINS, SceneLogger.currentScene);

        // Swiping pages the club's benefits, towards where the language reads on, and opens nothing.
        var slider = Shop.Node.GetInChildren<ShopSliderScroller>()!;
        ScrollTo(slider.Node);
        var middle = Player.Middle(slider.Node);
        // Arabic reads from right to left, so a drag to the right goes forward. Pages run from 0
        // to 3: the first drag can't go below 0, the fifth can't pass 3, and the last shows that
        // the way back still works.
        foreach (var (way, page) in new[] { (-150, 0), (150, 1), (150, 2), (150, 3), (150, 3), (-150, 2) })
        {
            LevelRun.Drag([middle, middle + new System.Numerics.Vector2(way, 0)]);
            Assert.Equal(page, slider.current);
        }
        Assert.Null(PopupManager.instance.TopPopup);

        ShellRun.Back();
        LevelRun.Run(0.5f);
        Assert.Equal((GameScene.Name, 1, 1, true, true), (Scenes.Active, hud.Alpha, cards.Alpha, hud.TakesTouches, Ads.Banner.OnScreen));

        // Bought rockets fly without their tutorial, and bought hints are counted on their button.
        Preferences.Delete("tutorial_41");
        Buy("lzfirework1");
        Assert.True(MainTutorialController.Done(MainTutorialController.Tutorials.FreeRocketTutorial));
        LevelRun.Run(1);
        OpenShop();
        // This is the list found before the first closing. It was left scrolled down, so zero
        // shows that reopening starts from the top.
        Assert.Equal(0, list.Offset);
        Press(Shop.rows.bundleItems[1].Node);
        Answer("Buy");
        Assert.Equal("5", GameplayComponentHolder.instance!.hintButton.currencyText!.Text);
        LevelRun.Run(4);

        OpenShop();
        Press(Shop.rows.noadItem.Node);
        Answer("Buy");
        LevelRun.Run(3);
        Assert.False(Ads.Banner.OnScreen);
        List<AdAttemptResult> ads = [];
        Ads.Interstitial.Show("normal", ads.Add);
        Assert.Equal([AdAttemptResult.NoAds], ads);
    }

    [Fact]
    public void From_the_calendar_the_coins_fly_to_its_counter_and_a_daily_game_waits_for_the_buyer() => FreshRun.Of(FromCalendar, Folder);

    private static void FromCalendar(string folder)
    {
        ShellRun.StartAtMenu(folder, 60, utc: CalendarRun.March14);
        CalendarRun.Open();
        var calendar = CalendarRun.Calendar;
        OpenShop();
        Assert.Equal((0, false), (calendar.Node.Alpha, calendar.Node.TakesTouches));
        Press(Shop.rows.gemItems[0].Node);
        Answer("Buy");
        // Half a second in, the coins are still flying and the calendar's own counter must lie
        // over the popup. Three seconds later it shows the starting 250 plus the pack's 240, which
        // is 490.
        LevelRun.Run(0.5f);
        Assert.True(calendar.shopButton.Node.Layer > DrawOrder.Popup);
        LevelRun.Run(3);
        Assert.Equal(("490", true, true), (calendar.shopButton.text.Text, CalendarRun.AtRest, CalendarRun.IsWhole));

        CalendarRun.TapPlay();
        CalendarRun.Pick();
        Assert.True(LevelRun.Until(static () => DailyQuestionTimer.instance is { timerStarted: true }));
        OpenShop();
        // Two seconds pass with half a second left, so the time runs out behind the shop. The
        // timer goes below zero, but its panel has to wait for the shop to close.
        DailyQuestionTimer.instance!.currentLeftTime = 0.5f;
        LevelRun.Run(2);
        Assert.True(Shop.IsOpen && !PopupManager.instance.isTimesUpPanelActive && DailyQuestionTimer.instance.currentLeftTime < 0);
        ShellRun.Back();
        Assert.True(LevelRun.Until(static () => PopupManager.instance.isTimesUpPanelActive, 1));
    }

    [Fact]
    public void Untouched_screens_stop_drawing_and_Escape_closes_the_top_one() => FreshRun.Of(Stacked, Folder);

    private static void Stacked(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        var hub = PopupManager.instance;
        OpenShop();
        Press(Shop.rows.proItem.Node);
        hub.OpenProInfoPopup();
        // Runs from the top popup downwards with the shop open beneath. The null stands for no
        // popup, so the last Back closes the shop itself.
        foreach (var top in new[] { typeof(ProInfoPopupScript), typeof(ProPopupStandardScript), null })
        {
            CheckRest();
            Assert.Equal((top, true), (hub.TopPopup?.GetType(), Shop.IsOpen));
            ShellRun.Back();
        }
        ShopScript.instance!.OpenShop(ShopScript.FadeTime, logClosest: false);
        CheckRest();
        Press(ShopScript.instance.backButton.Node);
        Assert.True(ShellRun.MenuReady && !ShopScript.instance.isShopPanelOpen && !MenuController.instance!.isPopupOpened);

        // Lets animations end, then draws everything until no picture is left loading, because a
        // late one would count as a change. After that a partial renewal must report that there
        // was nothing to draw.
        static void CheckRest()
        {
            while (!Pointer.Rests) Stage.Frame(0.25f);
            Finger.Wait(5, frame: 0.1f);
            using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo((int)Stage.Pixels.X, (int)Stage.Pixels.Y));
            do Stage.Renew(surface.Canvas, all: true);
            while (Picture.FinishLoading());
            LevelRun.Run(0.2f);
            Stage.Renew(surface.Canvas, all: true);
            LevelRun.Run(0.5f);
            Assert.False(Stage.Renew(surface.Canvas, all: false));
        }
    }

    [Fact]
    public void A_malformed_pack_is_neither_shown_nor_sold() => FreshRun.Of(Malformed, Folder);

    private static void Malformed(string folder)
    {
        // Set in prepare, since a change after the start no longer reaches the shop, as BuyAll
        // checks.
        ShellRun.StartAtMenu(folder, 40, prepare: static () =>
        {
            RemoteConfigPanel.ModifiedParametersDict["starter_pack"] = """{"enabled": 1}""";
            // Four ways for a bundle to be unusable: text instead of a number, goods that are all
            // zero, an enable other than 1 and, for the fourth bundle, no entry at all.
            RemoteConfigPanel.ModifiedParametersDict["shop_bundle_v2"] = """
                {"bundlePack1": {"enable": 1, "coin": "many", "rocket": 1, "hammer": 1, "hint": 1},
                 "bundlePack2": {"enable": 1, "coin": 0, "rocket": 0, "hammer": 0, "hint": 0},
                 "bundlePack3": {"enable": 2, "coin": 9, "rocket": 1, "hammer": 1, "hint": 1}}
                """;
        });
        OpenShop();
        ShopItem[] malformed = [Shop.rows.starterPackItem, .. Shop.rows.bundleItems];
        Assert.DoesNotContain(malformed, static row => row.Live);
        // The heading for offers hangs on other packs' rows too, so it is compared with whether
        // one is live instead of with a fixed answer.
        Assert.Equal(Shop.rows.All.Any(static row => row is PackShopItem { Live: true }), Texts(Shop.Node).Contains(LanguageScript.OffersText));
        // Hiding the row isn't enough: asking for the product by its id must be refused as well.
        Assert.Equal([Brio.Tavik.IAP.IAPAttemptResult.UnknownProduct], Ask("lumobundle2"));
        Assert.False(StarterPackPopupControl.SessionStartStarterPack());
    }

    [Fact]
    public void The_wheels_coins_are_counted_over_to_the_real_balance() => FreshRun.Of(CountOver, Folder);

    private static void CountOver(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        var source = new Label(Look.Body, "100");
        // The balance rises by 107 while 100 are animated, so the counter must end at 250 + 107 =
        // 357 and not at 350.
        TavikIAPInit.increaseCoin(107);
        ShopHelper.instance.CoinIncreaseAnimation(100, source, 1, 0, sourceTextControl: false);
        // The source falls first, to about 50 after half a second, while the counter stays at 250.
        // Then the counter climbs, to about 300 a second later. The ranges leave room for the
        // length of a frame.
        LevelRun.Run(0.5f);
        Assert.InRange(ContentJson.Whole(source.Text), 45, 55);
        Assert.Equal("250", Counter.text.Text);
        LevelRun.Run(1);
        Assert.InRange(ContentJson.Whole(Counter.text.Text), 290, 310);
        LevelRun.Run(1);
        Assert.Equal(("0", "357"), (source.Text, Counter.text.Text));
    }

    [Fact]
    public void A_tester_buys_in_the_older_panel() => FreshRun.Of(Older, Folder);

    private static void Older(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        UserData.SetProgress(40);
        PlayerPrefsManager.SetHiddenMenu(58);
        ShellRun.PlayLevel();
        LevelRun.Run(1);
        Press(Stage.Find<GameAdminPanel>()!.Node.Find("Testers/OlderShop")!);
        var panel = ShopScript.instance!;
        Assert.True(panel.isShopPanelOpen);

        var fog = panel.Node.GetInChildren<FogScript>()!.Node;
        // The fog starts 10 units before the left end of its path. Drifting 50 units a second to
        // the left, it passes -end, comes in again from the right and stands near end - 40 after a
        // second, give or take 5.
        var end = (fog.Size.X + Stage.Size.X) / 2;
        fog.AnchoredPosition = fog.AnchoredPosition with { X = 10 - end };
        LevelRun.Run(1);
        Assert.InRange(fog.AnchoredPosition.X, end - 45, end - 35);

        // Pairs a row's index in the panel with a pack's index in Packs, which are numbered
        // differently: row 2 sells lzcoinpack2, at index 6.
        foreach (var (item, pack) in new[] { (ShopScript.StarterItem, 0), (ShopScript.FirstBundleItem + 2, 3), (2, 6), (ShopScript.FirstRocketItem + 2, 13), (ShopScript.NoAdsItem, 14) })
        {
            var (before, row) = (Wealth, panel.Rows[item]);
            var price = Texts(row.Find("Price")!).Single();
            Press(row);
            Assert.Contains(price, Texts(Sheet!.Node));
            Answer("Buy");
            Assert.Equal(Packs[pack].Goods, Gained(before));
            if (item == 2) Assert.False(panel.backButton.Usable);
            LevelRun.Run(1);
            // The starter pack and the removal of ads are sold once, so their rows go; the others
            // stay for another purchase.
            Assert.Equal(item != ShopScript.StarterItem && item != ShopScript.NoAdsItem, row.Active);
        }

        Press(panel.Rows[ShopScript.ClubItem]);
        Press(Assert.IsType<ProPopupStandardScript>(PopupManager.instance.TopPopup).buyButton.Node);
        Answer("Buy");
        LevelRun.Run(1);
        Assert.DoesNotContain(LanguageScript.ExtrasText, Texts(panel.Node));
        Assert.Contains($"{Wealth[0]}", Texts(panel.Node));
        Press(panel.backButton.Node);
        Assert.Equal((false, $"{Wealth[0]}"), (panel.isShopPanelOpen, Counter.text.Text));

        // Back must close the panel without leaving the level. The two seconds give a wrongly
        // started change of scene time to show.
        panel.OpenShop(ShopScript.FadeTime, logClosest: false);
        ShellRun.Back();
        LevelRun.Run(2);
        Assert.Equal((false, GameScene.Name), (panel.isShopPanelOpen, Scenes.Active));
    }
}
