using SkiaSharp;

namespace Lumo;

/// <summary>The wide layers at the very back, such as a landscape and its tints, kept as one picture while they stay the same.</summary>
internal sealed class KeptGround
{
    /// <summary>The picture is made when this share of the screen has to be drawn anew; for less it doesn't pay.</summary>
    private const float Worthwhile = 0.2f;

    private static readonly SKPaint Copying = new() { BlendMode = SKBlendMode.Src };

    private SKImage? _picture;
    private int _content;

    /// <summary>How many of the sketch's first parts the picture stands for.</summary>
    public int Layers { get; private set; }

    /// <summary>Makes, keeps or drops the picture, as this frame's sketch needs it.</summary>
    public void Follow(Sketch sketch, Areas changed, SKCanvas canvas)
    {
        var (layers, content) = sketch.FindGround();
        if (content != _content) Clear();
        if (_picture is not null || layers < 2 || changed.AllPixels < Worthwhile * Stage.Pixels.X * Stage.Pixels.Y) return;
        (_picture, _content, Layers) = (sketch.RecordGround(canvas, layers), content, layers);
    }

    /// <summary>Fills the canvas with the picture, or with black while there is none.</summary>
    public void Draw(SKCanvas canvas)
    {
        if (_picture is null) canvas.Clear(SKColors.Black);
        else canvas.DrawImage(_picture, 0, 0, SKSamplingOptions.Default, Copying);
    }

    public void Clear()
    {
        _picture?.Dispose();
        (_picture, Layers) = (null, 0);
    }
}
