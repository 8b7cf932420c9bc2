/*
 * Shows a member the day's coins and rockets and runs the model's callback when they are claimed.
 * OnBuild prepares the panel with an empty row of cards, and Open fills in the texts and cards
 * before it calls Show. The amounts here are only for display; the granting is left to the
 * callback.
 */
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Hands a member the gift of the day. Closed without a claim, it comes again.</summary>
public sealed class ProPopupDailyRewardPopupScript : OfferPopup
{
    private const float Height = 640;

    public readonly BrioButton claimButton = new(Look.Primary.Flat()) { TextSize = 40 };

    private readonly BrioText yourRewardsText = new();
    private readonly Node _cards = GoodsRow(256);
    private ProPopupDailyRewardModel model = new();

    protected override void OnBuild()
    {
        claimButton.Click = OkButtonOnClick;
        var panel = MakeOffer("crown", Height, claimButton, "DailyRewardsPopupOpening", "DailyRewardsPopupClosing", "DailyRewardsPopupClaimAnim");
        panel.Add(ShopCards.Text("Info", Rect.At(40, 184, 520, 44), yourRewardsText, Look.Body.In(Look.SecondInk)));
        panel.Add(_cards);
    }

    public void Open(ProPopupDailyRewardModel model)
    {
        this.model = model;
        headerText.SetText(ProPopupHelper.ClubName);
        yourRewardsText.SetText(model.yourRewardsText);
        claimButton.text.SetText(model.claimText);
        // An amount of zero gets no card, so a gift without rockets shows the coins alone.
        if (model.coinAmount > 0) _cards.Add(GoodsCard("coins-2", BrioUtils.SeperateThausand(model.coinAmount), 200));
        if (model.rocketAmount > 0) _cards.Add(GoodsCard("rocket", "x" + BrioUtils.SeperateThausand(model.rocketAmount), 200));
        Show();
    }

    public void OkButtonOnClick()
    {
        // The callback grants the gift each time it runs, so a tap during closing must not reach
        // it.
        if (Closing) return;
        SoundManager.instance.Click();
        model.afterPurchaseCallback.SafeInvoke();
        Celebrate(1.1f);
    }
}
