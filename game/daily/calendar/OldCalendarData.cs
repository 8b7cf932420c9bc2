using Lumo;
using static PlayerPrefsManager;

/// <summary>Takes over, once, what earlier versions saved about this year's months.</summary>
public static class OldCalendarData
{
    /// <summary>Counts each month's stars anew from the days that have been shown.</summary>
    public static void MergeStars()
    {
        if (IsDailyDataMerged()) return;
        var year = Clock.Now.Year;
        for (var month = 1; month <= Clock.Now.Month; month++)
        {
            var shown = CalendarDay.In(month, year).Where(static day => day.Shown || GetPreviousDailyMetaStar(day.Day, day.Month, day.Year) > 0).ToList();
            foreach (var day in shown) day.Shown = true;
            SetDailyMetaMonthCurrentStarCount(month, year, shown.Sum(static day => day.Stars));
        }
        SetDailyDataMerged(1);
    }
}
