using System.Text.Json;

namespace Lumo;

/// <summary>What the local store has sold: "services/purchases.json", with a copy beside it. A purchase counts once it is written there.</summary>
internal sealed class PurchaseLedger
{
    private const string Name = "services/purchases.json";
    private const string Copy = "services/purchases.copy.json";

    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    private List<(string Product, string Transaction)> _unfinished = [];

    /// <summary>By product: the end of a subscription's paid week; null for what is owned for ever.</summary>
    private Dictionary<string, DateTime?> _owned = [];

    /// <summary>Cancelled subscriptions with the end of their last paid week. If the clock was only wrong, they go on until then.</summary>
    private Dictionary<string, DateTime> _ended = [];

    /// <summary>Counts the writings: of the file and its copy, the later one holds.</summary>
    private int _revision;

    /// <summary>Neither the file nor its copy has told what was sold before this run.</summary>
    private readonly bool _startedBlank;

    public PurchaseLedger()
    {
        var (revision, ofCopy) = (RevisionOf(Name), RevisionOf(Copy));
        var copyIsNewer = ofCopy > revision;
        _revision = Math.Max(revision, ofCopy);
        _startedBlank = !Load(copyIsNewer ? Copy : Name) && !Load(copyIsNewer ? Name : Copy);
        // Each of the two brings the other back.
        if (!_startedBlank && DataFolder.Read(Name) != DataFolder.Read(Copy)) Write();
    }

    /// <summary>False: the file is there but can't be read, so nothing may be written over it.</summary>
    public bool IsKnown { get; private set; } = true;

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

    /// <summary>A subscription whose paid week isn't the running one goes on in that, or ends if it was cancelled.</summary>
    public void Renew(bool cancelled)
    {
        var now = Clock.UtcNow;
        var back = _ended.Where(entry => entry.Value > now).ToList();
        foreach (var (product, until) in back)
        {
            _ended.Remove(product);
            _owned.TryAdd(product, until);
        }
        var due = _owned.Where(entry => entry.Value <= now || !cancelled && entry.Value > now + Week).ToList();
        foreach (var (product, until) in due)
        {
            if (!cancelled) _owned[product] = until + Week * (Math.Floor((now - until!.Value) / Week) + 1);
            else if (_owned.Remove(product)) _ended[product] = until!.Value;
        }
        if (back.Count + due.Count > 0) Write();
    }

    /// <summary>A subscription that was lost with the records gets a week from now: when its paid one ends, nobody knows.</summary>
    public void Reclaim(string subscription)
    {
        if (_startedBlank && _owned.TryAdd(subscription, Clock.UtcNow + Week)) Write();
    }

    /// <summary>0 in files of earlier versions.</summary>
    private static int RevisionOf(string name) => int.TryParse(Json.Object(DataFolder.Read(name), name)?.Text("revision"), out var revision) ? revision : 0;

    /// <returns>False if the file is missing, damaged or can't be read.</returns>
    private bool Load(string name)
    {
        if (DataFolder.Read(name) is not { } text)
        {
            IsKnown &= !File.Exists(DataFolder.File(name));
            return false;
        }
        try
        {
            Read(JsonDocument.Parse(text).RootElement);
            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or KeyNotFoundException or FormatException)
        {
            Journal.Warning($"{name} is damaged and is kept as {name}.damaged: {error.Message}");
            IsKnown &= DataFolder.Write(name + ".damaged", text);
            return false;
        }
    }

    private void Read(JsonElement ledger)
    {
        (_unfinished, _owned, _ended) = ([], [], []);
        foreach (var entry in ledger.GetProperty("unfinished").EnumerateObject()) _unfinished.Add((entry.Value.GetString() ?? "", entry.Name));
        foreach (var entry in ledger.GetProperty("owned").EnumerateObject())
            _owned[entry.Name] = entry.Value.ValueKind == JsonValueKind.Null ? null : entry.Value.GetDateTimeOffset().UtcDateTime;
        if (!ledger.TryGetProperty("ended", out var ended)) return;
        foreach (var entry in ended.EnumerateObject()) _ended[entry.Name] = entry.Value.GetDateTimeOffset().UtcDateTime;
    }

    private bool Write()
    {
        _revision++;
        var text = ToJson();
        if (!IsKnown || !DataFolder.Write(Name, text)) return false;
        DataFolder.Write(Copy, text);
        return true;
    }

    private string ToJson() => Json.Write(writer =>
    {
        writer.WriteStartObject();
        writer.WriteNumber("revision", _revision);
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
        writer.WriteStartObject("ended");
        foreach (var (product, end) in _ended) writer.WriteString(product, end);
        writer.WriteEndObject();
        writer.WriteEndObject();
    });
}
