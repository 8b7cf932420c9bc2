using System.Globalization;
using Brio.Tavik.Tools;

namespace Brio.Tavik.GameData;

/// <summary>One parameter of an analytics event.</summary>
public readonly struct EventParam(string key, object? value)
{
    public string Key { get; } = key;

    public object? Value { get; } = value;

    /// <summary>As the analytics service takes it: a long, a double or a string; null for no value.</summary>
    public KeyValuePair<string, object>? ToBackendParameter() => Value switch
    {
        null => null,
        int or long => new(Key, Convert.ToInt64(Value, CultureInfo.InvariantCulture)),
        float number => new(Key, (double)number),
        double or string => new(Key, Value),
        _ => new(Key, TavikJson.Serialize(Value)),
    };

    /// <summary>As the attribution service takes it: a string, or null.</summary>
    public KeyValuePair<string, string?> ToAttributorParameter() => new(Key, Value switch
    {
        null or string => (string?)Value,
        int or long or float or double => Convert.ToString(Value, CultureInfo.InvariantCulture),
        _ => TavikJson.Serialize(Value),
    });

    public override string ToString() => $"{Key}: {TavikJson.Serialize(Value)}";
}
