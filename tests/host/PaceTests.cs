/*
 * Drives Pace and SleepWatch with made-up times instead of a real clock, so ten seconds or three
 * days pass at once. A round asks Pace how long to wait, moves the time on, and then takes the
 * updates that are due. The tests need no process of their own, because each builds its own
 * objects.
 */
using Lumo;
using Xunit;

/// <summary>Some rules of the game count frames, so that there have to be sixty a second whatever the screen does.</summary>
public class PaceTests
{
    /// <summary>
    /// Screen beats a second, seconds of work per picture, and updates expected in ten seconds. At
    /// 30 beats each picture has to carry two updates; at 59.94 the count follows the screen.
    /// </summary>
    [Theory]
    [InlineData(60, 0.001, 600)]
    [InlineData(144, 0.001, 600)]
    [InlineData(75, 0.012, 600)]
    [InlineData(30, 0.001, 600)]
    [InlineData(60, 0.025, 600)]
    [InlineData(59.94, 0.001, 599.4)]
    public void There_are_sixty_updates_a_second_on_any_screen(double screen, double work, double expected)
    {
        var now = 100.0;
        var pace = new Pace(now, (float)screen);
        var (updates, told) = (0, 0f);
        while (now < 110)
        {
            if (pace.Wait(now) is > 0 and var milliseconds)
            {
                now += milliseconds / 1000.0;
                continue;
            }
            var (count, seconds) = pace.Take(now);
            updates += count;
            told += count * seconds;
            // The picture is shown with the screen's next beat.
            now = Math.Ceiling((now + work) * screen + 1e-9) / screen;
        }
        Assert.Equal(expected, updates, 3.0);
        Assert.Equal(10, told, 0.1);
    }

    [Fact]
    public void A_dozing_window_wakes_less_often_and_loses_no_update()
    {
        var (now, pace) = (0.0, new Pace(0, 60));
        var (updates, wakings) = (0, 0);
        for (; now < 10; wakings++)
        {
            // The system wakes it a little late.
            now += pace.Doze(now) / 1000.0 + 0.002;
            updates += pace.Take(now).Count;
        }
        Assert.Equal(600, updates, 4.0);
        // About 200 wakings for 600 updates: one every 50 ms, with three updates each.
        Assert.InRange(wakings, 190, 210);
    }

    [Theory]
    [InlineData(1, 1, false, 0)]
    [InlineData(9, 9, false, 0)] // a stall
    [InlineData(3, 1, false, 0)] // the system corrects its clock
    [InlineData(-3600, 1, false, 0)]
    [InlineData(61, 1, true, 60)]
    [InlineData(259_201, 1, true, 259_200)]
    [InlineData(600, 600, true, 0)] // the stopwatch runs on
    public void A_gap_between_two_rounds_or_a_jump_of_the_wall_clock_is_one_sleep(double wallSeconds, double stopwatchSeconds, bool slept, float missed)
    {
        var watch = new SleepWatch(FreshRun.Monday, 100);
        // The missed time is the wall clock's lead over the stopwatch: 61 s against 1 s gives 60.
        Assert.Equal((slept, missed), (watch.HasSlept(FreshRun.Monday.AddSeconds(wallSeconds), 100 + stopwatchSeconds, out var told), told));
        // An ordinary second later the same sleep must not be reported again.
        Assert.False(watch.HasSlept(FreshRun.Monday.AddSeconds(wallSeconds + 1), 101 + stopwatchSeconds, out _));
    }

    [Fact]
    public void A_stall_is_one_long_update_and_a_rest_is_none()
    {
        var pace = new Pace(0, 60);
        pace.Take(0);
        // Two seconds come as one update of 2 s, not as 120 short ones.
        Assert.Equal((1, 2f), pace.Take(2));
        // Rest gives the 60 s since the last take and leaves them out of the next one, which is an
        // ordinary sixtieth.
        Assert.Equal(60, pace.Rest(62), 0.001f);
        Assert.Equal((1, 1 / 60f), pace.Take(62));
    }
}
