using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Lumo;

/// <summary>
/// The decoded pictures by resource path. Small ones are read when first drawn and stay; large ones are read beside the
/// game and go again when nothing shows them.
/// </summary>
internal static class Images
{
    /// <summary>
    /// For pictures drawn smaller than they are, from the next larger of their small copies. Blending two copies looks
    /// hardly better and takes fifty times as long without a graphics card.
    /// </summary>
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    /// <summary>Pixels above which a picture is decoded on another thread.</summary>
    private const int Large = 300 * 300;

    private const int KeptReady = 4;

    private static readonly SKSamplingOptions Linear = new(SKFilterMode.Linear);
    private static readonly ConditionalWeakTable<SKImage, SKImage> Halves = [];
    private static readonly Dictionary<string, SKImage> Small = [];
    private static readonly Dictionary<string, WeakReference<SKImage>> Big = [];
    private static readonly Dictionary<string, Task> Loading = [];
    private static readonly Queue<SKImage> Ready = new();
    private static readonly HashSet<string> Missing = [];
    private static readonly HashSet<string> Damaged = [];

    /// <summary>The picture, or none while it is still being read or if there is none.</summary>
    /// <param name="part">Only this part of it is kept, in shares from its upper left corner.</param>
    public static SKImage? Get(string path, SKRect? part = null)
    {
        var key = Key(path, part);
        if (Small.TryGetValue(key, out var small)) return small;
        if (Big.TryGetValue(key, out var weak) && weak.TryGetTarget(out var big)) return big;
        if (Loading.ContainsKey(key)) return null;
        if (Resource.File(path) is not { } file)
        {
            if (Missing.Add(key)) Journal.Warning($"There is no picture {path}");
            return null;
        }
        using var _ = Cost.Of(path);
        if (Damaged.Contains(key)) return null;
        if (PixelsOf(file) > Large) Load(key, path, file, part);
        else if (Read(path, file, part) is { } image) return Small[key] = image;
        else Damaged.Add(key);
        return null;
    }

    /// <summary>
    /// Draws a picture as <see cref="Smooth"/> would. Its copy is chosen here once: without a graphics card, choosing it
    /// for each pixel takes three times as long.
    /// </summary>
    public static void DrawSmooth(SKCanvas canvas, SKImage image, SKRect target, SKPaint paint)
    {
        var matrix = canvas.TotalMatrix;
        var (width, height) = (target.Width * float.Hypot(matrix.ScaleX, matrix.SkewY), target.Height * float.Hypot(matrix.SkewX, matrix.ScaleY));
        while (image.Width / 2 >= Math.Max(1, width) && image.Height / 2 >= Math.Max(1, height)) image = Halves.GetValue(image, Halve);
        canvas.DrawImage(image, target, Linear, paint);
    }

    private static SKImage Halve(SKImage image)
    {
        using var surface = SKSurface.Create(new SKImageInfo(image.Width / 2, image.Height / 2));
        surface.Canvas.DrawImage(image, SKRect.Create(image.Width / 2, image.Height / 2), Linear);
        return surface.Snapshot();
    }

    /// <summary>The picture is still being read.</summary>
    public static bool Reading(string path, SKRect? part = null) => Loading.ContainsKey(Key(path, part));

    private static string Key(string path, SKRect? part) => part is { } area ? $"{path.ToLowerInvariant()} {area}" : path.ToLowerInvariant();

    /// <summary>Waits until everything that was asked for has been read; for pictures of views and for tests.</summary>
    public static bool FinishLoading()
    {
        if (Loading.Count == 0) return false;
        Task.WaitAll([.. Loading.Values]);
        Stage.RunPosted();
        return true;
    }

    private static void Load(string key, string path, string file, SKRect? part) => Loading[key] = Task.Run(() =>
    {
        var image = Read(path, file, part);
        // A card that shows it small then never sends all its pixels to the graphics card.
        if (image is { Width: > 1, Height: > 1 }) Halves.GetValue(image, Halve);
        Stage.Post(() =>
        {
            Loading.Remove(key);
            if (image is null)
            {
                Damaged.Add(key);
                return;
            }
            Big[key] = new(image);
            PixelMemory.Count(image);
            // Nobody may hold it yet: the last few stay for those who asked.
            Ready.Enqueue(image);
            if (Ready.Count > KeptReady) Ready.Dequeue();
            Stage.InvalidateAll();
        });
    });

    // Only the file's first bytes are read for it; a damaged one counts as small and is found out at once.
    private static int PixelsOf(string file)
    {
        try
        {
            using var stream = File.OpenRead(file);
            using var codec = SKCodec.Create(stream);
            return codec is null ? 0 : codec.Info.Width * codec.Info.Height;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return 0;
        }
    }

    private static SKImage? Read(string path, string file, SKRect? part)
    {
        try
        {
            using var lazy = SKImage.FromEncodedData(File.ReadAllBytes(file));
            if (part is { } area && lazy is not null) return Cut(lazy, area);
            if (lazy?.ToRasterImage(true) is { } image) return image;
            Journal.Error($"Picture {path} can't be read");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Error($"Picture {path}", error);
        }
        return null;
    }

    private static SKImage Cut(SKImage whole, SKRect part)
    {
        var (width, height) = (whole.Width * part.Width, whole.Height * part.Height);
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(width), (int)MathF.Round(height)));
        surface.Canvas.DrawImage(whole, MathF.Round(-whole.Width * part.Left), MathF.Round(-whole.Height * part.Top), SKSamplingOptions.Default);
        return surface.Snapshot();
    }
}
