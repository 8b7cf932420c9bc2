using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>Random texts of hexadecimal digits.</summary>
public static class TavikRandom
{
    private const string Digits = "abcdef0123456789";

    public static string GetHash(int length) => Make(length, () => Dice.Range(0, Digits.Length));

    /// <summary>The same seed gives the same text.</summary>
    public static string GetHash(int length, int seed)
    {
        var random = new Random(seed);
        return Make(length, () => random.Next(Digits.Length));
    }

    private static string Make(int length, Func<int> draw) => string.Concat(Enumerable.Range(0, length).Select(_ => Digits[draw()]));
}
