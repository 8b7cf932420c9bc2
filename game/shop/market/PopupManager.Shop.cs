using Lumo;

public sealed partial class PopupManager
{
    /// <summary>The running scene's place for the shop: above the scene, below its popups.</summary>
    public Node? shopHolder => Stage.Find(Holder + "/ShopHolder");

    public bool CloseShop() => ShopHelper.instance.CloseShop();
}
