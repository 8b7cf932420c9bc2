/*
 * Shows a suggestion to invite friends and reports how the player answered. Open stores two
 * actions, sets the texts and opens the letter after 0.6 seconds. The invite button runs the first
 * action, then closes as accepted; closing through Close() counts as not accepted. Both ways end
 * in Close(bool), which hands the answer to the second action.
 */
using Brio.Tavik.GameData;
using Lumo;

/// <summary>Suggests inviting friends, and leads to the panel for it.</summary>
public sealed class InviteFriendPopupScript : Popup
{
    public readonly BrioText headerText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));

    private readonly BrioButton _invite = new(Look.Primary);
    private readonly InviteFriendAnimationController _letter = new();
    private Action? _openPanel;
    private Action<bool>? _closed;

    public override bool ClosesOnDimTap => true;

    protected override void OnBuild()
    {
        var panel = Make("envelope", headerText, infoText, "PopupOpen", "PopupClose");
        // The controller changes the Picture of its own node, so it has to sit on the icon that
        // Make created with the envelope.
        panel.Find("Medallion/Icon")!.Add(_letter);
        panel.Add(Button(158, 284, _invite));
        panel.Add(CloseButton.Make(Close));
        _invite.Click = OKButtonClicked;
    }

    /// <param name="closePopupAction">Called with whether the player has accepted.</param>
    public void Open(Action openPanelAction, Action<bool> closePopupAction)
    {
        (_openPanel, _closed) = (openPanelAction, closePopupAction);
        Appear("PopupOpen", SoundManager.instance.InviteFriendPopup);
        headerText.SetText(LanguageScript.InviteFriendHeader);
        infoText.SetText(LanguageScript.InviteFriendPopupText);
        _invite.text.SetText(LanguageScript.InviteText);
        Invoke(_letter.OpenLetter, 0.6f);
    }

    public void OKButtonClicked()
    {
        _openPanel?.Invoke();
        Analytics.LogEvent("invite_friend_popup", new EventParam("status", "clicked"));
        Close(fromAcceptingPopup: true);
    }

    public override void Close() => Close(fromAcceptingPopup: false);

    public void Close(bool fromAcceptingPopup)
    {
        // Leaves before the callback when closing can't begin, so a repeated call doesn't report
        // an answer again.
        if (!BeginClosing()) return;
        SoundManager.instance.PauseInviteFriendPopup();
        SoundManager.instance.SlideOut();
        Analytics.LogEvent("invite_friend_popup", new EventParam("status", "dismissed"));
        _letter.CloseLetter();
        _closed?.Invoke(fromAcceptingPopup);
        StartRoutine(Vanish("PopupClose", 0.4f));
    }
}
