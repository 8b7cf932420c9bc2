using Lumo;

/// <summary>What the question about reminders says and does.</summary>
public sealed class NotificationPopupModel
{
    public string headerText = "", infoText = "", notifiyText = "";

    public int prizeAmount;

    /// <summary>Pays the prize, with coins that fly from the given icon.</summary>
    public Action<Node>? rewardAction;

    public Action? popupOpenSound, popupCloseSound, clickSound;
}
