using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>Lets a list on a panel fade into the paper at each end beyond which it goes on.</summary>
internal sealed class ListEnds(ScrollArea list, Panel panel) : Visual
{
    private const float Height = 44;

    private static readonly SKRoundRect Round = new();

    protected internal override float Reach(float width, float height) => 0;

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        var paper = Paper();
        canvas.Save();
        // At the panel's corners the list's window may reach beyond it.
        Round.SetRect(paper, Look.PanelRadius, Look.PanelRadius);
        canvas.ClipRoundRect(Round, SKClipOperation.Intersect, antialias: true);
        // It comes by and by while the list is moved.
        Cover(0, Height, alpha * list.Offset / Height);
        Cover(height, height - Height, alpha * (list.Limit - list.Offset) / Height);
        canvas.Restore();

        void Cover(float from, float to, float strength)
        {
            if (strength <= 0) return;
            var colour = Look.Paper.Fill.Top.Mix(Look.Paper.Fill.Bottom, (from - paper.Top) / paper.Height);
            using var shader = SKShader.CreateLinearGradient(new(0, from), new(0, to), [colour, colour.Faded(0)], SKShaderTileMode.Clamp);
            var paint = Brush.Fill(SKColors.White, Math.Min(1, strength));
            paint.Shader = shader;
            canvas.DrawRect(new SKRect(0, from, width, to).Standardized, paint);
            paint.Shader = null;
        }
    }

    /// <summary>The panel's rectangle in this node's space.</summary>
    private SKRect Paper()
    {
        var (size, pivot) = (panel.Node.Size, panel.Node.Pivot);
        var corner = Node.ToLocal(panel.Node.ToWorld(new Vector2(0, size.Y) - size * pivot)) - new Vector2(0, Node.Size.Y) + Node.Size * Node.Pivot;
        return SKRect.Create(corner.X, -corner.Y, size.X, size.Y);
    }
}
