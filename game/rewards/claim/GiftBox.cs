/*
 * Draws a gift box from a set of colours and plays its opening. The picture is split over three
 * nodes of full size, so that the walls inside lie behind the front and the lid can move alone.
 * Each node holds a part that records its drawing method on first use and then replays it, scaled
 * to the node's width. The drawing methods therefore share one coordinate frame, while opening
 * only moves, turns and scales nodes and needs no new recording.
 */
using System.Numerics;
using Lumo;
using SkiaSharp;

/// <summary>A wrapped gift whose lid flies off. It stands on its node's lower edge, a little wider than high.</summary>
public sealed class GiftBox(BoxMaterialSet colours) : Component
{
    /// <summary>Width and height that go together.</summary>
    public static readonly Vector2 Shape = new(337, 325);

    /// <summary>Where the lid comes to rest, leaning on the box: a share of the width, and degrees.</summary>
    private static readonly Vector2 LidRest = new(0.4f, -0.1f);
    private const float LidLean = -74;

    /// <summary>
    /// Set while building, so the box can't be opened before that.
    /// </summary>
    private Node _lid = null!;

    protected override void OnBuild()
    {
        Node.Add(new Node("Back", Rect.Fill) { new Part(DrawBack) });
        Node.Add(new Node("Front", Rect.Fill) { new Part(DrawFront) });
        Node.Add(new Node("Lid", Rect.Fill) { new Part(DrawLid) }.Out(out _lid));
    }

    /// <summary>Ducks, throws its lid off and springs back.</summary>
    public Tween Open()
    {
        var width = Node.Size.X;
        // The box springs back to the scale it has at this moment, so a scaling still under way
        // must end first.
        var rest = Node.Scale;
        (_lid.AnchoredPosition, _lid.Rotation) = (default, 0);
        // In seconds: it ducks until 0.14, springs back until 0.54, the lid flies from 0.14 to
        // 0.56, and its landing shakes it until 0.76. A box 337 wide throws the lid 236 high and
        // lets it rest 135 to the side.
        return new Sequence(Node)
            .At(0, Node.ScaleTo(rest * new Vector2(1.08f, 0.9f), 0.14f))
            .At(0.14f, Node.ScaleTo(rest, 0.4f).Ease(Ease.OutBack))
            .At(0.14f, _lid.JumpTo(LidRest * width, width * 0.7f, 1, 0.42f))
            .At(0.14f, _lid.RotateTo(LidLean, 0.42f).Ease(Ease.InOutSine))
            .At(0.56f, _lid.PunchPosition(new(0, 8), 0.2f, 2));
    }

    // ---- its picture, in a frame of 464 × 448 whose upper edge is at 56 ------------------------------------------

    private static readonly SKPath Bow = SKPath.ParseSvgPathData("M176 6C150-54 84-70 66-34C54-4 84 4 176 6ZM160 6C186-54 252-70 270-34C282-4 252 4 160 6Z")!;
    private static readonly SKPath Walls = SKPath.ParseSvgPathData("M56 236L92 166H372L408 236Z")!;
    private static readonly SKPath Rim = SKPath.ParseSvgPathData("M56 236L92 166H104L78 236ZM408 236L372 166H360L386 236Z")!;

    /// <summary>
    /// The closed lid covers x 42 to 422 and y 150 to 242, which hides all of this until it flies
    /// off.
    /// </summary>
    private void DrawBack(SKCanvas canvas)
    {
        using var light = new SKPaint { IsAntialias = true };
        light.Shader = SKShader.CreateRadialGradient(new(232, 220), 175,
            [new(0xFFFFF9D8), new(0xFFFFE27A), colours.inner], [0, 0.35f, 1], SKShaderTileMode.Clamp);
        canvas.DrawPath(Walls, light);
        using var rim = new SKPaint { IsAntialias = true, Color = colours.body.Bottom.Mix(SKColors.White, 0.4f).Faded(0.7f) };
        canvas.DrawPath(Rim, rim);
    }

    private void DrawFront(SKCanvas canvas)
    {
        Round(canvas, new(56, 226, 408, 488), 30, colours.body);
        Band(canvas, new(188, 226, 276, 488), 0, colours.bodyRibbon);
        // The lip goes over the upper ends of both body and ribbon, so the ribbon is painted again
        // across it at the end.
        Round(canvas, new(44, 218, 420, 252), 17, colours.body);
        using var light = new SKPaint { IsAntialias = true, Color = SKColors.White.Faded(0.55f) };
        canvas.DrawRoundRect(new SKRect(52, 222, 412, 229), 3.5f, 3.5f, light);
        using var ribbon = new SKPaint { Color = colours.bodyRibbon.Top.Lit() };
        canvas.DrawRect(new(188, 218, 276, 252), ribbon);
    }

    private void DrawLid(SKCanvas canvas)
    {
        // From here the lid has its own origin. No restore is needed, because each part is
        // recorded on its own canvas.
        canvas.Translate(64, 150);
        using var bow = new SKPaint { IsAntialias = true };
        bow.Shader = SKShader.CreateRadialGradient(new(150, -50), 130,
            [colours.ribbon.Top.Lit(), colours.ribbon.Top, colours.ribbon.Bottom], [0, 0.6f, 1], SKShaderTileMode.Clamp);
        // Painted first: the lid hides the bow's lower edge, and the knot then covers the gap
        // between its loops.
        canvas.DrawPath(Bow, bow);
        Round(canvas, new(-22, 0, 358, 92), 24, colours.cover);
        Band(canvas, new(126, -42, 210, 92), 40, colours.ribbon);
    }

