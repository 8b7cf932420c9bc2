/*
 * Tests a purchase from the request to the arrival of the goods: its refusals, the back key and
 * hasty taps around it, and what is left after a kill or after lost and damaged files. Each test
 * hands static methods to FreshRun.Of with the test's folder, and several runs on one folder act
 * as successive starts by the same player. What one run leaves on the disk is what the next one
 * finds, and tests change those files in between. The runs receive what they need as simple
 * arguments.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Brio.Tavik.Monetization;
using Brio.Tavik.Tools;
using Lumo;
using Xunit;
using static ShopRun;

/// <summary>The local store and the purchase service: what is paid for arrives once, and nothing else does.</summary>
public class StoreTests : SdkTest
{
    private const string Pack = "lzcoinpack1";

    /// <summary>
    /// BuyAndDie compares these with &gt;=, so the two moments that wait for the claim must stay
    /// last. The value is handed to the run as an int.
    /// </summary>
    public enum Moment { OnTheSheet, AfterPayment, AfterTheGrant, DuringTheClaim, WhileNothingIsStored }

    [Fact]
    public void A_purchase_that_does_not_succeed_gives_nothing_and_locks_nothing() => FreshRun.Of(Refusals, Folder);

    private static void Refusals(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        OpenShop();
        var before = Wealth;

        var results = Ask(Pack);
        // The second request gets Busy in its own list while the first stays open; the Check below
        // proves that the first list then receives its Cancelled and nothing else.
        Assert.Equal([IAPAttemptResult.Busy], Ask(Pack));
        Answer("Cancel");
        Check(results, IAPAttemptResult.Cancelled);

        results = Ask(Pack);
        ShellRun.Back();
        Finger.Wait(0.5f);
        Check(results, IAPAttemptResult.Cancelled);

        Refused("""{"faults": {"store": {"fail": true}}}""", pays: true, "StoreFailedText", IAPAttemptResult.PaymentFailed);
        Refused(AdRun.Offline, pays: false, "StoreOfflineText", IAPAttemptResult.StoreUnavailable);
        // A directory under the name of the ledger's new file keeps that file from being written.
        // A payment that cannot be recorded must fail, and the directory has to go before the
        // later purchases.
        var obstacle = Directory.CreateDirectory(Path.Combine(folder, "services", "purchases.json.new"));
        Refused("{}", pays: true, "StoreFailedText", IAPAttemptResult.PaymentFailed);
        obstacle.Delete();

        // This request and the next are refused without a sheet: nobody answers one, yet Check
        // finds none open.
        Check(Ask("no such thing"), IAPAttemptResult.UnknownProduct);
        ResourceData.Instance.IAPAvailable = false;
        Check(Ask(Pack), IAPAttemptResult.NotAvailable);
        ResourceData.Instance.IAPAvailable = true;
        Assert.Equal(0, RevenueTracker.GetTotalPurchased());
        Assert.Empty(Services.Store.Unfinished);

        // Each product must be named on the sheet by its goods. All are cancelled, so the wealth
        // and the revenue stay as they were for the checks that follow.
        foreach (var (product, goods) in new[] { (Products.CoinPacks[2].Id, "1340 coins"), (Products.RocketPacks[0].Id, "40 rockets"),
            (Products.Bundles[1].Id, "Explorer's box"), (Products.StarterPack, "Starter pack"), (Products.RemoveAdsWithCoins, "No ads, and 500 coins"),
            (Products.ClubTrial, "Club membership"), (Products.GoldenSpin, "A golden spin"), (Products.RemoveAds, "No ads") })
        {
            Ask(product);
            Assert.Contains(goods, Texts(Sheet!.Node));
            Answer("Cancel");
        }
        var ids = Shop.rows.All.Select(static row => row.productID).Concat(ShopHelper.instance.SetOtherProducts().Select(static product => product.Id));
        // ProductNames.Of gives back the id itself when it has no name for it, so equality marks a
        // nameless product. Rows without a product have an empty id and are passed over.
        Assert.DoesNotContain(ids, static id => id.Length > 0 && ProductNames.Of(id) == id);

        // The one purchase here that succeeds. It brings no coins or other goods, so Check can
        // still compare with the wealth from the beginning.
        Buy(Products.RemoveAds);
        results = Ask(Products.RemoveAds);
        Assert.Contains(LanguageScript.AlreadyPurchasedText, Texts(Sheet!.Node));
        Answer("Ok");
        Check(results, IAPAttemptResult.AlreadyOwned);
        // The total was 0 before, so 6 comes from the first purchase alone, and the refused second
        // one adds nothing.
        Assert.Equal(6, RevenueTracker.GetTotalPurchased());

        // With pays the refusal comes after Buy; without it the sheet shows the refusal at once,
        // and there is only Ok to tap.
        void Refused(string services, bool pays, string textKey, IAPAttemptResult expected)
        {
            ServiceSettings.Use(services);
            var answers = Ask(Pack);
            if (pays) Answer("Buy");
            Assert.Contains(AutoLanguage.dict[textKey], Texts(Sheet!.Node));
            Answer("Ok");
            Check(answers, expected);
        }

        // A refusal has to give exactly one answer, leave the wealth as at the start, and take
        // away the sheet and the loading screen while the shop stays open.
        void Check(List<IAPAttemptResult> answers, IAPAttemptResult expected)
        {
            Assert.Equal([expected], answers);
            Assert.Equal(before, Wealth);
            Assert.True(Sheet is null && !UIElements.IAPLoading.Active && Shop.IsOpen);
        }
    }

    [Fact]
    public void The_back_key_goes_to_what_lies_on_top_of_the_sheet_and_then_to_the_sheet() => FreshRun.Of(OverTheSheet, Folder);

    private static void OverTheSheet(string folder)
    {
        ShellRun.StartAtMenu(folder, 60);
        AdRun.BeginSecondSession();
        ShellRun.PlayLevel();
        Finger.Wait(3);
        // The key goes down before the sheet exists and comes up over it. The sheet must still be
        // there afterwards, so a press that began elsewhere does not cancel it.
        Keyboard.Press(Keyboard.Key.Back);
        var results = Ask(Pack);
        Keyboard.Release(Keyboard.Key.Back);
        Ads.Interstitial.Show("test", forceShow: true);
        Finger.Wait(1);
        // It comes last, but lies under both.
        UIElements.Show(ForceUpdatePanel.Build(Updater.UpdateType.Flexible).With(static node => node.Layer = DrawOrder.Popup));
        Assert.Equal((true, true, true), Open());
        Assert.Null(Keyboard.Target);

        // The first press changes nothing, as the ad has only just begun. After its full time one
        // press closes the ad, the next the sheet and the last the update panel, each leaving what
        // lies below.
        Assert.Equal((true, true, true), AfterBack());
        Finger.Wait(FullScreenAd.InterstitialSeconds);
        Assert.Equal((false, true, true), AfterBack());
        Assert.Equal((false, false, true), AfterBack());
        Assert.Equal((false, false, false), AfterBack());
        Assert.Equal([IAPAttemptResult.Cancelled], results);

        // A store that shows no sheet at first.
        UIElements.IAPLoading.Active = true;
        AfterBack();
        // With only the loading screen up, the key must not reach the level beneath and leave it.
        Assert.False(GameMenuController.instance!.Leaving);

        static (bool Ad, bool Sheet, bool Update) Open() => (AdRun.Showing is not null, Sheet is not null, Stage.Find<ForceUpdatePanel>() is not null);

        static (bool, bool, bool) AfterBack()
        {
            ShellRun.Back();
            Finger.Wait(0.5f);
            return Open();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_back_key_does_not_leave_the_level_before_a_purchase_was_shown(bool offer) => FreshRun.Of(Impatient, Folder, offer);

    private static void Impatient(string folder, bool offer)
    {
        ShellRun.StartAtMenu(folder, 40, services: """{"faults": {"store": {"delay": 1}}}""");
        ShellRun.PlayLevel();
        Finger.Wait(3);
        var (hub, level) = (PopupManager.instance, GameMenuController.instance!);
        if (offer) hub.OpenNoadPopup();
        else OpenShop();
        Finger.Wait(0.5f);
        Press(offer ? hub.TopPopup!.Node.GetInChildren<PriceButton>()!.Node : Shop.rows.gemItems[0].Node);
        // Tapped directly, since Answer would wait 0.6 and so skip the very frames in which the
        // key is to be pressed.
        Finger.Tap(Sheet!.Node.Find("Panel/Buy")!);
        var limit = Clock.Real + 5;
        // An offer counts as finished when the fade panel is off, a pack when its claim is on top.
        // Until then Back is pressed and released in each frame, and five seconds of real time
        // without a result fail the test.
        while (offer ? hub.fadePanel!.Get<FadePanel>()!.IsOn : hub.TopPopup is not ShopClaimAnimController)
        {
            Assert.False(level.Leaving || Clock.Real > limit);
            Keyboard.Press(Keyboard.Key.Back);
            Keyboard.Release(Keyboard.Key.Back);
            LevelRun.Frame();
        }
        Finger.Wait(4);
        Assert.False(level.Leaving);
        // One more press now does leave, which shows that the key was held back for the purchase
        // and is not simply dead.
        ShellRun.Back();
        Assert.True(level.Leaving);
    }

    [Fact]
    public void A_double_click_on_a_pack_buys_nothing_where_Buy_appears() => FreshRun.Of(DoubleBuy, Folder);

    private static void DoubleBuy(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        OpenShop();
        var before = Wealth;
        var row = Shop.rows.gemItems[1].Node;
        // Buy stands a little below the screen's middle.
        ScrollTo(row);
        // Brings the row's middle to 878, where Buy will appear: a row at 700 has its offset
        // lowered by 178 and so moves down by as much.
        row.GetInParents<ScrollArea>()!.Offset -= 878 - Player.Middle(row).Y;
        Finger.Wait(0.1f);
        var place = Player.Middle(row) + new System.Numerics.Vector2(40, 0);
        // The first click opens the sheet, and the second lands on Buy 0.35 later, too soon to
        // count. The sheet must therefore still be open and the wealth unchanged.
        Finger.DoubleTap(place, pause: 0.35f);
        Finger.Wait(3);
        Assert.NotNull(Sheet);
        Assert.Equal(before, Wealth);
        // The same place buys once the sheet has stood for a while, which proves that the second
        // click had really hit Buy.
        Finger.Tap(place);
        Finger.Wait(3);
        Assert.NotEqual(before, Wealth);
    }

    [Fact]
    public void Double_clicks_buy_once_and_a_slow_answer_may_come_in_another_scene() => FreshRun.Of(Haste, Folder);

    private static void Haste(string folder)
    {
        ShellRun.StartAtMenu(folder, 40, services: """{"faults": {"store": {"delay": 5}}}""");
        OpenShop();
        var before = Wealth;
        var row = Shop.rows.gemItems[0].Node;
        ScrollTo(row);
        Finger.Tap(row);
        var buy = Sheet!.Node.Find("Panel/Buy")!;
        // The second half of a double click may land where Buy has just appeared.
        Finger.Tap(buy);
        // Longer than the store's delay of 5, so a purchase begun by mistake would have arrived by
        // now.
        Finger.Wait(6);
        Assert.Equal(before, Wealth);

        Finger.Tap(buy);
        Finger.Tap(buy);
        ShellRun.Back();
        MenuController.instance!.PlayButtonClicked();
        Assert.True(LevelRun.Until(static () => Scenes.Active == GameScene.Name));
        // Still busy in the level's scene, so the answer is sure to arrive after the change and
        // not before it.
        Assert.True(IAPManager.IsBusy);
        Assert.True(LevelRun.Until(static () => !IAPManager.IsBusy));
        // One pack is 240 coins; a second purchase from the double tap would make it 480.
        Assert.Equal([240, 0, 0, 0, 0], Gained(before));
        Assert.Equal($"{Wealth[0]}", GameplayComponentHolder.instance!.shopButton.text.Text);
        ShellRun.End();
        // The event logs are read after the run has ended, and each must hold the purchase once
        // despite the two taps.
        Assert.Single(SdkRun.Events(folder), static line => line.StartsWith("IAP name=lzcoinpack1 usd=1 ", StringComparison.Ordinal));
        Assert.Single(SdkRun.Attributed(folder), static line => line.StartsWith("af_purchase ", StringComparison.Ordinal));
    }

    /// <summary>
    /// The two numbers are the coins and rockets that the next start must find on top of 250 and 0.
    /// Only a kill on the sheet, before payment, leaves nothing.
    /// </summary>
    [Theory]
    [InlineData(Moment.OnTheSheet, "lumobundle1", 0, 0)]
    [InlineData(Moment.AfterPayment, "lumobundle1", 900, 2)]
    [InlineData(Moment.AfterPayment, Products.ClubTrial, 50, 3)]
    [InlineData(Moment.AfterPayment, Products.RemoveAdsWithCoinsCheaper, 500, 0)]
    [InlineData(Moment.AfterTheGrant, Products.Club, 50, 3)]
    [InlineData(Moment.DuringTheClaim, "lumobundle1", 900, 2)]
    [InlineData(Moment.WhileNothingIsStored, "lumobundle1", 900, 2)]
    public void Paid_means_received_once(Moment killed, string product, int coins, int rockets)
    {
        FreshRun.Of(BuyAndDie, Folder, (int)killed, product);
        FreshRun.Of(StartAgain, Folder, product, coins, rockets);
    }

    /// <summary>
    /// Returns without ShellRun.End, unlike the runs that close in order, so the purchase stays at
    /// the chosen moment.
    /// </summary>
    private static void BuyAndDie(string folder, int when, string product)
    {
        var killed = (Moment)when;
        var obstacle = Path.Combine(folder, "preferences.db");
        if (killed == Moment.WhileNothingIsStored)
        {
            // A directory in the place of the preferences' file keeps the grant from being stored;
            // the error this logs has to be announced beforehand.
            Directory.CreateDirectory(obstacle);
            FreshRun.ExpectErrors("stored");
        }
        ShellRun.StartAtMenu(folder, 40);
        Assert.Equal([250, 0], Wealth[..2]);
        OpenShop();
        // The claim is shown for a purchase from the shop's row, so this case goes through the
        // row. The first bundle must be the product named in the test's data, as StartAgain checks
        // that one.
        if (killed == Moment.DuringTheClaim) Press(Shop.rows.bundleItems[0].Node);
        else Ask(product);
        if (killed == Moment.OnTheSheet) return;

        Finger.Tap(Sheet!.Node.Find("Panel/Buy")!);
        // After payment the run stops as soon as the store has an unfinished purchase; in the
        // other cases it goes on until the coins rise above 250.
        Assert.True(LevelRun.Until(() => killed == Moment.AfterPayment ? Services.Store.Unfinished.Count > 0 : Wealth[0] > 250));
        if (killed >= Moment.DuringTheClaim) LevelRun.Run(1);
        Assert.Equal(killed != Moment.AfterPayment, Wealth[0] > 250);
        // The store keeps a purchase as unfinished until its grant is stored. Both late moments
        // run on equally long, but only the claim's purchase is finished by then; the other cannot
        // be stored and stays open.
        Assert.Equal(killed == Moment.DuringTheClaim ? 0 : 1, Services.Store.Unfinished.Count);
        if (killed == Moment.WhileNothingIsStored) Directory.Delete(obstacle);
    }

    /// <summary>
    /// The start itself must deliver what was still unfinished, and deliver nothing twice: a bundle
    /// gives 250 + 900 = 1150 coins whether it was granted before the kill or only now.
    /// </summary>
    private static void StartAgain(string folder, string product, int coins, int rockets)
    {
        ShellRun.StartAtMenu(folder, 40);
        Assert.Equal([250 + coins, rockets], Wealth[..2]);
        Assert.Equal($"{250 + coins}", LumoMainMenuComponentHolder.instance!.shopButton.text.Text);
        Assert.Empty(Services.Store.Unfinished);
        var club = product is Products.Club or Products.ClubTrial;
        Assert.Equal((club, club ? 1 : 0), (UserData.HasPro(), PlayerPrefsManager.GetNewProPopupStatus()));
        Assert.Equal(product == Products.RemoveAdsWithCoinsCheaper, UserData.HasPermanentNoAds());
        // Revenue counts the price once, compared to two decimals. The trial counts as 0 although
        // it grants coins, and so does a kill before payment, where coins is 0.
        Assert.Equal(coins == 0 || product == Products.ClubTrial ? 0 : IAPManager.GetPrice(product), RevenueTracker.GetTotalPurchased(), 2);
    }

    /// <summary>
    /// Names the one preferences file that survives; either of the two must hold the whole purchase
    /// alone.
    /// </summary>
    [Theory]
    [InlineData("preferences.db")]
    [InlineData("preferences.copy.db")]
    public void A_finished_purchase_is_on_the_disk_and_in_the_copy(string left)
    {
        FreshRun.Of(BuyAndWait, Folder, left);
        // The log goes too: a power cut takes what nobody has flushed.
        foreach (var file in Directory.GetFiles(Folder, "preferences*").Where(file => Path.GetFileName(file) != left)) File.Delete(file);
        FreshRun.Of(Check, Folder);

        static void BuyAndWait(string folder, string left)
        {
            ShellRun.StartAtMenu(folder, 40);
            Buy("lumobundle1");
            Assert.Empty(Services.Store.Unfinished);
            // The run has to stay alive until the file exists, or there would be nothing left to
            // start from.
            RealTime.Until(() => File.Exists(Path.Combine(folder, left)));
        }

        static void Check(string folder)
        {
            FreshRun.ExpectErrors("preferences are damaged");
            StartAgain(folder, "lumobundle1", coins: 900, rockets: 2);
        }
    }

    /// <summary>
    /// The first value is what the ledger holds after the loss, with null for a deleted file; the
    /// second says whether the copy suffers the same.
    /// </summary>
    [Theory]
    [InlineData(null, false)]
    [InlineData("", false)]
    [InlineData("""{"unfinished": {}, "own""", false)]
    [InlineData(null, true)]
    [InlineData("{}", true)]
    public void A_lost_ledger_does_not_end_a_paid_week(string? left, bool copyToo)
    {
        FreshRun.Of(Join, Folder);
        // A cancelled membership is not renewed, so it has to end with the paid week and the last
        // run can tell when it did.
        File.WriteAllText(Path.Combine(Folder, "services", "store.json"), """{"cancelled": true}""");
        foreach (var file in Directory.GetFiles(Path.Combine(Folder, "services"), copyToo ? "purchases*.json" : "purchases.json"))
        {
            if (left is null) File.Delete(file);
            else File.WriteAllText(file, left);
        }
        // Day 3 is the start that finds the loss. With the copy intact the week still ends after
        // day 7, so day 8 finds no member; with both gone it is counted from day 3 to day 10, and
        // day 11 is the one to check.
        FreshRun.Of(Day, Folder, 3, true);
        FreshRun.Of(Day, Folder, 6, true);
        // Without any record of its end, the week is counted from the start that missed it.
        FreshRun.Of(Day, Folder, copyToo ? 11 : 8, false);

        static void Join(string folder)
        {
            ShellRun.StartAtMenu(folder, 40);
            Buy(Products.ClubTrial);
            ShellRun.End();
        }

        static void Day(string folder, int day, bool member)
        {
            ShellRun.StartAtMenu(folder, 40, utc: FreshRun.Monday.AddDays(day));
            Assert.Equal(member, UserData.HasPro());
            // This writes the ledger anew.
            Buy(Pack);
            ShellRun.End();
        }
    }

    [Theory]
    [InlineData("purchases.json")]
    [InlineData("purchases.copy.json")]
    public void An_older_ledger_does_not_end_what_was_bought_since(string older)
    {
        FreshRun.Of(Own, Folder, Products.RemoveAds);
        var file = Path.Combine(Folder, "services", older);
        // Kept from after the first purchase and put back after the second, so one of the two
        // files lacks the club. The start has to go by the newer one, whichever that is.
        var text = File.ReadAllText(file);
        FreshRun.Of(Own, Folder, Products.Club);
        File.WriteAllText(file, text);
        FreshRun.Of(Check, Folder);

        static void Own(string folder, string product)
        {
            ShellRun.StartAtMenu(folder, 40);
            Buy(product);
            ShellRun.End();
        }

        static void Check(string folder)
        {
            ShellRun.StartAtMenu(folder, 40);
            Assert.Equal((true, true), (UserData.HasPermanentNoAds(), UserData.HasPro()));
        }
    }

    [Fact]
    public void What_is_owned_comes_back_without_extras_when_the_progress_is_lost()
    {
        FreshRun.Of(Own, Folder);
        foreach (var file in Directory.GetFiles(Folder, "preferences*")) File.Delete(file);
        FreshRun.Of(Restored, Folder);

        static void Own(string folder)
        {
            // The cloud fails here, so the lost progress cannot come back from there and only the
            // ledger is left to restore from.
            ShellRun.StartAtMenu(folder, 40, services: """{"faults": {"cloud": {"fail": true}}}""");
            Buy(Products.RemoveAdsWithCoins);
            Buy(Products.Club);
            // 250 at the start, 500 with the ad removal and 50 from the club. After the loss only
            // the two lasting rights return, and the coins are 250 again.
            Assert.Equal(800, Wealth[0]);
            ShellRun.End();
        }

        static void Restored(string folder)
        {
            ShellRun.StartAtMenu(folder, 40);
            Assert.Equal((true, true, 250), (UserData.HasPermanentNoAds(), UserData.HasPro(), Wealth[0]));
        }
    }

    /// <summary>
    /// The same text serves as price list and as ledger, and as a ledger none of them is usable.
    /// Only a price of its own that is not negative replaces the registered 2.99 dollars; a price
    /// for "b" does not help "a".
    /// </summary>
    [Theory]
    [InlineData("""{"currency": "CHF", "prices": {"a": 1.5}}""", "1.50 CHF")]
    [InlineData("""{"currency": "EUR", "prices": {"b": 1.5}}""", "$2.99")]
    [InlineData("""{"currency": "EUR", "prices": {"a": -1}}""", "$2.99")]
    [InlineData("""{"currency": "EUR", "prices": ["a"]}""", "$2.99")]
    [InlineData("no JSON", "$2.99")]
    public void Without_a_usable_price_the_registered_one_holds_and_a_damaged_ledger_is_set_aside(string file, string price) =>
        FreshRun.Of(Prices, Folder, file, price);

    private static void Prices(string folder, string file, string price)
    {
        DataFolder.Use(folder);
        ServiceSettings.Use("""{"store": "prices.json"}""");
        DataFolder.Write("prices.json", file);
        DataFolder.Write("services/purchases.json", file);
        Services.Store.Load([new("a", IStore.Kind.Consumable, 2.99f)], static _ => { });
        Assert.Equal(price, Services.Store.PriceText("a"));
        // The spoiled text must be kept unchanged under the new name.
        Assert.Equal(file, DataFolder.Read("services/purchases.json.damaged"));
    }
}
