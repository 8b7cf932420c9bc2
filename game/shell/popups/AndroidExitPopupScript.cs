/*
 * Asks for a yes or no on a panel built by Make, with texts and sounds from the model given to
 * Open. Yes closes the window of the game. No goes through Close, the same way out that the back
 * key takes.
 */
using Lumo;

/// <summary>Asks whether the player wants to leave the game.</summary>
public sealed class AndroidExitPopupScript : Popup
{
    public readonly BrioText headerText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));

    private readonly BrioButton _yes = new(Look.Secondary), _no = new(Look.Primary);
    private AndroidExitPopupModel _model = new();

    protected override void OnBuild()
    {
        // The panel is 600 wide: the first button ends at 40 + 216 = 256, the second runs from 276
        // to 560, so the gap is 20 and both margins are 40.
        var panel = Make("door", headerText, infoText, "AndroidExitPopupOpening", "AndroidExitPopupClosing");
        panel.Add(Button(40, 216, _yes));
        panel.Add(Button(276, 284, _no));
        _yes.Click = YesButtonClicked;
        _no.Click = NoButtonClicked;
    }

    public void Open(AndroidExitPopupModel model)
    {
        _model = model;
        Appear("AndroidExitPopupOpening", model.popupOpenSound);
        headerText.SetText(model.headerText);
        infoText.SetText(model.infoText);
        _yes.text.SetText(model.yesText);
        _no.text.SetText(model.noText);
    }

    public void YesButtonClicked()
    {
        _model.clickSound?.Invoke();
        Window.Current?.Close();
    }

    public void NoButtonClicked()
    {
        _model.clickSound?.Invoke();
        Close();
    }

    public override void Close()
    {
        // False on a second call, so the sound and the closing clip run once.
        if (!BeginClosing()) return;
        _model.popupCloseSound?.Invoke();
        StartRoutine(Vanish("AndroidExitPopupClosing"));
    }
}
