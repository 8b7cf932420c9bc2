/*
 * Turns each event and player property into one line of compact JSON, which Add appends to a file
 * and also posts when an address is set. Errors take another path: the constructor subscribes to
 * the Journal, whose error entries go to the crash file under the user id last set. Until
 * SetCrashUserId is called, that id is empty.
 */
using System.Globalization;

namespace Lumo;

/// <summary>Writes events to "services/analytics.jsonl", one a line, and sends them to an address if one is set. Errors go to "services/crash.log".</summary>
public sealed class LocalAnalytics : IAnalyticsService
{
    private readonly LineFile _events = new("services/analytics.jsonl");
    private readonly LineFile _crashes = new("services/crash.log", 1 << 20);
    private string _user = "";

    public LocalAnalytics() => Journal.Written += (level, text) =>
    {
        if (level == Journal.Level.Error) _crashes.Add($"{Stamp} user \"{_user}\": {text}");
    };

    public string ValueKey => "value";

    public string CurrencyKey => "currency";

    public string TransactionKey => "transaction_id";

    /// <summary>
    /// The "s" format carries no zone, so the Z is added to mark the time as UTC.
    /// </summary>
    private static string Stamp => Clock.UtcNow.ToString("s", CultureInfo.InvariantCulture) + "Z";

    public void CheckReady(Action<bool, string> answer) => ServiceSettings.Answer("analytics", fails =>
    {
        var ready = !fails && ServiceSettings.Flag("analytics/ready", true);
        answer(ready, ready ? "Available" : "UnavailableOther");
    });

    public void Log(string name, IReadOnlyList<KeyValuePair<string, object>> values) => Add(Json.Write(json =>
    {
        json.WriteStartObject();
        json.WriteString("time", Stamp);
        json.WriteString("event", name);
        // An array of [key, type, value] triples instead of an object, because a key may come
        // twice: "level" with 5 becomes ["level","long",5].
        json.WriteStartArray("values");
        foreach (var (key, value) in values)
        {
            json.WriteStartArray();
            json.WriteStringValue(key);
            switch (value)
            {
                case long or int:
                    json.WriteStringValue("long");
                    json.WriteNumberValue(Convert.ToInt64(value));
                    break;
                // JSON has no NaN or infinity and the writer throws on them, so the guard lets
                // them fall through to the text case.
                case double or float when double.IsFinite(Convert.ToDouble(value)):
                    json.WriteStringValue("double");
                    json.WriteNumberValue(Convert.ToDouble(value));
                    break;
                default:
                    json.WriteStringValue("text");
                    json.WriteStringValue(Convert.ToString(value, CultureInfo.InvariantCulture));
                    break;
            }
            json.WriteEndArray();
        }
        json.WriteEndArray();
        json.WriteEndObject();
    }));

    public void SetProperty(string name, string? value) => Add(Json.Write(json =>
    {
        json.WriteStartObject();
        json.WriteString("time", Stamp);
        json.WriteString("property", name);
        // A null is written as JSON null, so clearing a property leaves a line too.
        json.WriteString("value", value);
        json.WriteEndObject();
    }));

    public void SetCrashUserId(string id) => _user = id;

    private void Add(string line)
    {
        _events.Add(line);
        if (ServiceSettings.Text("analytics/url") is { Length: > 0 } url) Web.Post(url, line, 30);
    }
}
