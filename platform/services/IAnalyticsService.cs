namespace Lumo;

/// <summary>The app analytics service, with crash reports.</summary>
public interface IAnalyticsService
{
    /// <summary>The service's own names for an event's value, its currency and its transaction.</summary>
    string ValueKey { get; }

    string CurrencyKey { get; }

    string TransactionKey { get; }

    /// <summary>Asks whether the service can be used; answers once with that and its status name.</summary>
    void CheckReady(Action<bool, string> answer);

    /// <summary>Logs an event. A value is a long, a double or a text; a key may come twice.</summary>
    void Log(string name, IReadOnlyList<KeyValuePair<string, object>> values);

    /// <summary>Sets a property of the player; none clears it.</summary>
    void SetProperty(string name, string? value);

    /// <summary>The id under which crashes of this player are reported.</summary>
    void SetCrashUserId(string id);
}
