/*
 * Builds the older shop: clouds behind a scrolling list of offers, coin packs, rockets and extras,
 * with the back button, title and coin bar at the top. Product rows are made by Row, which files
 * them in Rows under their item numbers, labels them with a price and sends taps to
 * ButtonCallback. Build ends with the two Avaible checks, which hide a heading that has nothing
 * under it and so need the rows and ribbons to exist already.
 */
using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.IAP;
using Lumo;

/// <summary>The older panel's view: it is built when it is first opened.</summary>
public sealed partial class ShopScript
{
    /// <summary>The bonus that each coin pack names.</summary>
    private static readonly string[] descs = ["", "30", "140", "540", "1600", "4170"];

    /// <summary>Where the strips of fog start outside the menu: by shares of their width, and from the top.</summary>
    private static readonly (float Share, float Y)[] FogStarts = [(0.25f, -55), (-0.25f, -719), (0.75f, -55), (-0.75f, -719)];

    public readonly BrioButton backButton = new(Look.Glass) { LineIcon = "back" };

    private readonly BrioText coinText = new();
    private readonly FogScript[] _fogs = [new(), new(), new(), new()];
    private Node? shop, _invite;
    private Node _offerRibbon = null!, _otherRibbon = null!, _bundles = null!;
    private ShopSceneLogger? shopSceneLogger;

    /// <summary>The rows by their item numbers.</summary>
    public Dictionary<int, Node> Rows { get; } = [];

    /// <summary>What a row does when it has been bought.</summary>
    internal static Tween ClaimMotion(Node row) => row.PunchScale(new(0.12f), 0.7f, 4);

    /// <summary>
    /// The grid of bundles is settled first because the ribbon depends on it. With the starter pack
    /// gone and one bundle left, both stay; with no bundle either, both go.
    /// </summary>
    public void AvaibleOfferCheck()
    {
        _bundles.Active = _bundles.Children.Any(static row => row.Active);
        _offerRibbon.Active = _bundles.Active || Rows[StarterItem].Active;
    }

    /// <summary>
    /// The invite row counts by existing at all, since it isn't built when it isn't offered.
    /// </summary>
    public void AvaibleExtrasCheck() => _otherRibbon.Active = Rows[NoAdsItem].Active || Rows[ClubItem].Active || _invite is not null;

    /// <summary>
    /// The arms are tried in order. Later coin packs use their own item number, while rocket packs
    /// are counted from 1, so FirstRocketItem gives RocketShopItem1ClaimAnim.
    /// </summary>
    private static string ClaimClip(int item) => item switch
    {
        FirstCoinItem => "ShopGemItem1Anim",
        _ when item < ClubItem => $"ShopGemItem{item}ClaimAnim",
        _ => $"RocketShopItem{item - FirstRocketItem + 1}ClaimAnim",
    };

    private Node Build()
    {
        backButton.Click = () =>
        {
            // Where there is a menu, its controller does the closing; elsewhere the shop closes
            // itself, with the same fade.
            if (MenuController.instance is { } menu) menu.ShopCloseButtonClicked(FadeTime);
            else CloseShop(FadeTime);
        };
        var fogHolder = new Node("FogHolder", Rect.Fill);
        // Strips 0 to 3 get x of -450, -150, 150 and 450, and y of -120, -440, -760 and -1080.
        foreach (var (i, fog) in _fogs.Index()) fogHolder.Add(FogStrip(fog, (i - 1.5f) * 300, -120 - 320 * i));
        // Must run before the panel is put together, because the logger below is handed the
        // ribbons that BuildRows creates.
        var list = new ScrollArea(BuildRows(out var coins, out var rockets));
        var panel = new Node("OlderShop", Rect.Fill)
        {
            new Shape(new Fill(Look.Set.Header, Look.Set.Bottom)),
            fogHolder,
            new Node("List", Rect.Fill) { list, new ShopSceneLogger(list, _offerRibbon, coins, rockets, _otherRibbon).Out(out shopSceneLogger) }
                .With(static node => node.OffsetMax = new(0, -108)),
            new Node("BackButton", Rect.OnScreenTop(24, 16, 72, 72)) { backButton },
            ShopCards.Text("HeaderText", Rect.OnScreenTop(240, 22, 270, 60), new(Look.Title, LanguageScript.ShopText), Look.Title.In(Look.White)),
            new Node("CoinHolder", Rect.OnScreenTop(526, 20, 200, 64).PivotedAt(1, 0.5f)) { new CoinBar(coinText) { ShowsPlus = false } },
        };
        panel.BlocksTouches = panel.Covers = true;
        Node.Add(panel.Hidden());
        AvaibleOfferCheck();
        AvaibleExtrasCheck();
        return panel;
    }

    private static Node FogStrip(FogScript fog, float x, float y)
    {
        var strip = new Node("Fog", new(new(0.5f, 1), new(0.5f, 1), new(0.5f), new(x, y), new(640, 240))) { fog };
        foreach (var (left, side) in new[] { (-170f, 260f), (120f, 380f) })
            strip.Add(new Node("Cloud", Rect.Centre(side, side, left)) { new Picture("icons/colour/cloud") { Colour = Look.White.Faded(0.12f) } });
        return strip;
    }

