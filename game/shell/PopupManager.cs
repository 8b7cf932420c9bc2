using Lumo;

/// <summary>Opens and closes popups.</summary>
public sealed class PopupManager : Kept<PopupManager>
{
    public void OpenNoConnectionPopup(NoConnectionPopupModel model) { }

    public void CloseNoConnectionPopup() { }
}
