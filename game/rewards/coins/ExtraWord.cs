using System.Numerics;
using Lumo;

/// <summary>A word that isn't on the board but counts: it flies into the bank of extra words, getting smaller.</summary>
public sealed class ExtraWord : Component
{
    /// <summary>World points.</summary>
    public Vector2 start, end, direction;

    public void startMove()
    {
        direction = end - start;
        Node.Active = true;
        Tweens.Number(Node, 0, 1, 0.5f, t =>
        {
            Node.Scale = new(1 - 0.8f * t);
            Position = start + new Vector2(MathF.Sqrt(t), t * t) * direction;
        }).Ease(Ease.Linear).OnDone(Node.Destroy);
    }
}
