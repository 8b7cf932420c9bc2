/*
 * Draws one square of a month's grid and carries its selection. SetInitialState empties the
 * square; SetDay then stores the day's number, reads what CalendarDay has saved and picks face,
 * stars and ink from it. A tap goes through Click to SelectedDay, which has the panel unselect the
 * others, marks this cell and then tells the listeners, a list that all cells share. The day is
 * worked out from the panel's monthClass, so the panel needs its month before SetDay runs.
 */
using System.Collections;
using Brio.Tavik.Tools.Internal;
using Lumo;
using SkiaSharp;

/// <summary>A day in a month's grid: glazed with its stars once played, outlined when missed, honey when selected.</summary>
public sealed class CalendarCell(MonthPanel parentMonthPanel) : Component
{
    public const float Side = 84;

    private const float Radius = 28, StarSide = 30, SelectTime = 0.25f;

    private static readonly Surface Coming = new(Look.Track.Faded(0.6f));
    private static readonly Surface Selected = Look.Primary.Face with
    {
        Rim = new(Look.White, 4),
        Lip = new(Look.HoneyLip, 5),
        Shadow = new(4, 18, 2, Look.HoneyLip.Faded(0.4f)),
    };

    /// <summary>
    /// Static, so one subscription hears of a selection in any cell. A listener that goes away has
    /// to call RemoveListener, or this list keeps it alive.
    /// </summary>
    private static Action? OnSelectedCellChanged;

    private readonly Shape _face = new(Coming, Radius);
    private readonly BrioText dayNo = new(Look.Heading) { Wrap = false };
    private Node selected = null!, starImage = null!, starImage2 = null!, _stars = null!;
    private BrioButton _button = null!;
    private Tween? _fade;

    public bool isSelected, isFinished;

    /// <summary>It is a day that can be selected.</summary>
    public bool isActive;

    public int dayNumber;

    public static void AddListener(Action callback) => OnSelectedCellChanged += callback;

    public static void RemoveListener(Action callback) => OnSelectedCellChanged -= callback;

    /// <summary>
    /// Made anew at each read from dayNumber, so SetDay has to store the number before it asks for
    /// anything saved.
    /// </summary>
    public CalendarDay Day => new(dayNumber, parentMonthPanel.monthClass!.month, parentMonthPanel.monthClass.year);

    protected override void OnBuild()
    {
        Node.Add(_face);
        Node.Add(new Node("Selected", Rect.Fill) { new Shape(Selected, Radius) }.Out(out selected));
        Node.Add(new Node("Number", Rect.Centre(Side, 44)) { dayNo });
        // The holders are 26 wide with their centres at -14 and 14, which leaves a gap of 2
        // between the stars.
        Node.Add(new Node("Stars", Rect.Centre(2 * StarSide, StarSide, y: -18))
        {
            // A dark hollow keeps the stars apart from the honey.
            new Node("Hollow", Rect.Fill.Inset(-2)) { new Shape(Look.Set.Bottom.Faded(0.75f), Shape.Pill) },
            CalendarParts.StarHolder(Rect.Centre(StarSide - 4, StarSide - 4, x: 1 - StarSide / 2), out starImage),
            CalendarParts.StarHolder(Rect.Centre(StarSide - 4, StarSide - 4, x: StarSide / 2 - 1), out starImage2),
        }.Out(out _stars));
        Node.Add(_button = new(Click) { disableAvoidMulticlick = true });
    }

    /// <summary>No day of the month stands here.</summary>
    public void SetInitialState()
    {
        // Ends a StarOn that still waits, so that its star can't pop up once the cell stands for
        // another day.
        StopAllRoutines();
        _fade?.Stop();
        isSelected = isFinished = isActive = Node.Active = false;
        selected.Alpha = 0;
    }

    /// <param name="open">False for a day that is still to come.</param>
    public void SetDay(int day, bool open)
    {
        (dayNumber, isActive, _button.Enabled, Node.Active) = (day, open, open, true);
        dayNo.SetText(BrioUtils.SeperateThausand(day));
        // Earlier versions saved no more of a day than that its star was seen.
        isFinished = open && (Day.Finished || Day.Shown);
        _stars.Active = starImage.Active = isFinished;
        // Stars is clamped to 2, so a saved tier of 3 lights the second star too.
        starImage2.Active = Day.Stars == CalendarDay.Games;
        dayNo.Size = isFinished ? 30 : Look.Heading.Size;
        dayNo.Node.AnchoredPosition = new(0, isFinished ? 18 : 0);
        var face = !open ? Coming
            : isFinished ? Look.Set.Button with { Shadow = null, Lip = new(Look.Set.TileLip, 5) }
            : new Surface(Look.White) { Outline = new(Look.Set.Tile, 3), Lip = new(Look.PaperLip, 5) };
        // Records compare by value, so a newly made Day equals Today when day, month and year
        // agree.
        _face.Take(Day == CalendarDay.Today ? face with { Rim = new(Look.Honey.Bottom, 4) } : face);
        dayNo.Colour = Ink;
        // Shown is saved before the star has popped, so filling the cell again shows the star at
        // once and doesn't repeat its arrival.
        if (!isFinished || Day.Shown) return;
        Day.Shown = true;
        StartRoutine(StarOn());
    }

    private SKColor Ink => isSelected ? Look.HoneyInk : !isActive ? Look.SecondInk : isFinished ? Look.White : Look.Set.Tile;

    /// <summary>The day's first star arrives as soon as the player can see it.</summary>
    private IEnumerator StarOn()
    {
        starImage.Active = false;
        yield return Wait.Until(() => parentMonthPanel.IsSeen);
        CalendarParts.Pop(starImage);
        SoundManager.instance.DailyMetaStarExplode();
    }

    public void Click()
    {
        if (isSelected || !parentMonthPanel.TakesTaps) return;
        SoundManager.instance.DailyMetaCellClick();
        SelectedDay();
    }

    /// <summary>
    /// Leaves out Click's checks and sound, for a selection that isn't a tap. Listeners are called
    /// last, when isSelected is already true here.
    /// </summary>
    public void SelectedDay()
    {
        parentMonthPanel.UnselectAllDays(this);
        Select(true);
        OnSelectedCellChanged.SafeInvoke();
    }

    public void Unselect()
    {
        if (isSelected) Select(false);
    }

    private void Select(bool on)
    {
        // Ink reads this flag, so it has to change before the fade asks for its colour. The old
        // fade is stopped because two would pull at the same alpha and ink.
        isSelected = on;
        _fade?.Stop();
        _fade = new Sequence(Node).At(0, selected.FadeTo(on ? 1 : 0, SelectTime)).At(0, dayNo.ColourTo(Ink, SelectTime));
    }
}
