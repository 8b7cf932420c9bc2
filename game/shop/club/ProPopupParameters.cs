using Brio.Tavik.Tools;

/// <summary>Remote values of the club's offer.</summary>
[JsonSerializable]
public sealed class ProPopupParameters
{
    public int enabled;
    public int startingLevel;
    public int maxShown;

    /// <summary>Days, hours and minutes, with colons between.</summary>
    public string cooldown = "";
    public int sessionStart;
    public int menuStart;
    public int levelStart;

    /// <summary>Of the daily reward.</summary>
    public int coinAmount;
    public int rocketAmount;
    public int claimPopup;
    public int trialPopup;
}
