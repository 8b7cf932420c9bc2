namespace Brio.Tavik.IAP;

/// <summary>Sells the registered products through the store.</summary>
public static class IAPManager
{
    /// <summary>Raised before the store is asked.</summary>
    public static event Action? PurchaseStarted;

    /// <summary>Buys a product. On success its goods have been granted when the callback runs.</summary>
    public static void Buy(string productId, Action<IAPAttemptResult>? callback)
    {
        PurchaseStarted?.Invoke();
        callback?.Invoke(IAPAttemptResult.Unknown);
    }

    /// <summary>The price as the store writes it.</summary>
    public static string GetPriceText(string productId) => "";

    public static double GetPrice(string productId) => 0;

    public static string GetCurrencyCode(string productId) => "";
}
