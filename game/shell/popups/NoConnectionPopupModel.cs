/// <summary>What the popup about a missing connection says and does.</summary>
public sealed class NoConnectionPopupModel
{
    public string headerText = "";
    public string infoText = "";
    public string okText = "";
    public Action? popupOpenSound;
    public Action? popupCloseSound;

    /// <summary>Runs once the popup has closed.</summary>
    public Action? afterCloseCallback;
}
