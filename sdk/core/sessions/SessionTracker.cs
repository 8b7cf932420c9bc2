using System.Globalization;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Core;

/// <summary>
/// Splits the player's use of the game into sessions (a new one after half an hour away), counts them and the active
/// days, and adds up the time played. A day is 24 hours from the first opening, noticed when a session starts.
/// </summary>
public static class SessionTracker
{
    private const float SessionGap = 1800;
    private const int ShortestRecorded = 5;
    private const int MostRecorded = 10;
    private const int DayMinutes = 24 * 60;

    private const string FirstOpenKey = "QEL.FirstOpen";
    private const string SessionStartKey = "QEL.LastSessionDateTime";
    private const string SessionLengthKey = "QEL.KilledSessionLength";
    private const string OlderStartKey = "QEL.OlderSessionDateTime";
    private const string OlderLengthKey = "QEL.OlderSessionLength";
    private const string LastPauseKey = "QEL.AppKillDateTime";
    private const string DailyTimeKey = "QEL.DailyTimeSpent";
    private const string TotalTimeKey = "QEL.TotalTimeSpent";
    private const string SessionCountKey = "QEL.SessionCount";
    private const string ActiveDayCountKey = "QEL.ActiveDayCount";
    private const string LastDayKey = "QEL.LastUserDay";
    private const string LengthsKey = "QEL.SessionLength.";
    private const string StartsKey = "QEL.AvgSessionStart.";

    private static readonly DayOfWeek[] Week =
        [DayOfWeek.Monday, DayOfWeek.Tuesday, DayOfWeek.Wednesday, DayOfWeek.Thursday, DayOfWeek.Friday, DayOfWeek.Saturday, DayOfWeek.Sunday];

    private static BaseSessionTracker? _instance;
    private static Action<bool>? _pauseListeners;
    private static Action? _sessionStartListeners;
    private static Action<int, int>? _newDayListeners;
    private static double _lastRecorded;
    private static float _totalTimeSpent;

    public static BaseSessionTracker Instance => _instance ??= ReflectionHelper.GetServiceInstance<BaseSessionTracker>("SessionTracker");

    // Instants are UTC, lengths are seconds in the foreground as of the last pause or resume.

    public static DateTime FirstOpen { get; private set; }

    public static DateTime SessionStart { get; private set; }

    public static DateTime PreviousSessionStart { get; private set; }

    public static float SessionLength { get; private set; }

    public static float PreviousSessionLength { get; private set; }

    public static float LastSubsessionLength { get; private set; }

    public static float LastBackgroundLength { get; private set; }

    public static float DailyTimeSpent { get; private set; }

    /// <summary>All time ever played, this moment included.</summary>
    public static float TotalTimeSpent => _totalTimeSpent + GetCurrentSubSessionLength();

    /// <summary>Whole days from the first opening to this session's start.</summary>
    public static int DayCount { get; private set; }

    /// <summary>A session of this run has opened a new day.</summary>
    public static bool IsFirstSessionToday { get; private set; }

    /// <summary>True until the session's first pause.</summary>
    public static bool IsNewSession => SessionLength == 0;

    public static bool IsFirstSessionEver => (SessionStart - FirstOpen).TotalSeconds < 5;

    public static void Init()
    {
        SetFirstOpen();
        CheckSessionStart();
        BaseLifecycleRelay.AddPauseListener(OnPause);
        Instance.Init();
    }

    // ---- listeners ---------------------------------------------------------------------------------------------

    /// <summary>Called with true on a pause and false on a resume, when this class's figures are already up to date.</summary>
    public static void AddPauseListener(Action<bool> listener) => _pauseListeners += listener;

    public static void RemovePauseListener(Action<bool> listener) => _pauseListeners -= listener;

    public static void AddSessionStartListener(Action listener) => _sessionStartListeners += listener;

    public static void RemoveSessionStartListener(Action listener) => _sessionStartListeners -= listener;

