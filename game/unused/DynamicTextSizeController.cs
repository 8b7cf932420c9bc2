using Lumo;

/// <summary>
/// A box whose width follows its text between two limits. At either limit the width is held and the text fits itself in.
/// The box is the nearest object, from the text upwards, that has a <see cref="SizeToContent"/>; without one nothing happens.
/// </summary>
public sealed class DynamicTextSizeController : Component
{
    /// <summary>The largest letters at a limit.</summary>
    private const float LargestAtLimit = 32;

    private BrioText? _text;
    private SizeToContent? _box;
    private Tween? _move;
    private float _size;

    public float minSize;
    public float maxSize = 600;

    /// <summary>Game seconds in which the box follows a new text.</summary>
    public float animTime;

    protected override void OnCreate()
    {
        _text = Node.Get<BrioText>();
        _box = Node.GetInParents<SizeToContent>();
        if (_box is not null) _box.Enabled = false;
        _size = _text?.Size ?? 0;
    }

    protected override void OnStart() => ArrangeSize();

    protected override void OnEnable()
    {
        if (_text is not null) _text.OnTextChanged += ArrangeSizeWithAnimation;
    }

    protected override void OnDisable()
    {
        if (_text is not null) _text.OnTextChanged -= ArrangeSizeWithAnimation;
    }

    public void ArrangeSize() => Arrange(0, 0);

    /// <summary>As each new text does: the box takes its time, and is a hair wider.</summary>
    public void ArrangeSizeWithAnimation() => Arrange(animTime, 2);

    private void Arrange(float seconds, float wider)
    {
        if (_text is null || _box is null) return;
        _move?.Stop();
        _text.Size = _size;
        var wanted = _text.Measure().X + _box.Padding.Width;
        var size = _box.Node.Size with { X = Math.Clamp(wanted, minSize, maxSize) + wider };
        if (seconds > 0) _move = _box.Node.SizeTo(size, seconds).OnDone(Settle);
        else
        {
            _box.Node.Size = size;
            Settle();
        }

        void Settle()
        {
            if (wanted <= minSize || wanted >= maxSize) _text.Size = LargestAtLimit;
        }
    }
}
