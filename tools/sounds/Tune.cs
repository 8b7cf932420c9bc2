using System.Globalization;

namespace Lumo.Sounds;

/// <summary>The menu's music: three parts of sixteen slow bars that lead into each other, and the last into the first.</summary>
internal static class Tune
{
    private const double Beat = 60.0 / 68;
    private const int Beats = 4;
    private const double Length = 3 * 16 * Beats * Beat;

    // Bass, held strings, and the harp's notes from below.
    private static readonly Dictionary<string, (string Bass, string Strings, string[] Harp)> Chords = new()
    {
        ["D"] = ("D2", "A3 D4 E4 F#4", ["D3", "A3", "E4", "F#4", "A4", "D5"]),
        ["D/F#"] = ("F#2", "A3 D4 F#4", ["F#3", "A3", "D4", "F#4", "A4", "E5"]),
        ["G"] = ("G2", "B3 D4 F#4", ["G3", "B3", "D4", "F#4", "B4", "D5"]),
        ["G6"] = ("G2", "B3 D4 E4", ["G3", "B3", "D4", "E4", "B4", "D5"]),
        ["G9"] = ("G2", "A3 B3 D4 F#4", ["G3", "D4", "F#4", "A4", "B4", "F#5"]),
        ["Em"] = ("E2", "B3 D4 G4", ["E3", "B3", "D4", "G4", "B4", "E5"]),
        ["Asus"] = ("A2", "A3 D4 E4", ["A3", "D4", "E4", "A4", "B4", "E5"]),
        ["A"] = ("A2", "A3 C#4 E4", ["A3", "C#4", "E4", "A4", "C#5", "E5"]),
        ["A/C#"] = ("C#3", "A3 E4", ["C#4", "E4", "A4", "B4", "E5", "A5"]),
        ["Bm"] = ("B2", "A3 D4 F#4", ["B3", "D4", "F#4", "A4", "D5", "F#5"]),
        ["Bm/A"] = ("A2", "B3 D4 F#4", ["A3", "D4", "F#4", "B4", "D5", "F#5"]),
        ["F#m"] = ("F#2", "A3 C#4 E4", ["F#3", "C#4", "E4", "A4", "C#5", "E5"]),
    };

    private static readonly string[] Harmony =
    [
        "D D/F# G G Em Asus D A/C# Bm Bm/A G D/F# Em Asus D D",
        "Bm G D/F# A/C# Bm G Em F#m G6 A F#m Bm Em D/F# G Asus",
        "G9 G9 D/F# D/F# Em Em Bm A G9 G9 D/F# Bm Em Em Asus A",
    ];

    // Each melody has a bar between two lines; a note is followed by its beats.
    private const string First = """
        F#5 1.5 E5 .5 D5 2 | A4 1 B4 1 D5 2 | B4 1.5 D5 .5 E5 2 | D5 3 - 1 |
        E5 1.5 F#5 .5 G5 1 F#5 1 | E5 2 D5 1 E5 1 | F#5 3 - 1 | - 2 E5 1 C#5 1 |
        D5 1.5 E5 .5 F#5 2 | A5 1.5 F#5 .5 E5 2 | D5 1 E5 1 B4 2 | A4 3 - 1 |
        G4 1 B4 1 D5 1 E5 1 | D5 2 E5 2 | D5 4 | - 4
        """;

    private const string Second = """
        F#5 3 E5 1 | D5 4 | A4 2 D5 2 | E5 3 - 1 |
        F#5 3 A5 1 | B5 2 A5 2 | G5 2 F#5 1 E5 1 | C#5 3 - 1 |
        B4 1 D5 1 G5 2 | E5 3 F#5 1 | A5 2 E5 2 | F#5 3 - 1 |
        G5 2 E5 2 | F#5 2 D5 2 | B4 2 D5 2 | E5 3 - 1
        """;

    private const string Third = """
        - 1 A5 1 F#5 2 | - 2 D5 2 | - 1 A5 1 E5 2 | - 4 |
        - 1 F#5 1 G5 2 | - 2 B4 2 | - 1 D5 1 A5 2 | E5 3 - 1 |
        B5 2 A5 2 | F#5 2 D5 2 | A5 2 F#5 2 | D5 4 |
        G5 2 F#5 1 E5 1 | D5 2 E5 2 | D5 2 B4 2 | C#5 2 E5 2
        """;

    /// <summary>What the harp plays under the last bar of a part, on its way into the next one.</summary>
    private static readonly string[] Turns = ["D4 E4 F#4 A4 B4 D5 E5", "A3 D4 E4 A4 B4 D5 F#5", "A3 C#4 E4 A4 B4 C#5 E5"];

