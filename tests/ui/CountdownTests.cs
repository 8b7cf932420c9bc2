/*
 * Checks the timers' texts and endings on a clock that the tests set themselves. Most bodies call
 * Timer first, which puts the clock at ten in the morning UTC on a fixed day and opens a
 * TimerController with a plain and a rich text. They then choose a format, start the timer and let
 * time pass through Stage or Finger before reading the text. The frame rate display and the
 * turning clock hand are tried here too, on nodes of their own.
 */
using System.Globalization;
using Lumo;
using Xunit;

/// <summary>Countdowns write what is left, and end once.</summary>
public class CountdownTests
{
    /// <summary>
    /// STRING names at most two neighbouring units, so 2 days, 5 hours and 10 minutes lose the
    /// minutes. STRINGWATCH writes the same from a day on and hours, minutes and seconds below it.
    /// WATCH turns days into hours, 24 + 2 = 26, and leaves the hours out when there are none. Half
    /// a second already counts as over.
    /// </summary>
    [Theory]
    [InlineData("STRING", "2.05:10:00", "2d 5h")]
    [InlineData("STRING", "1.00:30:00", "1d")]
    [InlineData("STRING", "1.00:00:00", "")]
    [InlineData("STRING", "03:00:30", "3h")]
    [InlineData("STRING", "01:00:00", "")]
    [InlineData("STRING", "00:45:05", "45m 5s")]
    [InlineData("STRING", "00:00:40", "40s")]
    [InlineData("STRING", "00:00:00.5", "Over")]
    [InlineData("STRINGWATCH", "2.05:10:00", "2d 5h")]
    [InlineData("STRINGWATCH", "05:10:03", "05:10:03")]
    [InlineData("STRINGWATCH", "00:10:03", "00:10:03")]
    [InlineData("WATCH", "1.02:00:00", "26:00:00")]
    [InlineData("WATCH", "00:10:03", "10:03")]
    public void The_time_left_is_written(string format, string left, string text) => FreshRun.Of(Written, format, left, text);

    private static void Written(string format, string left, string text)
    {
        var timer = Timer();
        timer.timeFormat = Enum.Parse<TimeFormat>(format);
        // The date stands still for the first frame.
        timer.StartTimer(Clock.Now + TimeSpan.Parse(left, CultureInfo.InvariantCulture), null);
        Stage.Frame(0);
        Assert.Equal(text, timer.timerText!.Text);
    }

    /// <summary>Clocks that change on the way: in spring, in autumn, and where that day has no midnight or two.</summary>
    [Theory]
    [InlineData("Europe/Berlin", "2024-03-30 23:30", "22:30:00")]
    [InlineData("Europe/Berlin", "2024-10-26 22:30", "24:30:00")]
    [InlineData("Africa/Cairo", "2024-04-25 20:00", "02:00:00")]
    [InlineData("America/Havana", "2024-11-03 02:00", "02:00:00")]
    public void Midnight_is_as_far_as_it_is(string zone, string utc, string text) => FreshRun.Of(ToMidnight, zone, utc, text);

    private static void ToMidnight(string zone, string utc, string text)
    {
        // Timer sets the clock itself, so the zone and the time under test have to be set after
        // it.
        var timer = Timer();
        Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        Clock.Set(DateTime.Parse(utc, CultureInfo.InvariantCulture));
        timer.timeFormat = TimeFormat.WATCH;
        // In Berlin the spring example starts at 00:30 and the day has only 23 hours, which leaves
        // 22:30; the autumn day has 25 and leaves 24:30. Cairo skips midnight, and the count runs
        // to the moment of the jump. Havana has it twice, and the first one counts: 22:00 to 24:00
        // is two hours.
        timer.StartTimer(Clock.Now.Date.AddDays(1), null);
        Stage.Frame(0);
        Assert.Equal((text, text), (timer.timerText!.Text, FortuneWheelHelper.CountdownText()));
    }

    [Fact]
    public void A_journey_is_noticed_on_coming_back_and_after_a_minute() => FreshRun.Of(Journey);

    private static void Journey()
    {
        var timer = Timer();
        timer.timeFormat = TimeFormat.WATCH;
        // The system's own setting: no test has chosen this zone.
        foreach (var (zone, arrive, left) in new (string, Action, string)[]
                 {
                     ("Asia/Tokyo", static () => Stage.Focus(true), "04:59:5"),
                     ("America/New_York", static () => Finger.Wait(61), "18:58:5"),
                     ("Asia/Tokyo", static () => Stage.WakeUp(3600), "03:58:5"),
                 })
        {
            Environment.SetEnvironmentVariable("TZ", zone);
            // Each arrival is another way to notice the new zone. It is 19:00 in Tokyo at first,
            // so just under five hours are left. The 61 seconds of waiting make it 05:01 in New
            // York, and the hour asleep then makes it 20:01 in Tokyo.
            arrive();
            timer.StartTimer(Clock.Now.Date.AddDays(1), null);
            Finger.Wait(0.1f);
            Assert.StartsWith(left, timer.timerText!.Text);
        }
    }

