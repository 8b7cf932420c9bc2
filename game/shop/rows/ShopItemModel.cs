/// <summary>What a row of the shop shows and does; made anew for each opening.</summary>
public abstract class ShopItemModel
{
    /// <summary>The row is on offer.</summary>
    public bool statusControl = true;

    /// <summary>Sound and vibration after a purchase.</summary>
    public Action? afterPurchaseCallback;

    /// <summary>What a row without a product opens.</summary>
    public Action? clickButtonAction;
}
