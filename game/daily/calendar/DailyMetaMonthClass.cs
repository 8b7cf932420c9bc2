using Lumo;
using static PlayerPrefsManager;

/// <summary>One month of the calendar: its days, its stars and what they win.</summary>
public sealed class DailyMetaMonthClass
{
    public const int Boxes = 4;

    public int month, year;

    /// <summary>The weekday of the first; 0 is Monday.</summary>
    public int startDay;

    public int totalDay = 30;

    /// <summary>The section whose card the month gives, counted from 1.</summary>
    public int collectionCardSectionOrder = 1;

    /// <summary>Its stars have reached the last box.</summary>
    public bool monthCompleted;

    /// <summary>Every day so far has been played, but stars are still missing.</summary>
    public bool monthAllGameCompleted;

    public CalendarCell? selectedCell;

    /// <summary>Stars for the last box: all that the month has.</summary>
    public int lastPrize;

    public int Stars => GetDailyMetaMonthCurrentStarCount(month, year);

    /// <summary>The stars that the bar has shown; the rest have yet to fly into it.</summary>
    public int ShownStars { get => GetDailyMetaMonthPreviousStarCount(month, year); set => SetDailyMetaMonthPreviousStarCount(month, year, value); }

    public bool IsCurrent => Holds(Clock.Now);

    /// <summary>So many days, from the first, can be played.</summary>
    public int OpenDays => IsCurrent ? Clock.Now.Day : totalDay;

    public bool Holds(DateTime date) => date.Month == month && date.Year == year;

    public bool IsBoxOpened(int box) => GetDailyMetaMonthStatus(month, year, box) == 1;

    public void InitMonth(int month, int year, int collectionOrder)
    {
        (this.month, this.year, collectionCardSectionOrder) = (month, year, collectionOrder);
        startDay = ((int)new DateTime(year, month, 1).DayOfWeek + 6) % 7;
        totalDay = DateTime.DaysInMonth(year, month);
        lastPrize = CalendarDay.Games * totalDay;
        IsMonthCompleted();
        IsMonthsGameFinished();
    }

    public void IsMonthCompleted() => monthCompleted = Stars >= lastPrize;

    public void IsMonthsGameFinished() => monthAllGameCompleted = (year == Clock.Now.Year || month == Clock.Now.Month)
        && CalendarDay.In(month, year).Take(OpenDays).All(static day => day.Finished) && Stars < lastPrize;

    /// <summary>The stars that each box needs; whatever the remote values say, the last one needs all.</summary>
    public int[] Thresholds()
    {
        if (RemoteClasses.instance.dailyMetaParameters.prizeArray?.Split(',') is { Length: >= Boxes - 1 } entries)
            return [.. entries.Take(Boxes - 1).Select(static (entry, box) => ContentJson.Whole(entry.Trim(), 10 * (box + 1))), lastPrize];
        Journal.Error("There is something wrong with arrayInitialize");
        return [15, 30, 45, lastPrize];
    }

    /// <summary>Every month from January 2021 to today's; with a clock before that, today's alone.</summary>
    public static List<DailyMetaMonthClass> UpToToday()
    {
        var last = new DateTime(Clock.Now.Year, Clock.Now.Month, 1);
        var first = new DateTime(2021, 1, 1);
        var cards = CollectionCards.Available();
        List<DailyMetaMonthClass> months = [];
        for (var date = first < last ? first : last; date <= last; date = date.AddMonths(1))
        {
            var month = new DailyMetaMonthClass();
            month.InitMonth(date.Month, date.Year, cards[months.Count % cards.Count]);
            months.Add(month);
        }
        return months;
    }
}
