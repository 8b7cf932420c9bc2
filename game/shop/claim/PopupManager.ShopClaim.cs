public sealed partial class PopupManager
{
    private ShopClaimAnimController? shopClaim;

    /// <param name="shopButton">Where bought coins fly.</param>
    public void OpenShopClaim(ShopClaimAnimPopupModel model, BrioButton? shopButton)
    {
        // An earlier claim is told to go first: Open adds cards without clearing those of the
        // purchase before.
        if (shopClaim is { Live: true }) shopClaim.Close();
        View(ref shopClaim, dim: 0, coins: model.mainItemType == ItemType.GEM ? DrawOrder.CounterAbovePopup : 0).Open(model, shopButton);
    }
}
