public sealed class StarterPackPopupModel
{
    /// <summary>Sound and refreshed views; the goods come with the product's grant.</summary>
    public Action? afterPurchaseCallback;

    public string headerText = "", badgeText = "", productID = "";

    /// <summary>The moment at which it is offered, for the statistics.</summary>
    public string activate_event = "";

    public Goods goods = new(0, []);
}
