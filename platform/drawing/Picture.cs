using SkiaSharp;

namespace Lumo;

/// <summary>A picture from the resources, tinted by its <see cref="Visual.Colour"/>.</summary>
public class Picture : Visual
{
    private static int _copiesUnderWay;

    /// <summary>Pixels above which a picture that rests is kept in the size in which it is seen: without a graphics card that saves most of its time.</summary>
    private const int Large = 300_000;

    /// <summary>A picture that fills more than a few screens is only passing.</summary>
    private const int Largest = 8_000_000;

    private static readonly SKPaint Paint = new() { IsAntialias = true };
    private static readonly SKRoundRect Round = new();
    private static readonly SKColorFilter Greyed = SKColorFilter.CreateColorMatrix(
    [
        0.213f, 0.715f, 0.072f, 0, 0,
        0.213f, 0.715f, 0.072f, 0, 0,
        0.213f, 0.715f, 0.072f, 0, 0,
        0, 0, 0, 0.35f, 0,
    ]);

    private string? _path;
    private SKImage? _image;
    private Fit _fit;
    private Fill? _ground;
    private float _radius;
    private float _share = 1;
    private bool _radial;
    private bool _mirrors;
    private bool _grey;
    private SKImage? _exact;
    private SKSizeI _seen;
    private Task? _scaling;
    private SKColorFilter? _tint;
    private SKColor _tinted;

    public Picture(string? path = null, Fit fit = Fit.Inside)
    {
        _path = path;
        _fit = fit;
    }

    public Picture() : this(null) { }

    /// <summary>The resource path without extension, such as "icons/colour/coin".</summary>
    public string? Path
    {
        get => _path;
        set
        {
            if (_path == value) return;
            _path = value;
            _image = null;
            Forget();
            Changed();
        }
    }

    /// <summary>The picture itself, for what is not a file.</summary>
    public SKImage? Image
    {
        get => _image ??= _path is null ? null : Images.Get(_path, Part);
        set
        {
            _path = null;
            Forget();
            Set(ref _image, value);
        }
    }

    /// <summary>Only this part of the file's picture, in shares from its upper left corner: nothing else of it is kept.</summary>
    public SKRect? Part { get; init; }

    public Fit Fit { get => _fit; set => Set(ref _fit, value); }

    /// <summary>Stands in until the picture has been read.</summary>
    public Fill? Ground { get => _ground; set => Set(ref _ground, value); }

    /// <summary>Round corners of the node's rectangle; <see cref="Shape.Pill"/> makes a circle of a square.</summary>
    public float Radius { get => _radius; set => Set(ref _radius, value); }

    /// <summary>How much of it is seen, from 0 to 1: from the near side, or clockwise from the top.</summary>
    public float Share { get => _share; set => Set(ref _share, value); }

    /// <summary><see cref="Share"/> goes round the middle.</summary>
    public bool Radial { get => _radial; set => Set(ref _radial, value); }

    /// <summary>In a mirrored parent it is mirrored too, like landscapes; icons stay as they are.</summary>
    public bool Mirrors { get => _mirrors; set => Set(ref _mirrors, value); }

    /// <summary>Without its colours and pale, for what has not been reached yet.</summary>
    public bool Grey { get => _grey; set => Set(ref _grey, value); }

    /// <summary>Reads pictures that will soon be needed; a routine may wait for them.</summary>
    public static Wait Preload(params string[] paths)
    {
        foreach (var path in paths) Images.Get(path);
        return Wait.Until(() => !paths.Any(static path => Images.Reading(path)));
    }

    /// <summary>Reads and holds the picture before it is first drawn; a routine may wait for it.</summary>
    public Wait Load() => Wait.Until(() => Image is not null || _path is null || !Images.Reading(_path, Part));

    /// <summary>Waits for the pictures that are being read or scaled; true if there were any. For the gallery and tests.</summary>
    public static bool FinishLoading()
    {
        if (Images.FinishLoading()) return true;
        if (_copiesUnderWay == 0) return false;
        while (_copiesUnderWay > 0)
        {
            Thread.Sleep(1);
            Stage.RunPosted();
        }
        return true;
    }

