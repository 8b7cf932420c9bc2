using System.Globalization;
using Brio.Tavik.Tools.Internal;
using Lumo;
using static WeeklyEventStates;

/// <summary>
/// The weekend event's clock and memory: its state by the player's local time, the id under which each run of it is saved,
/// and the countdown that all its screens show. The state is never saved.
/// </summary>
public sealed class WeeklyEventData
{
    private const string DayPattern = "MM/dd/yyyy", SortableDayPattern = "yyyyMMdd", StoredDatePattern = "d.M.yyyy";

    /// <summary>From the start of a Sunday to the start of the next Friday.</summary>
    private const int DaysBetweenWeekends = 5;

    private long _shownSeconds = long.MinValue;

    /// <summary>The day on which <see cref="EventId"/> was taken.</summary>
    private DateTime _dayOfId;

    public static WeeklyEventData Instance { get; } = new();

    public static WeeklyEventParameters Parameters => RemoteClasses.instance.weeklyEventParameters;

    /// <summary>Once a second: the time that is left, and its text. <see cref="State"/> is up to date by then.</summary>
    public event Action<TimeSpan, string>? TimeLeftChanged;

    public WeeklyEventStates State { get; private set; }

    public int EventId => Progress.EventId;

    public WeeklyEventProgress Progress { get; private set; } = new(0, WeeklyEventProgress.ReadThresholds(null));

    public TimeSpan TimeLeft { get; private set; }

    public string TimeText { get; private set; } = "";

    public bool IsRemoteActive { get; private set; }

    /// <summary>It runs each weekend between its dates; otherwise all the time between them.</summary>
    public bool IsOnlyWeekend { get; private set; }

    public DateTime StartDateTime { get; private set; }

    public DateTime EndDateTime { get; private set; }

    public int FridayStartHour { get; private set; }

    /// <summary>Hours before its start in which it is announced.</summary>
    public int HourDifference { get; private set; }

    /// <summary>It has begun and is not over, whatever the player has seen or won of it.</summary>
    public bool IsRunning => State is ACTIVE or WAIT_FOR_POPUP or FINISHED;

    // ---- the state ---------------------------------------------------------------------------------------------

    /// <summary>At a scene's start and when the player comes back to the window.</summary>
    /// <param name="fetch">Takes over the remote values first.</param>
    public void Init(bool fetch)
    {
        if (fetch) FetchFromRemote();
        var byDate = StateByDate();
        if (byDate is SOON or ACTIVE)
        {
            Progress = new(TakeEventId(), WeeklyEventProgress.ReadThresholds(Parameters.prizeString));
            SetLastWeeklyEventActiveDay(_dayOfId = Clock.Now.Date);
        }
        SetState(byDate);
    }

    public void UpdateState()
    {
        var byDate = StateByDate();
        // The event may begin while a scene runs, and a computer may sleep from one weekend into the next.
        if (byDate is SOON or ACTIVE && (State == INACTIVE || _dayOfId != Clock.Now.Date)) Init(fetch: false);
        else SetState(byDate);
    }

    private void SetState(WeeklyEventStates byDate) => State = byDate != ACTIVE ? byDate
        : PlayerPrefsManager.GetWeeklyEventPopupOpen(EventId) == 0 ? WAIT_FOR_POPUP
        : Progress.IsFinished ? FINISHED : ACTIVE;

    private void FetchFromRemote()
    {
        var remote = Parameters;
        (IsRemoteActive, IsOnlyWeekend) = (remote.isActive == 1, remote.isOnlyWeekend == 1);
        (FridayStartHour, HourDifference) = (remote.fridayStartHour, remote.hourDifference);
        if (SavedTime.Read(remote.starDate, DayPattern) is { } start && SavedTime.Read(remote.endDate, DayPattern) is { } end)
            (StartDateTime, EndDateTime) = (start, end);
        else StartDateTime = EndDateTime = Clock.Now;
    }

    private WeeklyEventStates StateByDate()
    {
        if (PlayerPrefsManager.GetLevel() < Parameters.minLevel || !IsRemoteActive) return INACTIVE;
        var now = Clock.Now;
        var betweenDates = StartDateTime < now && now < EndDateTime;
        if (!IsOnlyWeekend)
        {
            if (betweenDates) return ACTIVE;
            return now < StartDateTime && now <= EndDateTime && IsNear(now, StartDateTime) ? SOON : INACTIVE;
        }
        if (now < StartDateTime && IsNear(StartDateTime, GetNextWeekday(StartDateTime, DayOfWeek.Saturday))) return ACTIVE;
        if (!betweenDates) return INACTIVE;
        if (IsBeforeFridayStart(now)) return IsNear(now, now.Date.AddHours(FridayStartHour)) ? SOON : INACTIVE;
        return now.DayOfWeek is DayOfWeek.Friday or DayOfWeek.Saturday or DayOfWeek.Sunday ? ACTIVE : INACTIVE;
    }

