using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Lumo;

/// <summary>The colours of one kind of landscape: of its picture, and of the board and wheel that stand on it.</summary>
/// <param name="Top">Sky at the zenith.</param>
/// <param name="Mid">Sky between zenith and horizon.</param>
/// <param name="Glow">Sky at the horizon.</param>
/// <param name="Far">The hills.</param>
/// <param name="Bottom">The ground under the wheel; shadows take it too.</param>
/// <param name="Sun">Light of the sun, or of whatever else shines.</param>
/// <param name="Tile">Found tiles and coloured buttons, with white text.</param>
/// <param name="Letter">Letters on the wheel and on light tiles.</param>
/// <param name="Selected">Letters on <paramref name="Stroke"/>.</param>
/// <param name="Wheel">The disc of the letter wheel.</param>
/// <param name="Stroke">The swipe line, the selected letters and the preview.</param>
/// <param name="Edge">Outline of the swipe line and of the current clue's cells.</param>
/// <param name="Cell">Face of the current clue's cells.</param>
/// <param name="Header">Glass and the top bar, with white text.</param>
public sealed record Palette(
    SKColor Top, SKColor Mid, SKColor Glow, SKColor Far, SKColor Bottom, SKColor Sun,
    SKColor Tile, SKColor Letter, SKColor Selected, SKColor Wheel, SKColor Stroke, SKColor Edge, SKColor Cell, SKColor Header)
{
    private static readonly JsonSerializerOptions Format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        RespectRequiredConstructorParameters = true,
        Converters = { new HexColour() },
    };

    /// <summary>Reads "palettes.json": every kind of landscape by name, in the order of the journey.</summary>
    public static IReadOnlyDictionary<string, Palette> ReadAll(string json) =>
        JsonSerializer.Deserialize<OrderedDictionary<string, Palette>>(json, Format)!;

    /// <summary>Soft shadows on this landscape.</summary>
    public SKColor Shade => Bottom.Faded(0.34f);

    /// <summary>The thickness of anything in the tile's colour.</summary>
    public SKColor TileLip => Tile.Mix(Bottom, 0.42f);

    /// <summary>Coloured buttons and rows, with white text.</summary>
    public Surface Button => new(Fill.Lit(Tile))
    {
        Highlight = new(SKColors.White.Faded(0.3f), 2.5f), Lip = new(TileLip, 6), Shadow = new(14, 24, -2, Shade),
    };

    /// <summary>What stands right on the landscape: buttons, pills and the coin counter, with white text.</summary>
    public Surface Glass => new(new Fill(SKColors.White.Over(Header.Faded(0.72f), 0.10f), SKColors.White.Over(Header.Faded(0.72f), 0.04f)))
    {
        Highlight = new(SKColors.White.Faded(0.16f), 2), Outline = new(SKColors.White.Faded(0.13f), 1.5f),
    };

    private sealed class HexColour : JsonConverter<SKColor>
    {
        public override SKColor Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            SKColor.TryParse(reader.GetString(), out var colour) ? colour : throw new JsonException("not a colour");

        public override void Write(Utf8JsonWriter writer, SKColor value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString());
    }
}
