using System.Numerics;

namespace Lumo;

/// <summary>
/// A window onto content that is longer than it: dragged, thrown or turned with the mouse wheel. The content gets the
/// window's width (its height when it scrolls sideways) and keeps its own length. On a panel its ends fade out.
/// </summary>
public class ScrollArea(Node content, bool sideways = false) : Layout, IPointerDrag, IPointerScroll
{
    /// <summary>How quickly a throw dies down: the share of speed lost in a second is 1 − e^−this.</summary>
    private const float Friction = 4;

    /// <summary>How quickly it comes back from beyond an end.</summary>
    private const float Return = 14;

    private const float WheelStep = 90;
    private const float LeastSpeed = 12;

    private float _offset;
    private float _speed;
    private float _goal = float.NaN;
    private bool _dragging;

    public Node Content => content;

    /// <summary>How far the content has been moved on, in layout units; 0 shows its start.</summary>
    public float Offset
    {
        get => _offset;
        set
        {
            _offset = value;
            _speed = 0;
            _goal = float.NaN;
            Place();
        }
    }

    /// <summary>The offset that shows the content's end.</summary>
    public float Limit => Math.Max(0, Length(content.Size) - Length(Node.Size));

    /// <summary>It moves by itself or under the finger.</summary>
    public bool Moving => _dragging || _speed != 0 || !float.IsNaN(_goal);

    /// <summary>Glides to an offset.</summary>
    public void GlideTo(float offset)
    {
        _speed = 0;
        _goal = Math.Clamp(offset, 0, Limit);
    }

    /// <summary>The offset at which a node of the content stands in the window's middle.</summary>
    public float OffsetOf(Node node)
    {
        var middle = content.ToLocal(node.ToWorld(node.Size * (new Vector2(0.5f) - node.Pivot))) + content.Size * content.Pivot;
        var place = sideways ? middle.X : content.Size.Y - middle.Y;
        return Math.Clamp(place - Length(Node.Size) / 2, 0, Limit);
    }

    protected override void OnBuild()
    {
        Node.Clip ??= 0;
        Node.Add(content);
    }

    protected override void OnCreate()
    {
        if (!sideways && Node.GetInParents<Panel>() is { } panel) Node.Add(new Node("Ends", Rect.Fill) { new ListEnds(this, panel) });
    }

    protected internal override void Arrange()
    {
        var size = content.Size;
        var corner = new Vector2(0, 1);
        content.Rect = new(sideways ? new(0, 0) : corner, sideways ? corner : new(1, 1), corner, content.AnchoredPosition,
            sideways ? new(size.X, 0) : new(0, size.Y));
        if (!_dragging && _speed == 0 && float.IsNaN(_goal) && _offset > Limit) _offset = Limit;
        Place();
    }

    public void OnDragStart(Touch touch)
    {
        _dragging = true;
        _speed = 0;
        _goal = float.NaN;
    }

    public void OnDrag(Touch touch)
    {
        var way = Way(touch);
        // Beyond an end it follows more and more slowly.
        var beyond = Math.Abs(_offset - Math.Clamp(_offset, 0, Limit));
        _offset += way / (1 + beyond / 60);
        if (Clock.RealDelta > 0) _speed = _speed * 0.4f + way / Clock.RealDelta * 0.6f;
        Place();
    }

    public void OnDragEnd(Touch touch) => _dragging = false;

    public void OnScroll(float lines) => GlideTo((float.IsNaN(_goal) ? _offset : _goal) - lines * WheelStep);

    protected override void OnUpdate()
    {
        if (_dragging)
        {
            // A finger that rests before it lets go throws nothing.
            _speed *= MathF.Exp(-8 * Clock.RealDelta);
            return;
        }
        if (Pointer.Pressed && Moving && Node.Contains(Pointer.Position))
        {
            _speed = 0;
            _goal = float.NaN;
        }
        var before = _offset;
        var nearest = Math.Clamp(_offset, 0, Limit);
        if (!float.IsNaN(_goal)) nearest = _goal;
        if (nearest != _offset)
        {
            _speed = 0;
            _offset += (nearest - _offset) * (1 - MathF.Exp(-Return * Clock.RealDelta));
            if (Math.Abs(nearest - _offset) < 0.5f)
            {
                _offset = nearest;
                _goal = float.NaN;
            }
        }
        else if (_speed != 0)
        {
            _offset += _speed * Clock.RealDelta;
            _speed *= MathF.Exp(-Friction * Clock.RealDelta);
            if (Math.Abs(_speed) < LeastSpeed) _speed = 0;
        }
        else _goal = float.NaN;
        if (_offset != before) Place();
    }

    private float Way(Touch touch)
    {
        var way = Node.ToLocal(touch.Position) - Node.ToLocal(touch.Position - touch.Delta);
        return sideways ? -way.X : way.Y;
    }

    private void Place() => content.AnchoredPosition = sideways ? new(-_offset, 0) : new(0, _offset);

    private float Length(Vector2 size) => sideways ? size.X : size.Y;
}
