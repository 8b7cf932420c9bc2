using Lumo;

/// <summary>
/// A long list of rows of one height, shown by a few row views: one that leaves the list at one end comes back at the
/// other with the next row. It is dragged, thrown or turned with the mouse wheel.
/// </summary>
public abstract class DynamicContentScroller : Component, IPointerDrag, IPointerScroll
{
    /// <summary>Room that stays free below the last row.</summary>
    private const float BottomMargin = 50;

    /// <summary>The longest way of one frame: less than a row, so that one row view at a time is enough.</summary>
    private const float LongestStep = 150;

    /// <summary>A slower list stands still.</summary>
    private const float LeastMomentum = 0.2f;

    private const float Friction = 4;
    private const float Return = 14.5f;

    /// <summary>What one line of the mouse wheel adds to the speed.</summary>
    private const float WheelPush = 9;

    private float _lastPositionY;
    private float _throw;
    private bool _caught;

    /// <summary>Holds the row views and moves.</summary>
    public Node contentArea = null!;

    /// <summary>The list's upper end; the first row begins here.</summary>
    public Node upBound = null!;

    /// <summary>The list's lower end.</summary>
    public Node downBound = null!;

    public readonly List<DynamicScrollerItem> scrollerContainerItems = [];

    public DynamicScrollerItem firstContainer => ItemOf(contentArea.Children[0]);

    public DynamicScrollerItem lastContainer => ItemOf(contentArea.Children[^1]);

    /// <summary>How many rows there are.</summary>
    public int itemCount;

    public int itemHeight;

    /// <summary>Layout units by which it moves on in a sixtieth of a second after it was let go.</summary>
    public float momentum;

    public bool dragStarted;

    /// <summary>It follows the finger and the wheel.</summary>
    public bool scrollEnabled;

    /// <summary>A touch counts as a tap on a row: it neither drags the list nor has stopped it.</summary>
    public bool clickEnabled => !dragStarted && !_caught && momentum == 0;

    /// <summary>The ends give way and spring back.</summary>
    public bool elastic;

    public bool initialized;

    /// <summary>How far the content has been moved up.</summary>
    public float Offset
    {
        get => contentArea.AnchoredPosition.Y;
        private set => contentArea.AnchoredPosition = new(0, value);
    }

    private float Smallest => upBound.AnchoredPosition.Y;

    private float Largest => Math.Max(Smallest, itemCount * itemHeight - Node.Size.Y + BottomMargin);

    /// <summary>Sets the number and height of the rows, once.</summary>
    protected abstract void Initialize();

    protected abstract void FillItem(DynamicScrollerItem item);

    /// <summary>The list has been shown.</summary>
    protected abstract void OnAnimationStarted();

    /// <summary>The row that is shown first.</summary>
    protected abstract int FirstPage { get; }

    // ---- life --------------------------------------------------------------------------------------------------

    protected override void OnEnable()
    {
        Stage.Resized += CheckBoundariesForced;
        dragStarted = false;
        if (!initialized)
        {
            foreach (var row in contentArea.Children)
            {
                var item = ItemOf(row);
                item.dynamicContentScroller = this;
                item.dataIndex = scrollerContainerItems.Count;
                scrollerContainerItems.Add(item);
            }
            Initialize();
            contentArea.SizeDelta = new(0, itemCount * itemHeight);
            for (var i = 0; i < scrollerContainerItems.Count; i++) Place(scrollerContainerItems[i], -i * itemHeight);
        }
        FillItems();
        momentum = 0;
        if (!initialized) GotoPage(FirstPage);
        OnAnimationStarted();
        initialized = true;
    }

    protected override void OnDisable() => Stage.Resized -= CheckBoundariesForced;

    public void FillItems()
    {
        foreach (var item in scrollerContainerItems) FillItem(item);
    }

    /// <summary>Shows a row at the top, or as near to it as the list's end allows.</summary>
    public void GotoPage(int index)
    {
        Offset = Smallest;
        for (var i = 0; i < index; i++)
        {
            ScrollContent(itemHeight);
            CheckBoundaries(itemHeight);
        }
        Offset = Math.Clamp(Offset, Smallest, Largest);
    }

    // ---- movement ----------------------------------------------------------------------------------------------

