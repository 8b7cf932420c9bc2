/// <summary>What the question for a rating says and does.</summary>
public sealed class RateUsPopupModel
{
    public string titleText = "", infoText = "", rateText = "", sendText = "";

    /// <summary>The texts of all complaints, by key.</summary>
    public Dictionary<string, string> rateUsStrings = [];

    /// <summary>The keys of the complaints that are offered.</summary>
    public string[] currentRateUsStrings = [];

    public Action? popupOpenSound, popupCloseSound, clickSound;

    /// <summary>Leads to the store's page.</summary>
    public Action? openNativeRateUs;
}