    private static TimerController Timer()
    {
        // The clock and the words are set before the node opens, so that the timer never meets
        // those of the machine.
        Clock.Set(new(2024, 1, 15, 10, 0, 0, DateTimeKind.Utc));
        (LanguageScript.DHMSText, LanguageScript.OverText) = ("d:h:m:s", "Over");
        var node = new Node("Quest")
        {
            new TimerController().Out(out var timer),
            new Node("Text") { new BrioText().Out(out timer.timerText) },
            new Node("Rich") { new BrioRichText(Look.Heading.At(36)).Out(out timer.richTimerText) },
        };
        Finger.Open(node);
        return timer;
    }

    [Fact]
    public void It_ends_once_and_starts_anew() => FreshRun.Of(Ends);

    private static void Ends()
    {
        var (ended, stopped) = (0, 0);
        var timer = Timer();
        timer.TimerEnd += () => stopped++;
        timer.timeFormat = TimeFormat.STRINGWATCH;
        for (var round = 1; round <= 2; round++)
        {
            // The first number is seconds. After half a second 1.5 are left, and the text rounds
            // down to 1.
            timer.StartTimer(2, 0, 0, () => ended++);
            Finger.Wait(0.5f);
            Assert.Equal("00:00:01", timer.timerText!.Text);
            Finger.Wait(3);
            // Both counts run on over the rounds, so they equal the round only if each ending is
            // reported once. TimerEnd is joined once and serves both rounds.
            Assert.Equal(("Over", round, round, false), (timer.timerText.Text, ended, stopped, timer.isCounting));
        }
    }

    [Fact]
    public void Game_time_stands_still_with_the_game_and_digits_keep_their_width() => FreshRun.Of(GameTime);

    private static void GameTime()
    {
        var timer = Timer();
        timer.timeCase = TimeCase.INGAME;
        timer.textType = TextType.RICHTEXT;
        timer.StartTimer(5, 0, 0, null);
        Finger.Wait(0.1f);
        // About 4.9 seconds are left when the game stops, and ten seconds of waiting must not
        // change the 04.
        Clock.Scale = 0;
        Finger.Wait(10);
        Assert.Equal("<mspace=20>00<space=-4>:<space=-4>04</mspace>", timer.richTimerText!.Text);
        Assert.True(timer.richTimerText.Node.Active && !timer.timerText!.Node.Active);
        Clock.Scale = 1;
        Finger.Wait(6);
        Assert.False(timer.isCounting);
        Assert.Equal("<mspace=20>00<space=-4>:<space=-4>00</mspace>", timer.richTimerText.Text);
    }

    [Theory]
    [InlineData("0", "0")]
    [InlineData("58", "60")]
    public void Testers_alone_see_the_frame_rate(string menu, string shown) => FreshRun.Of(FrameRate, $"{menu} {shown}");

    private static void FrameRate(string example)
    {
        // The example holds two numbers, the setting and the text expected for it. With 0 the node
        // switches itself off; with 58 it stays and shows the rate.
        PlayerPrefsManager.SetHiddenMenu(int.Parse(example.Split(' ')[0], CultureInfo.InvariantCulture));
        var node = new Node("FrameRate") { new Label().Out(out var text), new FPSCalculator() };
        Finger.Open(node);
        Finger.Wait(1);
        Assert.Equal((example.Split(' ')[1], example.StartsWith('5')), (text.Text, node.Active));
    }

    [Fact]
    public void A_clock_s_hand_turns_a_quarter_a_second_and_can_start_again() => FreshRun.Of(Clockwork);

    private static void Clockwork()
    {
        var hand = new Node("Hand");
        var clock = new ClockIconLoop { clockHand = hand };
        Finger.Open(new Node("Clock") { clock, hand });
        clock.StartLoop();
        // The second call must not start a second loop beside the first, which would turn the hand
        // too far.
        clock.StartLoop();
        Finger.Wait(1);
        Assert.Equal(0, hand.Rotation, 1);
        // The hand rests for the first second, so 3.1 seconds make two quarter turns, to -180.
        // After the restart 2.1 seconds make one, counted from where it stopped.
        Finger.Wait(2.1f);
        Assert.InRange(hand.Rotation, -190, -180);
        clock.StopTimer();
        Finger.Wait(1);
        var stopped = hand.Rotation;
        clock.StartLoop();
        Finger.Wait(2.1f);
        Assert.InRange(hand.Rotation, stopped - 100, stopped - 90);
    }
}
