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
    static readonly JsonSerializerOptions Format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        RespectRequiredConstructorParameters = true,
        Converters = { new HexColour() },
    };

    /// <summary>Reads "palettes.json": every kind of landscape by name, in the order of the journey.</summary>
    public static IReadOnlyDictionary<string, Palette> ReadAll(string json) =>
        JsonSerializer.Deserialize<OrderedDictionary<string, Palette>>(json, Format)!;

    /// <summary>The colour that lies <paramref name="part"/> (0 to 1) of the way from one colour to another.</summary>
    public static SKColor Blend(SKColor from, SKColor to, float part)
    {
        byte At(byte a, byte b) => (byte)Math.Clamp(MathF.Round(a + (b - a) * part), 0, 255);
        return new(At(from.Red, to.Red), At(from.Green, to.Green), At(from.Blue, to.Blue), At(from.Alpha, to.Alpha));
    }

    /// <summary>The lighter twin at the top of a raised face of this colour.</summary>
    public static SKColor Lift(SKColor colour)
    {
        colour.ToHsl(out var hue, out var saturation, out var lightness);
        return SKColor.FromHsl(hue, Math.Min(100, saturation + 4), Math.Min(100, lightness + 5.5f), colour.Alpha);
    }

    sealed class HexColour : JsonConverter<SKColor>
    {
        public override SKColor Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            SKColor.TryParse(reader.GetString(), out var colour) ? colour : throw new JsonException("not a colour");

        public override void Write(Utf8JsonWriter writer, SKColor value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString());
    }
}
