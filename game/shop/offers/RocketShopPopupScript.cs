/*
 * Builds a panel with one card for each rocket pack; a card buys its own pack and has its own
 * claim clip. A successful purchase plays the sound, refreshes the balances and starts that clip,
 * during which the panel's buttons are off until ClaimEndButtonStatus turns them on again. Close
 * runs the model's close action as the popup starts to leave, which lets the opener undo what it
 * locked.
 */
using Brio.Tavik.IAP;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Sells the three packs of rockets over a level or its end screen. It stays open after a purchase.</summary>
public sealed class RocketShopPopupScript : Popup
{
    /// <summary>
    /// A pack's index in Products.RocketPacks picks its clip, so the order must match, and a pack
    /// without a name here would make OnBuild fail with an index out of range.
    /// </summary>
    private static readonly string[] ClaimClips =
        ["FireworksOfferPopupCard1ClaimAnim", "FireworksOfferPopupCard2Claim", "FireworksOfferPopupCard3ClaimAnim"];

    public readonly List<Node> products = [];

    private readonly BrioText headerText = new(), _balance = new();
    private readonly Particles _confetti = Confetti.Make(40);
    private Node _panel = null!;
    private RocketShopPopupModel model = new();

    protected override void OnBuild()
    {
        Node.Add(_panel = new Node("Panel", Rect.OnScreen(30, 430, 690, 560))
        {
            new Panel("rocket"),
            ShopCards.Text("Header", Rect.At(48, 124, 594, 56), headerText, Look.Title),
            ShopCards.Text("Balance", Rect.At(48, 184, 594, 44), _balance, Look.Body.In(Look.SecondInk)),
            CloseButton.Make(Close),
        });
        foreach (var (size, pack) in Products.RocketPacks.Index())
        {
            // Cards start 216 apart: packs 0, 1 and 2 stand at 28, 244 and 460.
            var card = new Node("Pack", Rect.At(28 + 216 * size, 258, ShopCards.SmallSize.X, ShopCards.SmallSize.Y));
            var (amount, price) = ("x" + BrioUtils.SeperateThausand(pack.Amount), IAPManager.GetPriceText(pack.Id));
            ShopCards.Small(card, ShopCards.RocketPicture(size), new(Look.Body, amount), new(), new(Look.Body, price));
            card.Add(new BrioButton(() => IAPManager.Buy(pack.Id, result => RocketPackCallback(size, result))) { avoidMulticlickTime = 0.5f });
            products.Add(card);
            _panel.Add(card);
            animator.Clip(ClaimClips[size], () => Claim(card));
        }
        Node.Add(new Node("Confetti") { _confetti });
        Node.Add(animator
            .Clip("FireworksOfferPopupOpening", () => Entrance.Open(_panel))
            .Clip("FireworksOfferPopupClosing", () => Entrance.Close(_panel, Node)));
    }

    public void Open(RocketShopPopupModel model)
    {
        this.model = model;
        headerText.SetText(model.headerText);
        ShowBalance();
        Appear("FireworksOfferPopupOpening", SoundManager.instance.SlideIn);
    }

    public override void Close()
    {
        // A refused close goes no further, so it neither plays the sound nor runs the close
        // action.
        if (!BeginClosing()) return;
        SoundManager.instance.SlideOut();
        model.afterCloseCallback.SafeInvoke();
        StartRoutine(Vanish("FireworksOfferPopupClosing"));
    }

    /// <summary>The cards and the close button take taps again.</summary>
    public void ClaimEndButtonStatus() => SetButtons(interactable: true);

    private void RocketPackCallback(int size, IAPAttemptResult result)
    {
        if (result != IAPAttemptResult.Succeeded) return;
        model.purchaseCompleteSound?.Invoke();
        Balances.ShowBoosters();
        // The result can arrive after the popup has gone or begun to leave. The sound and the
        // booster display are still due then, but the panel's own views are left alone.
        if (Destroyed || Closing) return;
        ShowBalance();
        animator.Play(ClaimClips[size]);
        // This takes in the close button too, since it lies in the panel.
        SetButtons(interactable: false);
    }

    private void ShowBalance() =>
        _balance.SetText(LanguageScript.RocketsOwnedText.Replace("%@", BrioUtils.SeperateThausand(PlayerPrefsManager.GetRocketValue())));

    private void SetButtons(bool interactable)
    {
        foreach (var button in _panel.All<BrioButton>()) button.interactable = interactable;
    }

    private Tween Claim(Node card)
    {
        // The cards share one confetti source, so it is moved to the bought card before it bursts.
        _confetti.Position = card.Position;
        return new Sequence(Node)
            .At(0, () => _confetti.Burst(40))
            .At(0, card.PunchScale(new(0.15f), 0.6f, 3))
            .At(0.2f, _balance.Node.PunchScale(new(0.25f), 0.6f, 3))
            .Then(ClaimEndButtonStatus);
    }
}
