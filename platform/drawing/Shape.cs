using SkiaSharp;

namespace Lumo;

/// <summary>
/// A rounded rectangle with all that makes it look raised. Its <see cref="Visual.Colour"/> tints the face; its opacity
/// counts for everything.
/// </summary>
public class Shape : Visual
{
    /// <summary>A radius that makes the short sides round.</summary>
    public const float Pill = 9999;

    /// <summary>From so many square units on, the plain middle of a face is drawn apart from its edges.</summary>
    private const float LargeMiddle = 120_000;

    private const float Far = 10_000;

    private static readonly SKRoundRect Outer = new();
    private static readonly SKRoundRect Inner = new();
    private static readonly SKPoint[] Radii = new SKPoint[4];

    private Fill _fill;
    private Corners _corners;
    private Edge _highlight;
    private Edge _hollow;
    private Edge _outline;
    private Edge _rim;
    private Edge _lip;
    private Shadow? _shadow;
    private SKShader? _shader;
    private (Fill Fill, SKSize Size, float PixelScale) _shaded;

    public Shape(Surface surface, float radius = 0)
    {
        _corners = radius;
        Take(surface);
    }

    public Shape() : this(SKColors.White) { }

    public Fill Fill { get => _fill; set => Set(ref _fill, value); }

    /// <summary>All corners at once; <see cref="Pill"/> rounds the short sides.</summary>
    public float Radius { get => _corners.TopLeft; set => Set(ref _corners, value); }

    public Corners Corners { get => _corners; set => Set(ref _corners, value); }

    public Edge Highlight { get => _highlight; set => Set(ref _highlight, value); }

    public Edge Hollow { get => _hollow; set => Set(ref _hollow, value); }

    public Edge Outline { get => _outline; set => Set(ref _outline, value); }

    public Edge Rim { get => _rim; set => Set(ref _rim, value); }

    public Edge Lip { get => _lip; set => Set(ref _lip, value); }

    public Shadow? Shadow { get => _shadow; set => Set(ref _shadow, value); }

    /// <summary>Takes all that a surface says, and keeps the radius.</summary>
    public void Take(Surface surface)
    {
        (_fill, _highlight, _hollow, _outline, _rim, _lip, _shadow) =
            (surface.Fill, surface.Highlight, surface.Hollow, surface.Outline, surface.Rim, surface.Lip, surface.Shadow);
        Changed();
    }

