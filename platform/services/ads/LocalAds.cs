using System.Globalization;
using static Lumo.IAds;

namespace Lumo;

/// <summary>An ad service without an ad network: it shows ads for the program's own features, in turn. They pay nothing.</summary>
public sealed class LocalAds : IAds
{
    /// <summary>Above the game and the strip that is kept free for it, below the SDK's popups.</summary>
    private const int BannerLayer = 4100;

    /// <summary>Above everything else.</summary>
    private const int FullScreenLayer = 6000;

    private const float DefaultRefreshSeconds = 60;

    private readonly Dictionary<Format, Slot> _slots = Enum.GetValues<Format>().ToDictionary(format => format, _ => new Slot());
    private Format? _showing;
    private Node? _bannerView;
    private bool _bannerWanted;
    private float _bannerSeen;
    private int _bannerTurn;
    private int _fullScreenTurn;
    private bool _consent;
    private bool _muted;
    private bool _verbose;
    private bool _namesCreatives;

    public event Action<Event>? EventReceived;

    /// <summary>Set by the program: the English name of the language that the player reads.</summary>
    public static Func<string> Language { get; set; } = static () => "English";

    /// <summary>Set by the program: false for the name of an ad whose feature the player has.</summary>
    public static Func<string, bool> MayAdvertise { get; set; } = static _ => true;

    public bool IsInitialized { get; private set; }

    private Slot Banner => _slots[Format.Banner];

    private float RefreshSeconds =>
        float.TryParse(Banner.Parameters.GetValueOrDefault("ad_refresh_seconds") as string, CultureInfo.InvariantCulture, out var seconds)
            ? seconds : DefaultRefreshSeconds;

    public void SetConsent(bool given) => _consent = given;

    public void SetMuted(bool muted) => _muted = muted;

    public void SetVerbose(bool verbose) => _verbose = verbose;

    public void SetCreativeDebugger(bool enabled) => _namesCreatives = enabled;

    public void Init(string key, IReadOnlyList<string> units, Action done) => Stage.Post(() =>
    {
        IsInitialized = true;
        done();
    });

    public void SetParameter(Format format, string unit, string key, object? value) => _slots[format].Parameters[key] = value;

    public void Load(Format format, string unit)
    {
        var slot = _slots[format];
        var generation = slot.Generation;
        slot.Loads++;
        ServiceSettings.Answer("ads", fails =>
        {
            if (slot.Generation != generation) return;
            slot.Loads--;
            if (fails || !Services.Device.Online)
            {
                Raise(format, EventKind.LoadFailed, unit, "No fill");
                return;
            }
            slot.Loaded = true;
            if (format == Format.Banner)
            {
                TakeNextAd(slot);
                _bannerSeen = 0;
                RenewBanner(unit);
            }
            Raise(format, EventKind.Loaded, unit);
            if (format == Format.Banner && slot.Generation == generation) Raise(format, EventKind.Paid, unit);
        });
    }

    public bool IsReady(Format format, string unit) => _slots[format] is { Loaded: true, Starting: false };

    public void Show(Format format, string unit)
    {
        if (format == Format.Banner)
        {
            _bannerWanted = true;
            if (_bannerView is null) RenewBanner(unit);
            return;
        }
        var slot = _slots[format];
        var wasReady = IsReady(format, unit);
        slot.Starting |= wasReady;
        Stage.Post(() =>
        {
            if (wasReady) slot.Loaded = slot.Starting = false;
            if (!wasReady) Raise(format, EventKind.DisplayFailed, unit, "No ad is ready");
            else if (_showing is not null) Raise(format, EventKind.DisplayFailed, unit, "Another ad is showing");
            else OpenFullScreen(format, unit);
        });
    }

    public void Hide(string unit)
    {
        _bannerWanted = false;
        RenewBanner(unit);
    }

    public void Destroy(string unit)
    {
        Banner.Generation++;
        Banner.Loads = 0;
        Banner.Loaded = false;
        Hide(unit);
    }