    public static Recipe Recipe => new("44", "music", Kind.Music, Play) { Loop = Length, Seconds = Length + 7 };

    private static void Play(Tape t)
    {
        for (var part = 0; part < Harmony.Length; part++)
        {
            var chords = Harmony[part].Split(' ');
            for (var bar = 0; bar < chords.Length; bar++) Accompany(t, part, bar, chords[bar], (part * chords.Length + bar) * Beats * Beat);
            t.Run(Instruments.Harp, ((part + 1) * chords.Length * Beats - 2) * Beat, Beat / 4, Turns[part], 0.11, 0.6, 1);
        }
        var length = 16 * Beats * Beat;
        Sing(First, (beat, beats, note) => t.Thumb(beat * Beat, note, Touch(t, 0.25), 0.12, 1.3));
        // The second half of the first part is joined by a quiet glass, an octave up.
        Sing(First, (beat, beats, note) =>
        {
            if (beat >= 32 && beats >= 1) t.Glass(beat * Beat + 0.01, Up(note), Touch(t, 0.05), -0.45, 0.8);
        });
        Sing(Second, (beat, beats, note) => t.Flute(length + beat * Beat, beats * Beat * 0.92, note, 0.088, 0.1));
        Sing(Third, (beat, beats, note) =>
        {
            t.Glass(2 * length + beat * Beat, note, Touch(t, 0.17), 0.25, 1.2);
            t.Mallet(2 * length + beat * Beat, note, Touch(t, 0.11), 0.15);
            // A far mallet answers a beat later.
            if (beats >= 2) t.Mallet(2 * length + (beat + 1) * Beat, note, Touch(t, 0.05), -0.7, 1.2);
        });
    }

    private static void Accompany(Tape t, int part, int bar, string name, double at)
    {
        var (bass, strings, harp) = Chords[name];
        var swell = 0.85 + 0.15 * Math.Sin(Math.PI * (bar % 8) / 7);
        // The strings swell into their bar, the first ones out of the loop's end.
        t.Pad((at + Length - 0.35) % Length, Beats * Beat, strings, (part == 1 ? 0.032 : 0.026) * swell, 0.9, 1.3);
        Bass(t, at, bass, 0.26 * swell);
        if (part < 2 && bar % 2 == 1) Bass(t, at + 2.5 * Beat, bass, 0.13);
        // Under the flute's second half a thumb piano rocks between two notes.
        if (part == 1 && bar >= 8)
            for (var i = 0; i < 4; i++) t.Thumb(at + (i + 0.5) * Beat, harp[i % 2 == 0 ? 5 : 3], Touch(t, 0.06), 0.5);

        // Which string sounds on which eighth: the pattern changes with every part and answers itself in the next bar.
        int[] pattern = (part, bar % 2) switch
        {
            (0, 0) => [0, -1, 1, 2, -1, 3, 2, -1],
            (0, _) => [0, -1, 2, -1, 4, 3, -1, 1],
            (1, 0) => [0, 1, 2, 3, 4, 3, 2, 1],
            (1, _) => [0, 2, 1, 3, 5, 4, 3, 2],
            (_, 0) => [0, -1, -1, 2, -1, -1, 4, -1],
            _ => [0, 1, 2, 3, 4, 5, -1, -1],
        };
        for (var i = 0; i < pattern.Length; i++)
            if (pattern[i] >= 0)
                t.Harp(at + i * Beat / 2 + 0.012 * t.Random.NextDouble(), harp[pattern[i]], Touch(t, (i == 0 ? 0.17 : 0.12) * swell), -0.35 + 0.12 * pattern[i], 1.1);
    }

    private static void Bass(Tape t, double at, string note, double level)
    {
        var f = Instruments.Pitch(note);
        t.Tone(at, f, level, 6.5, 0, 0.014);
        t.Tone(at, f * 2, level * 0.5, 4, -0.1, 0.01);
        t.Tone(at, f * 3, level * 0.22, 2, 0.1, 0.008);
        t.Tone(at, f * 4, level * 0.08, 1, 0, 0.006);
    }

    /// <summary>Reads a melody: first beat, length in beats and name of each note.</summary>
    private static void Sing(string melody, Action<double, double, string> play)
    {
        var words = melody.Split([' ', '|', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries);
        var beat = 0.0;
        for (var i = 0; i < words.Length; i += 2)
        {
            var beats = double.Parse(words[i + 1], CultureInfo.InvariantCulture);
            if (words[i] != "-") play(beat, beats, words[i]);
            beat += beats;
        }
    }

    private static string Up(string note) => note[..^1] + (char)(note[^1] + 1);

    private static double Touch(Tape t, double level) => level * t.About(0.1);
}
