using BrioBase;
using Lumo;

/// <summary>
/// The game's button: it shrinks under the finger, springs back, and ignores clicks for a while after each one. With a style
/// it draws itself; without one it makes a button of whatever stands on its node.
/// </summary>
public class BrioButton : Button, IPointerClick, IPointerExit
{
    private const float PressedScale = 0.9f;
    private const float MoveTime = 0.3f;

    /// <summary>Game time until which it ignores clicks after one.</summary>
    private double _deafUntil;

    private Tween? _move;
    private bool _shrunk;

    public BrioButton(ButtonStyle style, Action? click = null) : this(style, click, new BrioText(Look.Heading)) { }

    public BrioButton(Action? click = null) : this(null, click, new BrioText(Look.Heading)) { }

    private BrioButton(ButtonStyle? style, Action? click, BrioText text) : base(style, click, text) => this.text = text;

    /// <summary>The caption.</summary>
    public BrioText text;

    /// <summary>Parts that stand on the button, for the screens that change them.</summary>
    public Animator? animator;

    public SlideAnimator? slideAnimator;
    public Picture? iconImage;
    public Picture? progressImage;
    public Node? shopAddImage;
    public Node? currencyHolder;
    public BrioText? currencyText;
    public Node? shine;

    /// <summary>Game seconds for which it ignores clicks after one.</summary>
    public float avoidMulticlickTime = 1;

    /// <summary>Every click counts.</summary>
    public bool disableAvoidMulticlick;

    /// <summary>It doesn't move under the finger.</summary>
    public bool disableEventTrigger;

    /// <summary>Clicks count. It looks the same when they don't; <see cref="Button.Usable"/> greys it out too.</summary>
    public virtual bool interactable { get => field && Clock.Time >= _deafUntil; set; } = true;

    bool IPointerClick.EveryClickCounts => disableAvoidMulticlick;

    public override void OnPointerDown(Touch touch)
    {
        if (!disableEventTrigger)
        {
            _shrunk = true;
            ScaleTo(PressedScale, Ease.OutQuad);
        }
        base.OnPointerDown(touch);
    }

    public virtual void OnPointerExit() => Release();

    public override void OnPointerUp(Touch touch)
    {
        Release();
        base.OnPointerUp(touch);
    }

    public override void OnPointerClick(Touch touch)
    {
        if (!interactable || !Usable) return;
        Act();
        PlayPressedAnimation();
    }

    /// <summary>Springs back and ignores clicks for a while, as after a click.</summary>
    public void PlayPressedAnimation()
    {
        if (!disableAvoidMulticlick && interactable && Live) _deafUntil = Clock.Time + avoidMulticlickTime;
        Release();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (_shrunk || _move is { Done: false }) Node.Scale = new(1);
        _shrunk = false;
        _move?.Stop();
        _deafUntil = 0;
    }

    private void Release()
    {
        if (!_shrunk) return;
        _shrunk = false;
        ScaleTo(1, Ease.OutBack);
    }

    private void ScaleTo(float scale, Func<float, float> ease)
    {
        _move?.Stop();
        _move = Node.ScaleTo(scale, MoveTime).Ease(ease);
    }
}
