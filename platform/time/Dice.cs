namespace Lumo;

/// <summary>The game's one source of chance. After a seed, the same draws follow on every machine.</summary>
public static class Dice
{
    private static Random _chance = new();
    private static Random _random = _chance;

    public static void Seed(int seed) => _random = new Random(seed);

    /// <summary>Leaves the seed behind: what follows is chance again.</summary>
    public static void Unseed() => _random = _chance;

    /// <summary>Makes a whole run repeatable, chance included; for tests.</summary>
    public static void Repeat(int run)
    {
        _random = _chance = new Random(run);
        Repeats = true;
    }

    public static bool Repeats { get; private set; }

    /// <summary>From the minimum up to, but not, the maximum; an empty range gives the minimum.</summary>
    public static int Range(int min, int max) => max <= min ? min : _random.Next(min, max);

    public static float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>From 0 up to, but not, 1.</summary>
    public static float Value => _random.NextSingle();
}
