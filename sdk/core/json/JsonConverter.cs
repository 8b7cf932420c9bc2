/*
 * Convert picks a branch by the wanted type and is called again for elements, map values and
 * fields, so nested values are built from the inside out. A plain value that doesn't fit becomes
 * null, which OrZero turns into the type's zero for map values and tuple parts. Records get their
 * fields through Values, which pairs fields with the keys of the map. The type given to the
 * constructor decides in which assemblies Named looks for types.
 */
using System.Collections;
using System.Drawing;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Brio.Tavik.Tools;

/// <summary>Turns a tree of JSON values into typed values and records.</summary>
internal sealed class JsonConverter(Type wanted, BindingFlags flags)
{
    /// <summary>The value as that type; null where it doesn't fit.</summary>
    public object? Convert(Type type, JsonObject json, FieldInfo? field = null)
    {
        if (type == typeof(JsonObject)) return json;
        if (type == typeof(object)) return json.Value;
        // Enum.TryParse also takes numbers in text form, even ones that no member has: "7" gives
        // the enum value 7.
        if (type.IsEnum) return Enum.TryParse(type, json.StringValue, ignoreCase: true, out var member) ? member : null;
        if (type == typeof(DateTime)) return Date(json, field);
        if (type == typeof(string) || type.IsPrimitive) return Plain(type, json.Value);
        if (type == typeof(Type)) return Named(json.StringValue);
        if (type == typeof(Version)) return Version.TryParse(json.StringValue, out var version) ? version : new Version(0, 0);
        if (type.IsArray) return Array(type, json);
        // Must come before the generic check: a Dictionary<,> is generic too, and Collection would
        // return null for it.
        if (typeof(IDictionary).IsAssignableFrom(type)) return Map(type, json);
        if (type.IsGenericType) return Collection(type, json);
        if (type.IsDefined(typeof(JsonSerializableAttribute), inherit: false)) return Record(type, json.DictValue);
        return Geometry(type, json);
    }

    /// <summary>
    /// ChangeType rounds halves to even, so the double 2.5 becomes 2 for an int; 300 for a byte
    /// overflows and gives null.
    /// </summary>
    private static object? Plain(Type type, object? value)
    {
        try
        {
            if (type == typeof(string) && value is double number) return TavikJson.Text(number);
            return System.Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            return null;
        }
    }

    /// <summary>
    /// Without a JsonDate attribute the number is the 64-bit form of DateTime. Elements of arrays,
    /// maps and collections are converted without a field, so their dates take that path too.
    /// </summary>
    private static DateTime Date(JsonObject json, FieldInfo? field)
    {
        if (field?.GetCustomAttribute<JsonDateAttribute>() is not { } date) return DateTime.FromBinary(json.LongValue);
        var fits = DateTime.TryParseExact(json.StringValue, date.Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time);
        return fits ? time : default;
    }

    /// <summary>
    /// Searches the wanted type's own assembly first, then those it references directly; the first
    /// match wins.
    /// </summary>
    private Type? Named(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        var home = wanted.Assembly;
        return home.GetReferencedAssemblies().Select(Assembly.Load).Prepend(home)
            .Select(assembly => assembly.GetType(name, throwOnError: false, ignoreCase: true)).FirstOrDefault(type => type is not null);
    }

    /// <summary>
    /// Measures each dimension along the first element: [[1,2,3],[4,5,6]] becomes 2 by 3. Later
    /// rows must be at least as long as the first; surplus items are left out.
    /// </summary>
    private Array Array(Type type, JsonObject json)
    {
        var lengths = new int[type.GetArrayRank()];
        var first = json;
        for (var rank = 0; rank < lengths.Length; rank++)
        {
            if (rank > 0) first = first.ArrayValue[0];
            lengths[rank] = first.ArrayValue.Length;
        }
        var array = System.Array.CreateInstance(type.GetElementType()!, lengths);
        Fill(array, json.ArrayValue, new int[lengths.Length], 0);
        return array;
    }

    /// <summary>
    /// All levels share one index array, and each level moves only its own position, so the
    /// innermost one finds the full place of its element there.
    /// </summary>
    private void Fill(Array array, JsonObject[] items, int[] place, int rank)
    {
        for (place[rank] = 0; place[rank] < array.GetLength(rank); place[rank]++)
            if (rank < array.Rank - 1) Fill(array, items[place[rank]].ArrayValue, place, rank + 1);
            else array.SetValue(Convert(array.GetType().GetElementType()!, items[place[rank]]), place);
    }

