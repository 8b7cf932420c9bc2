/*
 * Shows the menu's settings and sends each tap to the model that Open received. OnBuild creates
 * the layout, the animations and the handlers; Open then decides which buttons are visible, starts
 * the opening animation and keeps the panel deaf to touches until that has ended. Close plays the
 * way out and, after a wait, calls the model's close callback and hides the node. When another
 * popup has covered the settings, ComeBack fades them in again, unless they are closing.
 */
using System.Collections;
using Brio.Tavik.GameData;
using Lumo;

namespace codesubmodule;

/// <summary>The menu's settings: switches, the language, and ways to the makers.</summary>
public sealed class MenuSettingsPopup : Component
{
    public readonly BrioText headerText = new(Look.Title), versionText = new(Look.Small) { Vertical = 1 };
    public readonly ToggleButton soundButton = new("sound"), musicButton = new("music"), vibrationButton = new("vibrate");
    public readonly SettingsRow languageButton = new("globe"), googleLoginButton = new("user", coloured: true), redeemButton = new("ticket");
    public readonly SettingsRow deleteAccountButton = new("exit"), toolsButton = new("gear");
    public readonly BrioButton contactUsButton = new(Look.Secondary) { LineIcon = "mail" }, privacyButton = new(Look.Secondary) { LineIcon = "shield" };
    public readonly Animator animator = new();

    private Node _panel = null!;
    private Node _overlay = null!;
    /// <summary>
    /// Null until the first Open. The handlers and Close read it without a test, so Open must come
    /// before any tap reaches them.
    /// </summary>
    private MenuSettingsPopupModel? _model;
    /// <summary>
    /// The labels are matched in size once for each popup, at its first opening.
    /// </summary>
    private bool _textSizesFixed;
    /// <summary>
    /// True from Close until the next Open. It covers the half second in which the node is still
    /// active though the popup is on its way out.
    /// </summary>
    private bool _closing;

    /// <summary>The row that goes once the player is signed in.</summary>
    public Node googleLoginHolder => googleLoginButton.Node;

    protected override void OnBuild()
    {
        Node.Add(new Node("Overlay", Rect.Fill) { new Dim() }.Out(out _overlay));
        Node.Add(new Node("Panel", Rect.OnScreen(30, 112, 690, 1036))
        {
            new Panel(),
            new Column { Padding = new(Look.Padding, 134, Look.Padding, 56), Gap = 32, Stretch = true },
            new SizeToContent { Width = false },
            new Node("Header", Rect.Top(72).Moved(0, -30)) { headerText, new Free() },
            CloseButton.Make(Close),
            Line(SettingsCard.Height, 17, soundButton, musicButton, vibrationButton),
            new Node("Rows")
            {
                new Column { Gap = 20, Stretch = true },
                new SizeToContent { Width = false },
                Row(languageButton), Row(googleLoginButton), Row(redeemButton), Row(deleteAccountButton), Row(toolsButton),
            },
            Line(92, 16, contactUsButton, privacyButton),
            new Node("Version", Rect.Centre(0, 58)) { versionText },
        }.Out(out _panel));
        // Each clip is a function, so its animation is made when it is asked for. Both opening
        // clips end with EnableClick; without that the panel would stay deaf after Open or after a
        // fade-out.
        Node.Add(animator
            .Clip("PopupOpen", () => Entrance.Open(_panel, _overlay).OnDone(EnableClick))
            .Clip("PopupClose", () => Entrance.Close(_panel, _overlay))
            .Clip("MainMenuSettingsFadeOutTogether", () =>
            {
                // This clip turns touches off itself, whereas for PopupClose the Close method does
                // it.
                DisableClick();
                return Entrance.Close(_panel, _overlay);
            })
            .Clip("MainMenuSettingsFadeInTogether", () => Entrance.Open(_panel, _overlay).OnDone(EnableClick)));

        // The model is looked up at each tap, and the ref writes the new status into it. A caller
        // that passes the same model again therefore gets the switches as they were left.
        soundButton.Click = () => soundButton.Toggle(ref _model!.soundStatus, _model.clickSound, _model.soundButtonCallback);
        musicButton.Click = () => musicButton.Toggle(ref _model!.musicStatus, _model.clickSound, _model.musicButtonCallback);
        vibrationButton.Click = () => vibrationButton.Toggle(ref _model!.vibrationStatus, _model.clickSound, _model.vibrationButtonCallback);
        languageButton.Click = () => Act(_model!.languageButtonOnClick);
        googleLoginButton.Click = () => Act(_model!.googleLoginButtonOnClick);
        redeemButton.Click = () => Act(_model!.redeemButtonOnClick);
        deleteAccountButton.Click = () => Act(DeleteAccountButtonClicked);
        toolsButton.Click = () => Act(_model!.toolsButtonOnClick);
        contactUsButton.Click = () => Act(_model!.feedbackButtonOnClick);
        privacyButton.Click = () => Act(_model!.privacyButtonOnClick);
    }

    /// <summary>
    /// Listens only while enabled, so a sign-in hides its row at once. A sign-in that happens while
    /// the popup is disabled is caught by Open, which asks IsSignedIn. The handler must be removed
    /// again, or the event would go on calling this popup and hold on to it, and each enabling
    /// would add another.
    /// </summary>
    protected override void OnEnable() => PlayGamesPlugin.SignedIn += HideSignIn;

