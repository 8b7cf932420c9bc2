using Lumo;

/// <summary>The first step: asks whether the player is sure.</summary>
public sealed class DeleteAccountPopup : DeleteAccountStep
{
    protected override void OnBuild() => MakeStep(new(Look.Primary, ContinueButtonClicked) { Text = LanguageScript.ContinueText }, height: 470);

    public void Open()
    {
        Appear(Opening, SoundManager.instance.SlideIn);
        titleText.SetText(LanguageScript.AreYouSureText);
        infoText.SetText(LanguageScript.DeleteAccountPopUp);
    }

    public void ContinueButtonClicked() => GoOn(PopupManager.instance.OpenDeleteAccountInputPopup);
}
