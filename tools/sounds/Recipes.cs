using static Lumo.Sounds.Instruments;
using static Lumo.Sounds.Kind;

namespace Lumo.Sounds;

/// <summary>Every sound of the game. All of them live on the notes D E F# A B, so whatever sounds together fits together.</summary>
internal static class Recipes
{
    private static readonly Stroke Mallet = Instruments.Mallet, Thumb = Instruments.Thumb, Harp = Instruments.Harp, Glass = Instruments.Glass, Coin = Instruments.Coin;

    /// <summary>The eight steps of a swiped word: from the fifth up to the key note.</summary>
    public static readonly string[] Steps = ["A4", "B4", "D5", "E5", "F#5", "A5", "B5", "D6"];

    public static IEnumerable<Recipe> All => [.. Letters, .. Play, .. Screens, .. Shop, .. Wheel, .. Days, .. LevelEnd, .. Claims, .. Butterflies, Tune.Recipe];

    private static IEnumerable<Recipe> Letters =>
    [
        .. Steps.Select((note, i) => new Recipe($"{23 + i}", $"letter-{i + 1}", Tap, t =>
        {
            t.Mallet(0, note, 0.5, ring: 0.8);
            t.Thumb(0.002, note, 0.2, ring: 0.5);
            t.Wood(0, 700 + 60 * i, 0.07);
        }) { Mono = true }),
        .. Steps.Select((note, i) => new Recipe($"{15 + i}", $"letter-back-{i + 1}", Tap, t =>
        {
            // The same bar, touched by a hand: shorter, darker, sinking a little.
            t.Tone(0, Pitch(note), 0.5, 0.24, 0, 0.004, -0.5);
            t.Tone(0, Pitch(note) * 2, 0.06, 0.1, 0, 0.003);
            t.Wood(0, 480 + 40 * i, 0.12);
            t.Air(0.01, 0.07, 1400, 700, 0.05);
        }) { Mono = true, Softer = 1.2 }),
        new("42", "letter-place", Move, t =>
        {
            // Many fall within half a second, under the chord of a found word.
            t.Wood(0, 587, 0.4);
            t.Mallet(0.004, "D5", 0.12, ring: 0.3);
            t.Tone(0, 220, 0.3, 0.07);
        }) { Mono = true, Softer = 1.2 },
        new("31", "letters-shuffle", Move, t =>
        {
            string[] notes = ["D5", "A4", "B4", "F#5", "E5", "A5", "D5"];
            t.Air(0, 0.5, 500, 1500, 0.22, 0.6, 0.5, -0.6, 0.6);
            for (var i = 0; i < notes.Length; i++)
            {
                t.Wood(0.02 + i * 0.055 * t.About(0.1), 560 + 70 * (i * 3 % 7), 0.3, 0.6 * Math.Sin(i * 2.0));
                t.Mallet(0.03 + i * 0.055, notes[i], 0.14, 0.5 * Math.Sin(i * 2.0), 0.35);
            }
        }),
        new("79", "letters-change", Move, t =>
        {
            t.Air(0, 0.36, 1800, 600, 0.2, 0.6, 0.3, 0.4, -0.4);
            t.Run(Mallet, 0.05, 0.045, "A5 F#5 E5 D5", 0.2, ring: 0.4);
        }),
    ];

