/*
 * Open takes the callback and the early flag, sets the texts to match, and for a real introduction
 * also saves that it was shown and from which level the event counts. The flag stays in force
 * afterwards: IsInTime reads it to choose which state keeps the popup open, and the button reads
 * it to choose between closing and the callback.
 */
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Tells that the event starts soon, or introduces it: clovers lie in the levels only after that.</summary>
public sealed class WeeklyEventIntroductionPopupScript : WeeklyEventPopup
{
    private const float Height = 660;

    public readonly BrioButton okButton = new(Look.Primary);

    private Action? goToGameAction;
    private bool isEarlyPopup;

    protected override bool IsInTime => isEarlyPopup ? Data.State == WeeklyEventStates.SOON : Data.IsRunning;

    protected override void OnBuild()
    {
        var icon = WeeklyEventTheme.Current.Icon;
        var panel = MakePanel(icon, "EventPopupOpening", "EventPopupClosing", Height);
        panel.Add(new Node("HowItWorks", Rect.At(48, 326, 504, 164))
        {
            new Shape(Look.Row, Look.CardRadius),
            new Row { Gap = 12, Along = 0.5f },
            Cell(null), Cell(icon), Cell(null),
            Inline.LineIcon("arrow", 52, Look.SecondInk),
            Inline.Icon("wrapped-gift", 104),
        });
        panel.Add(Button(128, 344, okButton, Height));
        okButton.Click = OnButtonClicked;
    }

    private static Node Cell(string? icon)
    {
        var cell = new Node("Cell", Rect.Centre(80, 80)) { new Tile { State = TileState.Selected } };
        if (icon is not null) cell.Add(Inline.Icon(icon, 62));
        return cell;
    }

    /// <param name="goToGame">Starts the next level; null in a level's scene, where the button only closes.</param>
    /// <param name="earlyPopup">The notice, which saves nothing.</param>
    public void Open(Action? goToGame, bool earlyPopup)
    {
        (goToGameAction, isEarlyPopup) = (goToGame, earlyPopup);
        // Both fields are set before this, because IsInTime depends on isEarlyPopup.
        Appear("EventPopupOpening", SoundManager.instance.WeeklyEventNotificationPopupOpen);
        infoText.SetText(earlyPopup ? WeeklyEventTheme.Current.SoonText : WeeklyEventTheme.Current.StartText);
        okButton.text.SetText(earlyPopup ? LanguageScript.OKText : BrioUtils.Upper(LanguageScript.LetsGoText));
        if (earlyPopup) return;
        PlayerPrefsManager.SetWeeklyEventPopupOpen(1, Data.EventId);
        // With 11 levels played, the menu stores 12 and a level's scene stores 13.
        // InstantiateLevelEndIcon compares the played count plus 2 with this, so only the second
        // case holds the end screen's button back while the count is still 11.
        PlayerPrefsManager.SetWeeklyEventPopupOpenLevel(PlayerPrefsManager.GetTotalPlayedLevelCount() + (goToGame is null ? 2 : 1), Data.EventId);
        Data.UpdateState();
    }

    public void OnButtonClicked()
    {
        SoundManager.instance.Click();
        if (isEarlyPopup || goToGameAction is null) Close();
        else goToGameAction.SafeInvoke();
    }

    public override void Close()
    {
        // The countdown can call Close again while the popup is leaving; this keeps the sound and
        // the routine from starting twice.
        if (!BeginClosing()) return;
        SoundManager.instance.SlideOut();
        StartRoutine(Vanish("EventPopupClosing", 0.5f));
    }
}
