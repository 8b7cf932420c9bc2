using Brio.Tavik.Tools;

/// <summary>Remote values of the weekend event.</summary>
[JsonSerializable]
public sealed class WeeklyEventParameters
{
    public int isActive;
    public int type;
    public int minLevel;
    public int isOnlyWeekend;
    public int hourDifference;
    public int fridayStartHour;
    public string starDate = "";
    public string endDate = "";

    /// <summary>The fewest and the most in a level.</summary>
    public string cloverNumber = "";
    public string box1 = "";
    public string box2 = "";
    public string box3 = "";
    public string box4 = "";

    /// <summary>Clovers for each of the boxes.</summary>
    public string prizeString = "";
}
