using System.Collections;
using System.Numerics;

namespace Lumo;

/// <summary>
/// One object of a scene: a rectangle in its parent with children and components. Views are written as nested
/// initialisers; anything that changes its look asks for a new picture by itself.
/// </summary>
public sealed class Node : IEnumerable<Node>
{
    private static readonly Vector2 Middle = new(0.5f);

    private readonly List<Node> _children = [];
    private readonly List<Component> _components = [];
    private Rect _rect;
    private Vector2 _scale = Vector2.One;
    private float _rotation;
    private float _alpha = 1;
    private bool _active = true;
    private int? _layer;
    private float? _clip;

    public Node(string name = "", Rect? rect = null)
    {
        Name = name;
        _rect = rect ?? Rect.Centre(100, 100);
    }

    public string Name { get; set; }

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>True from the end of the frame in which it was destroyed.</summary>
    public bool Destroyed { get; private set; }

    /// <summary>Switched on itself; it is seen only when its parents are on too.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            if (value && Parent is { ActiveInHierarchy: true }) Wake();
            else if (!value && ActiveInHierarchy) Sleep();
            Stage.Invalidate();
        }
    }

    /// <summary>In the running scene, with all its parents switched on.</summary>
    public bool ActiveInHierarchy { get; private set; }

    // ---- place -------------------------------------------------------------------------------------------------

    public Rect Rect
    {
        get => _rect;
        set
        {
            if (_rect == value) return;
            _rect = value;
            Stage.Invalidate();
        }
    }

    public Vector2 AnchorMin { get => _rect.AnchorMin; set => Rect = _rect with { AnchorMin = value }; }

    public Vector2 AnchorMax { get => _rect.AnchorMax; set => Rect = _rect with { AnchorMax = value }; }

    public Vector2 Pivot { get => _rect.Pivot; set => Rect = _rect with { Pivot = value }; }

    /// <summary>The pivot's place from the anchors.</summary>
    public Vector2 AnchoredPosition { get => _rect.Position; set => Rect = _rect with { Position = value }; }

    public Vector2 SizeDelta { get => _rect.SizeDelta; set => Rect = _rect with { SizeDelta = value }; }

    /// <summary>The lower left corner's distance from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => _rect.Position - _rect.Pivot * _rect.SizeDelta;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The upper right corner's distance from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => _rect.Position + (Vector2.One - _rect.Pivot) * _rect.SizeDelta;
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The size in layout units; setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get => ParentSize * (_rect.AnchorMax - _rect.AnchorMin) + _rect.SizeDelta;
        set => SizeDelta = value - ParentSize * (_rect.AnchorMax - _rect.AnchorMin);
    }

    /// <summary>The pivot's place from the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get => _rect.Position + AnchorPoint;
        set => AnchoredPosition = value - AnchorPoint;
    }

    /// <summary>The pivot's place in world units: the view is 10 high, its centre is (0, 0).</summary>
    public Vector2 Position
    {
        get => ToWorld(Vector2.Zero);
        set => LocalPosition = Parent?.ToLocal(value) ?? value * Stage.UnitsPerWorld;
    }

    public Vector2 Scale
    {
        get => _scale;
        set
        {
            if (_scale == value) return;
            _scale = value;
            Stage.Invalidate();
        }
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation
    {
        get => _rotation;
        set
        {
            if (_rotation == value) return;
            _rotation = value;
            Stage.Invalidate();
        }
    }

    private Vector2 ParentSize => Parent?.Size ?? Vector2.Zero;

    private Vector2 AnchorPoint => Parent is null
        ? Vector2.Zero
        : Parent.Size * (_rect.AnchorMin + (_rect.AnchorMax - _rect.AnchorMin) * _rect.Pivot - Parent._rect.Pivot);

    /// <summary>From this node's space (its pivot is the origin) to its parent's.</summary>
    internal Matrix3x2 LocalMatrix
    {
        get
        {
            var place = LocalPosition;
            var (sin, cos) = _rotation == 0 ? (0, 1) : MathF.SinCos(_rotation * MathF.PI / 180);
            var matrix = new Matrix3x2(cos * _scale.X, sin * _scale.X, -sin * _scale.Y, cos * _scale.Y, place.X, place.Y);
            if (!Upright || Parent is not { Mirrored: true }) return matrix;
            // Round its own middle, so that it stays in its place.
            return matrix * new Matrix3x2(-1, 0, 0, 1, 2 * Vector2.Transform(Size * (Middle - _rect.Pivot), matrix).X, 0);
        }
    }

    /// <summary>Seen as in a mirror: an odd number of negative scales lies between it and the screen.</summary>
    public bool Mirrored => (_scale.X * _scale.Y < 0) ^ (!Upright && Parent is { Mirrored: true });

    /// <summary>From this node's space to the screen's layout units, origin in the screen's centre.</summary>
    public Matrix3x2 ScreenMatrix => Parent is null ? LocalMatrix : LocalMatrix * Parent.ScreenMatrix;

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, ScreenMatrix) / Stage.UnitsPerWorld;

    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(ScreenMatrix, out var back) ? Vector2.Transform(world * Stage.UnitsPerWorld, back) : Vector2.Zero;

    /// <summary>Whether a world point lies in the node's rectangle.</summary>
    public bool Contains(Vector2 world)
    {
        if (_scale.X == 0 || _scale.Y == 0) return false;
        var size = Size;
        var point = ToLocal(world) + size * _rect.Pivot;
        return point.X >= 0 && point.Y >= 0 && point.X <= size.X && point.Y <= size.Y;
    }

    private void SetOffsets(Vector2 min, Vector2 max) =>
        Rect = _rect with { SizeDelta = max - min, Position = min + (max - min) * _rect.Pivot };

    // ---- look --------------------------------------------------------------------------------------------------

    /// <summary>Opacity of the node with all its children.</summary>
    public float Alpha
    {
        get => _alpha;
        set
        {
            if (_alpha == value) return;
            _alpha = value;
            Stage.Invalidate();
        }
    }

    /// <summary>It fills the screen and nothing shows through it: what lies behind is not drawn while it is fully there.</summary>
    public bool Covers { get; set; }

    /// <summary>The parents' opacity does not count.</summary>
    public bool IgnoresParentAlpha { get; set; }

    /// <summary>
    /// In a mirrored parent it keeps its place but turns back with all below it, like the letter wheel. Texts and icons do
    /// so by themselves.
    /// </summary>
    public bool Upright { get; set; }

    /// <summary>False: neither this node nor its children take touches; they pass to what lies behind.</summary>
    public bool TakesTouches { get; set; } = true;

    /// <summary>The node itself stops touches, so that nothing behind it is pressed.</summary>
    public bool BlocksTouches { get; set; }

    /// <summary>The sorting order of the node's own drawing layer; none: it is drawn where it stands in the tree.</summary>
    public int? Layer
    {
        get => _layer;
        set
        {
            if (_layer == value) return;
            _layer = value;
            Stage.Invalidate();
        }
    }

    /// <summary>Children are cut off at the node's edge, with this corner radius; none: they may stand over.</summary>
    public float? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value) return;
            _clip = value;
            Stage.Invalidate();
        }
    }

    // ---- tree --------------------------------------------------------------------------------------------------

    /// <summary>Adds a child at the end; it keeps its anchored place.</summary>
    public void Add(Node child) => child.SetParent(this, false);

    /// <summary>Adds a component; it is created at once if the node is live.</summary>
    public void Add(Component component)
    {
        if (component.HasNode) throw new InvalidOperationException($"{component.GetType().Name} already belongs to a node");
        component.Node = this;
        _components.Add(component);
        component.Build();
        if (ActiveInHierarchy)
        {
            component.Create();
            if (ActiveInHierarchy) component.Switch(true);
        }
        Stage.Invalidate();
    }

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    /// <summary>Moves the node under another parent, keeping its place on screen or its place in the parent.</summary>
    public void SetParent(Node? parent, bool keepPlace)
    {
        if (parent == Parent) return;
        for (var up = parent; up is not null; up = up.Parent)
            if (up == this) throw new InvalidOperationException($"{Name} can't stand under itself");

        var place = keepPlace ? ScreenMatrix : default;
        var size = keepPlace ? Size : default;
        Parent?._children.Remove(this);
        Parent = parent;
        parent?._children.Add(this);
        if (keepPlace) Stand(place, size);

        var live = parent is { ActiveInHierarchy: true } && _active;
        if (live && !ActiveInHierarchy) Wake();
        else if (!live && ActiveInHierarchy) Sleep();
        Stage.Invalidate();
    }

    private void Stand(Matrix3x2 place, Vector2 size)
    {
        if (Parent is null || !Matrix3x2.Invert(Parent.ScreenMatrix, out var back)) return;
        var local = place * back;
        var x = new Vector2(local.M11, local.M12);
        var flipped = local.M11 * local.M22 - local.M12 * local.M21 < 0;
        Rotation = flipped
            ? MathF.Atan2(-local.M12, -local.M11) * 180 / MathF.PI
            : MathF.Atan2(local.M12, local.M11) * 180 / MathF.PI;
        Scale = new(flipped ? -x.Length() : x.Length(), new Vector2(local.M21, local.M22).Length());
        Size = size;
        LocalPosition = new(local.M31, local.M32);
    }

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null) return;
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
            Stage.Invalidate();
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>The first component of a type, or none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T wanted) return wanted;
        return null;
    }

    /// <summary>The first component of a type here or below, active or not.</summary>
    public T? GetInChildren<T>() where T : class
    {
        if (Get<T>() is { } here) return here;
        foreach (var child in _children)
            if (child.GetInChildren<T>() is { } found) return found;
        return null;
    }

    /// <summary>The nearest component of a type here or above.</summary>
    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>All components of a type here and below, parents first.</summary>
    public IEnumerable<T> All<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T wanted) yield return wanted;
        foreach (var child in _children)
            foreach (var found in child.All<T>())
                yield return found;
    }

    /// <summary>A child by its path of names, such as "PopupHolder/ScaleHelper"; none if there is no such child.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            Node? next = null;
            foreach (var child in node._children)
                if (child.Name == name)
                {
                    next = child;
                    break;
                }
            if (next is null) return null;
            node = next;
        }
        return node;
    }

    /// <summary>A deep copy with its components, outside any scene. What pointed into the original points into the copy.</summary>
    public Node Clone() => Copier.Copy(this);

    /// <summary>Destroys the node with all below it at the end of this frame.</summary>
    public void Destroy() => Stage.DestroyLater(this);

    IEnumerator<Node> IEnumerable<Node>.GetEnumerator() => _children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _children.GetEnumerator();

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    // ---- life --------------------------------------------------------------------------------------------------

    /// <summary>Makes a root node live: what stands under it takes part in the running program.</summary>
    internal void WakeRoot() => Wake();

    private void Wake()
    {
        MarkLive();
        CreateAll();
        SwitchAll();
    }

    private void MarkLive()
    {
        ActiveInHierarchy = true;
        foreach (var child in _children)
            if (child._active) child.MarkLive();
    }

    // Children and components may be added, removed or switched off by the very steps that run here.
    private void CreateAll()
    {
        for (var i = 0; i < _components.Count && ActiveInHierarchy; i++) _components[i].Create();
        for (var i = 0; i < _children.Count && ActiveInHierarchy; i++)
            if (_children[i].ActiveInHierarchy) _children[i].CreateAll();
    }

    private void SwitchAll()
    {
        for (var i = 0; i < _components.Count && ActiveInHierarchy; i++) _components[i].Switch(true);
        for (var i = 0; i < _children.Count && ActiveInHierarchy; i++)
            if (_children[i].ActiveInHierarchy) _children[i].SwitchAll();
    }

    private void Sleep()
    {
        if (!ActiveInHierarchy) return;
        ActiveInHierarchy = false;
        for (var i = 0; i < _components.Count; i++) _components[i].Switch(false);
        for (var i = 0; i < _children.Count; i++) _children[i].Sleep();
    }

    internal void DestroyNow()
    {
        if (Destroyed) return;
        Sleep();
        for (var i = _children.Count - 1; i >= 0; i--)
            if (i < _children.Count) _children[i].DestroyNow();
        foreach (var component in _components.ToArray()) component.End();
        Destroyed = true;
        Parent?._children.Remove(this);
        Parent = null;
        Stage.Invalidate();
    }

    internal void Remove(Component component)
    {
        if (_components.Remove(component)) Stage.Invalidate();
    }

    /// <summary>For copies only: the same place and look, without children and components.</summary>
    internal Node CopyAlone() => new(Name, _rect)
    {
        _scale = _scale,
        _rotation = _rotation,
        _alpha = _alpha,
        _active = _active,
        _layer = _layer,
        _clip = _clip,
        Covers = Covers,
        IgnoresParentAlpha = IgnoresParentAlpha,
        Upright = Upright,
        TakesTouches = TakesTouches,
        BlocksTouches = BlocksTouches,
    };
}
