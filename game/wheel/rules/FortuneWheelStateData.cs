using System.Globalization;
using System.Numerics;

/// <summary>The standard wheel as the day's spins have left it, in the form in which it is saved.</summary>
/// <param name="prizeTypes">The kinds in slice order, as numbers joined by commas.</param>
/// <param name="prizeValues">Their amounts, likewise.</param>
public sealed record FortuneWheelStateData(string prizeTypes, string prizeValues, FortuneWheelStateData.Rotation wheelAngle)
{
    /// <summary>A unit quaternion round the screen's axis.</summary>
    public readonly record struct Rotation(float x, float y, float z, float w);

    /// <param name="degrees">Counter-clockwise.</param>
    public static FortuneWheelStateData Of(WheelPrize[] prizes, float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));
        return new(Join(prizes.Select(static prize => (int)prize.Kind)), Join(prizes.Select(static prize => prize.Amount)), new(0, 0, turn.Z, turn.W));

        static string Join(IEnumerable<int> numbers) => string.Join(',', numbers.Select(static number => number.ToString(CultureInfo.InvariantCulture)));
    }

    public float GetDegrees() => WheelTurn.Normal(float.RadiansToDegrees(2 * MathF.Atan2(wheelAngle.z, wheelAngle.w)));

    /// <summary>Null unless the texts hold a whole wheel.</summary>
    public WheelPrize[]? GetPrizes()
    {
        var (kinds, amounts) = (Numbers(prizeTypes), Numbers(prizeValues));
        if (kinds.Length != WheelParameters.StandardSlices || amounts.Length < kinds.Length) return null;
        if (kinds.Contains(null) || amounts.Any(static amount => amount is null or < 0)) return null;
        return [.. kinds.Zip(amounts, static (kind, amount) => new WheelPrize((FortuneWheelSliceType)kind!.Value, amount!.Value))];

        static int?[] Numbers(string? text) => [.. (text ?? "").Split(',').Select(ContentJson.Number)];
    }
}
