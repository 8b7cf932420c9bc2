using Lumo;
using SkiaSharp;
using v2Gameplay;
using Xunit;

namespace Tests.Look;

/// <summary>The window draws only what has changed: its picture must never differ from one drawn anew.</summary>
public sealed class RenewTests
{
    [Fact]
    public void A_picture_brought_up_to_date_is_the_same_as_a_new_one() => FreshRun.Of(PlayAndCompare);

    private static void PlayAndCompare()
    {
        Stage.Resize(270, 480);
        var info = new SKImageInfo(270, 480);
        using var kept = SKSurface.Create(info);
        using var anew = SKSurface.Create(info);
        var frame = 0;
        var first = true;
        Stage.FrameEnded += () =>
        {
            if (!Stage.NeedsDrawing) return;
            Stage.Renew(kept.Canvas, first);
            first = false;
            if (frame++ % 4 != 0) return;
            anew.Canvas.Clear(SKColors.Black);
            Stage.Draw(anew.Canvas);
            if (Difference(kept, anew) is { } area) Assert.Fail($"Picture {frame} differs in {area}: see {Save(kept, "kept")} and {Save(anew, "anew")}");
        };
        LevelRun.Start("English", 5);
        LevelRun.Run(2);
        while (!GameController.instance!.levelFinished)
        {
            Assert.True(LevelRun.Until(() => LevelRun.MaySwipe));
            LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
            LevelRun.Run(0.2f);
        }
        LevelRun.Run(4);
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
