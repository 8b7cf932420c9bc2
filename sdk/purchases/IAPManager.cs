using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.IAP;

/// <summary>
/// Sells the registered products through the store. What was paid for is granted exactly once: the goods and the
/// transaction's id are stored together, and the store keeps the transaction open until they are on the disk.
/// </summary>
public static class IAPManager
{
    private const string GrantedKey = "QEL.IAP.Granted.";

    /// <summary>The product through which the player is in the club; empty for a membership from elsewhere.</summary>
    private const string SubscriptionKey = "QEL.IAP.Subscription";

    private const float SecondsToRetryFlush = 5;

    private const string LeftToRightMark = "\u200E";

    private static readonly Dictionary<string, BrioProduct> Products = [];
    private static readonly BasePurchaser Purchaser = ReflectionHelper.GetServiceInstance<BasePurchaser>("Purchaser");

    /// <summary>Raised before the store is asked.</summary>
    public static event Action? PurchaseStarted;

    /// <summary>Raised when goods were granted with no buyer waiting: the purchase was cut short in an earlier run.</summary>
    public static event Action? PurchaseRecovered;

    /// <summary>A purchase is under way.</summary>
    public static bool IsBusy { get; private set; }

    /// <summary>Registers products; an id that is registered already keeps its first record.</summary>
    public static void Register(params BrioProduct[] products)
    {
        var added = products.Where(static product => Products.TryAdd(product.Id, product)).ToList();
        if (added.Count == 0 || Purchaser.Store is not { } store) return;
        store.Load(added.ConvertAll(Describe), ready =>
        {
            if (ready) Restore(store, added);
        });
    }

    /// <summary>Buys a product. On success its goods have been granted when the callback runs.</summary>
    public static void Buy(string productId, Action<IAPAttemptResult>? callback)
    {
        if (!ResourceData.IsIAPAvailable() || Purchaser.Store is not { } store) End(IAPAttemptResult.NotAvailable);
        else if (!Products.TryGetValue(productId, out var product)) End(IAPAttemptResult.UnknownProduct);
        else if (IsBusy) End(IAPAttemptResult.Busy);
        else
        {
            IsBusy = UIElements.IAPLoading.Active = true;
            PurchaseStarted.SafeInvoke();
            store.Buy(productId, (result, transaction) =>
            {
                IsBusy = UIElements.IAPLoading.Active = false;
                if (result == IStore.Result.Bought) Complete(store, product, transaction);
                End(Translate(result));
            });
        }

        void End(IAPAttemptResult result)
        {
            Analytics.LogIAPAttemptEvent(productId, result);
            callback.SafeInvoke(result);
        }
    }

    /// <summary>The price as the store writes it. An invisible mark keeps its order among letters that run from right to left.</summary>
    public static string GetPriceText(string productId) =>
        Purchaser.Store?.PriceText(productId) is { Length: > 0 } price ? (Look.RightToLeft ? LeftToRightMark : "") + price : "";

    public static double GetPrice(string productId) => Purchaser.Store?.Price(productId) ?? 0;

    public static string GetCurrencyCode(string productId) => Purchaser.Store?.Currency(productId) ?? "";

    private static void Complete(IStore store, BrioProduct product, string transaction)
    {
        if (!Preferences.Has(GrantedKey + transaction)) Grant(product, transaction);
        CoroutineManager.Invoke(FinishWhenStored(store, transaction));
    }

    private static void Grant(BrioProduct product, string transaction)
    {
        Preferences.SetInt(GrantedKey + transaction, 1);
        if (product.Type == ProductType.Subscription) Preferences.SetString(SubscriptionKey, product.Id);
        PurchasedGoods.Grant(transaction, () => product.OnCompletedBuying.SafeInvoke());
        var (local, dollars) = product.FreeTrial ? (0, 0) : ((float)GetPrice(product.Id), product.UsdPrice);
        if (!product.FreeTrial) RevenueTracker.AddIAPRevenue(dollars);
        var currency = GetCurrencyCode(product.Id);
        Analytics.LogIAPEvent(transaction, product.Id, local, currency, dollars);
        Attribution.LogPurchaseEvent(transaction, product.Id, local, currency);
        SocialNetwork.LogIAPEvent(product.Id, local, currency);
        PenaltyManager.RegisterInAppPurchase();
    }

    private static IEnumerator FinishWhenStored(IStore store, string transaction)
    {
        // Preferences are written when the frame ends.
        var frame = Clock.Frame;
        yield return Wait.Until(() => Clock.Frame > frame && Preferences.Trouble is null);
        while (!Preferences.Flush()) yield return Wait.RealSeconds(SecondsToRetryFlush);
        store.Finish(transaction);
    }

    /// <summary>Brings the player's goods and statuses into line with what the store knows.</summary>
    private static void Restore(IStore store, List<BrioProduct> products)
    {
        foreach (var product in products)
        {
            foreach (var (_, transaction) in store.Unfinished.Where(open => open.Product == product.Id).ToList())
            {
                Complete(store, product, transaction);
                PurchaseRecovered.SafeInvoke();
            }
            if (!store.Owns(product.Id)) continue;
            if (product.Type == ProductType.NonConsumable) UserData.SetNoAds();
            else if (product.Type == ProductType.Subscription)
            {
                Preferences.SetString(SubscriptionKey, product.Id);
                UserData.SetPro();
            }
        }
        if (Preferences.GetString(SubscriptionKey) is not { Length: > 0 } club) return;
        store.Reclaim(club);
        if (store.Owns(club)) return;
        Preferences.Delete(SubscriptionKey);
        UserData.RevokePro();
    }

    private static IStore.Product Describe(BrioProduct product) => new(product.Id, product.Type switch
    {
        ProductType.NonConsumable => IStore.Kind.Once,
        ProductType.Subscription => IStore.Kind.Subscription,
        _ => IStore.Kind.Consumable,
    }, product.UsdPrice, product.FreeTrial);

    private static IAPAttemptResult Translate(IStore.Result result) => result switch
    {
        IStore.Result.Bought => IAPAttemptResult.Succeeded,
        IStore.Result.Cancelled => IAPAttemptResult.Cancelled,
        IStore.Result.AlreadyOwned => IAPAttemptResult.AlreadyOwned,
        IStore.Result.Unavailable => IAPAttemptResult.StoreUnavailable,
        IStore.Result.Failed => IAPAttemptResult.PaymentFailed,
        _ => IAPAttemptResult.Unknown,
    };
}
