/*
 * Shows the goods of a purchase as cards over rays and confetti. OnBuild lays out the scene and
 * names three clips; Open stores the model, adds the cards and then picks a clip. The cards must
 * be in place before the clip starts, since PopUp walks the children of _cards. The clips for a
 * single item and for a pack end in Close, while a lone coin purchase is closed by FlyCoins.
 */
using System.Collections;
using Lumo;

/// <summary>Shows what was bought in the shop, lets its coins fly to the coin button, and goes by itself.</summary>
public sealed class ShopClaimAnimController : Popup
{
    private const int Coins = 5;
    private const float CoinStep = 0.15f;

    private readonly Node _cards = new("Cards", Rect.Fill);
    private readonly Particles _confetti = Confetti.Make(50);
    private ShopClaimAnimPopupModel model = new();
    private BrioButton? shopButton;

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        Node.Add(new Backdrop(9));
        Node.Add(new Node("Dim", Rect.Fill) { new Shape(Look.Dim.WithAlpha(255).Faded(0.76f)) });
        Node.Add(new Node("Light", Rect.Centre(900, 900, 0, 40)) { new Rays(0.4f, soft: true) });
        Node.Add(new Node("Confetti", Rect.Centre(100, 100)) { _confetti });
        Node.Add(new Node("Ribbon", Rect.OnScreen(55, 250, 640, 100)) { new Ribbon(BrioUtils.Upper(LanguageScript.CongratulationsText)) });
        Node.Add(_cards);
        Node.Add(animator
            .Clip("ShopCoinClaimAnim", PopUp)
            .Clip("ShopOneItemClaimAnim", () => PopUp().At(1.4f, Close))
            .Clip("ShopPackClaimAnim", () => PopUp().At(2.2f, Close)));
    }

    public void Open(ShopClaimAnimPopupModel model, BrioButton? shopButton)
    {
        (this.model, this.shopButton) = (model, shopButton);
        var hasCoins = model.mainItemType == ItemType.GEM;
        // Coins move up to 130 when other goods need the row at -180; alone they sit at 40.
        if (hasCoins) AddCard(ItemType.GEM, model.mainItemAmount, new(0, model.itemTypes.Length > 0 ? 130 : 40), 1);
        var places = PrizeCard.Fan(model.itemTypes.Length);
        for (var i = 0; i < places.Length; i++)
        {
            var place = places[i].Place with { Y = hasCoins ? -180 : 40 };
            // A kind without a matching amount gets a card with 0 instead of an exception.
            AddCard(model.itemTypes[i], model.itemAmounts.ElementAtOrDefault(i), place, hasCoins ? PrizeCard.Shown : 1);
        }
        // The clip follows itemCount, not the number of cards: 4 plays the pack clip with or
        // without coins.
        Appear(model.itemCount != 1 ? "ShopPackClaimAnim" : hasCoins ? "ShopCoinClaimAnim" : "ShopOneItemClaimAnim", sound: null);
        if (hasCoins) StartRoutine(FlyCoins());
    }

    public override void Close()
    {
        // The clip, the coin routine and PopupManager can all ask for a close; a call that
        // BeginClosing refuses must not start another fade.
        if (!BeginClosing(keepsScreen: true)) return;
        Node.FadeTo(0, 0.5f).Delay(0.3f).OnDone(() =>
        {
            Balances.Show();
            Node.Destroy();
        });
    }

    private void AddCard(ItemType type, int amount, System.Numerics.Vector2 place, float scale)
    {
        var card = PrizeCard.Make(type, amount);
        card.Scale = new(scale);
        if (type == ItemType.NOAD) card.Get<PrizeCard>()!.text.SetText(LanguageScript.RemoveAdsText);
        _cards.Add(new Node("Slot", Rect.Centre(0, 0, place.X, place.Y)) { card });
    }

    private Sequence PopUp()
    {
        Node.Alpha = 0;
        var motion = new Sequence(Node).At(0, Node.FadeTo(1, Look.DimTime)).At(0.1f, () => _confetti.Burst(50));
        foreach (var slot in _cards.Children)
        {
            slot.Scale = default;
            motion.At(0.12f * slot.SiblingIndex, slot.ScaleTo(1, 0.35f).Ease(Ease.OutBack));
        }
        return motion;
    }

    private IEnumerator FlyCoins()
    {
        // The counter starts after one second, in the same five steps of 0.15 seconds as the
        // coins.
        Invoke(() => model.shopTextAnimation?.Invoke(model.mainItemAmount, Coins, CoinStep, true), 1);
        for (var i = 0; i < Coins; i++)
        {
            // The button is checked for each coin, because it can be destroyed between two of
            // them.
            if (shopButton?.iconImage is { Destroyed: false } target) Node.Add(FlyingCoin(target.Node));
            yield return Wait.Seconds(CoinStep);
        }
        // A pack is closed by its clip at 2.2 seconds. A lone coin purchase waits here: 5 × 0.15 +
        // 1.2 = 1.95 seconds.
        if (model.itemCount != 1) yield break;
        yield return Wait.Seconds(1.2f);
        Close();
    }

    private Node FlyingCoin(Node target)
    {
        var coin = Inline.Icon("coin", 72);
        (coin.Alpha, coin.Layer) = (0, DrawOrder.FlyingReward);
        var path = new Node("Path") { new Node("Start") { new Node("In"), new Node("Out", Rect.Centre(0, 0, -260, 60)) } };
        var flight = new AnimBezierTarget { gem = coin, target = target, pointParent = path };
        // The first child is the coin card, as Open adds it before the others.
        return new("FlyingCoin", _cards.Children[0].Rect.Moved(0, 40)) { path, coin, flight };
    }
}
