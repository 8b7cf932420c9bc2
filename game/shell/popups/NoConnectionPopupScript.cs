/*
 * Shows a message with a single button, for a model that the caller fills. The button and the back
 * key both run Close, which also tells the caller through the model's callback.
 */
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Says that something needs the internet.</summary>
public sealed class NoConnectionPopupScript : Popup
{
    public readonly BrioText headerText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));

    private readonly BrioButton _ok = new(Look.Primary);
    private NoConnectionPopupModel _model = new();

    protected override void OnBuild()
    {
        Make("satellite-antenna", headerText, infoText, "NoConnectionPopupOpening", "NoConnectionPopupClosing").Add(Button(158, 284, _ok));
        _ok.Click = Close;
    }

    public void Open(NoConnectionPopupModel model)
    {
        _model = model;
        Appear("NoConnectionPopupOpening", model.popupOpenSound);
        headerText.SetText(model.headerText);
        infoText.SetText(model.infoText);
        _ok.text.SetText(model.okText);
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        _model.popupCloseSound?.Invoke();
        // Runs as closing begins, before the clip and the 0.7 seconds until the node goes. Closing
        // is already set, so a callback that opens this popup again gets a new one.
        _model.afterCloseCallback.SafeInvoke();
        StartRoutine(Vanish("NoConnectionPopupClosing"));
    }
}
