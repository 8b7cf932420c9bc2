public sealed partial class PopupManager
{
    private ShopClaimAnimController? shopClaim;

    /// <param name="shopButton">Where bought coins fly.</param>
    public void OpenShopClaim(ShopClaimAnimPopupModel model, BrioButton? shopButton)
    {
        if (shopClaim is { Live: true }) shopClaim.Close();
        View(ref shopClaim).Open(model, shopButton);
    }
}
