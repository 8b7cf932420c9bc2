namespace Lumo.Sounds;

/// <summary>A stereo recording that the instruments play onto. The same seed gives the same recording.</summary>
internal sealed class Tape(double seconds, int seed)
{
    public const int Rate = SoundClip.Rate;

    public float[] Left { get; private set; } = new float[(int)(seconds * Rate)];

    public float[] Right { get; private set; } = new float[(int)(seconds * Rate)];

    /// <summary>For the small differences that keep two strokes from being the same.</summary>
    public Random Random { get; } = new(seed);

    public int Length => Left.Length;

    /// <summary>Some value around 1, at most so far away.</summary>
    public double About(double spread) => 1 + (Random.NextDouble() * 2 - 1) * spread;

    /// <summary>A damped sine: what every struck or plucked thing is made of. The decay is the time to fall by 60 dB.</summary>
    public void Tone(double at, double frequency, double level, double decay, double pan = 0, double attack = 0.0015, double bend = 0)
    {
        if (frequency > 16000 || level <= 0) return;
        var (left, right) = Sides(pan, level);
        var first = (int)(at * Rate);
        var count = Math.Min((int)(decay * 1.2 * Rate), Length - first);
        var rise = Math.Max(1, (int)(attack * Rate));
        var fall = Math.Exp(-6.9078 / (decay * Rate));
        var strength = 1.0;
        var phase = 0.0;
        for (var i = 0; i < count; i++)
        {
            var wave = Math.Sin(phase) * strength * (i < rise ? 0.5 - 0.5 * Math.Cos(Math.PI * i / rise) : 1);
            Left[first + i] += (float)(wave * left);
            Right[first + i] += (float)(wave * right);
            strength *= fall;
            phase += 2 * Math.PI * frequency / Rate * (bend == 0 ? 1 : Math.Pow(2, bend * i / Rate));
        }
    }

    /// <summary>Noise in a band that glides from one frequency to another; the swell says where in its length it is loudest.</summary>
    public void Air(double at, double length, double from, double to, double level, double width = 0.5, double swell = 0.4, double pan = 0, double panTo = double.NaN)
    {
        if (double.IsNaN(panTo)) panTo = pan;
        var first = (int)(at * Rate);
        var count = Math.Min((int)(length * Rate), Length - first);
        var (left1, left2, right1, right2) = (new Band(), new Band(), new Band(), new Band());
        for (var i = 0; i < count; i++)
        {
            var t = (double)i / count;
            var frequency = from * Math.Pow(to / from, t);
            var f = 2 * Math.Sin(Math.PI * Math.Min(frequency, 7000) / Rate);
            var loudness = Math.Pow(t < swell ? Math.Sin(Math.PI / 2 * t / swell) : Math.Cos(Math.PI / 2 * (t - swell) / (1 - swell)), 2);
            var (left, right) = Sides(pan + (panTo - pan) * t, level * loudness * Math.Sqrt(800 / frequency) * width * 2.3);
            // Both ears share most of the wind, but not all of it.
            var shared = Random.NextDouble() * 2 - 1;
            var (one, other) = (shared * 0.8 + (Random.NextDouble() * 2 - 1) * 0.6, shared * 0.8 + (Random.NextDouble() * 2 - 1) * 0.6);
            Left[first + i] += (float)(left2.Pass(left1.Pass(one, f, width), f, width) * left);
            Right[first + i] += (float)(right2.Pass(right1.Pass(other, f, width), f, width) * right);
        }
    }

    /// <summary>A held note that turns from one wave form towards a fuller one as it swells, and back as it sinks.</summary>
    public void Hold(double at, double length, double frequency, float[] wave, float[] full, double level, double attack, double release, double pan = 0, double vibrato = 0)
    {
        var (left, right) = Sides(pan, level);
        var first = (int)(at * Rate);
        var count = Math.Min((int)((length + release) * Rate), Length - first);
        var phase = Random.NextDouble() * wave.Length;
        var drift = Random.NextDouble() * 6.28;
        var pace = frequency * wave.Length / Rate;
        for (var i = 0; i < count; i++)
        {
            var t = (double)i / Rate;
            var rise = Math.Min(1, t / attack);
            var fall = t > length ? 1 - (t - length) / release : 1;
            var loudness = rise * rise * (3 - 2 * rise) * fall * fall * (3 - 2 * fall) * (1 + 0.08 * Math.Sin(t * 2.1 + drift));
            var index = (int)phase;
            var part = (float)(phase - index);
            var next = (index + 1) % wave.Length;
            var soft = wave[index] + (wave[next] - wave[index]) * part;
            var value = soft + (full[index] + (full[next] - full[index]) * part - soft) * loudness * (0.5 + 0.3 * Math.Sin(t * 1.3 + drift * 2));
            Left[first + i] += (float)(value * loudness * left);
            Right[first + i] += (float)(value * loudness * right);
            phase += pace * (1 + vibrato * Math.Min(1, t / 0.8) * Math.Sin(t * 30 + drift));
            if (phase >= wave.Length) phase -= wave.Length;
        }
    }

    /// <summary>Folds what rings beyond a length back onto the beginning, so that the end runs into the start.</summary>
    public void Wrap(int length)
    {
        for (var i = length; i < Length; i++)
        {
            Left[i % length] += Left[i];
            Right[i % length] += Right[i];
        }
        Cut(length);
    }

    public void Cut(int length) => (Left, Right) = (Left[..length], Right[..length]);

    /// <summary>Lets a band of noise through; two in a row keep the hiss out.</summary>
    private struct Band
    {
        private double _low, _band;

        public double Pass(double input, double f, double width)
        {
            _low += f * _band;
            return _band += f * (input - _low - width * _band);
        }
    }

    private static (double Left, double Right) Sides(double pan, double level)
    {
        var angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        return (Math.Cos(angle) * level, Math.Sin(angle) * level);
    }
}
