namespace Lumo;

/// <summary>The game's one source of chance. After a seed, the same draws follow on every machine.</summary>
public static class Dice
{
    private static Random _random = new();

    public static void Seed(int seed) => _random = new Random(seed);

    /// <summary>Leaves the seed behind: what follows is chance again.</summary>
    public static void Unseed() => _random = new();

    /// <summary>From the minimum up to, but not, the maximum; an empty range gives the minimum.</summary>
    public static int Range(int min, int max) => max <= min ? min : _random.Next(min, max);

    public static float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>From 0 up to, but not, 1.</summary>
    public static float Value => _random.NextSingle();
}
