/*
 * Plays the starts of one player in virtual time and checks what SessionTracker counts. Each start
 * is a static method handed to FreshRun.Of; starts that get the same Folder find what the one
 * before them stored, so their order matters. SdkRun.Begin sets the time of a start, Wait plays,
 * Away minimises, and End closes properly. The expected numbers follow from these times, with
 * Monday at 10:00 UTC as the zero point. One test leaves virtual time and compares with the
 * machine's own clock.
 */
using Brio.Tavik.Core;
using Lumo;
using Xunit;

/// <summary>Sessions, active days and time played, over restarts, kills and turned clocks.</summary>
public class SessionTests : SdkTest
{
    private static DateTime Monday => FreshRun.Monday;

    [Fact]
    public void A_session_goes_on_after_a_short_break_and_a_new_one_starts_after_a_long_one()
    {
        FreshRun.Of(First, Folder);
        FreshRun.Of(TwentyMinutesLater, Folder);
        FreshRun.Of(NextDay, Folder);

        static void First(string folder)
        {
            SdkRun.Begin(folder, Monday);
            Assert.Equal((1, 1, 0), (SessionTracker.GetSessionCount(), SessionTracker.GetActiveDayCount(), SessionTracker.DayCount));
            Assert.True(SessionTracker.IsFirstSessionEver && SessionTracker.IsNewSession && SessionTracker.IsFirstSessionToday);
            var told = new List<string>();
            // This listener is called at once with the current day, which is why "day 1 0" is
            // there before a frame has passed. The session listener isn't: it hears only of later
            // sessions.
            SessionTracker.AddNewDayStartListener((active, day) => told.Add($"day {active} {day}"));
            SessionTracker.AddPauseListener(paused => told.Add($"paused {paused} {SessionTracker.SessionLength:0}"));
            SessionTracker.AddSessionStartListener(() => told.Add("session"));
            Assert.Equal(["day 1 0"], told);

            // Begin has already played 0.5 s, so the session is about 600 s long when the first
            // break starts.
            SdkRun.Wait(599.7f, 1);
            // A break of exactly 1800 s still belongs to the session, and its length stays at 600.
            // The next break is half a second longer and starts session 2, whose listener is
            // called before the pause listener hears of the return.
            SdkRun.Away(1800);
            Assert.Equal(["day 1 0", "paused True 600", "paused False 600"], told);
            SdkRun.Away(1800.5f);
            Assert.Equal(["session", "paused False 0"], told[^2..]);
            Assert.Equal((2, 600f), (SessionTracker.GetSessionCount(), MathF.Round(SessionTracker.PreviousSessionLength)));
            SdkRun.Wait(60, 1);
            SdkRun.End();
        }

        static void TwentyMinutesLater(string folder)
        {
            // The sum is the time played and away in the first run, then 1200 s with the game
            // closed. That is under 1800 s, so session 2 goes on with its 60 s, and the total is
            // 600 + 60 = 660.
            SdkRun.Begin(folder, Monday.AddSeconds(600 + 1800 + 1801 + 60 + 1200));
            Assert.Equal(2, SessionTracker.GetSessionCount());
            Assert.Equal(60, SessionTracker.SessionLength, 1f);
            Assert.Equal(660, SessionTracker.TotalTimeSpent, 2f);
            Assert.False(SessionTracker.IsFirstSessionEver);
            SdkRun.End();
        }

        static void NextDay(string folder)
        {
            // Days are counted in full 24 hours from the first start, not by the calendar: 23.9
            // hours later it is still day 0 and the first active day. The hour away then leads to
            // 24.9 hours, which is day 1 and also a new session.
            SdkRun.Begin(folder, Monday.AddHours(23.9));
            Assert.Equal((3, 1), (SessionTracker.GetSessionCount(), SessionTracker.GetActiveDayCount()));
            Assert.Equal(0, SessionTracker.DayCount);
            SdkRun.Away(3600);
            Assert.Equal((4, 2, 1), (SessionTracker.GetSessionCount(), SessionTracker.GetActiveDayCount(), SessionTracker.DayCount));
            // The first session was long enough to tell when this player starts.
            Assert.Equal(600, SessionTracker.GetTotalAvgSessionStartMinute());
            // Ten minutes from the first session of 600 s. The second one, of 60 s, was too short
            // to be listed.
            Assert.Equal("10", SessionTracker.GetDailySessionLength(DayOfWeek.Monday));
        }
    }

