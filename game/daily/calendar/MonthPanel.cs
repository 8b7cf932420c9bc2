using Lumo;
using v2Gameplay;

/// <summary>One of the three panels of the calendar's strip. It shows any month: the name, the way to its prizes and the days.</summary>
public sealed class MonthPanel(DailyMetaController calendar) : Component
{
    /// <summary>From one panel to the next.</summary>
    public const float Width = 750;

    private const int Week = 7, MostRows = 6, LeastRows = 5;

    /// <summary>The grid: its left and upper edge on the paper, the way from day to day, and the height that the rows share.</summary>
    private const float GridX = 27, GridY = 68, Pitch = 92, GridHeight = 588;

    /// <summary>A panel's scale one place away from the middle, where it has faded away.</summary>
    private const float minScale = 0.86f;

    private readonly BrioText monthText = new(Look.ScreenTitle.In(Look.White)) { MaxLines = 1 };
    private readonly BrioText _year = new(Look.Heading.At(28).In(Look.White.Faded(0.85f)));
    private readonly BrioText[] _weekdays = [.. Enumerable.Range(0, Week).Select(static _ => new BrioText(Look.Least) { MaxLines = 1 })];
    private readonly List<CalendarCell> _cells = [];
    private Node exclamationIcon = null!;

    public Node leftButton = null!, rightButton = null!, titleHolder = null!;

    public CalendarGroup calendarGroup = null!;

    /// <summary>Null for the panel beyond an end of the list.</summary>
    public DailyMetaMonthClass? monthClass;

    public IReadOnlyList<CalendarCell> Cells => _cells;

    public DailyMetaController Calendar => calendar;

    public CalendarDay SelectedDay => monthClass!.selectedCell!.Day;

    /// <summary>It is the month on screen, and nothing stands over it.</summary>
    public bool IsSeen => calendar.currentContainer == this && calendar.IsUncovered;

    public bool TakesTaps => calendar.currentContainer == this && calendar.TakesTaps;

    protected override void OnBuild()
    {
        Node.Add(new Node("Title", Rect.At(190, 98, 370, 110))
        {
            new Node("Month", Rect.Top(68)) { monthText },
            new Node("Year", Rect.Bottom(34)) { _year },
        }.Out(out titleHolder));
        Node.Add(leftButton = Arrow("Previous", 108, "back", calendar.LeftButtonOnClick));
        Node.Add(rightButton = Arrow("Next", 574, "next", calendar.RightButtonOnClick));
        leftButton.Add(new Node("Exclamation", Rect.Centre(32, 32, -28, 28)) { Badge.News("!") }.Out(out exclamationIcon));
        var days = new Node("Days", Rect.At(30, 404, 690, 672)) { new Shape(Look.Paper, 46) };
        for (var i = 0; i < Week; i++) days.Add(new Node("Weekday", Rect.At(GridX + i * Pitch, 22, CalendarCell.Side, 36)) { _weekdays[i] });
        for (var i = 0; i < Week * MostRows; i++)
        {
            _cells.Add(new(this));
            days.Add(new Node("Day") { _cells[i] });
        }
        Node.Add(days);
        Node.Add(new Node("Progress", Rect.At(30, 216, 690, 164)) { new CalendarGroup(this).Out(out calendarGroup) });
    }

    private static Node Arrow(string name, float x, string icon, Action click) =>
        new(name, Rect.At(x, 120, 68, 68)) { new BrioButton(Look.Glass, click) { LineIcon = icon, IconSize = 32, disableAvoidMulticlick = true } };

    /// <param name="month">Null leaves the panel empty.</param>
    public void InitPanel(DailyMetaMonthClass? month)
    {
        monthClass = month;
        Node.Active = month is not null;
        if (month is null) return;
        CloseExclamationIcon();
        leftButton.Active = month != calendar.monthList[0];
        rightButton.Active = month != calendar.monthList[^1];
        monthText.SetText(CalendarTexts.Month(month.month));
        _year.SetText(BrioUtils.SeperateThausand(month.year));
        for (var i = 0; i < Week; i++) _weekdays[i].SetText(CalendarTexts.Weekday(i));
        SetDays(month);
        calendarGroup.SetInitialProgress();
        SetAvaibleDay();
    }

    private void SetDays(DailyMetaMonthClass month)
    {
        var rowHeight = GridHeight / Math.Max(LeastRows, (month.startDay + month.totalDay + Week - 1) / Week);
        var open = month.OpenDays;
        foreach (var (i, cell) in _cells.Index())
        {
            var y = GridY + i / Week * rowHeight + (rowHeight - GridHeight / MostRows) / 2;
            cell.Node.Rect = Rect.At(GridX + i % Week * Pitch, y, CalendarCell.Side, CalendarCell.Side);
            cell.SetInitialState();
            var day = i - month.startDay + 1;
            if (day >= 1 && day <= month.totalDay) cell.SetDay(day, open: day <= open);
        }
    }

    /// <summary>Selects the day that was played last, else today, else the first that is still to be played.</summary>
    public void SetAvaibleDay()
    {
        var active = _cells.FindAll(static cell => cell.isActive);
        var chosen = active.Find(static cell => cell.Day == CalendarDay.Of(GameController.dailyMetaDate))
            ?? active.Find(static cell => cell.Day == CalendarDay.Today && !cell.isFinished)
            ?? active.Find(static cell => !cell.isFinished)
            ?? active[0];
        chosen.SelectedDay();
    }

    /// <summary>All but one.</summary>
    public void UnselectAllDays(CalendarCell cell)
    {
        monthClass!.selectedCell = cell;
        foreach (var other in _cells)
            if (other != cell) other.Unselect();
    }

    /// <summary>A month that has become complete points to the earlier ones, once.</summary>
    public void OpenExclamationIcon()
    {
        var month = monthClass!;
        month.IsMonthCompleted();
        if (!month.monthCompleted || PlayerPrefsManager.GetDailyMetaExclamation(month.month, month.year) != 0) return;
        PlayerPrefsManager.SetDailyMetaExclamation(month.month, month.year, 1);
        exclamationIcon.Active = true;
    }

    public void CloseExclamationIcon() => exclamationIcon.Active = false;

    /// <summary>The farther from the screen's middle, the smaller and paler.</summary>
    public void SetPerspective(float distance)
    {
        var away = Math.Clamp(Math.Abs(distance) / Width, 0, 1);
        Node.Alpha = 1 - away;
        Node.Scale = new(float.Lerp(1, minScale, away));
    }

    public void OpenBox(int box)
    {
        if (!TakesTaps || DailyMetaController.popupOpened) return;
        PopupManager.instance.OpenMonthBox(this, box);
        calendarGroup.ChangeGiftImageToTick(box);
    }
}
