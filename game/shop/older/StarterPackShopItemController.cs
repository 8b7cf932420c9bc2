/*
 * Builds the starter pack's card in the older panel and removes it once bought. OnBuild fetches
 * the goods and texts and registers the claim clip; ShopScript.ItemCallback later hands the result
 * to StarterPackShopCallback, which plays that clip, and EndAnim closes the sequence by hiding the
 * row.
 */
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Lumo;

/// <summary>The starter pack in the older panel.</summary>
public sealed class StarterPackShopItemController(BrioText price) : Component
{
    public readonly Animator animator = new();

    /// <summary>
    /// Kept after OnBuild because the purchase event logs this pack's activate_event.
    /// </summary>
    private StarterPackPopupModel _pack = new();

    private static string ClaimClip => BrioUtils.IsItWeirdLanguage() ? "StarterPackShopItemArabicClaimAnim" : "StarterPackShopItemClaimAnim";

    protected override void OnBuild()
    {
        // Without starter goods the card is still built, with 0 coins and no boosters.
        _pack = PopupManager.instance.SetStarterPackPopupModel(ShopHelper.instance.StarterGoods ?? new(0, []));
        var view = new GoodsView();
        ShopCards.Hero(Node, new(Look.Body, _pack.headerText), view, price);
        view.Show(_pack.goods);
        Node.Add(ShopCards.Text("Description", Rect.At(20, 240, 236, 28), new(Look.Body, LanguageScript.OneTimeOfferText), Look.Least.In(Look.White)));
        if (_pack.badgeText.Length > 0) Node.Add(ShopCards.Tag(new(Look.Body, BrioUtils.Upper(_pack.badgeText))));
        Node.Add(animator.Clip(ClaimClip, () => ShopScript.ClaimMotion(Node).OnDone(EndAnim)));
    }

    public void StarterPackShopCallback(IAPAttemptResult result)
    {
        if (result != IAPAttemptResult.Succeeded)
        {
            OfferEvent.Log("starterpack", "shop", result);
            return;
        }
        Analytics.LogEvent("starterpack", new("place", "shop"), new("status", "purchased"), new("activate_event", _pack.activate_event));
        // Blocks a second tap while the claim clip runs, as the row stays visible until EndAnim.
        Node.TakesTouches = false;
        // A row that isn't live skips the motion and is hidden at once.
        if (Live) animator.Play(ClaimClip);
        else EndAnim();
    }

    public void EndAnim()
    {
        Node.Active = false;
        Node.GetInParents<ShopScript>()?.AvaibleOfferCheck();
    }
}
