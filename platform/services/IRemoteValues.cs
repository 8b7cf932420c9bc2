namespace Lumo;

/// <summary>The remote configuration: texts by key, fetched from outside, with defaults for keys that weren't.</summary>
public interface IRemoteValues
{
    enum Status { Success, Failure, Pending }

    /// <summary>How the last fetch ended; pending before the first.</summary>
    Status LastStatus { get; }

    /// <summary>When the last successful fetch ended.</summary>
    DateTime LastFetchUtc { get; }

    /// <summary>The keys that were fetched; defaults aren't among them.</summary>
    IReadOnlyCollection<string> Keys { get; }

    void Configure(int minimumIntervalMilliseconds, int timeoutMilliseconds, Action done);

    void SetDefaults(IReadOnlyDictionary<string, string> defaults, Action done);

    /// <summary>Fetches and makes the result the active set; a failed fetch keeps the old one.</summary>
    void FetchAndActivate(Action done);

    /// <summary>The active value, else its default, else an empty text.</summary>
    string GetText(string key);
}
