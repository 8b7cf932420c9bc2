using System.Globalization;
using System.Text.Json;

namespace Lumo;

/// <summary>
/// Stands in for a real store and charges nothing. Its prices come from "services/store.json", and it asks on a sheet of
/// its own before it sells.
/// </summary>
public sealed class LocalStore : IStore
{
    private const string Dollars = "USD";

    private readonly Dictionary<string, IStore.Product> _products = [];

    // Read once, so that a price can't change between a shop's row and the sheet.
    private readonly JsonElement? _priceList = ReadSettings();
    private readonly PurchaseLedger _ledger = new();

    /// <summary>Gives the sheet's texts by key, in the player's language.</summary>
    public static Func<string, string> Text { get; set; } = static key => key;

    /// <summary>Names what a product's id stands for, in the player's language.</summary>
    public static Func<string, string> Goods { get; set; } = static id => id;

    public bool IsReady { get; private set; }

    public bool HasUpdate => false;

    public IReadOnlyList<(string Product, string Transaction)> Unfinished => _ledger.Unfinished;

    public void Load(IReadOnlyList<IStore.Product> products, Action<bool> answer)
    {
        foreach (var product in products) _products.TryAdd(product.Id, product);
        RenewSubscriptions();
        Stage.Post(() => answer(IsReady = _ledger.IsKnown));
    }

    public string PriceText(string id)
    {
        if (!_products.ContainsKey(id)) return "";
        var number = Price(id).ToString("F2", CultureInfo.InvariantCulture);
        return Currency(id) switch
        {
            Dollars => "$" + number,
            "EUR" => "€" + number,
            "GBP" => "£" + number,
            var code => $"{number} {code}",
        };
    }

    public double Price(string id) => Listed(id)?.Price ?? Math.Round(_products.GetValueOrDefault(id)?.UsdPrice ?? 0, 2);

    public string Currency(string id) => Listed(id)?.Currency ?? Dollars;

    public bool Owns(string id) => _ledger.Owns(id);

    public void Reclaim(string id) => _ledger.Reclaim(id);

    public void Buy(string id, Action<IStore.Result, string> answer)
    {
        if (!_products.TryGetValue(id, out var product))
        {
            Stage.Post(() => answer(IStore.Result.Unavailable, ""));
            return;
        }
        RenewSubscriptions();
        var sheet = StoreSheet.Show(answer);
        // All subscriptions are ways into the same club.
        var owned = Owns(id) || (product.Kind == IStore.Kind.Subscription && _ledger.HasSubscription);
        if (owned) sheet.Refuse("AlreadyPurchasedText", IStore.Result.AlreadyOwned);
        else if (!Services.Device.Online) sheet.Refuse("StoreOfflineText", IStore.Result.Unavailable);
        else sheet.Ask(Goods(id), PriceText(id), Terms(product), () => Pay(product, sheet));
    }

    public void Finish(string transaction) => _ledger.Finish(transaction);

    public void OpenPage() => StorePage.Open();

    private void Pay(IStore.Product product, StoreSheet sheet) => ServiceSettings.Answer("store", fails =>
    {
        if (!Services.Device.Online) sheet.Refuse("StoreOfflineText", IStore.Result.Unavailable);
        else if (!fails && _ledger.Record(product) is { } transaction) sheet.Close(IStore.Result.Bought, transaction);
        else sheet.Refuse("StoreFailedText", IStore.Result.Failed);
    });

    private static string Terms(IStore.Product product) =>
        product.Kind != IStore.Kind.Subscription ? "" : Text(product.FreeTrial ? "StoreTrialText" : "StoreWeeklyText");

    private void RenewSubscriptions() => _ledger.Renew(cancelled: IsCancelled());

    private static bool IsCancelled() =>
        ReadSettings() is { } settings && settings.TryGetProperty("cancelled", out var value) && value.ValueKind == JsonValueKind.True;

    /// <summary>Null if the price list has no usable price for the product.</summary>
    private (double Price, string Currency)? Listed(string id)
    {
        if (_priceList is not { } list || !list.TryGetProperty("prices", out var prices) || prices.ValueKind != JsonValueKind.Object) return null;
        if (!prices.TryGetProperty(id, out var entry) || entry.ValueKind != JsonValueKind.Number) return null;
        if (!entry.TryGetDouble(out var price) || !double.IsFinite(price) || price <= 0) return null;
        return (price, list.Text("currency") is { Length: > 0 } currency ? currency : Dollars);
    }

    private static JsonElement? ReadSettings()
    {
        var name = ServiceSettings.Text("store", "services/store.json");
        return Json.Object(DataFolder.Read(name), name);
    }
}