    /// <summary>Minutes of the UTC day, on the latest Monday and Tuesday, with lengths of 30 and 10 minutes.</summary>
    [Theory]
    [InlineData(600, 720, 630)]
    [InlineData(1430, 30, 0)]
    [InlineData(10, 1430, 5)]
    [InlineData(1200, 240, 1320)]
    public void The_usual_hour_may_lie_round_midnight(int monday, int tuesday, int usual) => FreshRun.Of(UsualHour, monday, tuesday, usual);

    /// <summary>
    /// The mean is weighted by session length and taken the short way round the clock. For 1430 and
    /// 30, the first counts as -10, so (-10 * 30 + 30 * 10) / 40 = 0. For 1200 and 240 it is (-240
    /// * 30 + 240 * 10) / 40 = -120, which is 1320 on the clock.
    /// </summary>
    private static void UsualHour(int monday, int tuesday, int usual)
    {
        foreach (var (day, length, start) in new[] { ("Monday", 30, monday), ("Tuesday", 10, tuesday) })
        {
            Preferences.SetString("QEL.SessionLength." + day, $"{length}");
            Preferences.SetString("QEL.AvgSessionStart." + day, $"{start}");
        }
        Assert.Equal(usual, SessionTracker.GetTotalAvgSessionStartMinute());
    }