    protected internal override float Reach(float width, float height) => 0;

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        var image = Image;
        if (image is null && _ground is null || width <= 0 || height <= 0 || _share <= 0) return;
        var cut = _radius > 0 || _share < 1 || _fit == Fit.Cover;
        if (cut)
        {
            canvas.Save();
            if (_radius > 0)
            {
                var radius = Math.Min(_radius, Math.Min(width, height) / 2);
                Round.SetRect(new(0, 0, width, height), radius, radius);
                canvas.ClipRoundRect(Round, SKClipOperation.Intersect, true);
            }
            else if (_fit == Fit.Cover) canvas.ClipRect(new(0, 0, width, height));
            if (_share < 1) ClipToShare(canvas, width, height);
        }
        if (image is not null) DrawImage(canvas, image, width, height, alpha);
        else
        {
            using var ground = SKShader.CreateLinearGradient(new(0, 0), new(0, height), [_ground!.Value.Top, _ground.Value.Bottom], SKShaderTileMode.Clamp);
            var paint = Brush.Fill(SKColors.White, alpha);
            paint.Shader = ground;
            canvas.DrawRect(0, 0, width, height, paint);
            paint.Shader = null;
        }
        if (cut) canvas.Restore();
    }

    private void DrawImage(SKCanvas canvas, SKImage image, float width, float height, float alpha)
    {
        var turned = !_mirrors && TurnBack(canvas, width);
        Paint.Color = SKColors.White.Faded(alpha * Colour.Alpha / 255f);
        Paint.ColorFilter = Tint();
        var target = Target(image, width, height);
        if (image.Width * image.Height < Large || !DrawExact(canvas, image, target)) Images.DrawSmooth(canvas, image, target, Paint);
        Paint.ColorFilter = null;
        if (_mirrors && _fit == Fit.Cover && width >= Stage.Size.X) Surroundings.Landscape = (image, Node.Mirrored);
        if (turned) canvas.Restore();
    }

    /// <summary>Draws the copy that fits the screen's pixels, if the picture has not changed its size.</summary>
    private bool DrawExact(SKCanvas canvas, SKImage image, SKRect target)
    {
        var matrix = canvas.TotalMatrix;
        if (matrix.SkewX != 0 || matrix.SkewY != 0 || matrix.ScaleY <= 0) return false;
        var place = SKRectI.Round(matrix.MapRect(target));
        if (place.Size != _seen || place.Width * place.Height is 0 or > Largest)
        {
            Forget();
            _seen = place.Size;
            return false;
        }
        if (_exact is null)
        {
            _scaling ??= Scale(image, place.Size);
            return false;
        }
        canvas.Save();
        canvas.SetMatrix(matrix.ScaleX < 0 ? new(-1, 0, place.Right, 0, 1, place.Top, 0, 0, 1) : SKMatrix.CreateTranslation(place.Left, place.Top));
        canvas.DrawImage(_exact, 0, 0, SKSamplingOptions.Default, Paint);
        canvas.Restore();
        return true;
    }

    /// <summary>Makes the copy on a background thread.</summary>
    private Task Scale(SKImage image, SKSizeI size)
    {
        _copiesUnderWay++;
        return Task.Run(() =>
        {
            SKImage? copy = null;
            try
            {
                using var surface = SKSurface.Create(image.Info.WithSize(size));
                surface.Canvas.DrawImage(image, SKRect.Create(size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                copy = surface.Snapshot();
            }
            finally
            {
                Stage.Post(() => TakeCopy(image, size, copy));
            }
        });
    }

    /// <param name="copy">Null if it couldn't be made; it is not tried again.</param>
    private void TakeCopy(SKImage image, SKSizeI size, SKImage? copy)
    {
        _copiesUnderWay--;
        if (copy is null) return;
        _scaling = null;
        // Meanwhile it may have changed.
        if (size == _seen && image == _image && !Destroyed) Set(ref _exact, copy);
        else copy.Dispose();
    }

    private void Forget()
    {
        _exact?.Dispose();
        _exact = null;
    }

    protected override void OnDestroy() => Forget();

    protected override void OnCopied() => _exact = null;

    private SKRect Target(SKImage image, float width, float height)
    {
        if (_fit == Fit.Stretch) return new(0, 0, width, height);
        var (x, y) = (width / image.Width, height / image.Height);
        var scale = _fit == Fit.Cover ? Math.Max(x, y) : Math.Min(x, y);
        var (w, h) = (image.Width * scale, image.Height * scale);
        return SKRect.Create((width - w) / 2, (height - h) / 2, w, h);
    }

    private void ClipToShare(SKCanvas canvas, float width, float height)
    {
        if (!_radial)
        {
            canvas.ClipRect(new(0, 0, width * _share, height));
            return;
        }
        using var builder = new SKPathBuilder();
        var reach = width + height;
        builder.MoveTo(width / 2, height / 2);
        builder.ArcTo(SKRect.Create(width / 2 - reach, height / 2 - reach, 2 * reach, 2 * reach), -90, 360 * _share, false);
        builder.Close();
        using var path = builder.Detach();
        canvas.ClipPath(path, SKClipOperation.Intersect, true);
    }

    private SKColorFilter? Tint()
    {
        if (_grey) return Greyed;
        var colour = Colour.WithAlpha(255);
        if (colour == SKColors.White) return null;
        if (_tint is null || _tinted != colour)
        {
            _tinted = colour;
            _tint = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
        }
        return _tint;
    }
}
