using Brio.Tavik.IAP;
using codesubmodule;
using Lumo;

/// <summary>A row of the shop. A tap buys its product; rows without one open something instead.</summary>
public abstract class ShopItem(ShopItemType type, string id = "", float price = 0, ProductType kind = ProductType.Consumable) : Component
{
    public readonly string productID = id;
    public readonly ProductType productType = kind;

    /// <summary>In US dollars.</summary>
    public readonly float defaultPrice = price;

    public readonly BrioText priceText = new();

    protected ShopItemModel Model { get; private set; } = null!;

    public ShopItemType GetShopItemType() => type;

    public BrioProduct GetProduct() => new(productID, productType, defaultPrice, PurchaseCallback);

    public void InitModel(ShopItemModel model) => Model = model;

    /// <summary>Fills the row for an open shop, or hides it.</summary>
    public void Init(ShopItemModel model)
    {
        InitModel(model);
        Node.Active = model.statusControl;
        if (!model.statusControl) return;
        if (productID.Length > 0) priceText.SetText(IAPManager.GetPriceText(productID));
        SetTexts();
    }

    public void Purchase() => IAPManager.Buy(productID, PurchaseStatusCallback);

    public void OnButtonClick() => Model.clickButtonAction?.Invoke();

    /// <summary>The row, and its scene too, may be gone by now.</summary>
    public void PurchaseStatusCallback(IAPAttemptResult result)
    {
        if (result != IAPAttemptResult.Succeeded) return;
        Model.afterPurchaseCallback?.Invoke();
        if (Destroyed || ShopPopupScript.instance is not { } shop || SetShopClaimPopupModel() is not { } claim) Balances.Show();
        else ShopHelper.instance.StartRoutine(shop.PurchaseCallback(claim));
    }

    /// <summary>The grant.</summary>
    public virtual void PurchaseCallback() { }

    public virtual ShopClaimAnimPopupModel? SetShopClaimPopupModel() => null;

    protected sealed override void OnBuild()
    {
        Dress();
        Node.Add(new BrioButton(productID.Length > 0 ? Purchase : OnButtonClick) { avoidMulticlickTime = 0.5f });
    }

    /// <summary>Puts its parts on its node.</summary>
    protected abstract void Dress();

    protected abstract void SetTexts();
}