    [Fact]
    public void After_a_start_with_a_clock_that_was_ahead_sessions_go_on()
    {
        // The second start stores times a year ahead. The starts on day 1 and day 2 then lie
        // before those times and must still count as new sessions.
        foreach (var (day, sessions) in new[] { (0, 1), (365, 2), (1, 3), (2, 4) }) FreshRun.Of(Begin, Folder, day, sessions);

        static void Begin(string folder, int day, int sessions)
        {
            SdkRun.Begin(folder, Monday.AddDays(day));
            Assert.Equal(sessions, SessionTracker.GetSessionCount());
            SdkRun.End();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sleep_of_the_computer_is_time_away(bool minimised) => FreshRun.Of(Sleep, Folder, minimised);

    /// <summary>
    /// The computer sleeps for three days after 60 s of play. A game in front starts session 2 on
    /// waking; a minimised one waits until the player returns to it. Either way the sleep counts as
    /// time in the background, moves the day on by three and uses up the one day of Pro, but adds
    /// nothing to the time played.
    /// </summary>
    private static void Sleep(string folder, bool minimised)
    {
        const float ThreeDays = 3 * 86_400;
        SdkRun.Begin(folder, Monday);
        UserData.SetTempPro(days: 1);
        SdkRun.Wait(59.5f, 1);
        Stage.Pause(minimised);
        Stage.WakeUp(ThreeDays);
        Assert.Equal(minimised ? 1 : 2, SessionTracker.GetSessionCount());
        Stage.Pause(false);
        SdkRun.Wait(0.1f);
        Assert.Equal((2, 3, false), (SessionTracker.GetSessionCount(), SessionTracker.DayCount, UserData.HasPro()));
        Assert.Equal(ThreeDays, SessionTracker.LastBackgroundLength, 1f);
        Assert.Equal(60, SessionTracker.TotalTimeSpent, 1f);
    }

    [Fact]
    public void On_the_machines_clock_a_sleep_begins_before_it_ends() => FreshRun.Of(SleepOnMachineClock);

    /// <summary>
    /// WakeUp calls the pause listeners twice: first with the clock at the moment the sleep began,
    /// eight hours behind the machine, then with the present time. RealNow jumps from 0 to 28800
    /// between the two calls, and the 1.5 s spent in Thread.Sleep must not show up in either.
    /// </summary>
    private static void SleepOnMachineClock()
    {
        Scenes.Add("Empty", static _ => { });
        Stage.Start("Empty");
        List<double> hoursAgo = [], played = [];
        BaseLifecycleRelay.AddPauseListener(_ => hoursAgo.Add(Math.Round((DateTime.UtcNow - Clock.UtcNow).TotalHours)));
        BaseLifecycleRelay.AddPauseListener(_ => played.Add(Math.Round(Clock.RealNow)));
        // On some systems the stopwatch runs on meanwhile.
        Thread.Sleep(1500);
        Stage.WakeUp(8 * 3600);
        Assert.Equal([8, 0], hoursAgo);
        Assert.Equal([0, 8 * 3600], played);
    }

    [Fact]
    public void A_kill_or_a_clock_set_back_loses_no_counts()
    {
        FreshRun.Of(Killed, Folder);
        FreshRun.Of(Yesterday, Folder);
        FreshRun.Of(Damaged, Folder);

        static void Killed(string folder)
        {
            SdkRun.Begin(folder, Monday);
            SdkRun.Wait(100, 1);
            SdkRun.Away(10);
            SdkRun.Wait(100, 1);
            // Closing the preferences without Stage.Quit is the kill. The next run finds a total
            // of 100 s: the time up to the break was stored, the 100 s after it are lost.
            Preferences.Close();
        }

        static void Yesterday(string folder)
        {
            // The clock now stands a day before the first start. The session still counts, but the
            // active days and the first opening stay as they were.
            SdkRun.Begin(folder, Monday.AddDays(-1));
            Assert.Equal((2, 1), (SessionTracker.GetSessionCount(), SessionTracker.GetActiveDayCount()));
            Assert.Equal(100, SessionTracker.TotalTimeSpent, 1f);
            Assert.Equal(Monday, SessionTracker.FirstOpen);
            // Leaves an unreadable date for the next start, which takes its own time as the first
            // opening and writes it back.
            Preferences.SetString("QEL.FirstOpen", "?");
            SdkRun.End();
        }

        static void Damaged(string folder)
        {
            SdkRun.Begin(folder, Monday.AddDays(2));
            Assert.Equal(3, SessionTracker.GetSessionCount());
            Assert.Equal(Monday.AddDays(2), SessionTracker.FirstOpen, TimeSpan.FromSeconds(1));
            Assert.Equal("01/17/2024 10:00:00", Preferences.GetString("QEL.FirstOpen"));
        }
    }

    [Fact]
    public void An_older_install_keeps_its_first_day() => FreshRun.Of(OlderInstall);

    private static void OlderInstall()
    {
        // Init turns this number into the date under the newer key. From the start of 1 January to
        // 15 January at 10:00 are 14 full days.
        Preferences.SetInt("first_open_date", 20240101);
        Clock.Set(Monday);
        SessionTracker.Init();
        Assert.Equal(("01/01/2024 00:00:00", 14), (Preferences.GetString("QEL.FirstOpen"), SessionTracker.DayCount));
    }

    [Fact]
    public void Long_days_are_reported_and_only_the_latest_ten_sessions_count()
    {
        FreshRun.Of(ManySessions, Folder);
        var events = SdkRun.Events(Folder);
        // Both events come once, although the day's sessions add up to more than 150 minutes.
        Assert.Equal(["Active_Day_15", "Active_Day_60"], events.Where(name => name.StartsWith("Active_Day")));

        static void ManySessions(string folder)
        {
            SdkRun.Begin(folder, Monday);
            // This session lasts about 3700 s, as the break of one second doesn't end it. Whole
            // minutes are kept, which gives 61.
            SdkRun.Wait(800, 10);
            SdkRun.Away(1);
            SdkRun.Wait(2900, 10);
            SdkRun.Away(2000);
            for (var i = 0; i < 10; i++)
            {
                // Lengths rise by a minute from 300 s, giving 5, 6, 7 and so on. The fourth would
                // be 8, but at 299 s it is just under the five minutes a session needs to be
                // listed. With the 61 in front that makes ten entries.
                SdkRun.Wait(i == 3 ? 299 : 300 + 60 * i, 1);
                SdkRun.Away(1801);
            }
            Assert.Equal("61,5,6,7,9,10,11,12,13,14", SessionTracker.GetDailySessionLength(DayOfWeek.Monday));
            Assert.Equal(10, SessionTracker.GetDailySessionStart(DayOfWeek.Monday).Split(',').Length);
            Scenes.Load("Menu");
            SdkRun.Wait(0.1f);
            SdkRun.End();
        }
    }
}