    public void ShowDebugger()
    {
        string[] settings = [$"started: {IsInitialized}", $"consent: {_consent}", $"muted: {_muted}", $"verbose: {_verbose}"];
        var page = new AdDebuggerPage([("Service", settings), .. _slots.Keys.Select(format => (format.ToString(), Describe(format)))]);
        Stage.Overlay(new Node("AdDebugger", Rect.Fill) { page }.With(static node => node.Layer = FullScreenLayer));
    }

    private string[] Describe(Format format)
    {
        var slot = _slots[format];
        var seen = format == Format.Banner ? _bannerView is not null : _showing == format;
        List<string> lines = ["state: " + (seen ? "showing" : slot.Loaded ? "loaded" : slot.Loads > 0 ? "loading" : "empty")];
        if (_namesCreatives && slot.Ad is { } ad) lines.Add("last ad: " + ad.Name);
        return [.. lines, .. slot.Parameters.Select(static parameter => $"{parameter.Key}: {parameter.Value}")];
    }

    private void OpenFullScreen(Format format, string unit)
    {
        _showing = format;
        var view = new FullScreenAd(TakeNextAd(_slots[format]), rewarded: format == Format.Rewarded, kind => Stage.Post(() =>
        {
            if (kind == EventKind.Hidden) _showing = null;
            Raise(format, kind, unit);
        }));
        Stage.Overlay(new Node("FullScreenAd", Rect.Fill) { view }.With(static node => node.Layer = FullScreenLayer));
        Raise(format, EventKind.Displayed, unit);
        Raise(format, EventKind.Paid, unit);
    }

    // Built anew whenever it comes: the language may have changed meanwhile.
    private void RenewBanner(string unit)
    {
        _bannerView?.Hidden().Destroy();
        _bannerView = null;
        if (!_bannerWanted || !Banner.Loaded) return;
        var generation = Banner.Generation;
        _bannerView = new Node("BannerAd") { new BannerAd(Banner.Ad!, Clicked, Seen) };
        _bannerView.Layer = BannerLayer;
        Stage.Overlay(_bannerView);

        void Clicked() => Stage.Post(() =>
        {
            if (Banner.Generation == generation) Raise(Format.Banner, EventKind.Clicked, unit);
        });

        // Once for each ad: after a failure it is up to the caller when to try again.
        void Seen(float seconds)
        {
            var wasDue = _bannerSeen >= RefreshSeconds;
            _bannerSeen += seconds;
            if (!wasDue && _bannerSeen >= RefreshSeconds) Load(Format.Banner, unit);
        }
    }

    // The banner has a round of its own, so that its refreshes don't bring the same full-screen ad again and again.
    private HouseAd TakeNextAd(Slot slot)
    {
        var ads = HouseAd.All.Where(static ad => MayAdvertise(ad.Name)).ToArray();
        return slot.Ad = ads[(slot == Banner ? _bannerTurn++ : _fullScreenTurn++) % ads.Length];
    }

    private void Raise(Format format, EventKind kind, string unit, string error = "")
    {
        if (_verbose) Journal.Info($"Ads: {format} {kind} {error}".TrimEnd());
        EventReceived?.Invoke(new Event(format, kind, unit)
        {
            Network = "local", Revenue = 0, Precision = "exact", Waterfall = "local", WaterfallTest = "Control", Error = error,
        });
    }

    /// <summary>The state of one format.</summary>
    private sealed class Slot
    {
        public Dictionary<string, object?> Parameters { get; } = [];

        /// <summary>The one that was seen last, or that the banner has loaded.</summary>
        public HouseAd? Ad { get; set; }

        /// <summary>Loads that haven't been answered yet.</summary>
        public int Loads { get; set; }

        public bool Loaded { get; set; }

        /// <summary>The loaded ad opens with the next frame.</summary>
        public bool Starting { get; set; }

        /// <summary>Grows when the banner is destroyed: what an earlier one has begun is dropped.</summary>
        public int Generation { get; set; }
    }
}
