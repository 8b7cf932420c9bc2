/// <summary>The three steps out of the account; the dim of the first one stays for the others.</summary>
public sealed partial class PopupManager
{
    private DeleteAccountPopup? deleteAccountPopup;
    private DeleteAccountInputPopup? deleteAccountInputPopup;
    private DeleteAccountCompletedPopup? deleteAccountCompletedPopup;

    public void OpenDeleteAccountPopup()
    {
        var popup = View(ref deleteAccountPopup);
        OpenFadePanel(DrawOrder.AccountDim);
        popup.Open();
    }

    public void OpenDeleteAccountInputPopup() => View(ref deleteAccountInputPopup).Open();

    public void OpenDeleteAccountCompletedPopup() => View(ref deleteAccountCompletedPopup).Open();
}
