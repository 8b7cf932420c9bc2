using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>
/// Derives the price ceiling and floor of one format's next requests from what its ads have paid. A flow session lasts
/// across starts while fills are recent; a new one begins at the mean of the best fills of earlier ones.
/// </summary>
public sealed class FlowController
{
    private const double CEILING_ECPM_RESET_VALUE = 1000;
    private const int SessionsKept = 11;

    private readonly Dictionary<string, FlowFillData> _filledAdData = [];
    private readonly Action<double> _ceilingSetter;
    private readonly Action<double> _floorSetter;
    private readonly string _logTag;
    private readonly string _ecpmPrefKey;
    private readonly string _timePrefKey;
    private readonly string _maxFillDataPrefKey;
    private FlowConfig _flowConfig;
    private List<double> _maxFillData = [];
    private long _timeStamp;
    private long _initTime;
    private double _averageMaxFillECPM = CEILING_ECPM_RESET_VALUE;
    private double _ceilingReferenceECPM = CEILING_ECPM_RESET_VALUE;
    private bool _firstFillRegistered;

    public FlowController(AdType adType, Action<double> ceilingSetter, Action<double> floorSetter)
    {
        _logTag = "ADS_FLOW_" + adType;
        _flowConfig = new FlowConfig(adType);
        RemoteConfigManager.AddFetchListener(ReadConfig);
        RemoteConfigManager.AddPeriodicFetchListener(ReadConfig);
        (_ceilingSetter, _floorSetter) = (ceilingSetter, floorSetter);
        _ecpmPrefKey = "QEL.FlowECPM." + adType;
        _timePrefKey = "QEL.FlowTime." + adType;
        _maxFillDataPrefKey = "QEL.FlowFillData." + adType;
        SetLatestData();
        SessionTracker.AddPauseListener(paused =>
        {
            if (paused) SaveLatestData();
            else SetLatestData();
        });

        void ReadConfig() => _flowConfig = new FlowConfig(adType);
    }

    private static long Now => new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();

    public double GetCeilingReferenceECPM() => _ceilingReferenceECPM;

    /// <param name="revenue">Of one impression.</param>
    public void OnAdLoaded(string adId, string network, double revenue)
    {
        var fill = _filledAdData[adId] = new FlowFillData { ID = adId, Network = network, ECPM = revenue * 1000 };
        _timeStamp = Now;
        var best = _filledAdData.Values.MaxBy(static ad => ad.ECPM)!;
        SetFloorECPM(_flowConfig.GetMinimumFloorFactorForIndex(0));
        if (_timeStamp - _initTime > (long)_flowConfig.InSessionTimeLimit)
        {
            _initTime = _timeStamp;
            Note($"Reset max ecpm limits due to in session time limit.");
            SetCeilingECPM(CEILING_ECPM_RESET_VALUE);
        }
        else
        {
            Note($"Filled max ecpm is: {best.ECPM} ({best.Network})");
            SetCeilingECPM(best.ECPM);
        }
        RegisterMaxFill(fill.ECPM);
    }

    public void OnAdShown(string adId)
    {
        if (_filledAdData.Remove(adId)) return;
        Log.Error(_logTag, $"An ad with unregistered ID is being shown: {adId}. Registered ad data: {TavikJson.Serialize(_filledAdData)}");
    }

    /// <param name="failCount">Failures since the last load, counting this one.</param>
    public void OnAdFailedToLoad(int failCount)
    {
        SetCeilingECPM(CEILING_ECPM_RESET_VALUE);
        SetFloorECPM(_flowConfig.GetMinimumFloorFactorForIndex(failCount));
    }

    private void SetLatestData()
    {
        var stored = Preferences.GetString(_maxFillDataPrefKey);
        _maxFillData = [.. stored.Split(',').Select(ReadNumber).OfType<double>()];
        if (_maxFillData.Count > 0) _averageMaxFillECPM = _maxFillData.Average();
        var sinceLastFill = Now - (long)(ReadNumber(Preferences.GetString(_timePrefKey)) ?? 0);
        _firstFillRegistered = sinceLastFill < _flowConfig.OutSessionTimeLimit;
        if (!_firstFillRegistered) BeginAt(_averageMaxFillECPM);
        else if (_ceilingReferenceECPM > CEILING_ECPM_RESET_VALUE - 1)
            BeginAt(ReadNumber(Preferences.GetString(_ecpmPrefKey)) ?? CEILING_ECPM_RESET_VALUE);
        Note($"Time passed after last impression: {sinceLastFill / 60}mins");
        Note($"Max fill ecpms loaded: {stored}(avg={_averageMaxFillECPM})");
        Note($"Highest fill ecpm loaded: {_ceilingReferenceECPM}");
    }

    private void BeginAt(double ecpm)
    {
        _initTime = Now;
        SetCeilingECPM(ecpm);
        SetFloorECPM(0);
    }

    private void SaveLatestData()
    {
        if (_maxFillData.Count > 0) Preferences.SetString(_maxFillDataPrefKey, string.Join(',', _maxFillData.Select(WriteNumber)));
        Preferences.SetString(_timePrefKey, _timeStamp.ToString(CultureInfo.InvariantCulture));
        Preferences.SetString(_ecpmPrefKey, WriteNumber(_ceilingReferenceECPM));
        Log.Info(_logTag, "Latest impression data is saved.");
    }

    private void SetCeilingECPM(double ecpm)
    {
        _ceilingReferenceECPM = ecpm;
        var ceiling = Math.Max(_flowConfig.CeilingFactor * ecpm, _flowConfig.MinimumCeiling);
        _ceilingSetter.SafeInvoke(ceiling);
        Log.Info(_logTag, "ECPM ceiling is set to " + WriteNumber(ceiling));
    }

    // After a load or a failure the index is itself one of the factors: the remote lists are written for that.
    private void SetFloorECPM(int factorIndex)
    {
        var floor = _ceilingReferenceECPM * _flowConfig.GetMinimumFloorFactorForIndex(factorIndex);
        _floorSetter.SafeInvoke(floor);
        Log.Info(_logTag, "ECPM floor is set to " + WriteNumber(floor));
    }

    private void RegisterMaxFill(double ecpm)
    {
        if (_firstFillRegistered && _maxFillData.Count > 0)
        {
            if (ecpm <= _maxFillData[^1]) return;
            Note($"Updated latest max fill ecpm: {ecpm} vs {_maxFillData[^1]}");
            _maxFillData[^1] = ecpm;
        }
        else
        {
            _firstFillRegistered = true;
            _maxFillData = [.. _maxFillData.TakeLast(SessionsKept - 1), ecpm];
            Note($"Registered a new max fill ecpm: {ecpm}");
            Note($"New max fill ecpm array length: {_maxFillData.Count}");
        }
        Note($"New average ecpm of max fills: {_maxFillData.Average()}");
    }

    private void Note(FormattableString line)
    {
        if (Log.CompareLevel(LogLevel.Info)) Log.Any(_logTag, FormattableString.Invariant(line));
    }

    private static double? ReadNumber(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number : null;

    private static string WriteNumber(double number) => number.ToString(CultureInfo.InvariantCulture);
}
