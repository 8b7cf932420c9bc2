/*
 * Offers coins and rockets whose amounts stand as text in a link's dictionary. Open keeps the
 * model and shows a gift only where AmountOf finds more than 0. Claiming and closing share
 * BeginClosing, so only the first of them counts, and both leave through Leave. Only claiming runs
 * the callbacks that hand over the gifts and report the campaign.
 */
using System.Collections;
using System.Globalization;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>A gift of coins and rockets for players who come back through a link.</summary>
public sealed class DeeplinkPopupScript : Popup
{
    private const float Height = 640;

    public readonly BrioText headerText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk)),
        coinCountText = new(Look.Title), rocketCountText = new(Look.Title);

    private readonly BrioButton _claim = new(Look.Primary);
    private DeeplinkPopupModel _model = new();
    private Node _coins = null!, _rockets = null!;

    protected override void OnBuild()
    {
        var panel = Make("wrapped-gift", headerText, infoText, "WeMissYouPopupOpening", "WeVeMissYouPopupClaimAnim", Height);
        panel.Add(new Node("Gifts", Rect.At(40, 316, 520, 170))
        {
            new Row { Gap = 20, Along = 0.5f },
            Gift("coins-2", coinCountText).Out(out _coins),
            Gift("rocket", rocketCountText).Out(out _rockets),
        });
        // The height has to be given here too: the button then lies at 640 - 132 = 508, below the
        // gifts that end at 486, and not at the 338 of a panel of usual height.
        panel.Add(Button(158, 284, _claim, Height));
        panel.Add(CloseButton.Make(Close));
        _claim.Click = ClaimClicked;
    }

    private static Node Gift(string icon, BrioText count) => new(icon, Rect.Centre(188, 170))
    {
        new Shape(Look.Row, Look.CardRadius),
        new Node("Icon", Rect.Centre(96, 96, 0, 24)) { new Picture("icons/colour/" + icon) },
        new Node("Count", Rect.Bottom(56).Moved(0, 8)) { count },
    };

    public void Open(DeeplinkPopupModel model)
    {
        _model = model;
        Appear("WeMissYouPopupOpening", model.popupOpenSound);
        headerText.SetText(model.headerText);
        infoText.SetText(model.infoText);
        _claim.text.SetText(model.claimText);
        Show(_coins, coinCountText, "coin", "");
        Show(_rockets, rocketCountText, "rocket", "x");
    }

    /// <summary>
    /// Reads the amount from the model, so Open must have set that first. An entry "rocket" of "3"
    /// shows as "x3"; one of "-2" counts as 0 and hides its gift.
    /// </summary>
    private void Show(Node gift, BrioText text, string name, string before)
    {
        var amount = AmountOf(name);
        gift.Active = amount > 0;
        text.SetText(before + amount.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Links come from anywhere: only whole numbers above 0 are gifts.</summary>
    private int AmountOf(string name) =>
        Math.Max(0, ContentJson.Whole(_model.deeplinkDict.GetValueOrDefault(name, "")));

    public void ClaimClicked()
    {
        // Keeping the screen leaves HasScreen true until Leave gives it back, so the back key does
        // nothing while the gift is handed over.
        if (!BeginClosing(keepsScreen: true)) return;
        _model.currencyClaimSound?.Invoke();
        // The same test as in Show: a gift that was hidden is not handed over either.
        if (AmountOf("rocket") is > 0 and var rockets) _model.rocketClaimCallback.SafeInvoke(rockets);
        if (AmountOf("coin") is > 0 and var coins) _model.coinClaimCallback.SafeInvoke(coins);
        StartRoutine(Leave());
        _model.setCampaignAction.SafeInvoke(_model.deeplinkDict["campaign_id"]);
    }

    /// <summary>Nothing is taken: the link can open the gift again.</summary>
    public override void Close()
    {
        if (BeginClosing(keepsScreen: true)) StartRoutine(Leave());
    }

    /// <summary>
    /// Stands in for Vanish, because the screen is given back only after the first second. The
    /// callback follows 0.6 seconds later, 1.6 in all, whether the gift was claimed or not.
    /// </summary>
    private IEnumerator Leave()
    {
        _model.popupCloseSound?.Invoke();
        animator.Play("WeVeMissYouPopupClaimAnim");
        yield return Wait.Seconds(1);
        GiveBackScreen();
        yield return Wait.Seconds(0.6f);
        _model.afterCloseCallback?.Invoke();
        Node.Destroy();
    }
}