    private static IEnumerable<Recipe> Play =>
    [
        new("36", "word-found", Answer, t =>
        {
            t.Run(Mallet, 0, 0.065, "D5 F#5 A5", 0.45);
            t.Mallet(0.195, "D6", 0.5, 0.1, 1.2);
            t.Glass(0.2, "A5", 0.16, -0.3);
            t.Glass(0.2, "F#6", 0.12, 0.4);
            t.Harp(0.195, "D4", 0.22);
        }),
        new("33", "word-same", Answer, t =>
        {
            t.Mallet(0, "B4", 0.45, -0.15, 0.45);
            t.Mallet(0.13, "B4", 0.4, 0.15, 0.45);
            t.Wood(0, 494, 0.12);
            t.Wood(0.13, 494, 0.12);
        }),
        new("34", "word-extra", Answer, t =>
        {
            t.Run(Thumb, 0, 0.07, "A5 B5 D6 F#6", 0.4);
            t.Coin(0.3, "A6", 0.16, 0.2);
            t.Sparkle(0.25, 0.4, 5, 0.08);
        }),
        new("35", "word-wrong", Answer, t =>
        {
            // A friendly no: two soft knocks that sink, never a buzzer.
            t.Mallet(0, "E4", 0.5, -0.1, 0.3);
            t.Wood(0, 330, 0.25);
            t.Mallet(0.12, "B3", 0.55, 0.1, 0.35);
            t.Wood(0.12, 250, 0.3);
        }),
        new("37", "hint", Answer, t =>
        {
            t.Air(0, 0.3, 900, 4200, 0.12, 0.5, 0.8);
            t.Glass(0.12, "F#6", 0.3);
            t.Glass(0.19, "B6", 0.26);
            t.Mallet(0.12, "D5", 0.3);
            t.Harp(0.19, "B5", 0.14);
        }) { Mono = true },
        new("14", "hint-jiggle", Answer, t =>
        {
            for (var i = 0; i < 6; i++)
            {
                t.Glass(i * 0.052, i % 2 == 0 ? "A6" : "F#6", 0.24 * (1 - i * 0.08), i % 2 - 0.5, 0.25);
                t.Wood(i * 0.052, 900, 0.06, i % 2 - 0.5);
            }
        }),
        new("50", "hammer", Answer, t =>
        {
            // The blow lands when the figure's does, 1.9 seconds after it was lifted.
            t.Wood(0.05, 420, 0.1);
            t.Air(0.15, 0.55, 300, 700, 0.1, 0.5, 0.6);
            t.Air(0.85, 0.5, 320, 800, 0.12, 0.5, 0.6);
            t.Air(1.5, 0.42, 350, 2600, 0.26, 0.45, 0.92);
            t.Thump(1.9, 120, 0.8, 0.4);
            t.Wood(1.9, 380, 0.7, 0, 2);
            t.Mallet(1.905, "D4", 0.4);
            t.Mallet(1.94, "A5", 0.25);
            t.Glass(1.98, "D6", 0.2);
            t.Glass(2.04, "F#6", 0.14);
        }) { Mono = true },
        new("125", "ice", Answer, t =>
        {
            t.Air(0, 0.7, 4800, 2200, 0.14, 0.35, 0.15);
            t.Run(Glass, 0.02, 0.05, "F#7 D7 B6 A6 F#6", 0.22, 0.8, ring: 0.8);
            for (var i = 0; i < 9; i++) t.Wood(0.02 + 0.3 * t.Random.NextDouble(), 2400 + 1800 * t.Random.NextDouble(), 0.06, t.Random.NextDouble() - 0.5, 0.6);
            t.Pad(0.05, 0.5, "D5 A5 E6", 0.05, 0.2, 0.7);
        }),
        new("61", "hint-gift", Answer, t =>
        {
            t.Air(0, 0.35, 700, 2600, 0.12, 0.5, 0.7, -0.5, 0.5);
            t.Run(Thumb, 0.05, 0.08, "D5 E5 A5", 0.36, ring: 0.8);
            t.Glass(0.32, "E6", 0.2);
        }),
        new("58", "shell-empty", Answer, t =>
        {
            t.Wood(0, 700, 0.35, 0, 1.4);
            t.Wood(0.09, 560, 0.35, 0, 1.4);
            t.Mallet(0.1, "F#4", 0.35, ring: 0.4);
            t.Mallet(0.24, "D4", 0.35, ring: 0.5);
        }) { Mono = true },
        new("59", "shell-pearl", Answer, t =>
        {
            t.Wood(0, 760, 0.3, 0, 1.4);
            t.Mallet(0.06, "A5", 0.3);
            t.Glass(0.14, "D6", 0.34);
            t.Glass(0.22, "A6", 0.28);
            t.Harp(0.14, "F#5", 0.2);
        }) { Mono = true },
        new("77", "card-turn", Hushed, t =>
        {
            t.Paper(0, 0.22, 0.5, 0.5, -0.4);
            t.Wood(0.2, 420, 0.3, -0.3);
        }),
        new("122", "cards-deal", Answer, t =>
        {
            for (var i = 0; i < 4; i++)
            {
                t.Paper(i * 0.1, 0.12, 0.3, 0.6, 0.1 * i - 0.2);
                t.Wood(0.1 + i * 0.1, 460 + 30 * i, 0.22, 0.1 * i - 0.2);
            }
            t.Run(Harp, 0.1, 0.1, "D5 E5 A5 B5", 0.3, ring: 0.6);
        }),
        new("12", "level-start", Answer, t =>
        {
            t.Air(0, 0.6, 400, 1500, 0.1, 0.5, 0.6, -0.6, 0.6);
            t.Run(Harp, 0, 0.07, "D4 A4 D5 E5 F#5 A5", 0.34, 0.7);
            t.Mallet(0.46, "D6", 0.3);
            t.Mallet(0.46, "D5", 0.3);
        }),
        new("117", "ribbon", Answer, t =>
        {
            t.Air(0, 0.42, 500, 2400, 0.24, 0.5, 0.7, -0.8, 0.8);
            t.Run(Mallet, 0.22, 0.08, "A4 D5 F#5 A5", 0.36);
            t.Pad(0.25, 0.5, "D5 F#5 A5", 0.06, 0.15, 0.7);
            t.Sparkle(0.5, 0.4, 5, 0.07);
        }),
        new("43", "mist-lifts", Move, t =>
        {
            t.Air(0, 1.1, 350, 2400, 0.3, 0.6, 0.45, -0.3, 0.3);
            t.Pad(0, 0.5, "D5 A5", 0.05, 0.4, 0.6);
            t.Glass(0.5, "E6", 0.05);
        }),
    ];

