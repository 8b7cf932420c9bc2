using Lumo;

/// <summary>A question on the way out of the account: it can be cancelled, and the next step needs a network. No step removes anything.</summary>
public abstract class DeleteAccountStep : Popup
{
    protected const string Opening = "AccountDeletePopupOpen", Leaving = "AccountDeletePopupClose";

    public readonly BrioText titleText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));

    /// <summary>Opens a step, or says that there is no network.</summary>
    public static void OpenIfOnline(Action open)
    {
        if (Services.Device.Online) open();
        else PopupManager.instance.OpenNoConnectionPopup(new()
        {
            headerText = LanguageScript.NoConnectionText,
            infoText = LanguageScript.NoConnectionAccountDeletion,
            okText = LanguageScript.OkayButtonText,
            popupOpenSound = SoundManager.instance.SlideIn,
            popupCloseSound = SoundManager.instance.SlideOut,
        });
    }

    /// <summary>The panel with Cancel beside the button that goes on.</summary>
    protected Node MakeStep(BrioButton next, float height)
    {
        var panel = Make("identification-card", titleText, infoText, Opening, Leaving, height);
        panel.Add(Button(40, 250, new(Look.Secondary, Close) { Text = LanguageScript.CancelText }, height));
        panel.Add(Button(310, 250, next, height));
        return panel;
    }

    /// <summary>Cancels.</summary>
    public override void Close() => Leave(goesOn: false);

    protected void GoOn(Action openNext)
    {
        if (Leave(goesOn: true)) Invoke(() => OpenIfOnline(openNext), 0.45f);
    }

    /// <param name="goesOn">The dim stays for the next step.</param>
    private bool Leave(bool goesOn)
    {
        if (!BeginClosing(keepsScreen: goesOn)) return false;
        SoundManager.instance.Click();
        SoundManager.instance.SlideOut();
        StartRoutine(Vanish(Leaving));
        return true;
    }
}
