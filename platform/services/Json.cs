using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Lumo;

/// <summary>The local services' own small JSON files.</summary>
internal static class Json
{
    private static readonly JsonWriterOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Compact JSON text.</summary>
    public static string Write(Action<Utf8JsonWriter> write)
    {
        using var data = new MemoryStream();
        using (var writer = new Utf8JsonWriter(data, Plain)) write(writer);
        return Encoding.UTF8.GetString(data.GetBuffer(), 0, (int)data.Length);
    }

    /// <summary>A text's object, or none if it is missing or no JSON object.</summary>
    public static JsonElement? Object(string? text, string name)
    {
        if (text is null) return null;
        try
        {
            if (JsonDocument.Parse(text).RootElement is { ValueKind: JsonValueKind.Object } found) return found;
            Journal.Warning($"{name} holds no JSON object");
        }
        catch (JsonException error)
        {
            Journal.Warning($"{name} is no JSON: {error.Message}");
        }
        return null;
    }

    /// <summary>A member as text: texts as they are, anything else as compact JSON; none if it is missing or null.</summary>
    public static string? Text(this JsonElement element, string member) => element.TryGetProperty(member, out var value) ? value.Text() : null;

    public static string? Text(this JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Null or JsonValueKind.Undefined => null,
        JsonValueKind.String => element.GetString(),
        _ => Write(element.WriteTo),
    };
}
