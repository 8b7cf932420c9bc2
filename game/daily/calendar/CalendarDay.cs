using System.Globalization;
using Lumo;
using static PlayerPrefsManager;

/// <summary>A day of the calendar and what is saved about it.</summary>
public sealed record CalendarDay(int Day, int Month, int Year)
{
    /// <summary>Games of a day; each gives one star.</summary>
    public const int Games = 2;

    public static CalendarDay Today => Of(Clock.Now);

    public static CalendarDay Of(DateTime date) => new(date.Day, date.Month, date.Year);

    public DateTime Date => new(Year, Month, Day);

    /// <summary>The day as saved keys and events write it: "5.3.2024".</summary>
    public string Key => string.Create(CultureInfo.InvariantCulture, $"{Day}.{Month}.{Year}");

    /// <summary>Completed games as they are saved: -1 for none.</summary>
    public int Tier { get => GetCurrentDailyMetaStar(Day, Month, Year); set => SetCurrentDailyMetaStar(Day, Month, Year, value); }

    /// <summary>0, 1 or 2.</summary>
    public int Stars => Math.Clamp(Tier, 0, Games);

    /// <summary>At least one of its games was completed.</summary>
    public bool Finished
    {
        get => GetCurrentDailyMetaGameStatus(Day, Month, Year) == 1;
        set => SetCurrentDailyMetaGameStatus(Day, Month, Year, value ? 1 : -1);
    }

    /// <summary>The calendar has shown its first star.</summary>
    public bool Shown
    {
        get => GetPreviousDailyMetaGameStatus(Day, Month, Year) > 0;
        set => SetPreviousDailyMetaGameStatus(Day, Month, Year, value ? 1 : -1);
    }

    public bool Purchased
    {
        get => GetDailyMetaDayPurchased(Day, Month, Year) == 1;
        set => SetDailyMetaDayPurchased(Day, Month, Year, value ? 1 : 0);
    }

    /// <summary>Stars of the game that was completed last.</summary>
    public int GameStars { get => GetDailyMetaGameStarCount(Day, Month, Year); set => SetDailyMetaGameStarCount(Day, Month, Year, value); }

    /// <summary>Its next game costs nothing.</summary>
    public bool IsFree => Stars > 0 || !Finished && (this == Today || Purchased);

    public void AddToMonth(int stars) => SetDailyMetaMonthCurrentStarCount(Month, Year, GetDailyMetaMonthCurrentStarCount(Month, Year) + stars);

    /// <summary>All days of a month.</summary>
    public static IEnumerable<CalendarDay> In(int month, int year) =>
        Enumerable.Range(1, DateTime.DaysInMonth(year, month)).Select(day => new CalendarDay(day, month, year));
}