    public void OnDragStart(Touch touch)
    {
        dragStarted = true;
        _throw = 0;
        _lastPositionY = Finger;
    }

    // The list follows once a frame, in its update.
    public void OnDrag(Touch touch) { }

    public void OnDragEnd(Touch touch)
    {
        if (dragStarted && scrollEnabled) momentum = _throw;
        dragStarted = false;
    }

    public void OnScroll(float lines)
    {
        if (!scrollEnabled) return;
        if (momentum * lines > 0) momentum = 0;
        momentum -= lines * WheelPush;
    }

    /// <summary>The pointer's height in layout units.</summary>
    private static float Finger => Pointer.Position.Y * Stage.UnitsPerWorld;

    protected override void OnUpdate()
    {
        if (elastic && !dragStarted) SpringBack();
        if (Pointer.Released) _caught = false;
        else if (Pointer.Pressed)
        {
            _caught = momentum != 0;
            momentum = 0;
        }
        if (momentum != 0)
        {
            momentum -= momentum * Math.Min(1, Clock.Delta * Friction);
            if (Math.Abs(momentum) <= LeastMomentum) momentum = 0;
            // A slow machine has fewer frames for the same way.
            var step = Math.Clamp(momentum * Clock.Delta * 60, -LongestStep, LongestStep);
            ScrollContent(step);
            CheckBoundaries(step);
        }
        if (scrollEnabled && dragStarted) Follow();
    }

    private void Follow()
    {
        // When frames are few, the list catches up with the finger over the next ones.
        var step = Math.Clamp(Finger - _lastPositionY, -LongestStep, LongestStep);
        _lastPositionY += step;
        // Reports of the mouse don't keep time with the frames: the last few count.
        _throw += (step - _throw) * 0.4f;
        ScrollContent(step);
        CheckBoundaries(step);
    }

    private void SpringBack()
    {
        var end = Math.Clamp(Offset, Smallest, Largest);
        if (Offset == end) return;
        momentum = 0;
        var left = (end - Offset) * (1 - Math.Min(1, Clock.Delta * Return));
        Offset = Math.Abs(left) < 0.5f ? end : end - left;
    }

    /// <summary>Moves the content, upwards if positive; at its ends it stops or gives way.</summary>
    public void ScrollContent(float delta)
    {
        if (elastic)
        {
            var beyond = Math.Abs(Offset - Math.Clamp(Offset, Smallest, Largest));
            if (dragStarted && beyond > 0) delta *= Math.Min(1, 1 / (beyond * 0.03f));
            Offset += delta;
        }
        else Offset = Math.Clamp(Offset + delta, Smallest, Largest);
    }

    // ---- the row views go round --------------------------------------------------------------------------------

    /// <summary>After a step, one row view at most changes ends.</summary>
    public void CheckBoundaries(float delta)
    {
        if (delta < 0 && lastContainer is var last && last.CheckBoundsDown()) SendMeToTop(last);
        else if (delta > 0 && firstContainer is var first && first.CheckBoundsUp()) SendMeToBottom(first);
    }

    /// <summary>A taller window shows more rows at the lower end.</summary>
    private void CheckBoundariesForced()
    {
        for (var i = 0; i < scrollerContainerItems.Count; i++) CheckBoundaries(1);
    }

    public void SendMeToTop(DynamicScrollerItem item)
    {
        var first = firstContainer;
        if (first.dataIndex <= 0) return;
        item.dataIndex = first.dataIndex - 1;
        Place(item, first.Node.AnchoredPosition.Y + itemHeight);
        item.Node.SetAsFirstSibling();
        FillItem(item);
    }

    public void SendMeToBottom(DynamicScrollerItem item)
    {
        var last = lastContainer;
        if (last.dataIndex >= itemCount - 1) return;
        item.dataIndex = last.dataIndex + 1;
        Place(item, last.Node.AnchoredPosition.Y - itemHeight);
        item.Node.SetAsLastSibling();
        FillItem(item);
    }

    private static void Place(DynamicScrollerItem item, float y) => item.Node.AnchoredPosition = item.Node.AnchoredPosition with { Y = y };

    private static DynamicScrollerItem ItemOf(Node row) => row.Get<DynamicScrollerItem>()!;
}
