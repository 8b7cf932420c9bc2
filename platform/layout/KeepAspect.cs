namespace Lumo;

/// <summary>Keeps its node's proportions.</summary>
public sealed class KeepAspect : Layout
{
    public enum Rule { HeightFollows, WidthFollows, InsideParent, AroundParent }

    /// <summary>Width by height.</summary>
    public float Ratio { get; set; } = 1;

    public Rule Follows { get; set; }

    protected internal override void Arrange()
    {
        var size = Node.Size;
        if (Follows is Rule.InsideParent or Rule.AroundParent)
        {
            if (Node.Parent is not { } parent) return;
            size = parent.Size;
            var tall = size.X < size.Y * Ratio;
            if (tall == (Follows == Rule.InsideParent)) size.Y = size.X / Ratio;
            else size.X = size.Y * Ratio;
        }
        else if (Follows == Rule.HeightFollows) size.Y = size.X / Ratio;
        else size.X = size.Y * Ratio;
        Node.Size = size;
    }
}
