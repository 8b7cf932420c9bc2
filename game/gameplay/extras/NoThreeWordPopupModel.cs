using Lumo;

/// <summary>What the popup about words of three letters says and does.</summary>
public sealed class NoThreeWordPopupModel
{
    public Action? OpeningCallback, popupOpenSound, popupCloseSound;

    /// <summary>The sign on the bank's button, to which the popup's own one leaps.</summary>
    public Node? noThreeWordIcon;

    public string headerText = "", infoText = "", okText = "";
}
