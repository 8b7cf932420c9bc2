namespace Lumo.Sounds;

/// <summary>The game's small orchestra: soft mallets, plucks, glass, wood and air. Notes are written "F#5", several with spaces.</summary>
internal static class Instruments
{
    private static readonly float[] Strings = Wave(1, 0.4, 0.2, 0.08, 0.04);
    private static readonly float[] FullStrings = Wave(0.8, 0.62, 0.5, 0.36, 0.28, 0.2, 0.15, 0.12, 0.08, 0.06);
    private static readonly float[] Breath = Wave(1, 0.16, 0.06);
    private static readonly float[] FullBreath = Wave(1, 0.42, 0.22, 0.1, 0.05, 0.03);

    /// <summary>The frequency of a note.</summary>
    public static double Pitch(string note)
    {
        var step = "C D EF G A B".IndexOf(note[0]) + (note[1] == '#' ? 1 : 0);
        return 440 * Math.Pow(2, (step - 9) / 12.0 + (note[^1] - '4'));
    }

    /// <summary>A wooden bar under a felt mallet.</summary>
    public static void Mallet(this Tape tape, double at, string note, double level = 0.5, double pan = 0, double ring = 1)
    {
        var f = Pitch(note) * tape.About(0.0008);
        var decay = 1.25 * ring * Math.Pow(440 / f, 0.45);
        tape.Tone(at, f, level, decay, pan, 0.002);
        tape.Tone(at, f * 1.0025, level * 0.22, decay * 1.2, -pan, 0.004);
        tape.Tone(at, f * 2.01, level * 0.07, decay * 0.6, pan + 0.05, 0.003);
        tape.Tone(at, f * 3.98, level * 0.24 * tape.About(0.2), decay * 0.3, pan + 0.1, 0.001);
        tape.Tone(at, f * 9.6, level * 0.05, decay * 0.1, pan - 0.1, 0.0005);
        tape.Air(at, 0.022, f * 1.6, f * 0.9, level * 0.3, 0.8, 0.1, pan);
    }

    /// <summary>A metal tongue on a hollow box, plucked by a thumb.</summary>
    public static void Thumb(this Tape tape, double at, string note, double level = 0.5, double pan = 0, double ring = 1)
    {
        var f = Pitch(note) * tape.About(0.001);
        var decay = 1.9 * ring * Math.Pow(440 / f, 0.4);
        tape.Tone(at, f, level, decay, pan, 0.0012);
        tape.Tone(at, f * 2.003, level * 0.2, decay * 0.55, pan + 0.15);
        tape.Tone(at, f * 3.01, level * 0.09, decay * 0.35, pan + 0.1);
        tape.Tone(at, f * 5.41, level * 0.15 * tape.About(0.25), decay * 0.18, pan - 0.15, 0.0008);
        tape.Tone(at, f * 8.87, level * 0.06, decay * 0.09, pan + 0.2, 0.0005);
        tape.Tone(at, 186, level * 0.12, 0.09, pan);
        tape.Air(at, 0.012, 2600, 1800, level * 0.16, 0.9, 0.1, pan);
    }

    /// <summary>A harp's string: many partials, the high ones gone first.</summary>
    public static void Harp(this Tape tape, double at, string note, double level = 0.5, double pan = 0, double ring = 1)
    {
        var f = Pitch(note) * tape.About(0.0007);
        var decay = 2.6 * ring * Math.Pow(330 / f, 0.5);
        for (var n = 1; n <= 12; n++)
        {
            var strength = Math.Pow(n, -1.2) * Math.Abs(Math.Sin(Math.PI * n * 0.27)) * 1.25;
            tape.Tone(at, f * n * Math.Sqrt(1 + 0.00012 * n * n), level * strength, decay / (1 + 0.33 * (n - 1)), pan + 0.06 * (n % 3 - 1), 0.001);
        }
        tape.Air(at, 0.01, f * 5, f * 3, level * 0.12, 0.7, 0.15, pan);
    }

    /// <summary>A rubbed and struck glass with a slow beat in it.</summary>
    public static void Glass(this Tape tape, double at, string note, double level = 0.5, double pan = 0, double ring = 1)
    {
        var f = Pitch(note) * tape.About(0.0006);
        var decay = 2.1 * ring * Math.Pow(880 / f, 0.5);
        tape.Tone(at, f, level * 0.75, decay, pan - 0.12, 0.002);
        tape.Tone(at, f + 0.9, level * 0.4, decay * 1.1, pan + 0.12, 0.003);
        tape.Tone(at, f * 2.005, level * 0.2, decay * 0.6, pan + 0.2);
        tape.Tone(at, f * 2.76, level * 0.13 * tape.About(0.2), decay * 0.35, pan - 0.2, 0.001);
        tape.Tone(at, f * 5.4, level * 0.05, decay * 0.14, pan, 0.0008);
    }

