/*
 * Walks a value recursively and appends its JSON form to one shared StringBuilder. Write starts
 * Add, which picks the form by runtime type; lists, maps and records go to helpers that call Add
 * again for what they hold. A writer serves a single Write, since a second one would append to the
 * first text.
 */
using System.Collections;
using System.Drawing;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using SkiaSharp;

namespace Brio.Tavik.Tools;

/// <summary>Writes a value as compact JSON text.</summary>
internal sealed class JsonWriter(BindingFlags flags)
{
    private readonly StringBuilder _text = new();
    /// <summary>
    /// Calls of Add that are open now; thanks to it a value that contains itself ends in an
    /// exception and not in a stack overflow.
    /// </summary>
    private int _depth;

    public string Write(object? value)
    {
        Add(value);
        return _text.ToString();
    }

    private void Add(object? value)
    {
        // A plain value takes a level too, hence the + 1: a number inside 200 arrays is at level
        // 201 and passes. SafeParser counts only the brackets and allows 200.
        if (++_depth > TavikJson.MaxDepth + 1) throw new FormatException("The value is nested too deeply");
        // The order of the cases matters: texts, maps and arrays of higher rank are enumerable
        // too, so they must be caught before IEnumerable writes them as flat lists.
        switch (value)
        {
            case null: _text.Append("null"); break;
            case string text: AddText(text); break;
            case bool flag: _text.Append(flag ? "True" : "False"); break;
            case Enum: Add(Convert.ChangeType(value, Enum.GetUnderlyingType(value.GetType()), CultureInfo.InvariantCulture)); break;
            case sbyte or byte or short or ushort or int or uint or long or ulong: _text.Append(CultureInfo.InvariantCulture, $"{value}"); break;
            // A bare word would break the array or object round it when it is read.
            case float.NaN or float.PositiveInfinity or float.NegativeInfinity or double.NaN or double.PositiveInfinity or double.NegativeInfinity:
                AddText(Convert.ToString(value, CultureInfo.InvariantCulture)!);
                break;
            // Kept apart from double, because widening brings up stray digits: 0.1f would come out
            // as 0.100000001490116.
            case float number: _text.Append(TavikJson.Text(number)); break;
            case double number: _text.Append(TavikJson.Text(number)); break;
            case DateTime time: Add(time.ToBinary()); break;
            case Vector2 v: AddItems(new[] { v.X, v.Y }); break;
            case Vector3 v: AddItems(new[] { v.X, v.Y, v.Z }); break;
            case Vector4 v: AddItems(new[] { v.X, v.Y, v.Z, v.W }); break;
            case Quaternion q: AddItems(new[] { q.X, q.Y, q.Z, q.W }); break;
            case RectangleF r: AddItems(new[] { r.X, r.Y, r.Width, r.Height }); break;
            case Point p: AddItems(new[] { p.X, p.Y }); break;
            case SKColor c: _text.Append($"\"#{c.Red:X2}{c.Green:X2}{c.Blue:X2}{c.Alpha:X2}\""); break;
            // The wrapper is no level of its own, so its step is given back before the content is
            // added. The return skips the decrement at the end, which would take it off twice.
            case JsonObject json: _depth--; Add(json.Value); return;
            case Array { Rank: > 1 } array: AddRank(array, new int[array.Rank], 0); break;
            case IDictionary map: AddMap(map); break;
            case ITuple tuple: AddItems(Enumerable.Range(0, tuple.Length).Select(i => tuple[i])); break;
            case IEnumerable items: AddItems(items); break;
            case var record when record.GetType().IsDefined(typeof(JsonSerializableAttribute), inherit: false): AddRecord(record); break;
            default: AddText(Convert.ToString(value, CultureInfo.InvariantCulture) ?? ""); break;
        }
        _depth--;
    }

    private void AddItems(IEnumerable items)
    {
        _text.Append('[');
        var first = true;
        foreach (var item in items)
        {
            if (!first) _text.Append(',');
            first = false;
            Add(item);
        }
        _text.Append(']');
    }

    /// <summary>
    /// Each call runs through one dimension and the last one reads the elements, with place shared
    /// as the current index. A 2 by 2 array of 1 to 4 gives [[1,2],[3,4]].
    /// </summary>
    private void AddRank(Array array, int[] place, int rank)
    {
        _text.Append('[');
        for (place[rank] = 0; place[rank] < array.GetLength(rank); place[rank]++)
        {
            if (place[rank] > 0) _text.Append(',');
            if (rank == array.Rank - 1) Add(array.GetValue(place));
            else AddRank(array, place, rank + 1);
        }
        _text.Append(']');
    }

    private void AddMap(IDictionary map)
    {
        _text.Append('{');
        var first = true;
        foreach (DictionaryEntry entry in map)
        {
            if (!first) _text.Append(',');
            first = false;
            AddText(Convert.ToString(entry.Key, CultureInfo.InvariantCulture) ?? "");
            _text.Append(':');
            Add(entry.Value);
        }
        _text.Append('}');
    }

    private void AddRecord(object record)
    {
        var pairs = new Dictionary<string, object?>();
        foreach (var field in TavikJson.FieldsOf(record.GetType(), flags))
        {
            if (field.IsDefined(typeof(JsonIgnoreAttribute))) continue;
            var value = field.GetValue(record);
            // Boxed values are equal only if their types match: a given 0 is an int, so it leaves
            // out an int field of 0 but not a long one. A field left out claims no key and can't
            // clash below.
            if (field.GetCustomAttribute<JsonIgnoreIfDefaultValueAttribute>() is { } except && Equals(value, except.Value)) continue;
            var key = field.GetCustomAttribute<JsonAliasAttribute>()?.Key ?? field.Name;
            if (!pairs.TryAdd(key, value)) throw new InvalidOperationException($"Field name already in use: {record.GetType().FullName}/{key}");
        }
        AddMap(pairs);
    }

    private void AddText(string text)
    {
        _text.Append('"');
        foreach (var c in text)
            _ = c switch
            {
                '\b' => _text.Append("\\b"),
                '\t' => _text.Append("\\t"),
                '\n' => _text.Append("\\n"),
                '\f' => _text.Append("\\f"),
                '\r' => _text.Append("\\r"),
                '"' => _text.Append("\\\""),
                '\\' => _text.Append("\\\\"),
                >= ' ' and <= '~' => _text.Append(c),
                _ => _text.Append($"\\u{(int)c:x4}"),
            };
        _text.Append('"');
    }
}
