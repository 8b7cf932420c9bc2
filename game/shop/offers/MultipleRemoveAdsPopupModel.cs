public sealed class MultipleRemoveAdsPopupModel
{
    /// <summary>Sound and refreshed views; the coins come with the product's grant.</summary>
    public Action? afterPurchaseCallback;

    public string productId = "", headerText = "", removeadsText = "", coinText = "", buyText = "";

    /// <summary>The higher price that is struck through.</summary>
    public string discountedPriceText = "";
}
