using Lumo;

/// <summary>What the question about reminders says and does.</summary>
public sealed class NotificationPopupModel
{
    public string headerText = "", infoText = "", notifiyText = "";

    public int prizeAmount;

    /// <summary>Pays the prize, with coins that fly from the given icon.</summary>
    public Action<Node>? rewardAction;

    /// <summary>Runs when the popup begins to close.</summary>
    public Action? afterCloseCallback;

    public Action? popupOpenSound, popupCloseSound, clickSound;
}