    private bool IsNear(DateTime from, DateTime to) => (to - from).TotalHours < HourDifference;

    private bool IsBeforeFridayStart(DateTime now) => now.DayOfWeek == DayOfWeek.Friday && now <= now.Date.AddHours(FridayStartHour);

    /// <summary>The same time on the next such weekday; a week later if it is one itself.</summary>
    public static DateTime GetNextWeekday(DateTime start, DayOfWeek day) => start.AddDays((day - start.DayOfWeek + 6) % 7 + 1);

    /// <summary>When the next weekend begins.</summary>
    public DateTime NextFridayStart()
    {
        var now = Clock.Now;
        return (IsBeforeFridayStart(now) ? now.Date : GetNextWeekday(now.Date, DayOfWeek.Friday)).AddHours(FridayStartHour);
    }

    // ---- the id ------------------------------------------------------------------------------------------------

    /// <summary>Another event begins when both remote dates have changed, and with each weekend.</summary>
    /// <remarks>A weekend that has its event keeps it, though a wrong clock may have shown another one since.</remarks>
    private int TakeEventId()
    {
        var (start, end) = (SavedTime.Write(StartDateTime, StoredDatePattern), SavedTime.Write(EndDateTime, StoredDatePattern));
        var newDates = PlayerPrefsManager.GetWeeklyEventStartDate() != start && PlayerPrefsManager.GetWeeklyEventEndDate() != end;
        if (newDates)
        {
            PlayerPrefsManager.SetWeeklyEventStartDate(start);
            PlayerPrefsManager.SetWeeklyEventEndDate(end);
        }
        var weekend = PlayerPrefsManager.EventOfWeekend(GetNextWeekday(Clock.Now.Date, DayOfWeek.Friday).AddDays(-7));
        if (IsOnlyWeekend && !newDates && weekend.Value > 0) return weekend.Value;
        if (newDates || IsOnlyWeekend && (Clock.Now - GetLastWeeklyEventActiveDay()).TotalDays is >= DaysBetweenWeekends or < 0)
            PlayerPrefsManager.SetWeeklyEventId(PlayerPrefsManager.GetWeeklyEventId() + 1);
        return weekend.Value = PlayerPrefsManager.GetWeeklyEventId();
    }

    public static void SetLastWeeklyEventActiveDay(DateTime day)
    {
        PlayerPrefsManager.SetLastWeeklyEventActiveDay(SavedTime.Write(day, DayPattern));
        PlayerPrefsManager.SetLastWeeklyEventActiveDayNewFormat(SavedTime.Write(day, SortableDayPattern));
    }

    private static DateTime GetLastWeeklyEventActiveDay() => SavedTime.Read(PlayerPrefsManager.GetLastWeeklyEventActiveDay(), DayPattern)
        ?? SavedTime.Read(PlayerPrefsManager.GetLastWeeklyEventActiveDayNewFormat(), SortableDayPattern) ?? Clock.Now;

    // ---- the countdown -----------------------------------------------------------------------------------------

    /// <summary>Called each frame; it does nothing until the countdown's second changes.</summary>
    public void CalculateTime(bool isInMenu)
    {
        TimeLeft = GetTimeDifference(isInMenu);
        var seconds = (long)TimeLeft.TotalSeconds;
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        var shown = TimeSpan.FromSeconds(Math.Max(0, seconds));
        TimeText = string.Create(CultureInfo.InvariantCulture, $"{(int)shown.TotalHours:00}:{shown.Minutes:00}:{shown.Seconds:00}");
        UpdateState();
        TimeLeftChanged.SafeInvoke(TimeLeft, TimeText);
    }

    /// <summary>Until its end; before its start until that, though a level never counts down to a weekend's.</summary>
    private TimeSpan GetTimeDifference(bool isInMenu)
    {
        var now = Clock.Now;
        if (!IsOnlyWeekend) return Clock.Until(StartDateTime < now ? EndDateTime : StartDateTime);
        return Clock.Until(isInMenu && IsBeforeFridayStart(now) ? now.Date.AddHours(FridayStartHour) : GetNextWeekday(now.Date, DayOfWeek.Monday));
    }
}
