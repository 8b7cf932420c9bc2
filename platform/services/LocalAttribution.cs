/*
 * Settles the install's id and conversion data in the constructor, and later answers from them.
 * The id comes from the file, else from the preferences, else it is new; it then goes back to the
 * preferences, and to the file too unless the file supplied it. Init has to store the receiver
 * before the delayed answer of Start arrives, or that answer reaches nobody. Events, revenue, the
 * store mark and log texts go through Add, which makes one JSON object of each for the event file.
 */
using System.Text.Json;

namespace Lumo;

/// <summary>
/// Keeps the install's id and origin in "services/attribution.json", which a tester can edit; events go to "services/attribution.jsonl".
/// A data folder that is first opened with an <see cref="InviteLink"/> has that as its origin. The id is also in the
/// preferences: friends are counted under it.
/// </summary>
public sealed class LocalAttribution : IAttributionService
{
    private const string Name = "services/attribution.json";
    private const string IdKey = "install_id";

    private readonly LineFile _events = new("services/attribution.jsonl");
    private readonly string _conversion = "{}";
    private IAttributionReceiver? _receiver;

    public LocalAttribution()
    {
        if (Json.Object(DataFolder.Read(Name), Name) is { } kept)
        {
            InstallId = kept.Text("installId") ?? "";
            _conversion = kept.Text("conversion") ?? _conversion;
        }
        // Noted before the fallbacks fill InstallId, because afterwards nothing would tell whether
        // the file still has to be written.
        var isStored = InstallId.Length > 0;
        if (!isStored) InstallId = Preferences.GetString(IdKey);
        if (InstallId.Length == 0)
        {
            InstallId = Guid.NewGuid().ToString("N");
            // Only a newly made id takes the inviter. An install whose file is lost but whose id
            // is still in the preferences is not new, so starting it through an invite doesn't
            // change its origin.
            if (InviteLink.LabelOf(Services.Device.LaunchLink) is { Length: > 0 } inviter) _conversion = Json.Write(json =>
            {
                json.WriteStartObject();
                json.WriteString("af_referrer_uid", inviter);
                json.WriteString("campaign", InviteLink.Campaign);
                json.WriteEndObject();
            });
        }
        Preferences.SetString(IdKey, InstallId);
        if (isStored) return;
        DataFolder.Write(Name, Json.Write(json =>
        {
            json.WriteStartObject();
            json.WriteString("installId", InstallId);
            json.WritePropertyName("conversion");
            // The conversion is JSON text already and goes in raw; WriteString would turn it into
            // one quoted, escaped string.
            json.WriteRawValue(_conversion);
            json.WriteEndObject();
        }));
    }

    public string StandardHost => "localhost";

    public string InstallId { get; } = "";

    public void SetHost(string prefix, string name)
    {
        // Without a prefix the name stands alone, so that no host begins with a dot: "a" and "b.c"
        // give "a.b.c", "" and "b.c" give "b.c".
        var host = prefix.Length > 0 ? $"{prefix}.{name}" : name;
        if (Uri.CheckHostName(host) == UriHostNameType.Unknown) throw new ArgumentException("Not a host name");
    }

    public void SetDebug(bool on) { }

    public void Init(string developerKey, string appId, IAttributionReceiver receiver) => _receiver = receiver;

    public void MarkOutOfStore(string store) => Add("store", json => json.WriteString("store", store));

    public void Start() => ServiceSettings.Answer("attribution", fails =>
    {
        if (fails) _receiver?.OnConversionDataFailed("Told to fail");
        else _receiver?.OnConversionData(_conversion);
    });

    public void StartAdRevenue() { }

    public void Log(string name, IReadOnlyDictionary<string, string>? values) => Add(name, json => WriteMembers(json, values));

    public void LogAdRevenue(string network, string mediation, double revenue, string currency, IReadOnlyDictionary<string, string> values) =>
        Add("ad_revenue", json =>
        {
            json.WriteString("network", network);
            json.WriteString("mediation", mediation);
            // JSON has no NaN or infinity and WriteNumber throws on them, so such a revenue is
            // logged as 0.
            json.WriteNumber("revenue", double.IsFinite(revenue) ? revenue : 0);
            json.WriteString("currency", currency);
            WriteMembers(json, values);
        });

    /// <summary>
    /// Flattens the top level of the object to texts. Of two members with the same name the later
    /// one wins, and a text that yields no object gives an empty map, not null.
    /// </summary>
    public Dictionary<string, object?> ToMap(string text)
    {
        var map = new Dictionary<string, object?>();
        if (Json.Object(text, "The conversion data") is { } data)
            foreach (var member in data.EnumerateObject()) map[member.Name] = member.Value.Text();
        return map;
    }

    public void WriteLog(string method, string text) => Add("log", json => json.WriteString(method, text));

    /// <summary>
    /// The callback runs while the "values" object is open, so it may write only named members and
    /// must close what it opens. Log("win", level = "3") gives
    /// {"event":"win","values":{"level":"3"}}.
    /// </summary>
    private void Add(string name, Action<Utf8JsonWriter> members) => _events.Add(Json.Write(json =>
    {
        json.WriteStartObject();
        json.WriteString("event", name);
        json.WriteStartObject("values");
        members(json);
        json.WriteEndObject();
        json.WriteEndObject();
    }));

    private static void WriteMembers(Utf8JsonWriter json, IReadOnlyDictionary<string, string>? values)
    {
        foreach (var (key, value) in values ?? new Dictionary<string, string>()) json.WriteString(key, value);
    }
}
