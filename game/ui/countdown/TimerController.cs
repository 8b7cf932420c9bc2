/*
 * Drives one countdown label, either towards a date or through game seconds. StartTimer stores the
 * goal and the callback, picks the plain or rich text and sets isCounting, at once or after a
 * delay. From then on OnUpdate passes control to CountSeconds or CountToDate by timeCase. Both
 * compare the whole second with _lastSecond, so a text is built only when that second changes.
 * Date countdowns finish in End, which stops and then runs the callback; game-second ones finish
 * in StopTimer, which raises TimerEnd.
 */
using System.Collections;
using System.Globalization;
using Brio.Tavik.Tools.Internal;
using BrioBase;
using Lumo;

/// <summary>Counts down to a date, or some game seconds, on a text.</summary>
public sealed class TimerController : Component
{
    private int _lastSecond = int.MinValue;
    /// <summary>
    /// Game seconds left. Only the TimeSpan overload of StartTimer sets it, so an INGAME countdown
    /// has to start through that one or the one with separate units.
    /// </summary>
    private float _remaining;
    private Action? _timeEndAction;
    private DateTime _endDate;

    public BrioText? timerText;
    public BrioRichText? richTimerText;

    /// <summary>A text beside the countdown that says "Claim".</summary>
    public BrioText? claimText;

    public ClockIconLoop? clockIcon;

    /// <summary>The button that holds the countdown.</summary>
    public SlideAnimator? buttonSlider;

    public bool startWithDelay;
    public float delayTime;

    /// <summary>The button slides away at the end.</summary>
    public bool closeButtonWhenFinished;

    public TimeCase timeCase = TimeCase.DATETIME;
    public TimeFormat timeFormat;
    public TimeScale timeScale = TimeScale.HOURS;
    public TextType textType;

    public bool isCounting;

    /// <summary>Called whenever the countdown stops.</summary>
    public event Action? TimerEnd;

    private bool Rich => textType == TextType.RICHTEXT && richTimerText is not null && !BrioUtils.IsItWeirdLanguage();

    /// <param name="endDate">Local or UTC, by its kind.</param>
    public void StartTimer(DateTime endDate, Action? action)
    {
        _endDate = endDate;
        _timeEndAction = action;
        // No second equals this, so the first update after a restart writes even if the same
        // number was shown before.
        _lastSecond = int.MinValue;
        Show(Rich);
        claimText?.SetText(LanguageScript.ClaimText);
        // A date already past shows the closing text now, but the callback waits for an update
        // that counts.
        if (Clock.Until(endDate) <= TimeSpan.Zero) ShowOver();
        if (startWithDelay) StartRoutine(CountLater());
        else isCounting = true;
        clockIcon?.StartLoop();
    }

    public void StartTimer(int seconds, int minutes, int hours, Action? action) => StartTimer(new TimeSpan(hours, minutes, seconds), action);

    public void StartTimer(TimeSpan timeSpan, Action? action)
    {
        _remaining = (float)timeSpan.TotalSeconds;
        StartTimer(Clock.UtcNow + timeSpan, action);
    }

    /// <summary>
    /// isCounting falls before TimerEnd is raised, so a handler that starts a new count isn't
    /// switched off again here.
    /// </summary>
    public void StopTimer()
    {
        isCounting = false;
        TimerEnd?.Invoke();
        clockIcon?.StopTimer();
        if (closeButtonWhenFinished) buttonSlider?.SendBack();
    }

    public void PauseTimer() => isCounting = false;

    /// <summary>
    /// A date doesn't wait for the delay: 60 seconds with a delay of 5 begin at about 55. Game
    /// seconds begin at the full 60.
    /// </summary>
    private IEnumerator CountLater()
    {
        yield return Wait.Seconds(delayTime);
        isCounting = true;
    }

    protected override void OnUpdate()
    {
        if (!isCounting) return;
        if (timeCase == TimeCase.INGAME) CountSeconds();
        else CountToDate(Clock.Until(_endDate));
    }