    /// <summary>Called with the count of active days and the day's number; at once if this run has already opened a new day.</summary>
    public static void AddNewDayStartListener(Action<int, int> listener)
    {
        if (IsFirstSessionToday) listener(GetActiveDayCount(), DayCount);
        _newDayListeners += listener;
    }

    public static void RemoveNewDayStartListener(Action<int, int> listener) => _newDayListeners -= listener;

    // ---- queries -----------------------------------------------------------------------------------------------

    /// <summary>Seconds since the last pause, resume or start.</summary>
    public static float GetCurrentSubSessionLength() => (float)(Clock.RealNow - _lastRecorded);

    public static int GetSessionCount() => Preferences.GetInt(SessionCountKey);

    public static int GetActiveDayCount() => Preferences.GetInt(ActiveDayCountKey);

    /// <summary>Lengths in minutes of the latest sessions of a weekday, separated by commas.</summary>
    public static string GetDailySessionLength(DayOfWeek day) => Preferences.GetString(LengthsKey + day);

    /// <summary>Minutes of the UTC day at which those sessions started, separated by commas.</summary>
    public static string GetDailySessionStart(DayOfWeek day) => Preferences.GetString(StartsKey + day);

    /// <summary>The minute of the UTC day at which the player usually starts on a weekday; 0 if that isn't known.</summary>
    public static int GetAvgSessionStartMinute(DayOfWeek day) => Average(GetDailySessionLength(day), GetDailySessionStart(day)) ?? 0;

    /// <summary>The same over the whole week; this very minute if nothing is known.</summary>
    public static int GetTotalAvgSessionStartMinute() =>
        Average(string.Join(',', Week.Select(GetDailySessionLength)), string.Join(',', Week.Select(GetDailySessionStart)))
        ?? (int)Clock.UtcNow.TimeOfDay.TotalMinutes;

    // Long sessions weigh more.
    private static int? Average(string lengths, string starts)
    {
        List<(long Minutes, int Start)> sessions = [];
        foreach (var (length, start) in lengths.Split(',').Zip(starts.Split(',')))
            if (int.TryParse(length, out var minutes) && int.TryParse(start, out var minute)) sessions.Add((minutes, minute));
        var total = sessions.Sum(static session => session.Minutes);
        if (total == 0) return null;
        // Counted from the start that the others follow the soonest: they may lie round midnight.
        var first = sessions.MinBy(one => sessions.Max(other => After(one.Start, other.Start))).Start;
        return (int)(first + sessions.Sum(session => session.Minutes * After(first, session.Start)) / total) % DayMinutes;

        static int After(int start, int minute) => (minute - start + DayMinutes) % DayMinutes;
    }

    // ---- bookkeeping -------------------------------------------------------------------------------------------

    private static void SetFirstOpen()
    {
        var stored = Preferences.GetString(FirstOpenKey);
        if (UtcText.Read(stored) is { } first)
        {
            FirstOpen = first;
            return;
        }
        // Older versions stored the date alone, the oldest ones only in the game's own value.
        var oldest = Preferences.GetInt("first_open_date").ToString(CultureInfo.InvariantCulture);
        FirstOpen = UtcText.ReadDay(stored) ?? UtcText.ReadDay(oldest) ?? Clock.UtcNow;
        Preferences.SetString(FirstOpenKey, UtcText.Write(FirstOpen));
    }

    private static void CheckSessionStart()
    {
        if (SessionStart != default) return;
        SessionStart = ReadTime(SessionStartKey);
        SessionLength = Preferences.GetFloat(SessionLengthKey);
        PreviousSessionStart = ReadTime(OlderStartKey);
        PreviousSessionLength = Preferences.GetFloat(OlderLengthKey);
        DailyTimeSpent = Preferences.GetFloat(DailyTimeKey);
        _totalTimeSpent = Preferences.GetFloat(TotalTimeKey);
        _lastRecorded = Clock.RealNow;
        // A pause in the future was one with a wrong clock.
        if ((Clock.UtcNow - ReadTime(LastPauseKey)).Duration().TotalSeconds > SessionGap) ResetSession();
        else Log.InfoSilent(Tag.DATA, "Recovered session time from recently killed session (seconds): " + SessionLength);
    }

