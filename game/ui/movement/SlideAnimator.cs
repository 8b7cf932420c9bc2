using System.Numerics;
using Lumo;

namespace BrioBase;

/// <summary>Pushes an object off its place and slides it in.</summary>
public sealed class SlideAnimator : BaseAnimator
{
    /// <summary>Layout units that the local way is long.</summary>
    private const float LocalDistance = 150;

    /// <summary>Layout units between the screen's side and what waits beyond it, for its shadow and its badges.</summary>
    private const float Clearance = 24;

    private Tween? _slide;

    public Direction direction;

    public Func<float, float> ease = Ease.OutQuad;

    public bool isAnimating;

    /// <summary>World units from the waiting place to its own.</summary>
    public float distance = 1.3f;

    /// <summary>It waits beyond the screen's side, however far that is and however the window changes.</summary>
    public bool waitsOffScreen;

    // Places from the anchors, so that they stay right when the window changes.
    private Vector2 _waiting;
    private Vector2 _target;
    private bool _prepared;
    private bool _sentBack;

    // It may be moved before its first frame.
    private Vector2 Target => Prepared()._target;

    private Vector2 Waiting => Prepared()._waiting;

    private SlideAnimator Prepared()
    {
        Prepare();
        return this;
    }

    protected override void Prepare()
    {
        if (!_prepared) base.Prepare();
    }

    protected override void OnEnable()
    {
        if (!waitsOffScreen) return;
        Stage.Resized += FindWaitingPlace;
        FindWaitingPlace();
    }

    protected override void OnDisable() => Stage.Resized -= FindWaitingPlace;

    /// <summary>What waits or leaves goes to the new place at once; what has come in, or is on its way in, is left alone.</summary>
    private void FindWaitingPlace()
    {
        if (!_prepared) return;
        var place = Node.AnchoredPosition;
        var waits = place == _waiting;
        Node.AnchoredPosition = _target;
        PrepareAnimation();
        if (_sentBack) SendBackInstant();
        else if (!waits) Node.AnchoredPosition = place;
    }

    /// <summary>Its own place in world units.</summary>
    public Vector2 GetTargetPos() => Node.Parent?.ToWorld(Node.LocalPosition + Target - Node.AnchoredPosition) ?? Position;

    private Vector2 Way => direction switch
    {
        Direction.Up => new(0, 1),
        Direction.Down => new(0, -1),
        Direction.Left => new(-1, 0),
        _ => new(1, 0),
    };

    public override void PrepareAnimation()
    {
        _prepared = true;
        _target = Node.AnchoredPosition;
        Position += Way * (waitsOffScreen ? Math.Max(distance, DistanceOffScreen()) : distance);
        _waiting = Node.AnchoredPosition;
    }

    // By its whole width, wherever its pivot is.
    private float DistanceOffScreen() => (Stage.Size.X / 2 + Node.Size.X + Clearance) / Stage.UnitsPerWorld - Position.X * Way.X;

    /// <summary>Gives it another place of its own, in world units; it waits to come in there.</summary>
    public void MoveTo(Vector2 place)
    {
        _slide?.Stop();
        Position = place;
        _prepared = false;
        PrepareAnimation();
    }

    public override void PrepareLocalAnimation()
    {
        _prepared = true;
        _target = Node.AnchoredPosition;
        _waiting = Node.AnchoredPosition += Way * LocalDistance;
    }

    public override void StartAnimation() => Slide(Target, animationPeriod, ease, prependInterval);

    /// <summary>To the height of its anchors, whatever height it had.</summary>
    public override void StartLocalAnimation() => Slide(Target with { Y = 0 }, animationPeriod, ease, prependInterval);

    public void StartAnimationCustomTime(float time) => Slide(Target, time, ease);

    public override void SendBack()
    {
        Slide(Waiting, animationPeriod, Ease.OutQuad);
        _sentBack = true;
    }

    public override void SendBackInstant()
    {
        _slide?.Stop();
        isAnimating = false;
        Node.AnchoredPosition = Waiting;
    }

    /// <summary>Swells for a second, to be noticed.</summary>
    public void TiltAnim() => Node.PunchScale(Vector2.One, 1, 2);

    private void Slide(Vector2 place, float time, Func<float, float> how, float delay = 0)
    {
        _slide?.Stop();
        isAnimating = true;
        _sentBack = false;
        _slide = Node.MoveAnchoredTo(place, time).Ease(how).Delay(delay).OnDone(() => isAnimating = false);
    }
}