    private static IEnumerable<Recipe> Screens =>
    [
        new("0", "button", Tap, t =>
        {
            t.Wood(0, 590, 0.4, 0, 1.1);
            t.Mallet(0.003, "A5", 0.2, ring: 0.4);
            t.Tone(0, 196, 0.22, 0.06);
        }),
        new("3", "slide-in", Move, t =>
        {
            t.Air(0, 0.34, 420, 1900, 0.34, 0.6, 0.6, 0, 0);
            t.Mallet(0.2, "A4", 0.2, -0.2, 0.6);
            t.Mallet(0.26, "D5", 0.24, 0.2, 0.7);
        }),
        new("4", "slide-out", Move, t =>
        {
            t.Air(0, 0.3, 1700, 380, 0.34, 0.6, 0.25);
            t.Mallet(0.03, "D5", 0.2, 0.2, 0.45);
            t.Mallet(0.1, "A4", 0.2, -0.2, 0.45);
        }),
        new("119", "buttons-enter", Move, t =>
        {
            for (var i = 0; i < 3; i++)
            {
                t.Air(i * 0.09, 0.2, 500, 1500, 0.16, 0.6, 0.6, 0.4 * i - 0.4);
                t.Wood(0.12 + i * 0.09, 520 + 90 * i, 0.28, 0.4 * i - 0.4);
            }
            t.Run(Mallet, 0.12, 0.09, "D5 F#5 A5", 0.24, ring: 0.5);
        }),
        new("7", "set-unlocked", Reward, t =>
        {
            t.Wood(0, 980, 0.3, 0, 1.2);
            t.Wood(0.08, 640, 0.4, 0, 1.4);
            t.Air(0.1, 0.5, 500, 3000, 0.14, 0.5, 0.8);
            t.Run(Harp, 0.25, 0.06, "A4 D5 E5 F#5 A5 D6", 0.36, 0.7);
            t.Pad(0.35, 0.7, "D4 A4 F#5", 0.07, 0.2, 0.9);
            t.Sparkle(0.6, 0.6, 7, 0.08);
        }),
        new("67", "notice-opens", Answer, t =>
        {
            // A small bell at a door: the one sound that asks for attention.
            t.Glass(0, "A5", 0.34, -0.2);
            t.Glass(0.16, "D6", 0.38, 0.2);
            t.Thumb(0, "A4", 0.2);
            t.Thumb(0.16, "D5", 0.2);
        }),
        new("68", "notice-waits", Move, t =>
        {
            t.Pad(0, 2.2, "D5 A5", 0.05, 1, 1.4);
            t.Pad(2.4, 1.5, "E5 B5", 0.04, 1, 1.4);
            t.Run(Glass, 0.1, 0.9, "A5 D6 B5 E6", 0.14, 0.6);
        }) { Loop = 4.8, Seconds = 8 },
        new("53", "friend-prize", Reward, t =>
        {
            t.Run(Thumb, 0, 0.1, "D5 A5 F#5 B5 D6", 0.42);
            t.Run(Harp, 0.4, 0.03, "D4 A4 D5 F#5", 0.26);
            t.Sparkle(0.5, 0.7, 8, 0.09);
        }),
        new("63", "friends", Scene, t =>
        {
            t.Pad(0, 1.5, "D4 A4 F#5", 0.08, 0.4, 0.8);
            t.Pad(1.6, 1.5, "G4 B4 D5", 0.08, 0.5, 1.2);
            t.Run(Thumb, 0, 0.2, "F#5 A5 D5 E5 F#5 D5 A4", 0.3);
            t.Run(Thumb, 1.6, 0.2, "B4 D5 G5 F#5 D5", 0.3);
            t.Mallet(2.8, "D5", 0.3, ring: 1.5);
        }) { Seconds = 7 },
        new("102", "gift-collect", Reward, t =>
        {
            t.Wood(0, 500, 0.2);
            t.Run(Coin, 0, 0.06, "A5 D6 F#6 A6", 0.28, 0.6);
            t.Run(Mallet, 0.05, 0.07, "D5 A5 D6", 0.36);
            t.Harp(0.2, "D4", 0.24);
        }),
        new("112", "gift-arrives", Reward, t =>
        {
            t.Air(0, 0.75, 380, 2200, 0.24, 0.5, 0.6, -0.8, 0.2);
            t.Run(Harp, 0.05, 0.075, "D4 A4 B4 D5 E5 A5", 0.3, ring: 0.7);
            t.Thump(0.72, 150, 0.4, 0.25);
            t.Wood(0.72, 440, 0.4, 0, 1.6);
            t.Mallet(0.74, "D5", 0.3);
            t.Mallet(0.74, "F#5", 0.24);
        }),
    ];

