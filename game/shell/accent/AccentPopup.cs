using Lumo;

/// <summary>Says how the chosen language's accents are written on the wheel.</summary>
public sealed class AccentPopup : Popup
{
    public readonly BrioText infoText = new(Look.Body.In(Look.SecondInk));

    private readonly BrioText _header = new(Look.Title);
    private readonly BrioButton _ok = new(Look.Primary.Flat());

    public override bool ClosesOnDimTap => true;

    protected override void OnBuild()
    {
        Make("open-book", _header, infoText, "PopupOpen", "PopupClose").Add(Button(158, 284, _ok));
        _ok.Click = Close;
    }

    public void Open()
    {
        SoundManager.instance.Click();
        Appear("PopupOpen", SoundManager.instance.SlideIn);
        _header.SetText(AutoLanguage.dict.GetValueOrDefault("AccentHeaderText", ""));
        infoText.SetText(LanguageScript.AccentInfoText);
        _ok.text.SetText(LanguageScript.GotIt);
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        SoundManager.instance.Click();
        SoundManager.instance.SlideOut();
        StartRoutine(Vanish("PopupClose", 0.35f));
    }
}
