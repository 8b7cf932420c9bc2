using System.Globalization;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;
using SkiaSharp;
using static FortuneWheelSliceType;

/// <summary>The remote record of both wheels, as it was when this was made. What is missing or unreadable in it has its built-in value.</summary>
public sealed class WheelParameters
{
    public const int StandardSlices = 8, GoldenSlices = 6;

    private const int LastLevelWithoutHammers = 24;
    private const int MostSpins = 99;

    private static readonly string[] SpareColours = ["2bd492", "5865d3", "4dc8f5", "872bd4", "b81e27", "f62a77", "f62ae5", "ee7a2b"];

    private readonly Dictionary<string, JsonObject> _remote = RC.new_fortunewheel_parameters.GetJsonDictionary() ?? [];
    private readonly JsonObject _builtIn = TavikJson.DeserializeOrNone(RemoteConfigManager.GetBuiltInValue(RC.new_fortunewheel_parameters));

    /// <summary>Spins a day: the free one and those for ads.</summary>
    public int SpinCount => Math.Clamp(Whole("wheel_spincount"), 1, MostSpins);

    public FortuneWheelRotationType RotationType => Whole("spin_type") == 1 ? FortuneWheelRotationType.PIN : FortuneWheelRotationType.WHEEL;

    public int Whole(string key) => ContentJson.Number(Text(key)) ?? _builtIn.Whole(key);

    /// <summary>A random number between the values of name + "Min" and name + "Max".</summary>
    public float Between(string name) => Dice.Range(Positive(name + "Min"), Positive(name + "Max"));

    /// <summary>The entries of a list such as "a,b|c,d". One that can't be read makes the built-in list count.</summary>
    /// <param name="read">Makes an entry of its fields; null if they are nonsense.</param>
    public T[] List<T>(string key, Func<string[], T?> read) where T : struct =>
        ReadList(Text(key).Split('|'), read) ?? ReadList(_builtIn.Text(key).Split('|'), read) ?? [];

    /// <summary>The prizes of a fresh wheel, for this player.</summary>
    /// <param name="previous">They stay if the record names too few.</param>
    public WheelPrize[] ParsePrizeString(FortuneWheelType wheel, WheelPrize[]? previous = null)
    {
        var (key, count) = wheel == FortuneWheelType.GOLDEN ? ("goldenPrizeString", GoldenSlices) : ("prizeString", StandardSlices);
        var pieces = Text(key).Split('|');
        if (pieces.Length < count && previous is not null) return previous;
        var prizes = (pieces.Length < count ? null : ReadList(pieces[..count], ReadPrize)) ?? ReadList(_builtIn.Text(key).Split('|'), ReadPrize)!;
        return [.. prizes.Select(ForPlayer)];
    }

    /// <summary>One colour for each slice of the standard wheel.</summary>
    public SKColor[] ParseColorString(string key)
    {
        var pieces = Text(key).Split(',');
        return Colours(key, pieces.Length < StandardSlices ? SpareColours : pieces[..StandardSlices]);
    }

    public SKColor[] RocketColors() => Colours("rocket_colors", Text("rocket_colors").Split(','));

    /// <summary>A finite number written with a decimal point, or null.</summary>
    public static float? Decimal(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : null;

    private string Text(string key) => _remote.GetValueOrDefault(key).StringValue ?? _builtIn.Text(key);

    private float Positive(string key) => Decimal(Text(key)) is > 0 and var value ? value : _builtIn.At(key).FloatValue;

    private SKColor[] Colours(string key, string[] pieces)
    {
        return ReadList(pieces, Read) ?? ReadList(_builtIn.Text(key).Split(','), Read)!;

        static SKColor? Read(string[] fields) => SKColor.TryParse(fields[0], out var colour) ? colour : null;
    }

    private static T[]? ReadList<T>(string[] pieces, Func<string[], T?> read) where T : struct
    {
        var entries = pieces.Select(piece => read(piece.Split(',', StringSplitOptions.TrimEntries))).OfType<T>().ToArray();
        return entries.Length == pieces.Length ? entries : null;
    }

    private static WheelPrize? ReadPrize(string[] fields) =>
        fields.Length == 2 && ContentJson.Number(fields[0]) is { } kind && ContentJson.Number(fields[1]) is >= 0 and var amount
            ? new WheelPrize((FortuneWheelSliceType)kind, amount) : null;

    /// <summary>Boosters that the player doesn't know yet become coins.</summary>
    private static WheelPrize ForPlayer(WheelPrize prize)
    {
        var level = PlayerPrefsManager.GetLevel();
        var firstRocketLevel = RC.rocket_parameters.GetJsonDictionary()?.GetValueOrDefault("minimum_level").IntValue ?? 0;
        return prize.Kind switch
        {
            ROCKET when level < firstRocketLevel => new(COIN, 12 * prize.Amount - prize.Amount % 10),
            HAMMER when level <= LastLevelWithoutHammers => new(COIN, 200 * prize.Amount),
            _ => prize.WithoutGiftForMembers(),
        };
    }
}