    private void CountSeconds()
    {
        _remaining -= Clock.Delta;
        // The cast cuts towards zero, so everything from 0.9 down to -0.9 is second 0; a running
        // count stops on reaching -1.
        var second = (int)_remaining;
        if (second == _lastSecond) return;
        if (_remaining < 0) StopTimer();
        else Write(Minutes(TimeSpan.FromSeconds(_lastSecond = second)));
    }

    private void CountToDate(TimeSpan left)
    {
        // Floor, unlike a cast, turns -0.2 into -1, so passing zero counts as a new second and
        // reaches End.
        var second = (int)Math.Floor(left.TotalSeconds);
        if (second == _lastSecond) return;
        _lastSecond = second;
        if (left < TimeSpan.Zero) End();
        else if (timeFormat == TimeFormat.WATCH) Write(Watch(left));
        else if (left.TotalDays > 1) Write(Units((left.Days, 0), (left.Hours, 1)));
        else if (left.TotalMinutes is > 60 and < 24 * 60)
            Write(timeFormat == TimeFormat.STRING ? Units((left.Hours, 1), (left.Minutes, 2)) : Hours(left));
        else if (left.TotalMinutes < 60)
        {
            if (left.TotalSeconds < 1) ShowOver();
            else if (timeFormat == TimeFormat.STRINGWATCH) Write(Hours(left));
            else Write(left.Minutes == 0 ? Unit(left.Seconds, 3) : $"{Unit(left.Minutes, 2)} {Unit(left.Seconds, 3)}");
            // STRINGWATCH ends within the last second; the other formats end on the first update
            // below zero.
            if (left.TotalSeconds < 1 && timeFormat == TimeFormat.STRINGWATCH) End();
        }
    }

    private void End()
    {
        StopTimer();
        _timeEndAction.SafeInvoke();
    }

    private string Watch(TimeSpan left) => timeScale switch
    {
        TimeScale.SECONDS => BrioUtils.SeperateThausand((int)MathF.Round((float)left.TotalSeconds)),
        TimeScale.HOURS when left.TotalHours > 1 => Hours(left),
        _ => Minutes(left),
    };

    /// <summary>
    /// Days are folded into the hours: 2 days and 2 hours give 50:00:00.
    /// </summary>
    private static string Hours(TimeSpan time) => string.Create(CultureInfo.InvariantCulture, $"{(int)time.TotalHours:00}:{time.Minutes:00}:{time.Seconds:00}");

    private static string Minutes(TimeSpan time) => time.ToString(@"mm\:ss", CultureInfo.InvariantCulture);

    /// <summary>The smaller unit is left out when there is none of it.</summary>
    private static string Units((int Count, int Letter) large, (int Count, int Letter) small) =>
        Unit(large.Count, large.Letter) + (small.Count == 0 ? "" : " " + Unit(small.Count, small.Letter));

    /// <summary>
    /// The letter is an index into DHMSText, split at colons, from 0 for days to 3 for seconds; a
    /// missing part adds nothing.
    /// </summary>
    private static string Unit(int count, int letter) =>
        BrioUtils.SeperateThausand(count) + LanguageScript.DHMSText.Split(':').ElementAtOrDefault(letter);

    private void Write(string text)
    {
        if (!Rich)
        {
            if (timerText?.Text != text) timerText?.SetText(text);
            return;
        }
        // The spacing follows the font size: at 36, characters are 20 wide, a colon is drawn in by
        // 4 on both sides and a space takes 10.8.
        var size = richTimerText!.Size;
        text = text.Replace(":", $"<space={Number(size / -9)}>:<space={Number(size / -9)}>")
            .Replace(" ", $"<mspace={Number(size * 0.3f)}> </mspace>");
        text = $"<mspace={Number(size / 1.8f)}>{text}</mspace>";
        if (richTimerText.Text != text) richTimerText.SetText(text);

        static string Number(float number) => number.ToString("G7", CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The closing text stands on the plain label, so the rich one is hidden until StartTimer
    /// chooses again.
    /// </summary>
    private void ShowOver()
    {
        Show(rich: false);
        if (timerText?.Text != LanguageScript.OverText) timerText?.SetText(LanguageScript.OverText);
    }

    private void Show(bool rich)
    {
        if (timerText is not null) timerText.Node.Active = !rich;
        if (richTimerText is not null) richTimerText.Node.Active = rich;
    }
}
