/*
 * Opens with the texts and callbacks of its model and, on closing, sends its icon to the sign on
 * the bank's button. Close starts that flight first and then the leaving animation; the sign is
 * revealed as the icon arrives.
 */
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Tells that words of three letters don't go into the bank; the sign for it leaps from here to the bank's button.</summary>
public sealed class NoThreeWordPopupScript : Popup
{
    private const string Opening = "NoTreeWordsPopupOpening", Leaving = "NoTreeWordsPopupClosing";

    private readonly BrioText headerText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));
    private readonly BrioButton _ok = new(Look.Primary.Flat());
    private readonly Node movingIcon = new Node("MovingIcon", Rect.Centre(146, 146)) { new Picture("icons/colour/prohibited") }.Hidden();
    private NoThreeWordPopupModel _model = new();

    protected override void OnBuild()
    {
        Make("prohibited", headerText, infoText, Opening, Leaving).Add(Button(158, 284, _ok));
        _ok.Click = Close;
        Node.Add(movingIcon);
    }

    public void Open(NoThreeWordPopupModel model)
    {
        _model = model;
        Appear(Opening, model.popupOpenSound);
        model.OpeningCallback.SafeInvoke();
        headerText.SetText(model.headerText);
        infoText.SetText(model.infoText);
        _ok.text.SetText(model.okText);
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        IconMovement();
        _model.popupCloseSound?.Invoke();
        // The 1.5 outlasts the icon's own tweens, which add up to 1 + 0.15 + 0.15 = 1.3 and run on
        // a child of this popup.
        StartRoutine(Vanish(Leaving, 1.5f));
    }

    private void IconMovement()
    {
        // Without a sign the popup closes with no flight; with one, the sign is switched on unseen
        // so that it can fade in after the landing.
        if (_model.noThreeWordIcon is not { } sign) return;
        (sign.Active, sign.Alpha) = (true, 0);
        movingIcon.Active = true;
        // A quarter of 146 is 36.5, close to the sign's 36, so the icon lands at about the sign's
        // size.
        new Sequence(movingIcon)
            .At(0, movingIcon.JumpTo(movingIcon.Parent!.ToLocal(sign.Position), 200, 1, 1))
            .At(0, movingIcon.ScaleTo(0.25f, 1))
            .Then(movingIcon.ScaleTo(0.15f, 0.15f))
            .Then(() => sign.FadeTo(1, 0.15f))
            .Then(movingIcon.ScaleTo(0.3f, 0.15f))
            .Then(() => movingIcon.Active = false);
    }
}
