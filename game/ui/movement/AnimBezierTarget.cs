using Lumo;

/// <summary>
/// Flies a gem or coin to a target, which gives way when it is hit; then its own object is gone. Copies of a template fly by themselves.
/// </summary>
public sealed class AnimBezierTarget : BezierPath
{
    private const float GrowTime = 0.2f;
    private const float HitTime = 0.1f;

    public Node? gem;

    public Node? target;

    protected override void OnStart()
    {
        ScalePP();
        base.OnStart();
    }

    public override void PathMove(float time)
    {
        if (gem is null || target is null) return;
        var size = gem.SizeDelta;
        gem.SizeTo(size * 1.2f, GrowTime).OnDone(() => gem.SizeTo(size * 0.6f, time - GrowTime));
        gem.RotateTo(target.Rotation, time);
        gem.FadeTo(1, 0.25f);
        gem.MoveAlong(Way(gem.Position, target.Position), time).Ease(animCurve).OnDone(() =>
        {
            StandartAnims.Hit(target, HitTime);
            Node.Destroy();
        });
    }
}
