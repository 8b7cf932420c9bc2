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

    /// <summary>A month that earlier versions counted as complete is so for this opening.</summary>
    public static void MergeCompletedMonths(List<DailyMetaMonthClass> months)
    {
        if (IsDailyCollectionDataMerged()) return;
        foreach (var month in months.Where(static month => month.year == Clock.Now.Year))
            month.monthCompleted |= GetDailyMetaExclamation(month.month, month.year) == 1 || month.ShownStars == month.totalDay;
        SetDailyCollectionDataMerged(1);
    }
}