    protected internal override float Reach(float width, float height)
    {
        var soft = _shadow is { } shadow ? shadow.Spread + SoftShadow.Reach(shadow.Blur) + Math.Abs(shadow.Down) : 0;
        return _rim.Width + Math.Max(soft, _lip.Width);
    }

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        if (width <= 0 || height <= 0) return;
        alpha *= Colour.Alpha / 255f;
        var rect = new SKRect(0, 0, width, height);
        var (middle, matrix) = (Middle(rect), canvas.TotalMatrix);
        if (middle.Width <= 0 || middle.Width * middle.Height < LargeMiddle || matrix is not { SkewX: 0, SkewY: 0 })
        {
            DrawLayers(canvas, rect, alpha);
            return;
        }
        // In whole pixels: one whose centre lies on the border would belong to neither side.
        middle = matrix.Invert().MapRect(SKRectI.Floor(matrix.MapRect(middle), inwards: true));
        // Without a graphics card, each layer and each smoothed edge costs for all its pixels. The middle needs neither.
        ReadOnlySpan<SKRect> edges =
        [
            new(-Far, -Far, Far, middle.Top), new(-Far, middle.Top, middle.Left, middle.Bottom),
            new(middle.Right, middle.Top, Far, middle.Bottom), new(-Far, middle.Bottom, Far, Far),
        ];
        foreach (var edge in edges)
        {
            canvas.Save();
            canvas.ClipRect(edge);
            DrawLayers(canvas, rect, alpha);
            canvas.Restore();
        }
        canvas.Save();
        canvas.ClipRect(middle);
        if (FacePaint(IsSolid(alpha) ? SolidFace(rect) : rect, alpha) is { } paint)
        {
            canvas.DrawPaint(paint);
            paint.Shader = null;
        }
        canvas.Restore();
    }

    /// <summary>A large rectangle in which nothing but the face is seen.</summary>
    private SKRect Middle(SKRect rect)
    {
        var radius = LargestRadius(rect);
        // It keeps clear of the smoothed edge, and cuts through no corner: the two halves would be smoothed differently.
        var side = _outline.Width + 3;
        return new(side, side + radius + Math.Max(_highlight.Width, _hollow.Width), rect.Right - side, rect.Bottom - side - radius);
    }

    private bool IsSolid(float alpha) => alpha == 1 && _fill.Top.Alpha == 255 && _fill.Bottom.Alpha == 255;

    private void DrawLayers(SKCanvas canvas, SKRect rect, float alpha)
    {
        var (rim, solid) = (_rim.Width, IsSolid(alpha));
        // Below a see-through face its own shadow and lip must not show.
        var clear = !solid && (_shadow is not null || _lip.Width > 0);
        if (clear)
        {
            canvas.Save();
            canvas.ClipRoundRect(Rounded(Outer, rect, 0), SKClipOperation.Difference, antialias: true);
        }
        if (_shadow is { } shadow) DrawShadow(canvas, rect, shadow, alpha);
        if (_lip.Width > 0) DrawLip(canvas, rect, alpha);
        if (clear) canvas.Restore();
        if (rim > 0)
        {
            var grown = rect;
            grown.Inflate(rim, rim);
            if (solid) canvas.DrawRoundRect(Rounded(Outer, grown, rim), Brush.Fill(_rim.Colour));
            else canvas.DrawRoundRectDifference(Rounded(Outer, grown, rim), Rounded(Inner, rect, 0), Brush.Fill(_rim.Colour, alpha));
        }
        if (solid) DrawSolid(canvas, rect);
        else
        {
            DrawFace(canvas, rect, 0, alpha);
            if (_highlight.Width > 0) DrawTopEdge(canvas, rect, _highlight.Width, Brush.Fill(_highlight.Colour, alpha));
        }
        for (var depth = _hollow.Width; depth >= 1; depth--) DrawTopEdge(canvas, rect, depth, Brush.Fill(_hollow.Colour, alpha / _hollow.Width));
        if (_outline.Width > 0 && !(solid && _outline.Colour.Alpha == 255))
        {
            var line = rect;
            line.Inflate(-_outline.Width / 2, -_outline.Width / 2);
            canvas.DrawRoundRect(Rounded(Outer, line, -_outline.Width / 2), Brush.Stroke(_outline.Colour, _outline.Width, alpha));
        }
    }

    private void DrawShadow(SKCanvas canvas, SKRect rect, Shadow shadow, float alpha)
    {
        var place = rect;
        place.Inflate(shadow.Spread + _rim.Width, shadow.Spread + _rim.Width);
        place.Offset(0, shadow.Down);
        SoftShadow.Draw(canvas, place, RadiusIn(rect) + _rim.Width + shadow.Spread, shadow.Blur, shadow.Colour ?? Look.Set.Shade, alpha);
    }

    /// <summary>What lies at the edge is drawn whole and covered by the face: twice as quick as cutting it out, and without a seam.</summary>
    private void DrawSolid(SKCanvas canvas, SKRect rect)
    {
        var (inset, face) = (SolidOutline, SolidFace(rect));
        if (inset > 0) canvas.DrawRoundRect(Rounded(Outer, rect, 0), Brush.Fill(_outline.Colour));
        rect.Inflate(-inset, -inset);
        if (face.Top > rect.Top)
        {
            var lit = _fill.Top.Times(Colour).Mix(_highlight.Colour.WithAlpha(255), _highlight.Colour.Alpha / 255f);
            rect.Bottom = Math.Min(rect.Bottom, face.Top + 2 * LargestRadius(rect) + 2);
            canvas.DrawRoundRect(Rounded(Outer, rect, -inset), Brush.Fill(lit));
        }
        DrawFace(canvas, face, -inset, 1);
    }

    private float SolidOutline => _outline.Colour.Alpha == 255 ? _outline.Width : 0;

    /// <summary>What the outline and the highlight leave of a solid shape.</summary>
    private SKRect SolidFace(SKRect rect)
    {
        rect.Inflate(-SolidOutline, -SolidOutline);
        var light = _highlight.Width - SolidOutline;
        if (light > 0 && light < rect.Height) rect.Top += light;
        return rect;
    }

    private void DrawLip(SKCanvas canvas, SKRect rect, float alpha)
    {
        // Above the lower corners nothing of it is seen, unless through a rim.
        if (_rim.Width == 0) rect.Top = Math.Max(rect.Top, rect.Bottom - 2 * LargestRadius(rect) - _lip.Width - 2);
        rect.Inflate(_rim.Width, _rim.Width);
        rect.Offset(0, _lip.Width);
        canvas.DrawRoundRect(Rounded(Outer, rect, _rim.Width), Brush.Fill(_lip.Colour, alpha));
    }

    /// <summary>What of the shape would stick out above the same shape a little lower.</summary>
    private void DrawTopEdge(SKCanvas canvas, SKRect rect, float width, SKPaint paint)
    {
        var lower = rect;
        lower.Top += width;
        if (lower.Height > 0) canvas.DrawRoundRectDifference(Rounded(Outer, rect, 0), Rounded(Inner, lower, 0), paint);
    }

    private void DrawFace(SKCanvas canvas, SKRect rect, float grown, float alpha)
    {
        if (FacePaint(rect, alpha) is not { } paint) return;
        canvas.DrawRoundRect(Rounded(Outer, rect, grown), paint);
        paint.Shader = null;
    }

    /// <summary>Null for a face that can't be seen. Take its shader away after use.</summary>
    private SKPaint? FacePaint(SKRect rect, float alpha)
    {
        var fill = _fill with { Top = _fill.Top.Times(Colour), Middle = _fill.Middle?.Times(Colour), Bottom = _fill.Bottom.Times(Colour) };
        if (fill is { Top.Alpha: 0, Middle: null, Bottom.Alpha: 0 }) return null;
        if (fill.Top == fill.Bottom && fill.Middle is null) return Brush.Fill(fill.Top, alpha);
        if (_shader is null || _shaded.Fill != fill || _shaded.PixelScale != Stage.PixelScale || _shaded.Size.Height != rect.Height
            || fill.Round && _shaded.Size.Width != rect.Width)
        {
            _shader?.Dispose();
            _shader = Gradient.Make(fill, rect.Width, rect.Height);
            _shaded = (fill, rect.Size, Stage.PixelScale);
        }
        var paint = Brush.Fill(SKColors.White, alpha);
        paint.Shader = _shader;
        return paint;
    }

    private float RadiusIn(SKRect rect) => Math.Min(_corners.TopLeft, Math.Min(rect.Width, rect.Height) / 2);

    private float LargestRadius(SKRect rect) =>
        _corners.Equal ? RadiusIn(rect) : Math.Max(Math.Max(_corners.TopLeft, _corners.TopRight), Math.Max(_corners.BottomLeft, _corners.BottomRight));

    /// <summary>The shape's corners on a rectangle that is larger by some units on each side.</summary>
    private SKRoundRect Rounded(SKRoundRect target, SKRect rect, float grown)
    {
        if (_corners.Equal)
        {
            var radius = Math.Max(0, Math.Min(_corners.TopLeft + (_corners.TopLeft > 0 ? grown : 0), Math.Min(rect.Width, rect.Height) / 2));
            target.SetRect(rect, radius, radius);
            return target;
        }
        SKPoint Corner(float radius) => new(Math.Max(0, radius + (radius > 0 ? grown : 0)), Math.Max(0, radius + (radius > 0 ? grown : 0)));
        (Radii[0], Radii[1], Radii[2], Radii[3]) =
            (Corner(_corners.TopLeft), Corner(_corners.TopRight), Corner(_corners.BottomRight), Corner(_corners.BottomLeft));
        target.SetRectRadii(rect, Radii);
        return target;
    }

    protected override void OnCopied() => _shader = null;

    protected override void OnDestroy() => _shader?.Dispose();
}
