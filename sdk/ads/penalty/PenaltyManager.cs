using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>
/// Holds back players who go offline to avoid interstitials, while they stay offline. The level follows from the share of
/// the last sessions' interstitials that were due while there was a network. Who has ever bought anything is left alone.
/// </summary>
public static class PenaltyManager
{
    private const string MISSED_INTERSTITIAL_DATA_KEY = "QEL.MissedInterstitialData";
    private const string WATCHED_INTERSTITIAL_DATA_KEY = "QEL.WatchedInterstitialData";

    // One count a session, oldest first.
    private static readonly List<int> _MissedInterstitialData = [];
    private static readonly List<int> _WatchedInterstitialData = [];

    private static Action<Penalty>? _OnStatusChanged;
    private static Action<Penalty>? _OnStatusChangedPersistent;
    private static float[] _Thresholds = [];
    private static Penalty _ForcedStatus;
    private static int _SessionCount;
    private static int _MinimumProgress;
    private static bool _DataChanged;
    private static bool _Initialized;

    public static Penalty Status
    {
        get;
        private set
        {
            if (field == value) return;
            field = value;
            _OnStatusChanged.SafeInvoke(value);
            _OnStatusChangedPersistent.SafeInvoke(value);
        }
    }

    public static void Init()
    {
        if (_Initialized) return;
        _Initialized = true;
        Scenes.Unloaded += static _ => _OnStatusChanged = null;
        if (RevenueTracker.GetTotalPurchased() > 0)
        {
            RegisterInAppPurchase();
            return;
        }
        var settings = RC.QEL_penalty.GetJsonDictionary() ?? [];
        _MinimumProgress = settings["minimum_progress"].IntValue;
        _Thresholds = [.. settings["thresholds"].ArrayValue.Take((int)Penalty.Black).Select(static percent => percent.IntValue / 100f)];
        _SessionCount = Math.Max(0, settings.GetValueOrDefault("session_limit").IntValue);
        Load(MISSED_INTERSTITIAL_DATA_KEY, _MissedInterstitialData);
        Load(WATCHED_INTERSTITIAL_DATA_KEY, _WatchedInterstitialData);
        HandleData(paused: false);
        SessionTracker.AddPauseListener(HandleData);
        ConnectionListener.AddPersistentListener(HandleConnectionStatus);
        SetStatus();
    }

    /// <summary>Adds a listener that is dropped when the scene ends.</summary>
    public static void AddListener(Action<Penalty> listener) => _OnStatusChanged += listener;

    public static void RemoveListener(Action<Penalty> listener) => _OnStatusChanged -= listener;

    public static void AddPersistentListener(Action<Penalty> listener) => _OnStatusChangedPersistent += listener;

    public static void RemovePersistentListener(Action<Penalty> listener) => _OnStatusChangedPersistent -= listener;

    /// <summary>An interstitial was due while there was a network, whether or not an ad was there.</summary>
    public static void RegisterInterstitialWatched() => Count(_WatchedInterstitialData);

    /// <summary>An interstitial was due while there was no network.</summary>
    public static void RegisterInterstitialMissed() => Count(_MissedInterstitialData);

    public static void RegisterInAppPurchase()
    {
        _Thresholds = [];
        Status = Penalty.None;
    }

    /// <summary>For testers: this level holds whenever the device is offline. <see cref="Penalty.None"/> returns to the computed one.</summary>
    public static void ForcePenaltyStatus(Penalty status) => Status = _ForcedStatus = status;

    public static float GetWatchedInterstitialRatio()
    {
        var missed = _MissedInterstitialData.Sum(static count => (float)count);
        var watched = _WatchedInterstitialData.Sum(static count => (float)count);
        return missed == 0 ? 1 : watched / (missed + watched);
    }

    private static void Load(string key, List<int> counts)
    {
        foreach (var piece in Preferences.GetString(key).Split(','))
            if (int.TryParse(piece, CultureInfo.InvariantCulture, out var count)) counts.Add(count);
    }

    private static void HandleData(bool paused)
    {
        if (!paused)
        {
            if (SessionTracker.IsNewSession || _MissedInterstitialData.Count == 0 || _WatchedInterstitialData.Count == 0) AddNewSessionData();
        }
        else if (_DataChanged)
        {
            Preferences.SetString(MISSED_INTERSTITIAL_DATA_KEY, string.Join(',', _MissedInterstitialData));
            Preferences.SetString(WATCHED_INTERSTITIAL_DATA_KEY, string.Join(',', _WatchedInterstitialData));
        }
    }

    private static void AddNewSessionData()
    {
        foreach (var counts in new[] { _MissedInterstitialData, _WatchedInterstitialData })
        {
            counts.Add(0);
            counts.RemoveRange(0, Math.Max(0, counts.Count - _SessionCount));
        }
        _DataChanged = true;
    }

    private static void Count(List<int> counts)
    {
        if (_SessionCount == 0) return;
        if (counts.Count == 0) AddNewSessionData();
        counts[^1]++;
        _DataChanged = true;
        SetStatus();
    }

    private static void HandleConnectionStatus(bool connected)
    {
        if (connected) Status = Penalty.None;
        else SetStatus();
    }

    private static void SetStatus()
    {
        if (ConnectionListener.Reachable) return;
        if (_ForcedStatus != Penalty.None) Status = _ForcedStatus;
        else if (_Thresholds.Length > 0 && _MissedInterstitialData.Count >= _SessionCount && UserData.GetProgress() >= _MinimumProgress)
        {
            var ratio = GetWatchedInterstitialRatio();
            Status = (Penalty)_Thresholds.Count(threshold => ratio < threshold);
        }
    }
}
