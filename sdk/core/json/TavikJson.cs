using System.Globalization;
using System.Reflection;

namespace Brio.Tavik.Tools;

/// <summary>
/// The SDK's JSON: a lenient reader, a compact writer and the way between texts and typed records. Stored values,
/// cloud saves and remote values are in its form, which standard readers refuse (a bool is "True").
/// </summary>
public static class TavikJson
{
    /// <summary>All fields of a record: of instances and static, public and not.</summary>
    public const BindingFlags BINDING_FLAGS = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>How deep values may be nested; deeper ones would exhaust the stack.</summary>
    internal const int MaxDepth = 200;

    /// <summary>Reads the first value of a text; what follows it is not looked at. Only a text that breaks off fails.</summary>
    public static JsonObject Deserialize(string? text) => string.IsNullOrEmpty(text) ? default : new SafeParser(text).Read();

    /// <summary>As <see cref="Deserialize(string?)"/>, for what was stored or sent: a text that breaks off reads as null.</summary>
    public static JsonObject DeserializeOrNone(string? text)
    {
        try
        {
            return Deserialize(text);
        }
        catch (FormatException)
        {
            return default;
        }
    }

    /// <summary>Reads a text into a type.</summary>
    public static T? Deserialize<T>(string? text, BindingFlags flags = BINDING_FLAGS) => ConvertTo<T>(text, flags);

    /// <summary>Turns a JSON value, a JSON text or any other value into a type.</summary>
    public static T? ConvertTo<T>(object? source, BindingFlags flags = BINDING_FLAGS)
    {
        var tree = source switch
        {
            JsonObject json => json,
            string text => Deserialize(text),
            _ => Deserialize(Serialize(source, flags)),
        };
        var value = new JsonConverter(typeof(T), flags).Convert(typeof(T), tree);
        return value is null && default(T) is not null ? throw new FormatException($"There is no {typeof(T).Name} in the text") : (T?)value;
    }

    public static string Serialize(object? value, BindingFlags flags = BINDING_FLAGS) => new JsonWriter(flags).Write(value);

    /// <summary>A number in at most 15 significant digits, the same in every country.</summary>
    internal static string Text(double value) => value == 0 ? "0" : value.ToString("G15", CultureInfo.InvariantCulture);

    /// <summary>A number in at most 7 significant digits, the same in every country.</summary>
    internal static string Text(float value) => value == 0 ? "0" : value.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>The fields of a record in the order in which they are written: its own, then those that it inherits.</summary>
    internal static IEnumerable<FieldInfo> FieldsOf(Type type, BindingFlags flags)
    {
        foreach (var field in type.GetFields(flags | BindingFlags.DeclaredOnly))
            if (!field.IsLiteral) yield return field;
        for (var up = type.BaseType; up is not null; up = up.BaseType)
            foreach (var field in up.GetFields(flags & ~BindingFlags.Static | BindingFlags.DeclaredOnly))
                if (!field.IsPrivate) yield return field;
    }
}