    private Node BuildRows(out Node coinRibbon, out Node rocketRibbon)
    {
        var content = ShopCards.List(top: 12);
        var helper = ShopHelper.instance;
        content.Add(_offerRibbon = Ribbon(LanguageScript.OffersText));
        content.Add(Row(StarterItem, ShopCards.HeroHeight, helper.IsStarterPackOffered,
            static (row, price) => row.Add(new StarterPackShopItemController(price))));
        content.Add(_bundles = ShopCards.Grid(ShopCards.PackSize, Products.Bundles.Select((_, i) =>
            Row(FirstBundleItem + i, 0, helper.IsBundleOffered(i), (row, price) => row.Add(new ShopBundleController(i, price))))));

        content.Add(coinRibbon = Ribbon(LanguageScript.GemsText));
        content.Add(ShopCards.Grid(ShopCards.SmallSize, Products.CoinPacks.Select((pack, i) =>
        {
            // Pack 0 has an empty entry and a seventh pack would have none; both end up without a
            // note.
            var bonus = descs.ElementAtOrDefault(i) is { Length: > 0 } coins ? $"{coins} {LanguageScript.BonusIncludedText}" : "";
            return SmallRow(FirstCoinItem + i, ShopCards.CoinPicture(i), pack.Amount, bonus).With(row => ShopCards.AddCoinTag(row, i));
        })));

        content.Add(rocketRibbon = Ribbon(LanguageScript.FireworksText));
        var rockets = ShopCards.Grid(ShopCards.SmallSize,
            Products.RocketPacks.Select((pack, i) => SmallRow(FirstRocketItem + i, ShopCards.RocketPicture(i), pack.Amount, "")));
        content.Add(rockets);
        // The rocket rows are built even when switched off, so they keep their places in Rows;
        // ribbon and grid are hidden together.
        rockets.Active = rocketRibbon.Active = RemoteClasses.instance.rocketParameters.GetValueOrDefault("enabled").IntValue != 0;

        content.Add(_otherRibbon = Ribbon(LanguageScript.ExtrasText));
        // Hidden from a player who is free of ads for good; one whose freedom is temporary still
        // gets the row.
        content.Add(Row(NoAdsItem, ShopCards.LineHeight, !UserData.HasNoAds() || UserData.HasTempNoAds(), DressNoAds));
        content.Add(Row(ClubItem, 270, !UserData.HasPro(), DressClub));
        if (TavikData.Instance.PrivacyPolicy.Length > 0)
        {
            var privacy = new BrioButton(Look.Glass, PrivacyButtonClicked) { Text = LanguageScript.PrivacyPolicyText };
            content.Add(new Node("Privacy", Rect.Centre(320, 72)) { privacy });
        }
        // _invite stays null on this path, which AvaibleExtrasCheck relies on.
        if (!ShopHelper.IsInviteOffered) return content;

        content.Add(_invite = new Node("Invite", Rect.Centre(ShopCards.Width, ShopCards.LineHeight)) { new InviteFriendShopItem() });
        // Either right below the offers ribbon, the first thing added to the list, or right below
        // the extras ribbon.
        _invite.SiblingIndex = RemoteClasses.instance.inviteFriendParameters.isActive == 1 ? 1 : _otherRibbon.SiblingIndex + 1;
        return content;

        static Node Ribbon(string text) => ShopCards.Heading(new(Look.Heading, text), Look.White, Look.White.Faded(0.25f));
    }

    /// <param name="dress">Gives the row its look, with the label of its price.</param>
    private Node Row(int item, float height, bool offered, Action<Node, BrioText> dress)
    {
        // Rows that aren't offered are built too, but inactive, so that lookups such as
        // Rows[StarterItem] find them.
        var row = Rows[item] = new Node($"Item{item}", Rect.Centre(ShopCards.Width, height)) { Active = offered };
        // The item number is the key to itemids, so a new item needs an entry there.
        dress(row, new(Look.Body, IAPManager.GetPriceText(itemids[item])));
        row.Add(new BrioButton(() => ButtonCallback(item)) { avoidMulticlickTime = 0.5f });
        return row;
    }

    private Node SmallRow(int item, Node picture, int amount, string note) => Row(item, 0, offered: true, (row, price) =>
    {
        ShopCards.Small(row, picture, new(Look.Body, "x " + amount.ToString("N0", CultureInfo.InvariantCulture)), new(Look.Body, note), price);
        row.Add(new Animator().Clip(ClaimClip(item), () => ClaimMotion(row)));
    });

    private static void DressNoAds(Node row, BrioText price)
    {
        var title = new BrioText(Look.Body, BrioUtils.Upper(LanguageScript.RemoveAdsText));
        ShopCards.Line(row, "no-ads", title, new(Look.Body, LanguageScript.RemoveAdsDescriptionText), price);
    }

    private static void DressClub(Node row, BrioText price)
    {
        ShopCards.Club(row, price);
        string[] lines = [LanguageScript.ProText2, LanguageScript.ProText1, LanguageScript.ProText3, LanguageScript.ProText4];
        foreach (var (i, line) in lines.Index())
        {
            var text = new BrioText(Look.Small, line.TrimStart());
            // The four lines start at 104, 140, 176 and 212, which keeps them inside the row's
            // height of 270.
            row.Add(ShopCards.Text("Description", Rect.At(124, 104 + 36 * i, 480, 36), text, Look.Small.In(Look.White), Align.Start));
        }
    }
}