    protected override void OnDisable() => PlayGamesPlugin.SignedIn -= HideSignIn;

    private void HideSignIn() => googleLoginHolder.Active = false;

    public static void DeleteAccountButtonClicked() => DeleteAccountStep.OpenIfOnline(PopupManager.instance.OpenDeleteAccountPopup);

    private static Node Row(BrioButton button) => new(button.GetType().Name, Rect.Centre(0, SettingsRow.Height)) { button };

    /// <summary>
    /// Puts the buttons side by side at the given height. Each node starts with a width of zero and
    /// gets a Grow, which leaves the widths to the row: Line(92, 16, ...) with two buttons gives
    /// two nodes, 92 tall, with a gap of 16.
    /// </summary>
    private static Node Line(float height, float gap, params BrioButton[] buttons)
    {
        var line = new Node("Line", Rect.Centre(0, height)) { new Row { Gap = gap } };
        foreach (var button in buttons) line.Add(new Node("Button", Rect.Centre(0, height)) { button, new Grow() });
        return line;
    }

    public void Open(MenuSettingsPopupModel model)
    {
        _model = model;
        soundButton.Show(model.soundStatus, 0);
        musicButton.Show(model.musicStatus, 0);
        vibrationButton.Show(model.vibrationStatus, 0);
        vibrationButton.Node.Active = model.vibrationButtonActive;
        // Asked afresh at every opening rather than taken from the model, because the player may
        // have signed in since the model was made.
        googleLoginHolder.Active = !Services.CloudSaves.IsSignedIn;
        languageButton.Node.Active = model.languageButtonOnClick is not null;
        redeemButton.Node.Active = model.redeemStatus;
        // The game keeps no account that could be deleted.
        deleteAccountButton.Node.Active = false;
        toolsButton.Node.Active = model.toolsButtonOnClick is not null;
        contactUsButton.Node.Active = model.feedbackButtonOnClick is not null;
        model.clickSound?.Invoke();
        model.popupOpenSound?.Invoke();
        Node.Active = true;
        animator.Play("PopupOpen");
        SetTexts(model);
        // Touches stay off until the opening clip reports its end through EnableClick, so a tap
        // can't start an action or a closing in the middle of the animation.
        DisableClick();
        // Without this reset a reopened popup would ignore Close and ComeBack.
        _closing = false;
        if (!_textSizesFixed) StartRoutine(FixTextSizes());
        _textSizesFixed = true;
    }

    private IEnumerator FixTextSizes()
    {
        // Waits until the next frame and then settles the layout, so the sizes are compared after
        // Open has set the texts and hidden the unused buttons.
        yield return null;
        Layout.Settle(_panel);
        // Rows and switches are two groups, each with a size of its own. Shown leaves hidden
        // buttons out, so a label that nobody sees can't influence the size of the others.
        BrioUtils.SetSameTextSize(Shown(languageButton, googleLoginButton, redeemButton));
        BrioUtils.SetSameTextSize(Shown(soundButton, musicButton, vibrationButton));
    }

    private static IEnumerable<Label> Shown(params BrioButton[] buttons) =>
        buttons.Where(static button => button.Node.Active).Select(static button => button.text);

    private void SetTexts(MenuSettingsPopupModel model)
    {
        headerText.SetText(model.headerText);
        soundButton.text.SetText(model.soundText);
        musicButton.text.SetText(model.musicText);
        vibrationButton.text.SetText(model.vibrationText);
        languageButton.text.SetText(model.languageText);
        languageButton.value.SetText(model.currentLanguageText);
        googleLoginButton.text.SetText(model.googleLoginText);
        redeemButton.text.SetText(model.redeemText);
        deleteAccountButton.text.SetText(model.deleteAccountText);
        toolsButton.text.SetText(model.toolsText);
        contactUsButton.text.SetText(model.contactUsText);
        privacyButton.text.SetText(model.privacyText);
        versionText.SetText($"{model.versionText} {Services.Device.AppVersion}");
    }

    public void Close()
    {
        // Ignored when the popup isn't open or is already leaving; otherwise a second tap would
        // play the sounds and call the close callback twice.
        if (!Node.Active || _closing) return;
        _closing = true;
        // Going through Act plays the click first and the closing sound after it.
        Act(_model!.popupCloseSound);
        StartRoutine(Vanish());
        DisableClick();
    }

    private IEnumerator Vanish()
    {
        animator.Play("PopupClose");
        // Gives the closing clip half a second before the menu is called back and the node is
        // hidden. Changing the clip's length means checking this wait too.
        yield return Wait.Seconds(0.5f);
        _model!.closeButtonCallback?.Invoke();
        Node.Active = false;
    }

    /// <summary>The choice of languages, which has covered the settings, has been closed.</summary>
    public void ComeBack()
    {
        // A popup that is closing must not fade in again, as Vanish is about to hide it.
        if (Live && !_closing) animator.Play("MainMenuSettingsFadeInTogether");
    }

    /// <summary>The popup is there: from now on it answers.</summary>
    public void EnableClick() => _panel.TakesTouches = true;

    public void DisableClick() => _panel.TakesTouches = false;

    /// <summary>
    /// The click sounds even if the action is null. The settings stay open unless the action itself
    /// closes or covers them.
    /// </summary>
    private void Act(Action? action)
    {
        _model!.clickSound?.Invoke();
        action?.Invoke();
    }
}
