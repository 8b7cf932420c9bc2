using System.Text.Json;

namespace Lumo;

/// <summary>What the local store has sold: "services/purchases.json". A purchase counts once it is written there.</summary>
internal sealed class PurchaseLedger
{
    private const string Name = "services/purchases.json";

    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    private List<(string Product, string Transaction)> _unfinished = [];

    /// <summary>By product: the end of a subscription's paid week; null for what is owned for ever.</summary>
    private Dictionary<string, DateTime?> _owned = [];

    public PurchaseLedger()
    {
        var text = DataFolder.Read(Name);
        IsKnown = text is not null || !File.Exists(DataFolder.File(Name));
        if (text is null) return;
        try
        {
            Read(JsonDocument.Parse(text).RootElement);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or KeyNotFoundException or FormatException)
        {
            Journal.Warning($"{Name} is damaged and is kept as {Name}.damaged: {error.Message}");
            IsKnown = DataFolder.Write(Name + ".damaged", text);
        }
    }

    /// <summary>False: the file is there but can't be read, so nothing may be written over it.</summary>
    public bool IsKnown { get; }

    public IReadOnlyList<(string Product, string Transaction)> Unfinished => _unfinished;

    public bool HasSubscription => _owned.Values.Any(static until => until is not null);

    public bool Owns(string product) => _owned.ContainsKey(product);

    /// <returns>The transaction's id; null if the purchase could not be written.</returns>
    public string? Record(IStore.Product product)
    {
        var transaction = Guid.NewGuid().ToString("N");
        var before = (_unfinished, _owned);
        (_unfinished, _owned) = ([.. _unfinished, (product.Id, transaction)], new(_owned));
        if (product.Kind != IStore.Kind.Consumable) _owned[product.Id] = product.Kind == IStore.Kind.Subscription ? Clock.UtcNow + Week : null;
        if (Write()) return transaction;
        (_unfinished, _owned) = before;
        return null;
    }

    public void Finish(string transaction)
    {
        if (_unfinished.RemoveAll(entry => entry.Transaction == transaction) > 0) Write();
    }

    /// <summary>A subscription whose paid week is over goes on into the running one, or ends if it was cancelled.</summary>
    public void Renew(bool cancelled)
    {
        var now = Clock.UtcNow;
        var due = _owned.Where(entry => entry.Value <= now).ToList();
        foreach (var (product, until) in due)
        {
            if (cancelled) _owned.Remove(product);
            else _owned[product] = until + Week * (Math.Floor((now - until!.Value) / Week) + 1);
        }
        if (due.Count > 0) Write();
    }

    private void Read(JsonElement ledger)
    {
        foreach (var entry in ledger.GetProperty("unfinished").EnumerateObject()) _unfinished.Add((entry.Value.GetString() ?? "", entry.Name));
        foreach (var entry in ledger.GetProperty("owned").EnumerateObject())
            _owned[entry.Name] = entry.Value.ValueKind == JsonValueKind.Null ? null : entry.Value.GetDateTimeOffset().UtcDateTime;
    }

    private bool Write() => IsKnown && DataFolder.Write(Name, Json.Write(writer =>
    {
        writer.WriteStartObject();
        writer.WriteStartObject("unfinished");
        foreach (var (product, transaction) in _unfinished) writer.WriteString(transaction, product);
        writer.WriteEndObject();
        writer.WriteStartObject("owned");
        foreach (var (product, until) in _owned)
        {
            if (until is { } end) writer.WriteString(product, end);
            else writer.WriteNull(product);
        }
        writer.WriteEndObject();
        writer.WriteEndObject();
    }));
}
