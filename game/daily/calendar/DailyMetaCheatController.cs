/*
 * Writes straight into the calendar's saved values from four number fields and a column of
 * buttons. Open merges the old star data first and then shows the panel. The button methods read
 * the fields through Number, give up when one they need is empty, write days through CalendarDay
 * and months through PlayerPrefsManager, and use Reload to open the menu scene again. Reset and
 * Finish hold the sets of values that belong together, so a newly saved value of a day may have to
 * be added to both.
 */
using System.Globalization;
using Lumo;
using v2Gameplay;
using static PlayerPrefsManager;

namespace DailyCalendar._Scripts;

/// <summary>The testers' panel that edits what the calendar has saved. Most of its buttons load the menu again.</summary>
public sealed class DailyMetaCheatController : Popup
{
    private const int FirstYear = 2021, Boxes = 4;

    /// <summary>Days that are written in every month, whatever its length.</summary>
    private const int Days = 45;

    /// <summary>What the buttons for a whole month store as a day's games.</summary>
    private const int FullDay = 3;

    public readonly TextField starCount = Field("Stars"), day = Field("Day"), month = Field("Month"), year = Field("Year");

    /// <summary>
    /// A character that isn't an ASCII digit is turned into '\0'. With at most four digits a year
    /// just fits.
    /// </summary>
    private static TextField Field(string hint) => new(hint) { MaxLength = 4, Filter = static typed => char.IsAsciiDigit(typed) ? typed : '\0' };

    protected override void OnBuild()
    {
        var panel = new Node("Panel", Rect.OnScreen(45, 190, 660, 950))
        {
            new Panel(),
            new Node("Title", Rect.At(40, 36, 480, 60)) { new Label(Look.Title, "Calendar") },
            CloseButton.Make(ClosePanel),
        };
        // Two columns, filled row by row: the last field, with i = 3, lands at x = 338 and y =
        // 216.
        foreach (var (i, field) in new[] { day, month, year, starCount }.Index())
            panel.Add(new Node("Field", Rect.At(40 + i % 2 * 298, 124 + i / 2 * 92, 282, 78)) { field });
        (string Text, Action Click)[] buttons =
        [
            ("Set the day's stars", SetSpesificDay), ("Set the month's stars", SetStarForMonth), ("Finish the month", FinishMonth),
            ("Reset the month", ResetMonth), ("Reset all", ResetAllButtonOnClick),
            ("Some cards", FillDailyGalleryPartial), ("All cards", FillDailyGallery),
        ];
        // Rows are 86 apart, so the seventh button starts at 836 and ends at 908, inside the
        // panel's 950. A further row would run past its edge.
        foreach (var (i, (text, click)) in buttons.Index())
            panel.Add(new Node(text, Rect.At(40, 320 + i * 86, 580, 72)) { new BrioButton(Look.Secondary, click) { Text = text } });
        Node.Add(panel);
        Node.Add(animator.Clip("Open", () => Entrance.Open(panel)).Clip("Close", () => Entrance.Close(panel)));
    }

    public void Open()
    {
        // Otherwise the calendar's first opening would count away the stars that are set here.
        OldCalendarData.MergeStars();
        Appear("Open", sound: null);
    }

    public void ClosePanel() => Close();

    public override void Close()
    {
        if (!BeginClosing()) return;
        StartRoutine(Vanish("Close"));
    }

    public void ResetAllButtonOnClick()
    {
        SetDailyMetaCalendarTutorial(0);
        SetDailyMetaMenuTutorial(0);
        // The flag in memory has to go along with the saved ones, as loading a scene doesn't clear
        // a static value.
        GameController.dailyMetaTutorial = false;
        DeleteGalleries();
        for (var inYear = FirstYear; inYear <= Clock.Now.Year; inYear++)
            for (var inMonth = 1; inMonth <= 12; inMonth++)
            {
                // Runs for every month from FirstYear to the current year, while the menu is
                // loaded just once, after the loop.
                Reset(inMonth, inYear);
                SetDailyMetaExclamation(inMonth, inYear, 0);
            }
        Reload();
    }

    public void ResetMonth()
    {
        // An empty month or year leaves everything as it was, without loading the menu.
        if (Number(month) is not { } inMonth || Number(year) is not { } inYear) return;
        Reset(inMonth, inYear);
        Reload();
    }

    private static void Reset(int month, int year)
    {
        // The game in progress and its star aren't kept by month, so resetting any month clears
        // them too.
        SetCurrentDailyMetaGame("");
        SetDailyMetaStar(0);
        // A tier of -1 stands for no completed game, and 0 would be a different saved value. Days
        // past the month's end are harmless as keys, because CalendarDay checks nothing until Date
        // is read.
        foreach (var one in DaysOf(month, year)) (one.Tier, one.Shown, one.Finished, one.GameStars, one.Purchased) = (-1, false, false, -1, false);
        SetDailyMetaMonthCurrentStarCount(month, year, 0);
        SetDailyMetaMonthPreviousStarCount(month, year, 0);
        for (var box = 0; box < Boxes; box++) SetDailyMetaMonthStatus(month, year, box, 0);
    }

    public void SetSpesificDay()
    {
        if ((Number(day), Number(month), Number(year), Number(starCount)) is not ({ } number, { } inMonth, { } inYear, { } stars)) return;
        var one = new CalendarDay(number, inMonth, inYear);
        Finish(one, stars, gameStars: stars);
        // Adds to the month's count and doesn't replace it: 2 stars on a month that has 10 make
        // 12.
        one.AddToMonth(stars);
        Reload();
    }

    public void SetStarForMonth()
    {
        if ((Number(month), Number(year), Number(starCount)) is not ({ } inMonth, { } inYear, { } left)) return;
        // Hands out the stars from the first day on, three to a day: 8 become 3, 3 and 2, and the
        // days after that keep what they had.
        foreach (var one in DaysOf(inMonth, inYear))
        {
            (one.Tier, one.Purchased) = (Math.Min(left, FullDay), true);
            if (left <= FullDay) return;
            left -= FullDay;
        }
        Reload();
    }

    public void FinishMonth()
    {
        if (Number(month) is not { } inMonth || Number(year) is not { } inYear) return;
        foreach (var one in DaysOf(inMonth, inYear)) Finish(one, FullDay, gameStars: 10);
        Reload();
    }

    public void FillDailyGalleryPartial() => AddCards([1, 2, 3, 7, 8, 9, 10, 11, 12, 16, 17, 18, 22, 23, 24]);

    public void FillDailyGallery() => AddCards(Enumerable.Range(1, 24));

    private static void AddCards(IEnumerable<int> sections)
    {
        // Written to the general gallery alone, unlike CollectionCards.Award, which also writes
        // the daily one. Available therefore treats these cards as won elsewhere and leaves them
        // out of the months' turn, unless the daily gallery lists them already or no card would be
        // left.
        foreach (var section in sections) SetGalleryString(section.ToString(CultureInfo.InvariantCulture));
        Reload();
    }

    /// <summary>
    /// Shown is set to false so that the calendar plays the first star's arrival when it next fills
    /// that day's cell.
    /// </summary>
    private static void Finish(CalendarDay day, int tier, int gameStars) =>
        (day.Tier, day.Shown, day.Finished, day.GameStars, day.Purchased) = (tier, false, true, gameStars, true);

    private static IEnumerable<CalendarDay> DaysOf(int month, int year) => Enumerable.Range(1, Days).Select(day => new CalendarDay(day, month, year));

    private static int? Number(TextField field) => ContentJson.Number(field.Text);

    private static void Reload() => BrioUtils.openScene(MenuScene.Name);
}
