using Lumo;
using SkiaSharp;
using Xunit;

namespace Tests.Look;

/// <summary>The window draws only what has changed: its picture must never differ from one drawn anew.</summary>
public sealed class RenewTests
{
    private static readonly SKSurface Kept = SKSurface.Create(new SKImageInfo(270, 480)), Anew = SKSurface.Create(new SKImageInfo(270, 480));

    private static int _pictures;

    [Fact]
    public void A_level_brought_up_to_date_looks_like_one_drawn_anew() => FreshRun.Of(Play);

    private static void Play()
    {
        CompareEach(4);
        LevelRun.Start("English", 5);
        LevelRun.Run(2);
        LevelRun.Solve(rest: 4);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void So_does_everything_round_it(int way) => FreshRun.Of(Wander, $"{way}");

    private static void Wander(string way)
    {
        CompareEach(10);
        var folder = Directory.CreateTempSubdirectory().FullName;
        ShellRun.StartAtMenu(folder, 30);
        var player = new Wanderer(new Random(int.Parse(way)), strays: 100);
        for (var i = 0; i < 60; i++) player.Act();
        ShellRun.End();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Brings one picture up to date whenever the window would, and compares it now and then.</summary>
    private static void CompareEach(int pictures)
    {
        Stage.Resize(Kept.Canvas.DeviceClipBounds.Width, Kept.Canvas.DeviceClipBounds.Height);
        Stage.FrameEnded += () =>
        {
            if (!Stage.NeedsDrawing) return;
            Stage.Renew(Kept.Canvas, all: _pictures == 0);
            if (_pictures++ % pictures != 0) return;
            Anew.Canvas.Clear(SKColors.Black);
            Stage.Draw(Anew.Canvas);
            if (Difference(Kept, Anew) is { } area) Assert.Fail($"Picture {_pictures} of {Scenes.Active} differs in {area}: see {Save(Kept, "kept")} and {Save(Anew, "anew")}");
        };
    }

    /// <summary>
    /// The area in which two pictures differ so that it can be seen. Round edges may be smoothed otherwise where a new part meets an
    /// old one, so that not pixels are compared but small squares.
    /// </summary>
    private static SKRectI? Difference(SKSurface one, SKSurface other)
    {
        const int Side = 4, Unseen = 24;
        using var first = Shrink(one, Side);
        using var second = Shrink(other, Side);
        var a = first.GetPixelSpan();
        var b = second.GetPixelSpan();
        SKRectI? area = null;
        for (var i = 0; i < a.Length; i++)
        {
            if (Math.Abs(a[i] - b[i]) <= Unseen) continue;
            var square = SKRectI.Create(i / 4 % first.Width * Side, i / 4 / first.Width * Side, Side, Side);
            area = area is { } all ? SKRectI.Union(all, square) : square;
        }
        return area;
    }

    private static SKBitmap Shrink(SKSurface surface, int times)
    {
        using var picture = surface.Snapshot();
        using var whole = SKBitmap.FromImage(picture);
        return whole.Resize(new SKImageInfo(whole.Width / times, whole.Height / times), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    private static string Save(SKSurface surface, string name)
    {
        Directory.CreateDirectory(Gallery.Folder);
        var path = Path.Combine(Gallery.Folder, $"renew-{name}.png");
        using var picture = surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
        return path;
    }
}
