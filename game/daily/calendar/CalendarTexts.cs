using Lumo;

/// <summary>Names of months and weekdays in the chosen language. One that is missing is logged and empty.</summary>
public static class CalendarTexts
{
    public static string Month(int month) => Entry(LanguageScript.MonthNames, month - 1, "MonthNames");

    public static string ShortMonth(int month) => BrioUtils.Upper(Entry(LanguageScript.MonthAbrText, month - 1, "MonthNames"));

    /// <param name="weekday">0 is Monday.</param>
    public static string Weekday(int weekday) => Entry(LanguageScript.DayNamesShort, weekday, "DayNames");

    private static string Entry(string list, int index, string name)
    {
        if (list.Split(',').ElementAtOrDefault(index) is { } entry) return entry.Trim();
        Journal.Error("There is something wrong with " + name);
        return "";
    }
}
