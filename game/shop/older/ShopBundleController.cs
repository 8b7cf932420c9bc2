/*
 * Shows one bundle with its title, goods and price, and handles the result of its purchase. On
 * success BundleShopCallback marks the bundle as bought, plays the claim clip and turns the button
 * off until the clip's end calls EndAnim.
 */
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Lumo;

/// <summary>A bundle in the older panel.</summary>
/// <param name="index">0 to 3.</param>
public sealed class ShopBundleController(int index, BrioText price) : Component
{
    public readonly Animator animator = new();

    public string bundleName => $"bundlePack{index + 1}";

    public bool purchased { get; private set; }

    /// <summary>
    /// OnBuild registers the clip under this name and the purchase asks for it again, so both
    /// readings must agree.
    /// </summary>
    private string ClaimClip => (index == 0 ? "BundlePack1" : "BundlePack2") + (BrioUtils.IsItWeirdLanguage() ? "ClaimArabicAnim" : "ClaimAnim");

    protected override void OnBuild()
    {
        var view = new GoodsView();
        ShopCards.Pack(Node, index, new(Look.Body, BrioUtils.Upper(ShopHelper.BundleTitle(index))), view, price);
        if (ShopHelper.instance.BundleGoods(index) is { } goods) view.Show(goods);
        Node.Add(animator.Clip(ClaimClip, () => ShopScript.ClaimMotion(Node).OnDone(EndAnim)));
    }

    public void BundleShopCallback(IAPAttemptResult result)
    {
        Analytics.LogEvent(bundleName, new EventParam("status", OfferEvent.Status(result)));
        if (result != IAPAttemptResult.Succeeded) return;
        purchased = true;
        if (!Live) return;
        animator.Play(ClaimClip);
        // ShopScript.Row puts this button on the same node, after the controller.
        Node.Get<BrioButton>()!.interactable = false;
    }

    public void EndAnim() => Node.Get<BrioButton>()!.interactable = true;
}
