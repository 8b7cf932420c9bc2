/*
 * Keeps the last activated values in memory and in a file, so that a new start has them before its
 * first fetch. The constructor loads that file. FetchAndActivate picks a source and passes its
 * text through End to Activate, which replaces the values, stamps the time and saves both.
 * Configure and SetDefaults count at once, although their callbacks are posted.
 */
using System.Globalization;
using System.Text.Json;

namespace Lumo;

/// <summary>
/// Reads the remote values from a JSON file that the player can edit ("services/remote.json", or what "remoteConfig"
/// names) or from a web address. Without a source a fetch succeeds with nothing.
/// </summary>
public sealed class LocalRemoteValues : IRemoteValues
{
    private const string Kept = "services/remote-active.json";

    private readonly Dictionary<string, string> _active = [];
    private IReadOnlyDictionary<string, string> _defaults = new Dictionary<string, string>();
    private TimeSpan _minimumInterval;
    private float _timeout = 60;

    public LocalRemoteValues()
    {
        if (Json.Object(DataFolder.Read(Kept), Kept) is not { } kept) return;
        // Reads the "O" format that Activate writes. RoundtripKind keeps a UTC time in UTC, which
        // the interval check relies on; a time that can't be parsed leaves the Unix epoch.
        if (DateTime.TryParse(kept.Text("fetched"), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time)) LastFetchUtc = time;
        if (kept.TryGetProperty("values", out var values) && values.ValueKind == JsonValueKind.Object) Take(values);
    }

    public IRemoteValues.Status LastStatus { get; private set; } = IRemoteValues.Status.Pending;

    public DateTime LastFetchUtc { get; private set; } = DateTime.UnixEpoch;

    public IReadOnlyCollection<string> Keys => _active.Keys;

    public void Configure(int minimumIntervalMilliseconds, int timeoutMilliseconds, Action done)
    {
        _minimumInterval = TimeSpan.FromMilliseconds(minimumIntervalMilliseconds);
        _timeout = timeoutMilliseconds / 1000f;
        Stage.Post(done);
    }

    public void SetDefaults(IReadOnlyDictionary<string, string> defaults, Action done)
    {
        _defaults = defaults;
        Stage.Post(done);
    }

    public void FetchAndActivate(Action done) => ServiceSettings.Answer("remoteConfig", fails =>
    {
        var source = ServiceSettings.Text("remoteConfig", "services/remote.json");
        // The interval holds back a fetch only after a success in this run, because LastStatus
        // starts as Pending and isn't loaded. With an interval of 60000 ms and a success 20
        // seconds ago, done is called and nothing changes. A missing file counts as "{}": the
        // fetch succeeds and leaves no active values.
        if (fails) End(null);
        else if (LastStatus == IRemoteValues.Status.Success && Clock.UtcNow - LastFetchUtc < _minimumInterval) done();
        else if (source.StartsWith("http://", StringComparison.Ordinal) || source.StartsWith("https://", StringComparison.Ordinal))
            Web.Get(source, _timeout).Then(reply => End(reply.Succeeded ? reply.Text : null));
        else End(DataFolder.File(source) is { } file && File.Exists(file) ? DataFolder.Read(source) : "{}");

        void End(string? text)
        {
            LastStatus = Activate(text) ? IRemoteValues.Status.Success : IRemoteValues.Status.Failure;
            done();
        }
    });

    /// <summary>
    /// An active value goes before a default, and a key that neither has gives an empty text, not
    /// null.
    /// </summary>
    public string GetText(string key) => _active.GetValueOrDefault(key) ?? _defaults.GetValueOrDefault(key) ?? "";

    private bool Activate(string? text)
    {
        // Checked before anything is cleared, so a failed fetch leaves the old values, their time
        // and the kept file as they were.
        if (Json.Object(text, "The fetched remote configuration") is not { } values) return false;
        // Without this, a key that was removed at the source would keep its old value instead of
        // falling back to the default.
        _active.Clear();
        Take(values);
        LastFetchUtc = Clock.UtcNow;
        DataFolder.Write(Kept, Json.Write(json =>
        {
            json.WriteStartObject();
            json.WriteString("fetched", LastFetchUtc.ToString("O", CultureInfo.InvariantCulture));
            json.WriteStartObject("values");
            foreach (var (key, value) in _active) json.WriteString(key, value);
            json.WriteEndObject();
            json.WriteEndObject();
        }));
        return true;
    }

    private void Take(JsonElement values)
    {
        // A member whose value has no text is passed over, so GetText can still find its default.
        foreach (var member in values.EnumerateObject())
            if (member.Value.Text() is { } text) _active[member.Name] = text;
    }
}
