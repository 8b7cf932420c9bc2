using Lumo;

namespace BrioBase;

/// <summary>Hides an object and fades it in.</summary>
public sealed class FadeAnimator : BaseAnimator
{
    /// <summary>The opacity that it had and gets back.</summary>
    public float targetAlpha;

    public override void PrepareAnimation()
    {
        targetAlpha = Node.Alpha;
        Node.Alpha = 0;
    }

    /// <summary>A fade has no way to go.</summary>
    public override void PrepareLocalAnimation() => PrepareAnimation();

    public override void StartAnimation() => Node.FadeTo(targetAlpha, animationPeriod).Delay(prependInterval);

    public override void StartLocalAnimation() => StartAnimation();

    public override void SendBack() => Node.FadeTo(0, animationPeriod);

    public override void SendBackInstant() => Node.Alpha = 0;
}