    /// <summary>A small coin: metal partials that don't agree with each other.</summary>
    public static void Coin(this Tape tape, double at, string note, double level = 0.4, double pan = 0, double ring = 1)
    {
        var f = Pitch(note) * tape.About(0.002);
        tape.Tone(at, f, level, 0.55 * ring, pan, 0.0008);
        tape.Tone(at, f * 1.504, level * 0.4, 0.4, pan + 0.15, 0.0008);
        tape.Tone(at, f * 2.31, level * 0.24, 0.22, pan - 0.15, 0.0006);
        tape.Tone(at, f * 3.47, level * 0.12, 0.12, pan, 0.0005);
        tape.Air(at, 0.008, 7000, 6000, level * 0.2, 0.6, 0.1, pan);
    }

    /// <summary>Wood on wood: a few short modes and a tick.</summary>
    public static void Wood(this Tape tape, double at, double frequency, double level = 0.5, double pan = 0, double ring = 1)
    {
        var f = frequency * tape.About(0.015);
        tape.Tone(at, f, level, 0.075 * ring, pan, 0.0008);
        tape.Tone(at, f * 2.57, level * 0.45, 0.045 * ring, pan + 0.1, 0.0006);
        tape.Tone(at, f * 4.83, level * 0.2, 0.025 * ring, pan - 0.1, 0.0005);
        tape.Air(at, 0.006, 3200, 2200, level * 0.35, 0.8, 0.12, pan);
    }

    /// <summary>Something heavy and soft: a low tone that falls as it fades.</summary>
    public static void Thump(this Tape tape, double at, double frequency, double level = 0.7, double decay = 0.35, double pan = 0)
    {
        tape.Tone(at, frequency, level, decay, pan, 0.002, -3);
        tape.Tone(at, frequency * 1.9, level * 0.35, decay * 0.5, pan, 0.001, -2);
        tape.Air(at, 0.05, 500, 160, level * 0.4, 0.9, 0.08, pan);
    }

    /// <summary>Paper that is turned, pushed or dealt.</summary>
    public static void Paper(this Tape tape, double at, double length, double level = 0.4, double pan = 0, double panTo = 0)
    {
        tape.Air(at, length, 1100, 2300, level, 0.7, 0.55, pan, panTo);
        for (var i = 0; i < length * 60; i++)
        {
            var t = tape.Random.NextDouble();
            tape.Air(at + t * length * 0.9, 0.006 + 0.008 * tape.Random.NextDouble(), 4200, 2400, level * 0.35 * tape.Random.NextDouble(), 0.5, 0.2, pan + (panTo - pan) * t);
        }
    }

    /// <summary>A soft choir of strings that swells and lets go.</summary>
    public static void Pad(this Tape tape, double at, double length, string notes, double level = 0.12, double attack = 0.5, double release = 0.9)
    {
        foreach (var note in notes.Split(' '))
            for (var side = -1; side <= 1; side++)
                tape.Hold(at, length, Pitch(note) * (1 + side * 0.0021), Strings, FullStrings, level * 0.6, attack * tape.About(0.15), release, side * 0.75);
    }

    /// <summary>A wooden flute with a little breath.</summary>
    public static void Flute(this Tape tape, double at, double length, string note, double level = 0.25, double pan = 0)
    {
        var f = Pitch(note);
        tape.Hold(at, length, f, Breath, FullBreath, level, 0.11, 0.28, pan, 0.0035);
        tape.Air(at, length + 0.15, f * 2, f * 2, level * 0.09, 0.25, 0.2, pan);
    }

    /// <summary>One note after the other, a little louder towards the end.</summary>
    public static void Run(this Tape tape, Stroke play, double at, double gap, string notes, double level = 0.4, double width = 0.5, double ring = 1)
    {
        var each = notes.Split(' ');
        for (var i = 0; i < each.Length; i++)
        {
            var t = each.Length == 1 ? 0.5 : i / (each.Length - 1.0);
            play(tape, at + i * gap + tape.Random.NextDouble() * 0.004, each[i], level * (0.75 + 0.25 * t), width * (2 * t - 1), ring);
        }
    }

    /// <summary>Glass dust: high notes of the key, scattered and thinning out.</summary>
    public static void Sparkle(this Tape tape, double at, double length, int count, double level = 0.12)
    {
        string[] notes = ["D6", "E6", "F#6", "A6", "B6", "D7", "E7", "F#7"];
        for (var i = 0; i < count; i++)
        {
            var t = Math.Pow((i + tape.Random.NextDouble()) / count, 1.3);
            tape.Glass(at + t * length, notes[tape.Random.Next(notes.Length)], level * (1 - 0.6 * t) * tape.About(0.3), tape.Random.NextDouble() * 1.6 - 0.8, 0.5);
        }
    }

    private static float[] Wave(params double[] partials)
    {
        var wave = new float[2048];
        for (var i = 0; i < wave.Length; i++)
            for (var n = 0; n < partials.Length; n++)
                wave[i] += (float)(partials[n] * Math.Sin(2 * Math.PI * (n + 1) * i / wave.Length));
        return wave;
    }
}