    private static IEnumerable<Recipe> Shop =>
    [
        new("1", "coin", Answer, t =>
        {
            t.Coin(0, "B5", 0.3, -0.1);
            t.Coin(0.07, "F#6", 0.4, 0.1);
            t.Mallet(0.07, "F#5", 0.16, ring: 0.6);
        }),
        new("2", "coin-counted", Answer, t =>
        {
            t.Coin(0, "F#6", 0.36);
            t.Thumb(0, "F#5", 0.14, 0, 0.4);
        }) { Softer = 1.2 },
        new("6", "bought", Reward, t =>
        {
            t.Wood(0, 360, 0.4, 0, 1.5);
            t.Wood(0.07, 620, 0.3);
            t.Run(Coin, 0.1, 0.045, "D6 A5 F#6 B5 A6", 0.22, 0.8);
            t.Run(Glass, 0.26, 0.02, "D5 A5 D6 F#6", 0.26);
            t.Harp(0.26, "D4", 0.3);
        }),
        new("48", "club", Reward, t =>
        {
            t.Pad(0, 0.9, "D4 A4 D5 F#5", 0.08, 0.25, 1);
            t.Run(Harp, 0, 0.055, "D4 F#4 A4 D5 F#5 A5 D6", 0.32, 0.8);
            t.Sparkle(0.4, 0.9, 9, 0.1);
        }),
        new("109", "club-opens", Reward, t =>
        {
            t.Air(0, 0.7, 400, 2600, 0.16, 0.5, 0.8);
            t.Pad(0.1, 1, "G4 B4 D5", 0.06, 0.3, 0.5);
            t.Pad(0.75, 0.8, "D4 A4 F#5", 0.08, 0.2, 1);
            t.Run(Mallet, 0.1, 0.13, "G4 B4 D5 G5", 0.3);
            t.Run(Mallet, 0.72, 0.05, "D5 F#5 A5 D6", 0.36);
            t.Sparkle(0.85, 0.8, 8, 0.09);
        }),
        new("54", "butterfly-gift", Reward, t =>
        {
            for (var i = 0; i < 14; i++) t.Air(i * 0.055, 0.05, 900, 1500, 0.2 * (1 - i / 20.0), 0.7, 0.4, Math.Sin(i * 0.5));
            t.Run(Thumb, 0.1, 0.11, "F#5 A5 E5 B5 D6", 0.36, 0.8);
            t.Sparkle(0.5, 0.9, 10, 0.1);
            t.Pad(0.4, 0.6, "D5 A5", 0.05, 0.3, 0.8);
        }),
        new("5", "daily-prize", Reward, t =>
        {
            t.Run(Thumb, 0, 0.11, "D5 F#5 A5 B5", 0.42);
            t.Mallet(0.46, "D6", 0.46, ring: 1.3);
            t.Harp(0.46, "D4", 0.28);
            t.Harp(0.48, "A4", 0.24);
            t.Sparkle(0.55, 0.6, 6, 0.08);
        }),
    ];

    private static IEnumerable<Recipe> Butterflies =>
    [
        new("38", "butterfly-comes", Move, t =>
        {
            Wings(t, 20, 0.11);
            t.Run(Thumb, 0.1, 0.3, "A5 F#5 B5 E5 F#5", 0.2, 0.8);
        }),
        new("39", "butterfly-comes-gold", Answer, t =>
        {
            Wings(t, 20, 0.11);
            t.Run(Glass, 0.1, 0.24, "D6 A5 E6 B5 F#6 D6", 0.22, 0.8);
            t.Sparkle(0.3, 1.4, 12, 0.08);
        }),
        new("40", "butterfly-restless", Move, t =>
        {
            Wings(t, 9, 0.07);
            t.Run(Thumb, 0.05, 0.14, "B5 A5 B5 A5", 0.16, 0.2, 0.4);
        }),
        new("41", "butterfly-caught", Reward, t =>
        {
            Wings(t, 12, 0.09);
            t.Run(Harp, 0.25, 0.07, "D5 F#5 A5 B5 D6 F#6", 0.3, 0.7);
            t.Sparkle(0.6, 0.6, 6, 0.08);
        }),
        new("46", "butterfly-leaves", Move, t =>
        {
            Wings(t, 14, 0.09);
            t.Run(Thumb, 0.05, 0.2, "B5 F#5 E5 B4", 0.22, 0.6);
        }),
        new("47", "butterfly-turns", Answer, t =>
        {
            t.Air(0, 0.45, 600, 3200, 0.12, 0.4, 0.75);
            t.Run(Glass, 0.05, 0.06, "A5 B5 D6 E6", 0.2, ring: 0.5);
            t.Mallet(0.36, "D5", 0.36);
        }),
        new("49", "package-ready", Answer, t =>
        {
            t.Run(Glass, 0, 0.14, "A5 D6 F#6", 0.3);
            t.Harp(0.28, "D5", 0.24);
            t.Sparkle(0.3, 0.5, 5, 0.07);
        }),
    ];

    /// <summary>Wing beats that fade.</summary>
    private static void Wings(Tape t, int beats, double gap)
    {
        for (var i = 0; i < beats; i++) t.Air(i * gap, 0.06, 900, 1500, 0.16 * (1 - 0.8 * i / beats), 0.7, 0.4, Math.Sin(i * 0.5) * 0.6);
    }

