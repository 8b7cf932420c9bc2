using Lumo;

/// <summary>Flies a light along a path, for ever or once; then it floats, or goes on along its own <see cref="SimpleCurvePath"/>.</summary>
public sealed class AnimBezierGizmo : BezierPath
{
    public Node? particle;

    public bool loopAnim;

    /// <summary>Game seconds before it goes on.</summary>
    public float wait;

    public override void PathMove(float time)
    {
        if (particle is null) return;
        var flight = particle.MoveAlong(Way(particle.Position, null), time, facing: loopAnim).Ease(animCurve);
        if (loopAnim) flight.Loop();
        else flight.OnDone(HandOver);
    }

    private void HandOver()
    {
        var next = particle?.Get<SimpleCurvePath>();
        if (next is not { endGame: true }) Invoke(() => next?.MoveOnPath(), wait);
        else if (particle!.Get<Floating>() is { } floating) floating.Enabled = true;
    }
}
