/*
 * Plays the ad service for the SDK under test: it logs the calls it gets as text such as "Banner
 * load" and reports nothing but the end of Init by itself. Start puts it in place and brings the
 * SDK up, Raise sends events to the SDK, and Take reads the log back for one format. The set of
 * ready formats follows the raised events, not the calls to Load.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Lumo;
using static Lumo.IAds;

/// <summary>An ad service whose every event the test raises by hand.</summary>
internal sealed class AdsFake : IAds
{
    private readonly List<string> _calls = [];
    private readonly HashSet<Format> _ready = [];

    public event Action<Event>? EventReceived;

    public bool IsInitialized { get; private set; }

    public Dictionary<string, object?> Parameters { get; } = [];

    /// <summary>Starts the SDK with ads from a fake, for a player at a level, with interstitials allowed in the first session.</summary>
    public static AdsFake Start(string folder, int progress = 40, params (string Key, string Value)[] remote)
    {
        var fake = new AdsFake();
        // The service must be in place before the SDK is initialized below.
        Services.Ads = fake;
        RemoteConfigPanel.ModifiedParametersDict["QEL_interstitial_interval"] = """{"default": 90, "change": -10, "every_x_levels": 20, "minimum": 40}""";
        // Written after the default interval, so a test can replace that too by passing the same
        // key.
        foreach (var (key, value) in remote) RemoteConfigPanel.ModifiedParametersDict[key] = value;
        FreshRun.LogSdkErrors();
        SdkRun.Begin(folder, FreshRun.Monday);
        UserData.SetProgress(progress);
        Initializer.PostPrivacyInitializeSystems();
        // Init posts its answer to the stage, so time has to pass before the SDK hears of it.
        SdkRun.Wait(0.1f);
        return fake;
    }

    /// <summary>What was asked for a format since the last question, such as "load show".</summary>
    public string Take(Format format)
    {
        var prefix = format + " ";
        var calls = string.Join(' ', _calls.Where(call => call.StartsWith(prefix)).Select(call => call[prefix.Length..]));
        // Reading empties the log for this format and leaves the others, so two questions in a row
        // give the calls and then "".
        _calls.RemoveAll(call => call.StartsWith(prefix));
        return calls;
    }

    public void Raise(Format format, params EventKind[] kinds) => Raise(format, 0, kinds);

    public void Raise(Format format, double revenue, params EventKind[] kinds)
    {
        foreach (var kind in kinds)
        {
            // Readiness changes before the event goes out, so a handler that asks IsReady sees the
            // new state. Other kinds leave it alone: an ad that was loaded stays ready after
            // LoadFailed.
            if (kind == EventKind.Loaded) _ready.Add(format);
            else if (kind is EventKind.Displayed or EventKind.DisplayFailed) _ready.Remove(format);
            EventReceived?.Invoke(new(format, kind, "") { Network = "net", Revenue = revenue, Precision = "exact", Waterfall = "w", WaterfallTest = "B" });
        }
    }

    public void SetConsent(bool given) => Parameters["consent"] = given;

    public void SetMuted(bool muted) { }

    public void SetVerbose(bool verbose) { }

    public void SetCreativeDebugger(bool enabled) { }

    public void Init(string key, IReadOnlyList<string> units, Action done) => Stage.Post(() =>
    {
        IsInitialized = true;
        done();
    });

    public void SetParameter(Format format, string unit, string key, object? value) => Parameters[$"{format} {key}"] = value;

    public void Load(Format format, string unit) => _calls.Add(format + " load");

    public bool IsReady(Format format, string unit) => _ready.Contains(format);

    public void Show(Format format, string unit) => _calls.Add(format + " show");

    /// <summary>
    /// Hide and Destroy get no format, so they are logged under Banner, where Take(Format.Banner)
    /// finds them.
    /// </summary>
    public void Hide(string unit) => _calls.Add("Banner hide");

    public void Destroy(string unit) => _calls.Add("Banner destroy");

    public void ShowDebugger() { }
}
