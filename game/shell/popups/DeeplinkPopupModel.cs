/// <summary>What the gift for players who come back through a link holds and does.</summary>
public sealed class DeeplinkPopupModel
{
    /// <summary>What the link says.</summary>
    public Dictionary<string, string> deeplinkDict = [];

    public Action? afterCloseCallback, popupCloseSound, popupOpenSound, currencyClaimSound;

    /// <summary>Called with the campaign that was taken.</summary>
    public Action<string>? setCampaignAction;

    public Action<int>? coinClaimCallback, rocketClaimCallback;

    public string headerText = "", infoText = "", claimText = "";
}
