namespace Lumo;

/// <summary>The service that knows which campaign an install came from.</summary>
public interface IAttributionService
{
    /// <summary>The host that serves everybody who sets no other.</summary>
    string StandardHost { get; }

    /// <summary>The id of this install, made once.</summary>
    string InstallId { get; }

    /// <summary>Sets the host; throws when it can't be one.</summary>
    void SetHost(string prefix, string name);

    void SetDebug(bool on);

    void Init(string developerKey, string appId, IAttributionReceiver receiver);

    /// <summary>The install came from a store that the service doesn't know by itself.</summary>
    void MarkOutOfStore(string store);

    void Start();

    void StartAdRevenue();

    void Log(string name, IReadOnlyDictionary<string, string>? values);

    void LogAdRevenue(string network, string mediation, double revenue, string currency, IReadOnlyDictionary<string, string> values);

    /// <summary>The text of a callback as its members; empty when it can't be read.</summary>
    Dictionary<string, object?> ToMap(string text);

    /// <summary>The service's own log.</summary>
    void WriteLog(string method, string text);
}