    private static IEnumerable<Recipe> Wheel =>
    [
        new("45", "wheel-tick", Tap, t =>
        {
            t.Wood(0, 1150, 0.4, 0, 1.5);
            t.Tone(0, 370, 0.3, 0.08);
        }) { Softer = 1.2 },
        new("89", "wheel-opens", Reward, t =>
        {
            t.Air(0, 1, 260, 1700, 0.2, 0.5, 0.6, -0.9, 0.9);
            for (var i = 0; i < 8; i++) t.Wood(0.1 + 0.55 * Math.Pow(i / 8.0, 0.7), 900, 0.14, Math.Sin(i));
            t.Run(Mallet, 0.25, 0.09, "D5 E5 F#5 A5 D6", 0.36, 0.7);
            t.Pad(0.5, 0.6, "D4 A4 F#5", 0.07, 0.3, 0.9);
        }),
        new("78", "prize-changes", Answer, t =>
        {
            t.Air(0, 1, 500, 3600, 0.12, 0.4, 0.75);
            t.Run(Glass, 0.1, 0.08, "D5 E5 F#5 A5 B5 D6 E6 F#6", 0.2, ring: 0.4);
            t.Mallet(0.95, "A5", 0.36);
            t.Mallet(0.95, "D6", 0.3);
        }),
        Won("80", "wheel-gold-coins", "D6", true, (t, at) => t.Run(Coin, at, 0.05, "A5 D6 B5 F#6 D6 A6 F#6 B6", 0.38, 0.9)),
        Won("81", "wheel-gold-hammer", "A5", true, (t, at) => { t.Wood(at, 400, 0.5, 0, 2); t.Wood(at + 0.13, 520, 0.4, 0, 2); }),
        Won("82", "wheel-gold-hint", "B5", true, (t, at) => { t.Glass(at, "F#6", 0.3, -0.3); t.Glass(at + 0.09, "B6", 0.26, 0.3); }),
        Won("83", "wheel-gold-rocket", "F#5", true, (t, at) => t.Air(at, 0.6, 300, 4200, 0.4, 0.4, 0.7, -0.7, 0.7)),
        Won("85", "wheel-hammer", "A5", false, (t, at) => { t.Wood(at, 400, 0.45, 0, 2); t.Wood(at + 0.13, 520, 0.35, 0, 2); }),
        Won("86", "wheel-hint", "B5", false, (t, at) => { t.Glass(at, "D6", 0.26, -0.3); t.Glass(at + 0.09, "F#6", 0.22, 0.3); }),
        Won("87", "wheel-rocket", "F#5", false, (t, at) => t.Air(at, 0.5, 300, 3400, 0.34, 0.4, 0.7, -0.7, 0.7)),
        Won("88", "wheel-gift", "E5", false, (t, at) => { t.Paper(at, 0.25, 0.35, -0.4, 0.4); t.Run(Thumb, at + 0.1, 0.07, "A5 D6 F#6", 0.26); }),
        Flight("90", "hammer-flies-gold", "D5 A5 D6", 420, 0.2),
        Flight("91", "hint-flies-gold", "F#5 B5 F#6", 1200, 0.2),
        Flight("93", "hammer-flies", "D5 A5", 420, 0),
        Flight("94", "hint-flies", "F#5 B5", 1200, 0),
        new("95", "rocket-flies", Answer, t =>
        {
            t.Air(0, 0.9, 240, 3000, 0.4, 0.5, 0.4, -0.6, 0.7);
            t.Air(0.05, 0.8, 120, 420, 0.3, 0.6, 0.3, -0.6, 0.7);
            t.Run(Glass, 0.3, 0.09, "D5 F#5 A5 D6", 0.1, ring: 0.4);
        }),
        new("98", "rocket-counted", Answer, t =>
        {
            t.Thump(0, 210, 0.3, 0.12);
            t.Mallet(0, "A5", 0.34, ring: 0.5);
            t.Air(0, 0.12, 900, 2600, 0.16, 0.6, 0.3);
        }),
        new("96", "wheel-turns-gold", Scene, t => Morph(t, "A3 E4 A4 B4 E5", "D4 A4 D5 F#5 A5", 3.5)) { Seconds = 8 },
        new("99", "wheel-turns-gold-short", Scene, t => Morph(t, "A4 B4 E5", "D4 A4 F#5", 0.9)) { Seconds = 5 },
        new("97", "wheel-turns-back", Scene, t =>
        {
            t.Air(0, 1.4, 2600, 340, 0.16, 0.5, 0.25, 0.8, -0.8);
            t.Run(Glass, 0, 0.1, "D6 B5 A5 F#5 E5 D5", 0.3, 0.7, ring: 0.6);
            t.Pad(0.3, 0.9, "D4 A4 D5", 0.08, 0.4, 0.9);
            t.Mallet(1.3, "D4", 0.3);
            t.Wood(1.3, 400, 0.2);
        }) { Seconds = 5 },
    ];