    private static DateTime ReadTime(string key) => UtcText.Read(Preferences.GetString(key)) ?? default;

    private static void OnPause(bool paused)
    {
        var seconds = GetCurrentSubSessionLength();
        _lastRecorded = Clock.RealNow;
        if (paused)
        {
            LastSubsessionLength = seconds;
            SessionLength += seconds;
            Preferences.SetString(LastPauseKey, UtcText.Write(Clock.UtcNow));
            Preferences.SetFloat(SessionLengthKey, SessionLength);
            DailyTimeSpent += seconds;
            _totalTimeSpent += seconds;
            Preferences.SetFloat(TotalTimeKey, _totalTimeSpent);
            CheckDailyTime(DailyTimeSpent - seconds, DailyTimeSpent);
            Log.Info(Tag.DATA, "In game active time (seconds): " + seconds);
            Log.Info(Tag.DATA, "Total session time (seconds): " + SessionLength);
        }
        else
        {
            LastBackgroundLength = seconds;
            if (seconds > SessionGap)
            {
                ResetSession();
                Log.Info(Tag.DATA, "Considering this subsession as a new session");
            }
            Log.Info(Tag.DATA, "Background inactive time (seconds): " + seconds);
        }
        _pauseListeners.SafeInvoke(paused);
    }

    private static void CheckDailyTime(float before, float now)
    {
        foreach (var minutes in new[] { 15, 60 })
            if (before < minutes * 60 && now >= minutes * 60) Analytics.LogEvent("Active_Day_" + minutes);
    }

    private static void ResetSession()
    {
        if (SessionLength != 0)
        {
            PreviousSessionStart = SessionStart;
            PreviousSessionLength = SessionLength;
            Preferences.SetString(OlderStartKey, UtcText.Write(PreviousSessionStart));
            Preferences.SetFloat(OlderLengthKey, PreviousSessionLength);
        }
        RecordStart(SessionStart, (int)(SessionLength / 60));
        SessionLength = 0;
        LastSubsessionLength = 0;
        SessionStart = Clock.UtcNow;
        Preferences.SetString(SessionStartKey, UtcText.Write(SessionStart));
        Preferences.SetFloat(SessionLengthKey, 0);

        Analytics.SetUserProperty("lastSessionTime",
            PreviousSessionStart == default ? "" : PreviousSessionStart.AddHours(3).ToString("yyyyMMdd", CultureInfo.InvariantCulture));
        Preferences.SetInt(SessionCountKey, GetSessionCount() + 1);
        Analytics.SetUserProperty("sessionCount", GetSessionCount());
        CheckDailyActivity();
        _sessionStartListeners.SafeInvoke();
    }

    private static void CheckDailyActivity()
    {
        DayCount = (SessionStart - FirstOpen).Days;
        if (DayCount <= Preferences.GetInt(LastDayKey, -1)) return;
        Preferences.SetInt(ActiveDayCountKey, GetActiveDayCount() + 1);
        Log.Info(Tag.DATA, "User's active day count changed: " + GetActiveDayCount());
        _newDayListeners.SafeInvoke(GetActiveDayCount(), DayCount);
        IsFirstSessionToday = true;
        Preferences.SetInt(LastDayKey, DayCount);
        DailyTimeSpent = 0;
        Preferences.SetFloat(DailyTimeKey, 0);
    }

    private static void RecordStart(DateTime start, int minutes)
    {
        if (minutes < ShortestRecorded) return;
        Append(LengthsKey + start.DayOfWeek, minutes);
        Append(StartsKey + start.DayOfWeek, start.Hour * 60 + start.Minute);
    }

    private static void Append(string key, int value)
    {
        var entries = Preferences.GetString(key).Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Append(value.ToString(CultureInfo.InvariantCulture));
        Preferences.SetString(key, string.Join(',', entries.TakeLast(MostRecorded)));
    }
}
