/// <summary>
/// Carries the texts, product and after-purchase action to RemoveAdsPopupScript.
/// </summary>
public sealed class RemoveAdsPopupModel
{
    public Action? afterPurchaseCallback;

    public string productId = "", headerText = "", infoText = "", buyText = "";
}
