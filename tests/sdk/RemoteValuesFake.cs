/*
 * Lets a test decide when and how a fetch ends: FetchAndActivate only counts and keeps the
 * callback, and Answer or Fail later sets the status and posts that callback to the stage.
 * Configure and SetDefaults call back at once and keep nothing.
 */
using Lumo;

/// <summary>A remote configuration that answers when the test says so.</summary>
public sealed class RemoteValuesFake : IRemoteValues
{
    private Dictionary<string, string> _values = [];
    private Action? _waiting;

    public IRemoteValues.Status LastStatus { get; private set; } = IRemoteValues.Status.Pending;

    public DateTime LastFetchUtc { get; private set; }

    public IReadOnlyCollection<string> Keys => _values.Keys;

    public int Fetches { get; private set; }

    public void Configure(int minimumIntervalMilliseconds, int timeoutMilliseconds, Action done) => done();

    public void SetDefaults(IReadOnlyDictionary<string, string> defaults, Action done) => done();

    public void FetchAndActivate(Action done)
    {
        Fetches++;
        _waiting = done;
    }

    public string GetText(string key) => _values.GetValueOrDefault(key, "");

    public void Answer(params (string Key, string Value)[] values)
    {
        // Replaces the whole table, so a key left out reads as "" afterwards. A key given twice
        // throws.
        _values = values.ToDictionary(pair => pair.Key, pair => pair.Value);
        LastFetchUtc = Clock.UtcNow;
        End(IRemoteValues.Status.Success);
    }

    public void Fail() => End(IRemoteValues.Status.Failure);

    private void End(IRemoteValues.Status status)
    {
        LastStatus = status;
        // Needs a fetch before it, as only that stores a callback.
        Stage.Post(_waiting!);
    }
}
