using Brio.Tavik.IAP;
using Lumo;

namespace codesubmodule;

/// <summary>Registers what the shop's rows sell, and owns the shop's view; each scene gets a new one.</summary>
public sealed class ShopController
{
    public GetModel GetShopItemModel = null!;

    public List<BrioProduct> otherProducts = [];

    private ShopPopupScript? shop;

    public delegate ShopItemModel GetModel(ShopItemType type);

    /// <summary>The grants belong to rows that are never shown, so they work whether or not a shop is open.</summary>
    public void ProductInit()
    {
        List<BrioProduct> productList = [.. otherProducts];
        foreach (var item in new ShopRows().All.Where(static item => item.productID.Length > 0))
        {
            var model = GetShopItemModel(item.GetShopItemType());
            item.InitModel(model);
            // Unregistered, a pack without goods can't be bought, and one that was paid for waits until it has some.
            if (model is not PackShopItemModel { goods: null }) productList.Add(item.GetProduct());
        }
        IAPManager.Register([.. productList]);
    }

    public void OpenShop(Node parent, int coinAmount, ShopPopupModel model)
    {
        if (!shop.Alive()) parent.Add(new Node("Shop", Rect.Fill) { new ShopPopupScript().Out(out shop) }.Hidden());
        foreach (var item in shop!.rows.All) item.Init(GetShopItemModel(item.GetShopItemType()));
        shop.OpenShopPopup(model);
        UpdateCoinText(coinAmount);
    }

    public void UpdateCoinText(int coinAmount) => shop?.UpdateCoinText(coinAmount);

    /// <returns>It was open.</returns>
    public bool CloseShop()
    {
        if (shop is not { Live: true, IsOpen: true }) return false;
        shop.CloseShop();
        return true;
    }
}
