/// <summary>
/// Hands RocketShopPopupScript its heading, purchase sound and close action.
/// </summary>
public sealed class RocketShopPopupModel
{
    public Action? afterCloseCallback, purchaseCompleteSound;

    public string headerText = "";
}
