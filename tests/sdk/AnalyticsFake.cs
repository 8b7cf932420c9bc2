using System.Globalization;
using Brio.Tavik.GameData.Internal;
using Lumo;

/// <summary>An analytics service that keeps what it is sent: "name key=value key=value".</summary>
public sealed class AnalyticsFake : IAnalyticsService
{
    private readonly List<string> _events = [];

    public string ValueKey => "value";

    public string CurrencyKey => "currency";

    public string TransactionKey => "transaction";

    /// <summary>Puts one in place of the service and makes it ready.</summary>
    public static AnalyticsFake Start()
    {
        var fake = new AnalyticsFake();
        Services.Analytics = fake;
        AnalyticsBackend.Init();
        // What reports itself at the start comes in the first frames.
        for (var i = 0; i < 5; i++) Stage.Frame(1 / 60f);
        fake._events.Clear();
        return fake;
    }

    /// <summary>What has come since the last question.</summary>
    public string[] Take()
    {
        string[] events = [.. _events];
        _events.Clear();
        return events;
    }

    /// <summary>What an event says was gained or spent; null for any other event.</summary>
    public static (string Good, string Reason, int Amount)? GoodsIn(string line)
    {
        if (!line.StartsWith("game_currency_change ")) return null;
        var values = line.Split(' ').Skip(1).Select(static pair => pair.Split('=')).ToDictionary(static pair => pair[0], static pair => pair[1]);
        return (values["cur"], values["reason"], int.Parse(values["value"]));
    }

    public void CheckReady(Action<bool, string> answer) => Stage.Post(() => answer(true, "Available"));

    public void Log(string name, IReadOnlyList<KeyValuePair<string, object>> values) =>
        _events.Add(string.Join(' ', [name, .. values.Select(pair => string.Create(CultureInfo.InvariantCulture, $"{pair.Key}={pair.Value}"))]));

    public void SetProperty(string name, string? value) { }

    public void SetCrashUserId(string id) { }
}