    private IDictionary Map(Type type, JsonObject json)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        var valueType = type.GetInterfaces()
            .First(one => one.IsGenericType && one.GetGenericTypeDefinition() == typeof(IDictionary<,>)).GenericTypeArguments[1];
        // Keys go in as texts, so the map's key type must accept strings. Dictionary<,> refuses
        // null for a value type, hence the zero.
        foreach (var (key, value) in json.DictValue) map.Add(key, OrZero(valueType, Convert(valueType, value)));
        return map;
    }

    private object? Collection(Type type, JsonObject json)
    {
        var kind = type.GetGenericTypeDefinition();
        var items = json.ArrayValue;
        if (typeof(ITuple).IsAssignableFrom(type))
        {
            // Missing items count as zero: [1] read as (int, int) gives (1, 0).
            var parts = type.GenericTypeArguments.Select((part, i) => OrZero(part, Convert(part, items.ElementAtOrDefault(i))));
            return Activator.CreateInstance(type, [.. parts]);
        }
        var add = kind == typeof(List<>) || kind == typeof(HashSet<>) || kind == typeof(SortedSet<>) ? "Add"
            : kind == typeof(Stack<>) ? "Push"
            : kind == typeof(Queue<>) ? "Enqueue"
            : null;
        // Other generic types, such as LinkedList<>, are not filled and give null.
        if (add is null) return null;
        var collection = Activator.CreateInstance(type)!;
        var item = type.GenericTypeArguments[0];
        var method = type.GetMethod(add, [item])!;
        foreach (var element in items) method.Invoke(collection, [Convert(item, element)]);
        return collection;
    }

    // A text may name a more special record than the one that was asked for, but nothing else.
    private object? Record(Type type, Dictionary<string, JsonObject> map)
    {
        // Structs start zeroed with no constructor run, so fields without a key stay zero.
        if (type.IsValueType) return Filled(RuntimeHelpers.GetUninitializedObject(type), map);
        // "Game.Cat, Game" is looked up as Game.Cat, since Named expects no assembly part.
        if (map.TryGetValue("qel_type", out var name) && Named(name.StringValue?.Split(',')[0]) is { IsAbstract: false } named
            && type.IsAssignableFrom(named) && named.IsDefined(typeof(JsonSerializableAttribute), inherit: false)) type = named;
        if (type.GetCustomAttribute<JsonCustomConstructionAttribute>() is { } custom) return Constructed(type, custom.Names, map);
        return type.GetConstructor([]) is { } constructor ? Filled(constructor.Invoke([]), map) : null;
    }

    /// <summary>
    /// A struct arrives boxed and SetValue writes into that box. Fields without a key keep what the
    /// constructor gave them.
    /// </summary>
    private object Filled(object record, Dictionary<string, JsonObject> map)
    {
        foreach (var (field, value) in Values(record.GetType(), map)) field.SetValue(record, value);
        return record;
    }

    private object Constructed(Type type, string[] names, Dictionary<string, JsonObject> map)
    {
        // Values is lazy; the array makes sure each field is converted once, although the pairs
        // are gone through several times.
        var values = Values(type, map).ToArray();
        // The names are compared with the fields' own names, not their aliases; a name without a
        // value passes null.
        var arguments = names.Select(name => values.FirstOrDefault(one => one.Field.Name == name).Value).ToArray();
        var record = Activator.CreateInstance(type, arguments)!;
        // Writes what the constructor did not take over, such as fields that are not among its
        // names.
        foreach (var (field, value) in values)
            if (!Equals(field.GetValue(record), value)) field.SetValue(record, value);
        return record;
    }

    /// <summary>The fields that the map has a value for. The search ends when every key has found its field.</summary>
    private IEnumerable<(FieldInfo Field, object? Value)> Values(Type type, Dictionary<string, JsonObject> map)
    {
        var matched = 0;
        foreach (var field in TavikJson.FieldsOf(type, flags))
        {
            if (matched == map.Count) yield break;
            if (field.IsDefined(typeof(JsonIgnoreAttribute))) continue;
            if (!map.TryGetValue(field.Name, out var json)
                && !(field.GetCustomAttribute<JsonAliasAttribute>() is { } alias && map.TryGetValue(alias.Key, out json))) continue;
            matched++;
            yield return (field, Convert(field.FieldType, json, field));
        }
    }

    private static object? Geometry(Type type, JsonObject json)
    {
        var items = json.ArrayValue;
        // Missing numbers count as 0, so [1,2] read as a Vector3 gives (1, 2, 0).
        float At(int i) => i < items.Length ? items[i].FloatValue : 0;
        if (type == typeof(Vector2)) return new Vector2(At(0), At(1));
        if (type == typeof(Vector3)) return new Vector3(At(0), At(1), At(2));
        if (type == typeof(Vector4)) return new Vector4(At(0), At(1), At(2), At(3));
        if (type == typeof(RectangleF)) return new RectangleF(At(0), At(1), At(2), At(3));
        if (type == typeof(Point)) return new Point(items.ElementAtOrDefault(0).IntValue, items.ElementAtOrDefault(1).IntValue);
        if (type == typeof(SKColor)) return Colour(json.StringValue ?? "");
        // Three numbers are degrees about x, y and z. The factory method wants yaw (y) first,
        // hence the order 1, 0, 2.
        if (type == typeof(Quaternion))
            return items.Length switch
            {
                4 => new Quaternion(At(0), At(1), At(2), At(3)),
                3 => Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(At(1)), float.DegreesToRadians(At(0)), float.DegreesToRadians(At(2))),
                _ => Quaternion.Identity,
            };
        return null;
    }

    /// <summary>"#rgb", "#rgba", "#rrggbb" or "#rrggbbaa", also without the "#", or a colour's English name; else transparent black.</summary>
    private static SKColor Colour(string text)
    {
        if (!text.StartsWith('#') && Color.FromName(text) is { IsKnownColor: true, IsSystemColor: false } known)
            return new(known.R, known.G, known.B, known.A);
        var digits = text.TrimStart('#');
        // "f80" is doubled to "ff8800" and then gets the opaque alpha "FF".
        if (digits.Length is 3 or 4) digits = string.Concat(digits.Select(digit => new string(digit, 2)));
        if (digits.Length == 6) digits += "FF";
        // SKColor wants the alpha in the top byte, so FF8800FF is turned into FFFF8800.
        return digits.Length == 8 && uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var rgba)
            ? new((rgba >> 8) | (rgba << 24)) : default;
    }

    private static object? OrZero(Type type, object? value) => value ?? (type.IsValueType ? Activator.CreateInstance(type) : null);
}
