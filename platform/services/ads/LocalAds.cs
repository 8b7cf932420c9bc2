using static Lumo.IAds;

namespace Lumo;

/// <summary>An ad service without an ad network: it shows ads for the program's own features, in turn. They pay nothing.</summary>
public sealed class LocalAds : IAds
{
    /// <summary>Above everything else, the SDK's views included.</summary>
    private const int FullScreenLayer = 6000;

    private readonly Dictionary<Format, Slot> _slots = Enum.GetValues<Format>().ToDictionary(format => format, _ => new Slot());
    private Format? _showing;
    private int _turn;
    private bool _consent;
    private bool _muted;
    private bool _verbose;

    public event Action<Event>? EventReceived;

    /// <summary>Set by the program: the English name of the language that the player reads.</summary>
    public static Func<string> Language { get; set; } = static () => "English";

    public bool IsInitialized { get; private set; }

    public void SetConsent(bool given) => _consent = given;

    public void SetMuted(bool muted) => _muted = muted;

    public void SetVerbose(bool verbose) => _verbose = verbose;

    public void SetCreativeDebugger(bool enabled) { }

    public void Init(string key, IReadOnlyList<string> units, Action done) => Stage.Post(() =>
    {
        IsInitialized = true;
        done();
    });

    public void SetParameter(Format format, string unit, string key, object? value) => _slots[format].Parameters[key] = value;

    public void Load(Format format, string unit) => ServiceSettings.Answer("ads", fails =>
    {
        if (fails || !Services.Device.Online) Raise(format, EventKind.LoadFailed, unit, "No fill");
        else
        {
            _slots[format].Loaded = true;
            Raise(format, EventKind.Loaded, unit);
        }
    });

    public bool IsReady(Format format, string unit) => _slots[format] is { Loaded: true, Starting: false };

    public void Show(Format format, string unit)
    {
        var slot = _slots[format];
        var wasReady = IsReady(format, unit);
        slot.Starting |= wasReady;
        Stage.Post(() =>
        {
            if (wasReady) slot.Loaded = slot.Starting = false;
            if (!wasReady) Raise(format, EventKind.DisplayFailed, unit, "No ad is ready");
            else if (_showing is not null) Raise(format, EventKind.DisplayFailed, unit, "Another ad is showing");
            else Open(format, unit);
        });
    }

    public void Hide(string unit) { }

    public void Destroy(string unit) { }

    public void ShowDebugger() => Journal.Info($"{_consent}{_muted}");

    private void Open(Format format, string unit)
    {
        _showing = format;
        var view = new FullScreenAd(NextAd(), rewarded: format == Format.Rewarded, kind => Stage.Post(() =>
        {
            if (kind == EventKind.Hidden) _showing = null;
            Raise(format, kind, unit);
        }));
        Stage.Keep(new Node("FullScreenAd", Rect.Fill) { view }.With(node => node.Layer = FullScreenLayer));
        Raise(format, EventKind.Displayed, unit);
        Raise(format, EventKind.Paid, unit);
    }

    private HouseAd NextAd() => HouseAd.All[_turn++ % HouseAd.All.Count];

    private void Raise(Format format, EventKind kind, string unit, string error = "")
    {
        if (_verbose) Journal.Info($"Ads: {format} {kind} {error}".TrimEnd());
        EventReceived?.Invoke(new Event(format, kind, unit)
        {
            Network = "local", Revenue = 0, Precision = "exact", Waterfall = "local", WaterfallTest = "Control", Error = error,
        });
    }

    private sealed class Slot
    {
        public Dictionary<string, object?> Parameters { get; } = [];

        public bool Loaded { get; set; }

        /// <summary>The loaded ad opens with the next frame.</summary>
        public bool Starting { get; set; }
    }
}
