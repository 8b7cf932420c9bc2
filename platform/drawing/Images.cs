using SkiaSharp;

namespace Lumo;

/// <summary>
/// The decoded pictures by resource path. Small ones are read when first drawn and stay; large ones are read beside the
/// game and go again when nothing shows them.
/// </summary>
internal static class Images
{
    /// <summary>Pixels above which a picture is decoded on another thread.</summary>
    private const int Large = 300 * 300;

    private const int KeptReady = 4;

    private static readonly Dictionary<string, SKImage> Small = [];
    private static readonly Dictionary<string, WeakReference<SKImage>> Big = [];
    private static readonly Dictionary<string, Task> Loading = [];
    private static readonly Queue<SKImage> Ready = new();
    private static readonly HashSet<string> Missing = [];

    /// <summary>The picture, or none while it is still being read or if there is none.</summary>
    public static SKImage? Get(string path)
    {
        path = path.ToLowerInvariant();
        if (Small.TryGetValue(path, out var small)) return small;
        if (Big.TryGetValue(path, out var weak) && weak.TryGetTarget(out var big)) return big;
        if (Loading.ContainsKey(path)) return null;
        if (Resource.File(path) is not { } file)
        {
            if (Missing.Add(path)) Journal.Warning($"There is no picture {path}");
            return null;
        }
        if (PixelsOf(file) <= Large)
        {
            if (Read(path, file) is { } image) return Small[path] = image;
            Missing.Add(path);
            return null;
        }
        if (!Missing.Contains(path)) Load(path, file);
        return null;
    }

    /// <summary>The picture is still being read.</summary>
    public static bool Reading(string path) => Loading.ContainsKey(path.ToLowerInvariant());

    /// <summary>Waits until everything that was asked for has been read; for pictures of views and for tests.</summary>
    public static bool FinishLoading()
    {
        if (Loading.Count == 0) return false;
        Task.WaitAll([.. Loading.Values]);
        Stage.RunPosted();
        return true;
    }

    private static void Load(string path, string file) => Loading[path] = Task.Run(() =>
    {
        var image = Read(path, file);
        Stage.Post(() =>
        {
            Loading.Remove(path);
            if (image is null)
            {
                Missing.Add(path);
                return;
            }
            Big[path] = new(image);
            // Nobody may hold it yet: the last few stay for those who asked.
            Ready.Enqueue(image);
            if (Ready.Count > KeptReady) Ready.Dequeue();
            Stage.Invalidate();
        });
    });

    // Only the file's first bytes are read for it; a damaged one counts as small and is found out at once.
    private static int PixelsOf(string file)
    {
        using var codec = SKCodec.Create(file);
        return codec is null ? 0 : codec.Info.Width * codec.Info.Height;
    }

    private static SKImage? Read(string path, string file)
    {
        try
        {
            using var data = SKData.Create(file);
            using var lazy = data is null ? null : SKImage.FromEncodedData(data);
            if (lazy?.ToRasterImage(true) is { } image) return image;
            Journal.Error($"Picture {path} can't be read");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Error($"Picture {path}", error);
        }
        return null;
    }
}
