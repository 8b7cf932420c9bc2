using System.Globalization;

namespace Brio.Tavik.Tools;

/// <summary>
/// One JSON value: null, a bool, a whole number, a number, a text, an array or an object. Its readings never fail:
/// what doesn't fit reads as false, 0 or empty, so that an odd remote value falls back quietly.
/// </summary>
public readonly struct JsonObject
{
    private readonly object? _value;

    public JsonObject(bool value) => _value = value;

    public JsonObject(long value) => _value = value;

    public JsonObject(double value) => _value = value;

    public JsonObject(string? value) => _value = value;

    public JsonObject(JsonObject[]? value) => _value = value;

    public JsonObject(Dictionary<string, JsonObject>? value) => _value = value;

    /// <summary>What it holds, unchanged.</summary>
    public object? Value => _value;

    public bool BoolValue => _value switch
    {
        bool value => value,
        long value => value == 1,
        double value => value == 1,
        string value => value is "true" or "on" or "1",
        _ => false,
    };

    /// <summary>A whole number keeps its low 32 bits, others are cut off towards zero.</summary>
    public int IntValue => _value is long value ? unchecked((int)value)
        : double.IsPositiveInfinity(DoubleValue) ? int.MinValue
        : (int)DoubleValue;

    public long LongValue => _value is long value ? value
        : double.IsPositiveInfinity(DoubleValue) ? long.MinValue
        : (long)DoubleValue;

    public float FloatValue => (float)DoubleValue;

    public double DoubleValue => _value switch
    {
        bool value => value ? 1 : 0,
        long value => value,
        double value => value,
        string value => FromDigits(value),
        _ => 0,
    };

    /// <summary>Null for null; arrays and objects as JSON text.</summary>
    public string? StringValue => _value switch
    {
        null => null,
        string value => value,
        bool value => value ? "True" : "False",
        long value => value.ToString(CultureInfo.InvariantCulture),
        double value => TavikJson.Text(value),
        _ => TavikJson.Serialize(_value),
    };

    public JsonObject[] ArrayValue => _value as JsonObject[] ?? [];

    public Dictionary<string, JsonObject> DictValue => _value as Dictionary<string, JsonObject> ?? [];

    public override string? ToString() => StringValue;

    // Digits alone: "-1", "1.5" and " 7" are no numbers here.
    private static double FromDigits(string text)
    {
        if (text.Length > 0 && text.All(char.IsAsciiDigit)) return double.Parse(text, CultureInfo.InvariantCulture);
        return text.Trim() switch
        {
            "NaN" => double.NaN,
            "Infinity" => double.PositiveInfinity,
            "-Infinity" => double.NegativeInfinity,
            _ => 0,
        };
    }
}
