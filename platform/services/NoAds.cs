/*
 * Stands in for an ad service with nothing to show. Load and Show each answer with a failure
 * event, so that a caller waiting for one can go on.
 */
namespace Lumo;

/// <summary>An ad service that starts but never has an ad.</summary>
public sealed class NoAds : IAds
{
    public bool IsInitialized { get; private set; }

    public event Action<IAds.Event>? EventReceived;

    public void SetConsent(bool given) { }

    public void SetMuted(bool muted) { }

    public void SetVerbose(bool verbose) { }

    /// <summary>
    /// IsInitialized is set before done runs, so the callback already sees the service as started.
    /// </summary>
    public void Init(string key, IReadOnlyList<string> units, Action done) => Stage.Post(() =>
    {
        IsInitialized = true;
        done();
    });

    public void SetParameter(IAds.Format format, string unit, string key, object? value) { }

    /// <summary>
    /// Posted, not raised here, so Load returns before its caller hears of the failure.
    /// </summary>
    public void Load(IAds.Format format, string unit) =>
        Stage.Post(() => EventReceived?.Invoke(new(format, IAds.EventKind.LoadFailed, unit) { Error = "No fill" }));

    public bool IsReady(IAds.Format format, string unit) => false;

    public void Show(IAds.Format format, string unit) =>
        Stage.Post(() => EventReceived?.Invoke(new(format, IAds.EventKind.DisplayFailed, unit) { Error = "Not ready" }));

    public void Hide(string unit) { }

    public void Destroy(string unit) { }

    public void ShowDebugger() { }
}