    private static IEnumerable<Recipe> Days =>
    [
        new("9", "puzzle-collected", Reward, t =>
        {
            t.Run(Mallet, 0, 0.09, "A4 D5 E5 A5", 0.42);
            t.Glass(0.37, "D6", 0.3, 0.2);
            t.Harp(0.37, "D4", 0.26);
        }),
        new("103", "star-found", Reward, t =>
        {
            t.Glass(0, "A5", 0.3, -0.3);
            t.Glass(0.09, "D6", 0.34, 0);
            t.Glass(0.18, "F#6", 0.36, 0.3);
            t.Mallet(0.18, "D5", 0.34, ring: 1.2);
            t.Sparkle(0.25, 0.5, 7, 0.09);
        }),
        new("104", "day-picked", Hushed, t =>
        {
            t.Wood(0, 720, 0.5, 0, 1.2);
            t.Mallet(0.002, "D5", 0.35, ring: 0.5);
            t.Mallet(0.002, "A5", 0.2, ring: 0.4);
        }),
        new("110", "star-bursts", Reward, t =>
        {
            t.Thump(0, 170, 0.4, 0.2);
            t.Air(0, 0.5, 2600, 700, 0.18, 0.45, 0.04);
            t.Run(Glass, 0, 0.028, "D6 F#6 A6 B6 D7 F#7", 0.22, 0.9, ring: 0.7);
            t.Mallet(0, "D5", 0.34);
        }),
        new("111", "star-flies", Move, t =>
        {
            t.Air(0, 0.8, 700, 2800, 0.26, 0.5, 0.5, -0.7, 0.7);
            t.Run(Glass, 0.05, 0.1, "D6 E6 F#6 A6 B6 D7", 0.12, 0.8, ring: 0.5);
        }),
        new("120", "day-slides-in", Move, t =>
        {
            t.Air(0, 0.5, 340, 1500, 0.34, 0.6, 0.55, 0.7, 0);
            t.Paper(0.12, 0.25, 0.12, 0.5, 0);
            t.Mallet(0.34, "E5", 0.2, ring: 0.6);
            t.Mallet(0.41, "A5", 0.22, ring: 0.7);
        }),
        new("121", "day-slides-out", Move, t =>
        {
            t.Air(0, 0.42, 1500, 320, 0.34, 0.6, 0.3, 0, -0.7);
            t.Mallet(0.02, "A5", 0.18, ring: 0.4);
            t.Mallet(0.09, "E5", 0.2, ring: 0.5);
        }),
        new("123", "day-one-star", Reward, t =>
        {
            t.Run(Mallet, 0, 0.12, "D5 E5 A5", 0.42);
            t.Glass(0.42, "D6", 0.36);
            t.Harp(0.42, "A4", 0.28, ring: 0.8);
            t.Harp(0.44, "D5", 0.24);
        }),
        new("124", "day-two-stars", Reward, t =>
        {
            t.Run(Mallet, 0, 0.12, "D5 E5 A5", 0.42);
            t.Glass(0.42, "D6", 0.34, -0.4);
            t.Run(Mallet, 0.62, 0.1, "A5 B5 D6", 0.4);
            t.Glass(0.94, "F#6", 0.36, 0.4);
            t.Run(Harp, 0.94, 0.025, "D4 A4 D5 F#5 A5", 0.3);
            t.Sparkle(1, 0.7, 8, 0.09);
        }) { Seconds = 5 },
        new("105", "clover-notice", Answer, t =>
        {
            t.Thumb(0, "D5", 0.36, -0.2);
            t.Thumb(0.12, "F#5", 0.36, 0);
            t.Thumb(0.24, "E5", 0.36, 0.1);
            t.Thumb(0.4, "A5", 0.42, 0.2);
            t.Air(0, 0.3, 600, 1900, 0.1);
        }),
        new("108", "clover-found", Answer, t =>
        {
            for (var i = 0; i < 4; i++) t.Thumb(i * 0.055, new[] { "A5", "D6", "B5", "F#6" }[i], 0.36, 0.3 * i - 0.45, 0.7);
            t.Paper(0, 0.12, 0.1);
            t.Mallet(0.165, "D5", 0.26);
        }),
        new("106", "clover-prize", Reward, t => Chest(t, 0.5, "D5 A5 B5 D6")),
        new("107", "clover-great-prize", Reward, t =>
        {
            Chest(t, 0.5, "D5 F#5 A5 B5 D6 F#6");
            t.Pad(0.5, 1.1, "D4 A4 D5 F#5", 0.09, 0.2, 1.1);
            t.Run(Mallet, 1.2, 0.09, "A5 B5 A5 D6", 0.34);
            t.Sparkle(1, 1, 12, 0.1);
        }) { Seconds = 5 },
    ];

