using SkiaSharp;

namespace Lumo;

/// <summary>
/// A blurred picture, or the screen as it was when this node appeared, blurred. It is worked out once, in a small size,
/// and kept.
/// </summary>
public class Backdrop : Visual
{
    /// <summary>Blurred pictures need few pixels.</summary>
    private const float Scale = 0.25f;

    private static readonly SKPaint Paint = new();

    private readonly string? _path;
    private SKImage? _sharp;
    private SKImage? _blurred;
    private SKImage? _full;

    /// <summary>The pixels for which <see cref="_full"/> is made.</summary>
    private SKSizeI _enlarged;

    private float _blur;

    /// <param name="blur">How soft it is, in layout units: about how far each point spreads.</param>
    /// <param name="path">A resource picture; none: what is behind.</param>
    public Backdrop(float blur, string? path = null)
    {
        _blur = blur;
        _path = path;
    }

    public float Blur
    {
        get => _blur;
        set
        {
            if (_blur == value) return;
            _blur = value;
            Forget();
            Changed();
        }
    }

    /// <summary>Takes the screen anew at the next picture.</summary>
    public void Renew()
    {
        _sharp = null;
        Forget();
        Changed();
    }

    protected override void OnEnable() => Renew();

    protected internal override float Reach(float width, float height) => 0;

    internal override bool Hides => _path is null && _sharp is not null && Colour.Alpha == 255;

    protected override void OnLateUpdate()
    {
        if (_path is null && _sharp is null) _sharp = TakeScreen();
    }

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        if (_sharp is null && _path is not null && Images.Get(_path) is { } picture) _sharp = Small(picture, width, height);
        if (_sharp is null) return;
        if (_blurred is null) _blurred = Soften(_sharp);
        else Enlarge(_blurred, new(Pixels(width * Stage.PixelScale), Pixels(height * Stage.PixelScale)));
        Paint.Color = SKColors.White.Faded(alpha * Colour.Alpha / 255f);
        var turned = _path is null && TurnBack(canvas, width);
        var ready = _full ?? _blurred;
        canvas.DrawImage(ready, Seen(ready, width, height), new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear), Paint);
        if (turned) canvas.Restore();
    }

    private SKImage TakeScreen()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Math.Max(1, (int)(Stage.Size.X * Scale)), Math.Max(1, (int)(Stage.Size.Y * Scale))));
        surface.Canvas.Scale(Scale / Stage.PixelScale);
        Stage.DrawBehind(surface.Canvas, Node);
        return surface.Snapshot();
    }

    /// <summary>The whole picture, as small as it may be to cover a node.</summary>
    private static SKImage Small(SKImage picture, float width, float height)
    {
        var scale = Scale * Math.Max(width / picture.Width, height / picture.Height);
        using var surface = SKSurface.Create(new SKImageInfo(Pixels(picture.Width * scale), Pixels(picture.Height * scale)));
        surface.Canvas.DrawImage(picture, SKRect.Create(surface.Canvas.DeviceClipBounds.Size), Images.Smooth);
        return surface.Snapshot();
    }

    private static int Pixels(float length) => Math.Max(1, (int)MathF.Round(length));

    /// <summary>The middle part of a picture that has a node's shape: the window may have been resized since it was taken.</summary>
    private static SKRect Seen(SKImage picture, float width, float height) =>
        SKRect.Create(picture.Width, picture.Height).AspectFit(new(width, height));

    private SKImage Soften(SKImage sharp)
    {
        if (_blur <= 0) return sharp;
        using var surface = SKSurface.Create(new SKImageInfo(sharp.Width, sharp.Height));
        using var filter = SKImageFilter.CreateBlur(_blur * Scale, _blur * Scale, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter };
        surface.Canvas.DrawImage(sharp, 0, 0, SKSamplingOptions.Default, paint);
        return surface.Snapshot();
    }

    /// <summary>It stays as it is: in the screen's own pixels it is drawn in half the time. That copy is made on a background thread.</summary>
    private void Enlarge(SKImage small, SKSizeI size)
    {
        if (size == _enlarged) return;
        _full?.Dispose();
        (_full, _enlarged) = (null, size);
        Task.Run(() =>
        {
            using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
            surface.Canvas.DrawImage(small, Seen(small, size.Width, size.Height), SKRect.Create(size.Width, size.Height), new SKSamplingOptions(SKFilterMode.Linear));
            var full = surface.Snapshot();
            Stage.Post(() =>
            {
                if (small == _blurred && size == _enlarged) _full = full;
                else full.Dispose();
            });
        });
    }

    // The small pictures are left to the garbage collector: the background thread may still be reading them.
    private void Forget()
    {
        _full?.Dispose();
        (_blurred, _full, _enlarged) = (null, null, default);
    }

    protected override void OnCopied() => (_sharp, _blurred, _full, _enlarged) = (null, null, null, default);

    protected override void OnDestroy() => Renew();
}
