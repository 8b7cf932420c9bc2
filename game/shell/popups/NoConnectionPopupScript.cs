using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Says that something needs the internet.</summary>
public sealed class NoConnectionPopupScript : Popup
{
    public readonly BrioText headerText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));

    private readonly BrioButton _ok = new(Look.Primary);
    private readonly Node _dim = new("Dim", Rect.Fill) { new Dim() };
    private NoConnectionPopupModel _model = new();

    protected override void OnBuild()
    {
        Node.Add(_dim);
        Make("satellite-antenna", headerText, infoText, "NoConnectionPopupOpening", "NoConnectionPopupClosing").Add(Button(158, 284, _ok));
        _ok.Click = Close;
    }

    /// <param name="overPopup">The scene's dim lies below all popups, so it darkens the open one with a dim of its own.</param>
    public void Open(NoConnectionPopupModel model, bool overPopup)
    {
        _model = model;
        _dim.Active = overPopup;
        Appear("NoConnectionPopupOpening", model.popupOpenSound);
        headerText.SetText(model.headerText);
        infoText.SetText(model.infoText);
        _ok.text.SetText(model.okText);
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        _dim.FadeTo(0, Look.PopupCloseTime);
        _model.popupCloseSound?.Invoke();
        _model.afterCloseCallback.SafeInvoke();
        StartRoutine(Vanish("NoConnectionPopupClosing"));
    }
}
