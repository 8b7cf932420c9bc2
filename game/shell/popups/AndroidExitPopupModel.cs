/// <summary>What the question whether to leave the game says and does.</summary>
public sealed class AndroidExitPopupModel
{
    public Action? popupCloseSound, popupOpenSound, clickSound;
    public string headerText = "", infoText = "", noText = "", yesText = "";
}
