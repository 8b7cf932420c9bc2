using Lumo;
using v2Gameplay;

/// <summary>The strip of three months, turned by the arrows and by dragging. In a mirrored screen all of it is mirrored.</summary>
public sealed partial class DailyMetaController
{
    /// <summary>Pixels that a press may move and still be a click.</summary>
    private const float SWIPE_THRESHOLD = 20;

    /// <summary>Pixels a second from which a release turns the month.</summary>
    private const float SwipeSpeed = 300;

    /// <summary>Seconds before the release over which the speed is taken: a mouse often rests for the last frame.</summary>
    private const float SpeedTime = 0.1f;

    /// <summary>Game seconds after a swipe or an arrow in which the next one doesn't count.</summary>
    private const float TurnPause = 0.25f;

    private const float SlideTime = 0.3f;

    /// <summary>How much of the pointer's way the strip follows, and how much towards an end of the list.</summary>
    private const float Follow = 0.8f, ElasticFollow = 0.4f;

    /// <summary>Where the pointer has lately been while dragging, in layout units from the middle.</summary>
    private readonly List<(double Time, float X)> _trail = [];

    private Node contentArea = null!;
    private MonthPanel firstContainer = null!, lastContainer = null!;
    private Tween? _slide;
    private double _nextTurn;
    private float _pressX;
    private bool dragging;

    /// <summary>The drag has gone too far to be a click.</summary>
    private bool _swiping;

    /// <summary>The month on screen.</summary>
    public MonthPanel currentContainer = null!;

    /// <summary>Its place in <see cref="monthList"/>.</summary>
    public int MonthPanelIndex;

    /// <summary>How far the month on screen stands from the middle.</summary>
    public float StripOffset
    {
        get;
        private set
        {
            field = value;
            Place(firstContainer, value - MonthPanel.Width);
            Place(currentContainer, value);
            Place(lastContainer, value + MonthPanel.Width);
        }
    }

    private void Place(MonthPanel panel, float x)
    {
        panel.Node.AnchoredPosition = new(x, 0);
        panel.Node.TakesTouches = panel == currentContainer;
        panel.SetPerspective(x);
    }

    private Node MakeStrip()
    {
        contentArea = new("Months", Rect.Fill);
        (firstContainer, currentContainer, lastContainer) = (Add(), Add(), Add());
        return contentArea;

        MonthPanel Add()
        {
            var panel = new MonthPanel(this);
            contentArea.Add(new Node("Month", Rect.Centre(MonthPanel.Width, Rect.Design.Y)) { panel });
            return panel;
        }
    }

    /// <summary>Shows the month of the game that was played last, else today's.</summary>
    private void SetMonthList()
    {
        var played = GameController.dailyMetaDate;
        MonthPanelIndex = played <= Clock.Now ? monthList.FindIndex(month => month.Holds(played)) : -1;
        if (MonthPanelIndex < 0) MonthPanelIndex = monthList.Count - 1;
        firstContainer.InitPanel(monthList.ElementAtOrDefault(MonthPanelIndex - 1));
        currentContainer.InitPanel(monthList[MonthPanelIndex]);
        lastContainer.InitPanel(monthList.ElementAtOrDefault(MonthPanelIndex + 1));
        _slide?.Stop();
        StripOffset = 0;
        currentContainer.calendarGroup.SetProgress();
        if (MonthPanelIndex > 0) currentContainer.OpenExclamationIcon();
    }

    // ---- turning -----------------------------------------------------------------------------------------------

    public void LeftButtonOnClick() => TurnByArrow(-1);

    public void RightButtonOnClick() => TurnByArrow(1);

    private void TurnByArrow(int step)
    {
        if (!TakesTaps || StarsPending || Clock.Time < _nextTurn || !HasMonth(step)) return;
        SoundManager.instance.Click();
        SnapElement(step);
    }

    private bool HasMonth(int step) => monthList.ElementAtOrDefault(MonthPanelIndex + step) is not null;

    /// <param name="step">1 for the next month, -1 for the one before.</param>
    private void SnapElement(int step)
    {
        _nextTurn = Clock.Time + TurnPause;
        MonthPanelIndex += step;
        currentContainer.CloseExclamationIcon();
        (firstContainer, currentContainer, lastContainer) =
            step > 0 ? (currentContainer, lastContainer, firstContainer) : (lastContainer, firstContainer, currentContainer);
        currentContainer.SetAvaibleDay();
        currentContainer.calendarGroup.SetProgress();
        (step > 0 ? lastContainer : firstContainer).InitPanel(monthList.ElementAtOrDefault(MonthPanelIndex + step));
        if (monthList.Take(MonthPanelIndex).Any(static month => !month.monthCompleted)) currentContainer.OpenExclamationIcon();
        StripOffset += step * MonthPanel.Width;
        SlideToMiddle();
    }

    private void SlideToMiddle()
    {
        _slide?.Stop();
        _slide = Tweens.Number(Node, StripOffset, 0, SlideTime, offset => StripOffset = offset).Ease(Ease.OutSine);
    }

    // ---- dragging ----------------------------------------------------------------------------------------------

    private void FollowPointer()
    {
        if (!dragging && !Pointer.Pressed) return;
        var x = Node.ToLocal(Pointer.Position).X;
        var free = TakesInput && !popupOpened && !StarsPending;
        if (!dragging)
        {
            if (!free || Clock.Time < _nextTurn || Pointer.Share.Y is <= 1 / 6f or >= 5 / 6f || !IsOnTopAt(Pointer.Position)) return;
            (dragging, _pressX) = (true, x);
            _trail.Clear();
            _trail.Add((Clock.Real, x));
        }
        // Something may open over the calendar while the button is down.
        var interrupted = !free || !IsOnTopAt(Position);
        if (!interrupted) Drag(x);
        if (Pointer.Held && !interrupted) return;
        var step = interrupted ? 0 : JudgeSwipe();
        dragging = _swiping = false;
        if (step != 0) SnapElement(step);
        else if (StripOffset != 0) SlideToMiddle();
    }

    private void Drag(float x)
    {
        _swiping |= Math.Abs(x - _pressX) * Stage.PixelScale > SWIPE_THRESHOLD;
        if (_swiping)
        {
            _slide?.Stop();
            StripOffset += (x - _trail[^1].X) * (HasMonth(StepFor(x - _pressX)) ? Follow : ElasticFollow);
        }
        _trail.Add((Clock.Real, x));
        while (_trail.Count > 2 && _trail[1].Time <= Clock.Real - SpeedTime) _trail.RemoveAt(0);
    }

    /// <returns>The step to another month, or 0.</returns>
    private int JudgeSwipe()
    {
        var (from, to) = (_trail[0], _trail[^1]);
        var way = to.X - _pressX;
        var fast = Math.Abs(to.X - from.X) * Stage.PixelScale >= SwipeSpeed * (to.Time - from.Time);
        return fast && Math.Abs(way) * Stage.PixelScale > SWIPE_THRESHOLD && HasMonth(StepFor(way)) ? StepFor(way) : 0;
    }

    private static int StepFor(float way) => way > 0 ? -1 : 1;
}
