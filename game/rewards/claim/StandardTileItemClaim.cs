using System.Numerics;
using Lumo;

/// <summary>Shows its node's thing for a moment: it pops up, its text slides in, and both rise and fade. The node ends with it.</summary>
public sealed class StandardTileItemClaim : Component
{
    /// <summary>Layout units that the text slides, and that all ducks and rises.</summary>
    private const float Slide = 15, Duck = 5, Rise = 180;

    /// <summary>The text beside the thing.</summary>
    public required Node textTransform;

    /// <summary>It waits for another one.</summary>
    public bool hasDelay;

    protected override void OnStart()
    {
        var (place, text) = (Node.AnchoredPosition, textTransform.AnchoredPosition);
        textTransform.Alpha = Node.Alpha = 0;
        textTransform.AnchoredPosition += new Vector2(Slide, 0);
        var low = place - new Vector2(0, Duck);
        var start = hasDelay ? 0.9f : 0.05f;
        new Sequence(Node).Rest(start)
            .Then(Node.ScaleTo(1.1f, 0.35f).Ease(Ease.InOutQuad))
            .At(start, Node.FadeTo(1, 0.25f).Ease(Ease.InOutQuad))
            .Then(textTransform.MoveAnchoredTo(text, 0.2f).Ease(Ease.InOutQuad).OnStep(way => textTransform.Alpha = Math.Min(1, way * 1.3f)))
            .At(start + 0.35f, Node.ScaleTo(1, 0.15f).Ease(Ease.InOutQuad))
            .Then(Node.MoveAnchoredTo(low, 0.35f).Ease(Ease.Linear))
            .Then(Node.MoveAnchoredTo(low + new Vector2(0, Rise), 0.35f).Ease(Ease.InOutQuad)
                .OnStep(way => (Node.Scale, Node.Alpha) = (new(1 + 0.25f * way), 1 - way)))
            .Then(Node.Destroy);
    }
}
