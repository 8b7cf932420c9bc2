using System.Text.Json;
using SkiaSharp;

namespace Lumo;

/// <summary>An ad for one of the program's own features, from the resource "LocalAds".</summary>
/// <param name="Ground">Behind the full-screen ad's white text.</param>
/// <param name="Tint">Behind the banner's dark text.</param>
public sealed record HouseAd(string Name, string Icon, Fill Ground, SKColor Tint)
{
    private static readonly Lazy<JsonElement> File = new(static () => JsonDocument.Parse(Resource.Text("LocalAds")!).RootElement);

    public static IReadOnlyList<HouseAd> All => field ??= [.. File.Value.GetProperty("ads").EnumerateArray().Select(Read)];

    public string Title => Text(Name + "_title");

    public string Line => Text(Name + "_line");

    /// <summary>A text of the ads in the program's language; in English where that is missing.</summary>
    internal static string Text(string key)
    {
        var texts = File.Value.GetProperty("texts");
        var own = texts.TryGetProperty(LocalAds.Language(), out var table) ? table.Text(key) : null;
        return own ?? texts.GetProperty("English").Text(key) ?? key;
    }

    /// <summary>The pill that marks an ad as one.</summary>
    internal static Node Mark(Rect place, SKColor ground, TextStyle style) => new("Mark", place)
    {
        new Shape(ground, Shape.Pill),
        new Node("Text", Rect.Fill) { new Label(style, Text("mark")) { Wrap = false } },
    };

    private static HouseAd Read(JsonElement ad)
    {
        return new(ad.Text("name")!, ad.Text("icon")!, new Fill(Colour("top"), Colour("bottom")), Colour("tint"));

        SKColor Colour(string member) => SKColor.Parse(ad.Text(member));
    }
}
