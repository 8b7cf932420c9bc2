using System.Numerics;
using Lumo;

/// <summary>An amount of coins that was won. Its node bursts into single coins, which fly into a counter.</summary>
/// <param name="gemAmount">The amount's text; it goes first.</param>
public class GemClaimAll(BrioText gemAmount) : Component
{
    private const int Count = 8;

    /// <summary>How far the coins stand from the middle before they burst apart.</summary>
    private const float Ring = 26;

    /// <summary>How much farther they fly.</summary>
    private const float Spread = 5;

    /// <summary>The single coins, in the order of their flights.</summary>
    public readonly List<Node> gems = [];

    public readonly BrioText gemAmount = gemAmount;

    /// <summary>The counter's coin.</summary>
    public Node? target;

    /// <param name="Size">Of a coin at scale 1, in layout units.</param>
    /// <param name="Grown">Scale at the height of the burst.</param>
    /// <param name="Rested">Scale when the coin sets off for the counter.</param>
    /// <param name="Landed">Scale at the counter.</param>
    /// <param name="Pause">Game seconds before the first coin bursts out.</param>
    /// <param name="Next">Game seconds from one coin to the next.</param>
    /// <param name="Layer">Coins are drawn in this order.</param>
    protected sealed record Burst(float Size, float Grown, float Rested, float Landed, float Pause, float Next, int Layer);

    protected virtual Burst Way { get; } = new(24, 2.2f, 1.8f, 1, 0.25f, 0.08f, DrawOrder.FlyingReward);

    protected override void OnBuild()
    {
        for (var i = 0; i < Count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Count);
            var gem = Inline.Icon("coin", Way.Size);
            gem.AnchoredPosition = new Vector2(sin, cos) * Ring;
            gems.Add(gem.Hidden());
            Node.Add(gem);
        }
    }

    /// <summary>Lets the coins fly.</summary>
    /// <param name="coinDiffuseSound">Heard at once.</param>
    /// <param name="coinSoundFunc">Heard whenever a coin lands.</param>
    public void SendGems(Action? coinDiffuseSound, Action? coinSoundFunc)
    {
        coinDiffuseSound?.Invoke();
        var centre = Position;
        for (var i = 0; i < gems.Count; i++) Send(gems[i], i, centre, coinSoundFunc);
        new Sequence(Node).Then(Node.ScaleTo(Node.Scale * 1.1f, 0.25f)).Then(Node.ScaleTo(0, 0.25f));
        Node.FadeTo(0, 0.25f).Delay(0.25f);
        gemAmount.FadeTo(0, 0.25f);
    }

    private void Send(Node gem, int number, Vector2 centre, Action? landed)
    {
        var goal = target!;
        var way = Way;
        gem.SetParent(goal.Parent!.Parent, true);
        (gem.Active, gem.Scale, gem.Alpha, gem.Layer) = (true, default, 0, way.Layer);
        gem.FadeTo(1, 0.5f).Delay(number * 0.1f);
        new Sequence(gem).Rest(0.25f).Then(gem.ScaleTo(way.Grown, 0.5f)).Then(gem.ScaleTo(way.Rested, 0.5f));
        gem.MoveTo(gem.Position + (gem.Position - centre) * Spread, 0.5f).Ease(Ease.OutCubic).Delay(way.Pause + number * way.Next).OnDone(() =>
        {
            StandartAnims.GemMove(gem, goal, -30, 0.5f, true, way.Landed);
            gem.RotateTo(goal.Rotation, 0.5f).OnDone(() =>
            {
                landed?.Invoke();
                StandartAnims.Hit(goal);
                Sparkle.On(goal);
                gem.Destroy();
            });
        });
    }
}
