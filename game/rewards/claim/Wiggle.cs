using Lumo;

/// <summary>A short shake of the head, for a gift that wants to be noticed.</summary>
public static class Wiggle
{
    private const float Time = 0.6f, Degrees = 12, Swings = 3;

    /// <param name="pause">Game seconds of rest that follow, for a tween that loops.</param>
    public static Tween Play(Node node, float pause = 0) => Tweens.Number(node, 0, Time + pause, Time + pause, seconds =>
    {
        var way = Math.Min(1, seconds / Time);
        node.Rotation = Degrees * (1 - way) * MathF.Sin(way * Swings * MathF.Tau);
    }).Ease(Ease.Linear);
}
