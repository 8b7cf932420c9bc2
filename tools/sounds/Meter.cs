namespace Lumo.Sounds;

/// <summary>What the ear makes of a recording, in numbers.</summary>
internal sealed record Meter(double Loudness, double Peak, double Offset, double Start, double End, double Seam)
{
    /// <summary>The ear adds up about this much of a short sound.</summary>
    private const double Moment = 0.2;

    /// <summary>Measures a recording; loudness is that of its loudest moment, in decibels below full scale as an ear weighs them.</summary>
    public static Meter Read(float[] left, float[] right)
    {
        var power = new double[left.Length];
        foreach (var side in new[] { left, right })
        {
            var heard = Ear(side);
            for (var i = 0; i < power.Length; i++) power[i] += heard[i] * heard[i];
        }
        var window = Math.Min(power.Length, (int)(Moment * Tape.Rate));
        var sum = 0.0;
        var loudest = 0.0;
        for (var i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i >= window ? power[i - window] : 0);
            loudest = Math.Max(loudest, sum);
        }
        var edge = Math.Min(left.Length, Tape.Rate / 200);
        return new Meter(
            Decibels(Math.Sqrt(loudest / (Moment * Tape.Rate))),
            Decibels(Math.Max(left.Max(Math.Abs), right.Max(Math.Abs))),
            Decibels(Math.Max(Math.Abs(left.Average()), Math.Abs(right.Average()))),
            Decibels(Math.Max(Math.Abs(left[0]), Math.Abs(right[0]))),
            Decibels(Math.Max(left[^edge..].Max(Math.Abs), right[^edge..].Max(Math.Abs))),
            Math.Max(Leap(left), Leap(right)));
    }

    public static double Decibels(double value) => 20 * Math.Log10(Math.Max(value, 1e-6));

    /// <summary>How far the step from the end to the start exceeds the steps around it: above 1 a loop would tick.</summary>
    private static double Leap(float[] side)
    {
        // What an ear hears as a tick is a bend that the samples around it don't announce.
        double Bend(int i) => Math.Abs(side[(i + 1) % side.Length] - 2 * side[i % side.Length] + side[(i + side.Length - 1) % side.Length]);
        var usual = Enumerable.Range(side.Length - 2000, 1990).Concat(Enumerable.Range(side.Length + 10, 1990)).Max(Bend);
        return Enumerable.Range(side.Length - 2, 4).Max(Bend) / Math.Max(usual, 1e-5);
    }

    /// <summary>The ear's weighting of the broadcast standard: less bass, a little more treble.</summary>
    private static double[] Ear(float[] side)
    {
        var result = Array.ConvertAll(side, value => (double)value);
        Filter(result, 1681.97, 0.7072, 3.99984);
        Filter(result, 38.1355, 0.5003, double.NaN);
        return result;
    }

    /// <summary>A high shelf of some decibels, or a high pass where there is no gain.</summary>
    private static void Filter(double[] samples, double frequency, double quality, double gain)
    {
        var k = Math.Tan(Math.PI * frequency / Tape.Rate);
        var a0 = 1 + k / quality + k * k;
        var (b0, b1, b2) = (1.0, -2.0, 1.0);
        if (!double.IsNaN(gain))
        {
            var high = Math.Pow(10, gain / 20);
            var band = Math.Pow(high, 0.4996667741545416);
            (b0, b1, b2) = ((high + band * k / quality + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / quality + k * k) / a0);
        }
        var (a1, a2) = (2 * (k * k - 1) / a0, (1 - k / quality + k * k) / a0);
        var (x1, x2, y1, y2) = (0.0, 0.0, 0.0, 0.0);
        for (var i = 0; i < samples.Length; i++)
        {
            var x = samples[i];
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            samples[i] = y;
        }
    }
}
