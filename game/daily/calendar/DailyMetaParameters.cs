using Brio.Tavik.Tools;

/// <summary>Remote values of the daily calendar.</summary>
[JsonSerializable]
public sealed class DailyMetaParameters
{
    public int isActive;
    public int levelDuration;

    /// <summary>Seconds for a puzzle, before those for its words.</summary>
    public int baseTime;
    public int wordTime;
    public string availableLanguages = "";

    /// <summary>Coins for a day that was missed.</summary>
    public int price;
    public int currentDayType;
    public string box1 = "";
    public string box2 = "";
    public string box3 = "";
    public string box4 = "";

    /// <summary>Stars for each of the month's boxes.</summary>
    public string prizeArray = "";
    public string starPercentages = "";
}
