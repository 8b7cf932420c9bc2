using Lumo;

/// <summary>After a player's first sets: tells that a finished one can be played again.</summary>
public sealed class SetTutorialPopup : Popup
{
    private Action? _closed;

    protected override void OnBuild()
    {
        var header = new BrioText(Look.Title, LanguageScript.CompletedText);
        var info = new BrioText(Look.Body.In(Look.SecondInk), LanguageScript.SetCompletedTutorial);
        var panel = Make("party-popper", header, info, "PopupOpen", "PopupClose");
        panel.Add(Button(158, 284, new(Look.Primary.Flat(), Close) { Text = LanguageScript.GotIt }));
    }

    /// <param name="closed">Called once it has been closed.</param>
    public void Open(Action closed)
    {
        _closed = closed;
        Appear("PopupOpen", SoundManager.instance.SlideIn);
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        SoundManager.instance.SlideOut();
        StartRoutine(Vanish("PopupClose"));
        _closed?.Invoke();
    }
}