    private static IEnumerable<Recipe> LevelEnd =>
    [
        new("115", "level-won", Reward, t =>
        {
            Fanfare(t, "D5 F#5 A5", "D6");
            t.Sparkle(0.7, 0.8, 8, 0.08);
        }) { Seconds = 5 },
        new("116", "level-won-coins", Reward, t =>
        {
            Fanfare(t, "D5 A5 B5", "D6");
            t.Run(Coin, 0.75, 0.07, "A5 D6 B5 F#6 D6 A6", 0.34, 0.9);
        }) { Seconds = 5 },
        new("113", "level-won-picture", Reward, t =>
        {
            Fanfare(t, "E5 F#5 A5", "D6");
            t.Air(0.55, 0.9, 400, 2200, 0.14, 0.5, 0.5, -0.8, 0.8);
            t.Run(Harp, 0.8, 0.06, "D5 F#5 A5 D6 F#6", 0.24, 0.8);
        }) { Seconds = 5 },
        new("13", "day-won", Reward, t =>
        {
            Fanfare(t, "A4 D5 F#5", "A5");
            t.Run(Mallet, 0.95, 0.11, "B5 A5 D6", 0.42);
            t.Sparkle(1.2, 0.8, 10, 0.09);
        }) { Seconds = 5 },
        new("118", "picture-kept", Reward, t =>
        {
            t.Air(0, 0.45, 1600, 500, 0.2, 0.6, 0.4, 0, -0.5);
            t.Paper(0.3, 0.14, 0.25, -0.3, -0.4);
            t.Wood(0.42, 480, 0.35, -0.3, 1.4);
            t.Run(Mallet, 0.43, 0.07, "A5 D6 F#6", 0.34);
        }),
        new("114", "button-shines", Move, t =>
        {
            t.Air(0, 0.55, 1600, 5200, 0.2, 0.4, 0.5, -0.8, 0.8);
            t.Run(Glass, 0.08, 0.06, "A6 B6 D7 F#7", 0.12, 0.8, ring: 0.4);
        }),
        new("71", "prize-hints", Reward, t => Chest(t, 0.35, "F#5 B5 D6 F#6")),
        new("73", "prize-rockets", Reward, t =>
        {
            Chest(t, 0.35, "D5 E5 A5 D6");
            t.Air(0.5, 0.7, 260, 3000, 0.24, 0.5, 0.5, -0.6, 0.6);
        }),
        new("75", "prize-coins", Reward, t =>
        {
            Chest(t, 0.35, "D5 A5 D6");
            t.Run(Coin, 0.55, 0.06, "A5 D6 B5 F#6 D6 A6 F#6", 0.32, 0.9);
        }),
        new("100", "set-film", Scene, t =>
        {
            // Follows the cards: one leaves, the next is named and comes near.
            t.Air(0.1, 1.4, 300, 1200, 0.08, 0.5, 0.5, -0.5, 0.5);
            t.Pad(0, 1.5, "D4 A4 D5 F#5", 0.09, 0.6, 0.7);
            t.Pad(1.7, 1.2, "G4 B4 D5 F#5", 0.09, 0.5, 0.7);
            t.Pad(3.1, 1, "A4 D5 E5", 0.09, 0.4, 0.6);
            t.Pad(4.2, 0.9, "D4 A4 D5 F#5", 0.1, 0.3, 1.5);
            t.Run(Harp, 0, 0.13, "D4 A4 D5 E5 F#5 A5", 0.34, 0.7);
            t.Run(Harp, 1.75, 0.13, "G4 B4 D5 F#5 B5", 0.32, 0.7);
            t.Run(Harp, 3.15, 0.13, "A4 D5 E5 A5 B5", 0.32, 0.7);
            t.Run(Mallet, 4.2, 0.08, "D5 F#5 A5 D6", 0.4);
            t.Sparkle(4.4, 1, 10, 0.09);
        }) { Seconds = 8 },
        new("101", "journey-film", Scene, t =>
        {
            // A longer way to a new country: the same step upwards, then a wide landing.
            t.Air(0, 2.4, 260, 1500, 0.1, 0.5, 0.7, -0.7, 0.7);
            t.Pad(0, 1.2, "B3 F#4 D5", 0.09, 0.5, 0.7);
            t.Pad(1.25, 1.1, "G4 B4 D5", 0.09, 0.4, 0.7);
            t.Pad(2.5, 1.1, "A4 E5 A5", 0.1, 0.4, 0.5);
            t.Pad(3.6, 1.7, "D4 A4 D5 F#5 A5", 0.1, 0.3, 1.8);
            t.Run(Thumb, 0, 0.2, "F#5 D5 B4 D5 F#5", 0.3);
            t.Run(Thumb, 1.3, 0.2, "G5 D5 B4 D5 G5", 0.32);
            t.Run(Harp, 2.5, 0.09, "A4 B4 D5 E5 F#5 A5 B5 D6 E6 F#6", 0.3, 0.9);
            t.Thump(3.6, 90, 0.4, 0.7);
            t.Run(Mallet, 3.6, 0.03, "D4 A4 D5 F#5 A5 D6", 0.4);
            t.Flute(4.1, 0.7, "A5", 0.1);
            t.Flute(4.85, 1, "F#5", 0.1);
            t.Sparkle(3.7, 1.6, 14, 0.1);
        }) { Seconds = 9 },
    ];

