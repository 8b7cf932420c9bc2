/// <summary>The popups of gifts.</summary>
public sealed partial class PopupManager
{
    public void OpenWelcomeGiftPopup() { }

    public void OpenCoinRefillPopup() { }
}
