namespace Brio.Tavik.IAP;

/// <summary>Something that is sold for money, with what it grants.</summary>
/// <param name="price">In US dollars.</param>
public sealed class BrioProduct(string id, ProductType type, float price, Action? onCompletedBuying)
{
    public string Id => id;

    public ProductType Type => type;

    public float UsdPrice { get; } = price;

    public float Price { get; } = price;

    /// <summary>Gives the goods. It may run in any scene, also at the start after the purchase, so it touches no view.</summary>
    public Action? OnCompletedBuying => onCompletedBuying;

    /// <summary>A subscription whose first week is free.</summary>
    public bool FreeTrial { get; init; }
}
