using SkiaSharp;

namespace Lumo.Pictures;

/// <summary>
/// One landscape while it is painted, from the sky forward. Places are in the game's layout units, y down:
/// the board stands on the sky, the picture's subject beside the preview (x 490 to 630, y 700 to 860),
/// and below y 900 the ground is dark and quiet, for the wheel.
/// </summary>
public sealed partial class Landscape : IDisposable
{
    /// <summary>The part that every window shows; the picture goes on above and below it for tall ones.</summary>
    public const float Width = 750, Height = 1336;

    private const int PixelWidth = 900, PixelHeight = 2000;
    private const float Scale = PixelWidth / Width, Beyond = (PixelHeight / Scale - Height) / 2;
    private static readonly SKRect Everything = new(0, -Beyond, Width, Height + Beyond);

    private readonly SKSurface _surface;
    private readonly SKCanvas _canvas;
    private readonly Random _chance;

    public Landscape(Palette colours, Light light, int seed)
    {
        // Sixteen bits a channel keep the long gradients smooth until the picture is saved.
        _surface = SKSurface.Create(new SKImageInfo(PixelWidth, PixelHeight, SKColorType.RgbaF16, SKAlphaType.Premul));
        _canvas = _surface.Canvas;
        _canvas.Scale(Scale);
        _canvas.Translate(0, Beyond);
        _chance = new Random(seed);
        Light = light;
        Colours = Lit(colours, light);
    }

    public Light Light { get; }

    /// <summary>The landscape's colours in this light.</summary>
    public Palette Colours { get; }

    /// <summary>Whether lamps and windows shine.</summary>
    public bool Lamps => Light is Light.Night or Light.Dusk;

    /// <summary>The colour of things at a distance: 0 melts into the horizon, 1 is the hills, 2 the ground at our feet.</summary>
    public SKColor Air(float depth) =>
        depth <= 1 ? Colours.Glow.Mix(Colours.Far, depth) : Colours.Far.Mix(Colours.Bottom, depth - 1);

    /// <summary>The colour of mist and far water.</summary>
    public SKColor Haze => Colours.Glow.Mix(Ink.White, Light == Light.Night ? .12f : .32f);

    /// <summary>Light walls and sails as they look in this light.</summary>
    public SKColor Pale => new SKColor(0xFF, 0xF3, 0xE2).Mix(Colours.Far, Light switch { Light.Night => .5f, Light.Dusk => .2f, _ => .04f });

    /// <summary>Anything between two values.</summary>
    public float Pick(float from, float to) => from + (to - from) * (float)_chance.NextDouble();

    /// <summary>Closes the picture with a quiet top for the bar and a deep foot for the wheel, and saves it.</summary>
    public void Save(string path, bool mirrored)
    {
        Fill(Down(-Beyond, 200, Colours.Top.Faded(.5f), Colours.Top.Faded(0)), p => p.AddRect(new(0, -Beyond, Width, 200)));
        Fill(Down(900, Height, Colours.Bottom.Faded(0), Colours.Bottom.Faded(.6f)), p => p.AddRect(new(0, 900, Width, Height + Beyond)));

        using var painted = _surface.Snapshot();
        using var final = SKSurface.Create(new SKImageInfo(PixelWidth, PixelHeight, SKColorType.Rgba8888, SKAlphaType.Opaque));
        if (mirrored)
            final.Canvas.Scale(-1, 1, PixelWidth / 2f, 0);
        using var paint = new SKPaint { IsDither = true };
        final.Canvas.DrawImage(painted, 0, 0, SKSamplingOptions.Default, paint);
        using var pixels = final.PeekPixels();
        using var file = File.Create(path);
        pixels.Encode(file, new SKJpegEncoderOptions(90));
    }

    public void Dispose() => _surface.Dispose();

    private static Palette Lit(Palette p, Light light)
    {
        static SKColor C(uint rgb) => new(0xFF000000 | rgb);
        return light switch
        {
            Light.Dawn => p with
            {
                Top = p.Top.Mix(C(0x7C86C8), .66f),
                Mid = p.Mid.Mix(C(0xEDB4C4), .66f),
                Glow = p.Glow.Mix(C(0xFFDCC4), .75f),
                Far = p.Far.Mix(C(0x8E709E), .15f),
                Sun = C(0xFFE8C4),
            },
            Light.Noon => p with
            {
                Top = p.Top.Mix(C(0x2E90D4), .82f),
                Mid = p.Mid.Mix(C(0x97D6F0), .84f),
                Glow = p.Glow.Mix(C(0xEEF8EE), .76f),
                Sun = C(0xFFF8D8),
            },
            Light.Dusk => p with
            {
                Top = p.Top.Mix(C(0x3C3176), .62f),
                Mid = p.Mid.Mix(C(0xC2648E), .5f),
                Glow = p.Glow.Mix(C(0xFFB17C), .6f),
                Far = p.Far.Mix(C(0x4E2E66), .24f),
                Bottom = p.Bottom.Mix(C(0x1C1434), .25f),
                Sun = C(0xFFD092),
            },
            Light.Night => p with
            {
                Top = p.Bottom.Mix(C(0x0B1136), .6f),
                Mid = p.Top.Mix(C(0x1F2B6A), .74f),
                Glow = p.Glow.Mix(C(0x5F7CC0), .74f),
                Far = p.Far.Mix(C(0x263566), .55f),
                Bottom = p.Bottom.Mix(C(0x0B112C), .5f),
                Sun = C(0xF8F2DC),
            },
            Light.Mist => p with
            {
                Top = p.Top.Mix(p.Glow, .42f),
                Mid = p.Mid.Mix(p.Glow, .5f),
                Glow = p.Glow.Mix(C(0xFFFFFF), .3f),
                Far = p.Far.Mix(p.Glow, .2f),
                Sun = p.Sun.Mix(C(0xFFFFFF), .4f),
            },
            _ => p,
        };
    }

    private void Fill(SKColor colour, Action<SKPathBuilder> shape)
    {
        using var paint = new SKPaint { Color = colour, IsAntialias = true };
        Draw(paint, shape);
    }

    private void Fill(SKShader shader, Action<SKPathBuilder> shape)
    {
        using var paint = new SKPaint { Shader = shader, IsAntialias = true, IsDither = true };
        Draw(paint, shape);
        shader.Dispose();
    }

    private void Line(SKColor colour, float width, Action<SKPathBuilder> shape)
    {
        using var paint = new SKPaint
        {
            Color = colour, IsAntialias = true, IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        Draw(paint, shape);
    }

    private void Draw(SKPaint paint, Action<SKPathBuilder> shape)
    {
        using var builder = new SKPathBuilder();
        shape(builder);
        using var path = builder.Detach();
        _canvas.DrawPath(path, paint);
    }

    /// <summary>Draws in a place of its own: the foot at (x, y), one unit as long as the size.</summary>
    private void At(float x, float y, float size, Action draw, bool mirrored = false)
    {
        _canvas.Save();
        _canvas.Translate(x, y);
        _canvas.Scale(mirrored ? -size : size, size);
        draw();
        _canvas.Restore();
    }

    private static SKShader Down(float from, float to, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(0, from), new(0, to), colours, SKShaderTileMode.Clamp);

    private static SKShader Down(float from, float to, SKColor[] colours, float[] places) =>
        SKShader.CreateLinearGradient(new(0, from), new(0, to), colours, places, SKShaderTileMode.Clamp);

    private static SKShader Across(float from, float to, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(from, 0), new(to, 0), colours, SKShaderTileMode.Clamp);
}
