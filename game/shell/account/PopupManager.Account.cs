/// <summary>The three steps out of the account.</summary>
public sealed partial class PopupManager
{
    private DeleteAccountPopup? deleteAccountPopup;
    private DeleteAccountInputPopup? deleteAccountInputPopup;
    private DeleteAccountCompletedPopup? deleteAccountCompletedPopup;

    public void OpenDeleteAccountPopup() => View(ref deleteAccountPopup, DrawOrder.AccountDim).Open();

    public void OpenDeleteAccountInputPopup() => View(ref deleteAccountInputPopup, DrawOrder.AccountDim).Open();

    public void OpenDeleteAccountCompletedPopup() => View(ref deleteAccountCompletedPopup, DrawOrder.AccountDim).Open();
}
