/// <summary>What the list of the makers' other games says and does.</summary>
public sealed class CrossPromotionPopupModel
{
    public Action? popupCloseSound, popupOpenSound;
    public string headerText = "";
}
