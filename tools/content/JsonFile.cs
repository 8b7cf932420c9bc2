/*
 * Puts reading and writing through one shared set of options, so that files come back under the
 * same rules they were written by.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Lumo.Content;

/// <summary>Reads and writes the content files: readable, in any script, and strict about missing members.</summary>
public static class JsonFile
{
    private static readonly JsonSerializerOptions Format = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        PropertyNameCaseInsensitive = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        WriteIndented = true,
    };

    /// <summary>
    /// A file that says only "null" deserializes to null, which ends here as a JsonException.
    /// </summary>
    public static T Read<T>(string path) =>
        JsonSerializer.Deserialize<T>(File.ReadAllText(path), Format) ?? throw new JsonException("the file holds nothing");

    public static void Write<T>(string path, T content)
    {
        // The path must name a folder: for a bare file name this would be an empty string, which
        // CreateDirectory rejects.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, JsonSerializer.Serialize(content, Format) + "\n");
    }
}
