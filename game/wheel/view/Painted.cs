using Lumo;
using SkiaSharp;

/// <summary>A drawing that is made once for the window's size and then shown as a picture: its gradients and shadows cost nothing in a frame.</summary>
/// <param name="paint">Draws in layout units round the node's middle, y down.</param>
/// <param name="detail">Its pixels as a share of the screen's; light needs few.</param>
public sealed class Painted(Action<SKCanvas> paint, float detail = 1) : Visual
{
    private static readonly SKPaint Fading = new();

    private SKImage? _image;

    protected override float Reach(float width, float height) => 1;

    protected override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        var scale = Stage.PixelScale * detail;
        var pixels = new SKImageInfo(Math.Max(1, (int)MathF.Round(width * scale)), Math.Max(1, (int)MathF.Round(height * scale)));
        if (_image?.Width != pixels.Width)
        {
            using var surface = SKSurface.Create(pixels);
            surface.Canvas.Scale(pixels.Width / width, pixels.Height / height);
            surface.Canvas.Translate(width / 2, height / 2);
            paint(surface.Canvas);
            _image?.Dispose();
            _image = surface.Snapshot();
        }
        Fading.Color = SKColors.White.Faded(alpha);
        canvas.DrawImage(_image, SKRect.Create(width, height), new SKSamplingOptions(SKFilterMode.Linear), Fading);
    }

    protected override void OnDisable()
    {
        _image?.Dispose();
        _image = null;
    }
}
