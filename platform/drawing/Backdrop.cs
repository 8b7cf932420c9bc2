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
    private bool _enlarging;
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
        if (_sharp is null && _path is not null && Images.Get(_path) is { } picture) _sharp = Resized(picture, width * Scale, height * Scale);
        if (_sharp is null) return;
        if (_blurred is null) _blurred = Soften(_sharp);
        else if (!_enlarging) Enlarge(_blurred, width * Stage.PixelScale, height * Stage.PixelScale);
        Paint.Color = SKColors.White.Faded(alpha * Colour.Alpha / 255f);
        var turned = _path is null && TurnBack(canvas, width);
        canvas.DrawImage(_full ?? _blurred, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear), Paint);
        if (turned) canvas.Restore();
    }

    private SKImage TakeScreen()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Math.Max(1, (int)(Stage.Size.X * Scale)), Math.Max(1, (int)(Stage.Size.Y * Scale))));
        surface.Canvas.Scale(Scale / Stage.PixelScale);
        Stage.DrawBehind(surface.Canvas, Node);
        return surface.Snapshot();
    }

    /// <summary>The picture in another size; what has no room is cut off on both sides.</summary>
    private static SKImage Resized(SKImage picture, float width, float height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Math.Max(1, (int)MathF.Round(width)), Math.Max(1, (int)MathF.Round(height))));
        var scale = Math.Max(width / picture.Width, height / picture.Height);
        surface.Canvas.DrawImage(picture, SKRect.Create((width - picture.Width * scale) / 2, (height - picture.Height * scale) / 2, picture.Width * scale, picture.Height * scale), Images.Smooth);
        return surface.Snapshot();
    }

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
    private void Enlarge(SKImage small, float width, float height)
    {
        _enlarging = true;
        Task.Run(() =>
        {
            var full = Resized(small, width, height);
            Stage.Post(() =>
            {
                if (small == _blurred) _full = full;
                else full.Dispose();
            });
        });
    }

    // The small pictures are left to the garbage collector: the background thread may still be reading them.
    private void Forget()
    {
        _full?.Dispose();
        (_blurred, _full, _enlarging) = (null, null, false);
    }

    protected override void OnCopied() => (_sharp, _blurred, _full, _enlarging) = (null, null, null, false);

    protected override void OnDestroy() => Renew();
}
