/// <summary>What the popup with the first rockets says and does.</summary>
public sealed class RocketTutorialPopupModel
{
    public Action? afterCloseCallback;

    /// <summary>Gives the rockets.</summary>
    public Action? rocketIncreaseCallback;

    /// <summary>Looks anew whether the rockets' button is to be seen.</summary>
    public Action<bool>? rocketHolderOpenCallback;

    public Action? popupCloseSound, popupOpenSound;

    public string headerText = "", infoText = "", claimText = "", badgeText = "";

    public int amount;
}