    /// <summary>A face lit from the right, darker under its upper edge.</summary>
    private static void Round(SKCanvas canvas, SKRect place, float radius, Fill colour)
    {
        using var paint = new SKPaint { IsAntialias = true };
        // The fill's Top goes to the left and its Bottom to the right, despite their names.
        paint.Shader = SKShader.CreateLinearGradient(new(place.Left, 0), new(place.Right, 0),
            [colour.Top.Mix(SKColors.Black, 0.12f), colour.Top, colour.Bottom, colour.Bottom.Lit()], [0, 0.07f, 0.93f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRoundRect(place, radius, radius, paint);
        var shade = colour.Top.Mix(SKColors.Black, 0.45f);
        // The second pass lies over the first. It changes from dark to white where both are fully
        // transparent, so the middle keeps its plain colour.
        paint.Shader = SKShader.CreateLinearGradient(new(0, place.Top), new(0, place.Bottom),
            [shade.Faded(0.42f), shade.WithAlpha(0), SKColors.White.WithAlpha(0), SKColors.White.Faded(0.25f)], [0, 0.14f, 0.88f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRoundRect(place, radius, radius, paint);
    }

    /// <summary>A piece of ribbon; its upper end may be round, like a knot.</summary>
    private static void Band(SKCanvas canvas, SKRect place, float radius, Fill colour)
    {
        using var shape = new SKRoundRect();
        // The radii run clockwise from the upper left; the lower corners stay square.
        shape.SetRectRadii(place, [new(radius, radius), new(radius, radius), default, default]);
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateLinearGradient(new(0, place.Top), new(0, place.Bottom), [colour.Top, colour.Bottom], SKShaderTileMode.Clamp);
        canvas.DrawRoundRect(shape, paint);
        var (dark, light) = (colour.Bottom.Mix(SKColors.Black, 0.3f), colour.Top.Mix(SKColors.White, 0.4f));
        paint.Shader = SKShader.CreateLinearGradient(new(place.Left, 0), new(place.Right, 0),
            [dark.Faded(0.55f), dark.WithAlpha(0), light.WithAlpha(0), light.Faded(0.6f)], [0, 0.12f, 0.9f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRoundRect(shape, paint);
    }

    /// <summary>Records its part of the picture once.</summary>
    private sealed class Part(Action<SKCanvas> draw) : Visual
    {
        private static readonly SKRect Frame = SKRect.Create(-100, -100, 700, 700);

        /// <summary>At about this width in pixels it is shown from an image: its paths cost as much as a large box's.</summary>
        private const float Small = 56;

        /// <summary>
        /// Shared by all parts, so its colour must be set before each use.
        /// </summary>
        private static readonly SKPaint Fading = new();

        private SKPicture? _picture;
        private SKImage? _small;

        protected override float Reach(float width, float height) => Math.Min(base.Reach(width, height), width / 3);

        protected override void Draw(SKCanvas canvas, float width, float height, float alpha)
        {
            if (_picture is null)
            {
                using var recorder = new SKPictureRecorder();
                draw(recorder.BeginRecording(Frame));
                _picture = recorder.EndRecording();
            }
            // The length of the transformed x axis, so a turned box counts the same: at 90 degrees
            // ScaleX is 0 and SkewY holds the scale.
            var pixels = width * float.Hypot(canvas.TotalMatrix.ScaleX, canvas.TotalMatrix.SkewY);
            Fading.Color = SKColors.White.Faded(alpha);
            canvas.Save();
            // Only the width counts; a node without the proportions of Shape would not be filled
            // exactly.
            canvas.Scale(width / 464);
            canvas.Translate(0, -56);
            // A width of 50 pixels uses the image, 28 or 57 the picture. The picture gets a paint
            // only when faded, since that costs Skia an extra layer.
            if (pixels is > Small / 2 and <= Small)
                canvas.DrawImage(_small ??= MakeSmall(), Frame, new SKSamplingOptions(SKFilterMode.Linear), Fading);
            else canvas.DrawPicture(_picture, alpha < 1 ? Fading : null);
            canvas.Restore();
        }

        private SKImage MakeSmall()
        {
            // 1.5 × 56 × 700 / 464 gives 126 pixels, in which the box is about 84 wide: the image
            // is only ever shrunk.
            var side = (int)(1.5f * Small * Frame.Width / 464);
            using var surface = SKSurface.Create(new SKImageInfo(side, side));
            surface.Canvas.Scale(side / Frame.Width);
            // Moves the frame's corner from -100, -100 to the image's origin. The picture must
            // have been recorded by now.
            surface.Canvas.DrawPicture(_picture, -Frame.Left, -Frame.Top);
            return surface.Snapshot();
        }

        /// <summary>
        /// Forgets them without disposing, as they belong to the part that was copied; the copy
        /// records its own.
        /// </summary>
        protected override void OnCopied() => (_picture, _small) = (null, null);

        protected override void OnDestroy()
        {
            _picture?.Dispose();
            _small?.Dispose();
        }
    }
}
