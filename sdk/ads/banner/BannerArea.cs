using System.Drawing;
using Lumo;
using SkiaSharp;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>The coloured background behind the banner.</summary>
public sealed class BannerArea : BottomStrip
{
    /// <summary>"#RRGGBB", "#RRGGBBAA" or a colour's name; white for anything else.</summary>
    public static SKColor ParseColour(string text)
    {
        if (text is ['#', ..] && SKColor.TryParse(text.Length == 9 ? text[7..] + text[1..7] : text, out var colour)) return colour;
        return Color.FromName(text) is { IsKnownColor: true } named ? new SKColor((uint)named.ToArgb()) : SKColors.White;
    }

    protected override void OnBuild() => Node.Add(new Shape(ParseColour(Setting("color").StringValue ?? "")));
}
