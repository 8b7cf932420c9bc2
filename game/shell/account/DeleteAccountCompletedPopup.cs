using Lumo;

/// <summary>The last step; its only way out ends the game.</summary>
public sealed class DeleteAccountCompletedPopup : Popup
{
    public readonly BrioText titleText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));

    protected override void OnBuild() => Make("door", titleText, infoText, "AccountDeletePopupOpen", "AccountDeletePopupClose")
        .Add(Button(158, 284, new(Look.Primary, QuitButtonClicked) { Text = LanguageScript.QuitText }));

    public void Open()
    {
        Appear("AccountDeletePopupOpen", SoundManager.instance.SlideIn);
        titleText.SetText(LanguageScript.AccountDeletedTop);
        infoText.SetText(LanguageScript.AccountDeletedBottom);
    }

    public static void QuitButtonClicked() => Window.Current?.Close();

    /// <summary>The back key leaves it open.</summary>
    public override void Close() { }
}