    private static IEnumerable<Recipe> Claims =>
    [
        new("daily_quest_end_game_anim_new", "quest-progress", Reward, t =>
        {
            t.Air(0, 0.5, 500, 1800, 0.14, 0.5, 0.6, -0.5, 0.5);
            t.Run(Thumb, 0.05, 0.09, "D5 E5 F#5 A5 B5", 0.36);
            t.Mallet(0.52, "D6", 0.4);
        }),
        new("daily_gift", "quest-gift", Reward, t =>
        {
            t.Paper(0, 0.2, 0.25, -0.3, 0.3);
            t.Run(Glass, 0.12, 0.09, "D5 A5 F#5 D6", 0.32);
            t.Run(Harp, 0.48, 0.03, "D4 A4 D5 A5", 0.28);
        }),
        new("claim_box_open_sound", "box-opens", Reward, t => Chest(t, 0.3, "A4 D5 E5 A5")),
        new("claim_box_gem_shown_sound", "box-shows-coins", Answer, t =>
        {
            t.Run(Coin, 0, 0.05, "D6 A5 F#6", 0.3, 0.5);
            t.Mallet(0.1, "A5", 0.3);
        }),
        new("claim_box_gem_diffuse_sound", "box-pours-coins", Answer, t => Pour(t, 12, 0.7)),
        new("claim_box_currency_shown_sound", "box-shows-prize", Answer, t =>
        {
            t.Air(0, 0.25, 700, 2200, 0.14);
            t.Mallet(0.06, "E5", 0.36, -0.1);
            t.Mallet(0.14, "B5", 0.4, 0.1);
        }),
        new("claim_gem_diffuse_sound", "pours-coins", Answer, t => Pour(t, 8, 0.45)),
        new("claim_currency_shown_sound", "shows-prize", Answer, t =>
        {
            t.Air(0, 0.2, 600, 1800, 0.12);
            t.Thumb(0.04, "A5", 0.36, -0.1);
            t.Thumb(0.12, "D6", 0.4, 0.1);
        }),
    ];

    /// <summary>A prize of the wheel: its own noise over a chord that is wider on the golden wheel.</summary>
    private static Recipe Won(string place, string file, string top, bool gold, Action<Tape, double> own) => new(place, file, Reward, t =>
    {
        t.Run(Mallet, 0, 0.08, gold ? $"D5 F#5 A5 {top}" : $"D5 A5 {top}", 0.42);
        own(t, gold ? 0.3 : 0.22);
        if (!gold) return;
        t.Pad(0.25, 0.7, "D4 A4 D5 F#5", 0.08, 0.2, 1);
        t.Sparkle(0.45, 0.8, 8, 0.09);
    });

    /// <summary>A prize that flies to its button in a second and lands on a note.</summary>
    private static Recipe Flight(string place, string file, string notes, double body, double shine) => new(place, file, Answer, t =>
    {
        t.Air(0, 0.95, 420, 1700, 0.22, 0.55, 0.45, -0.5, 0.5);
        t.Run(Thumb, 0.1, 0.26, notes, 0.26, ring: 0.6);
        t.Wood(0.95, body, 0.35, 0.2, 1.5);
        t.Mallet(0.95, notes.Split(' ')[0], 0.3, 0.2, 0.7);
        if (shine > 0) t.Sparkle(0.3, 0.7, 7, shine / 2);
    });

    private static void Chest(Tape t, double opens, string notes)
    {
        t.Wood(0, 300, 0.3, 0, 2);
        t.Air(0.05, opens, 240, 900, 0.16, 0.4, 0.7);
        t.Wood(opens, 420, 0.4, 0, 1.6);
        t.Run(Harp, opens, 0.075, notes, 0.38, 0.7);
        t.Glass(opens + 0.1, "A5", 0.14, -0.4);
        t.Sparkle(opens + 0.15, 0.6, 7, 0.09);
    }

    private static void Fanfare(Tape t, string steps, string goal)
    {
        t.Run(Mallet, 0, 0.13, steps, 0.42);
        t.Run(Harp, 0, 0.13, steps, 0.2);
        t.Mallet(0.42, goal, 0.5, 0, 1.4);
        t.Run(Harp, 0.42, 0.025, "D4 A4 D5 F#5", 0.32, 0.6);
        t.Pad(0.42, 0.8, "D4 A4 F#5", 0.08, 0.12, 1.2);
        t.Thump(0.42, 98, 0.25, 0.4);
    }

    private static void Pour(Tape t, int coins, double length)
    {
        string[] notes = ["A5", "D6", "B5", "F#6", "E6", "A6"];
        for (var i = 0; i < coins; i++)
            t.Coin(length * i / coins * t.About(0.08), notes[i * 5 % 6], 0.22 * t.About(0.25), Math.Sin(i * 1.7) * 0.7);
        t.Air(0, length + 0.2, 900, 2600, 0.1, 0.5, 0.5, -0.4, 0.4);
    }

    private static void Morph(Tape t, string before, string after, double turns)
    {
        t.Air(0, turns + 0.2, 300, 4000, 0.16, 0.45, 0.9, -0.9, 0.9);
        t.Pad(0, turns - 0.3, before, 0.08, turns * 0.6, 0.4);
        t.Run(Glass, 0.1, (turns - 0.2) / 9, "E5 A5 B5 E5 A5 B5 E6 A6 B6", 0.2, 0.9, ring: 0.5);
        t.Run(Mallet, turns, 0.03, "D4 A4 D5 F#5 A5 D6", 0.42);
        t.Pad(turns, 0.9, after, 0.1, 0.1, 1.3);
        t.Thump(turns, 98, 0.3, 0.5);
        t.Sparkle(turns + 0.1, 1.1, 12, 0.1);
    }
}
