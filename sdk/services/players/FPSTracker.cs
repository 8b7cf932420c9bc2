using Brio.Tavik.Core;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>Measures the frame rate once a second and how long it has been unsteady. It runs only for who starts it.</summary>
public static class FPSTracker
{
    private const int Samples = 10;
    private const int FewestSamples = 5;

    /// <summary>Frames a second by which the samples may differ.</summary>
    private const double SteadySpread = 10;

    /// <summary>Updates a second that the window aims at.</summary>
    private const double _TargetFPS = 60;

    private static readonly Queue<double> _Last10FPS = [];
    private static double _time;
    private static double _LastSecond;
    private static double _AverageFPS;
    private static double _InstabilityStartTime;
    private static double _InstabilityEndTime;
    private static double _TotalUnstablePeriod;
    private static bool _paused;
    private static bool _isFPSStable;
    private static Action<bool>? _OnUnstableFPS;

    public static bool IsFPSStable
    {
        get => _isFPSStable;
        set
        {
            if (_isFPSStable == value) return;
            _isFPSStable = value;
            _OnUnstableFPS?.Invoke(value);
        }
    }

    public static void Init()
    {
        _Last10FPS.Clear();
        _time = _LastSecond = _InstabilityStartTime = _TotalUnstablePeriod = 0;
        IsFPSStable = false;
        BaseLifecycleRelay.AddUpdateListener(CountFPS);
        AddUnstableFPSListener(OnFPSStabilized);
        SessionTracker.AddPauseListener(paused => _paused = paused);
    }

    /// <summary>Called with whether the rate is steady, whenever that changes.</summary>
    public static void AddUnstableFPSListener(Action<bool> listener) => _OnUnstableFPS += listener;

    public static void RemoveUnstableFPSListener(Action<bool> listener) => _OnUnstableFPS -= listener;

    public static double GetAverageFPS() => _AverageFPS;

    /// <summary>0, or how far the average stays below the target.</summary>
    public static double GetAverageFPSError() => Math.Min(0, _AverageFPS - _TargetFPS);

    // Seconds in the foreground since the start of the measuring.

    public static double GetInstabilityStartTime() => _InstabilityStartTime;

    public static double GetInstabilityEndTime() => _InstabilityEndTime;

    public static double GetTotalUnstablePeriod() => _TotalUnstablePeriod;

    private static void CountFPS()
    {
        if (_paused) return;
        _time += Clock.RealDelta;
        var second = Math.Floor(_time);
        if (_LastSecond >= second) return;
        var current = 1 / Clock.RealDelta;
        IsFPSStable = IsFPSStabilized(current);
        _AverageFPS = (_LastSecond * _AverageFPS + current) / second;
        _LastSecond = second;
    }

    private static bool IsFPSStabilized(double current)
    {
        _Last10FPS.Enqueue(current);
        if (_Last10FPS.Count < FewestSamples) return false;
        if (_Last10FPS.Count > Samples) _Last10FPS.Dequeue();
        var mean = _Last10FPS.Average();
        return Math.Sqrt(_Last10FPS.Sum(sample => (sample - mean) * (sample - mean)) / (_Last10FPS.Count - 1)) < SteadySpread;
    }

    // The samples that proved it steady were steady themselves.
    private static void OnFPSStabilized(bool stable)
    {
        var now = Math.Floor(_time);
        if (stable)
        {
            _InstabilityEndTime = now;
            _TotalUnstablePeriod += now - _InstabilityStartTime - Samples;
        }
        else _InstabilityStartTime = now;
    }
}
