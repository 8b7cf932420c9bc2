public sealed class RemoveAdsPopupModel
{
    public Action? afterCloseCallback, afterPurchaseCallback;

    public string productId = "", headerText = "", infoText = "", buyText = "";
}
