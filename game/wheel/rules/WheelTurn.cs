using Lumo;

/// <summary>The way of a disc or pin from its angle to a rest inside the drawn slice. Angles are counter-clockwise; the turn is clockwise.</summary>
public sealed record WheelTurn(float Start, float Degrees, float Seconds, Func<float, float> Curve)
{
    /// <summary>The day's free spin is so much longer.</summary>
    private const float FreeSpinExtra = 2;

    /// <summary>A short push and a long run-out; the higher the power, the longer the last slices creep past.</summary>
    private static readonly Func<float, float>[] Curves = [RunOut(2.4f), RunOut(2.7f), RunOut(3), RunOut(3.3f), RunOut(3.6f)];

    public float End => Normal(Start - Degrees);

    /// <param name="start">The angle of what will turn.</param>
    /// <param name="isFree">The day's free spin, from the button.</param>
    public static WheelTurn Plan(WheelParameters parameters, FortuneWheelType wheel, FortuneWheelRotationType turning, int slice, float start, bool isFree)
    {
        var golden = wheel == FortuneWheelType.GOLDEN;
        var seconds = parameters.Between(golden ? "goldenDuration" : "duration");
        var speed = parameters.Between(golden ? "goldenSpinPerSecond" : "spinPerSecond");
        if (isFree)
        {
            speed *= 2 * (seconds + FreeSpinExtra) / seconds;
            seconds += FreeSpinExtra;
        }
        var (width, margin, first) = golden ? (60f, 15f, 0f) : (45f, 10f, 22.5f);
        var wholeTurns = Math.Max(0, MathF.Ceiling(speed * seconds + first / 360) - 1);
        // Clockwise from the top of the disc to where the pin will point.
        var stop = first + width * slice + Dice.Range(margin - width / 2, width / 2 - margin);
        start = Normal(start);
        var degrees = 360 * wholeTurns + start + (turning == FortuneWheelRotationType.PIN ? stop : -stop);
        while (degrees < 360) degrees += 360;
        return new(start, degrees, seconds, Curves[Dice.Range(0, Curves.Length)]);
    }

    /// <summary>The same direction, from 0 up to 360.</summary>
    public static float Normal(float degrees) => (degrees % 360 + 360) % 360;

    public float AngleAfter(float seconds) => seconds >= Seconds ? End : Normal(Start - Degrees * Curve(seconds / Seconds));

    private static Func<float, float> RunOut(float power) => t => 1 - MathF.Pow(1 - MathF.Pow(t, 1.3f), power);
}
