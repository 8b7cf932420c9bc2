namespace Lumo;

/// <summary>The ad mediation service.</summary>
public interface IAds
{
    enum Format { Banner, Interstitial, Rewarded }

    enum EventKind { Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, Hidden, Expanded, Collapsed, Rewarded, Paid }

    /// <summary>One event of one ad. Revenue is in US dollars, -1 when unknown.</summary>
    sealed record Event(Format Format, EventKind Kind, string Unit)
    {
        public string Network { get; init; } = "";
        public double Revenue { get; init; } = -1;
        public string Precision { get; init; } = "";
        public string Placement { get; init; } = "";
        public string Waterfall { get; init; } = "";
        public string WaterfallTest { get; init; } = "";
        public string Error { get; init; } = "";
    }

    bool IsInitialized { get; }

    /// <summary>Raised for every ad event, on the main thread.</summary>
    event Action<Event>? EventReceived;

    void SetConsent(bool given);

    void SetMuted(bool muted);

    void SetVerbose(bool verbose);

    /// <summary>For testers: lets them find out which ad they have seen.</summary>
    void SetCreativeDebugger(bool enabled);

    void Init(string key, IReadOnlyList<string> units, Action done);

    /// <summary>A parameter of a unit for its next loads.</summary>
    void SetParameter(Format format, string unit, string key, object? value);

    /// <summary>Starts one load; a banner is created with it.</summary>
    void Load(Format format, string unit);

    bool IsReady(Format format, string unit);

    void Show(Format format, string unit);

    /// <summary>For banners: out of sight, but kept.</summary>
    void Hide(string unit);

    void Destroy(string unit);

    /// <summary>Opens the service's own page for testers.</summary>
    void ShowDebugger();
}
