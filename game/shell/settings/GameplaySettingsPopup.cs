/*
 * Shows the settings over a running level and passes taps on to the callbacks of a model. OnBuild
 * lays out the nodes and wires the buttons once; Open then swaps in a model, sets the switches and
 * texts, and sizes the panel before it appears. The switches write their new state back into that
 * model, so a caller that keeps it can open the popup again with the current values.
 */
using Lumo;

namespace codesubmodule;

/// <summary>The settings over a level: switches, the way home, and a card that leads to the other kind of puzzle.</summary>
public sealed class GameplaySettingsPopup : Popup
{
    private const float Width = 600;

    /// <summary>The panel's height with the card and without it.</summary>
    private const float HeightWithCard = 770, HeightAlone = 488;

    public readonly BrioText header = new(Look.Title), version = new(Look.Small), levelText = new(Look.Heading);
    public readonly ToggleButton soundButton = new("sound"), vibrationButton = new("vibrate");
    public readonly SettingsCard homeButton = new("home"), feedbackButton = new("mail");
    public readonly BrioButton cardButton = new(Look.Coloured);

    private Node _holder = null!, _dailyGameCard = null!, _normalGameCard = null!, _card = null!;
    /// <summary>
    /// An empty model stands here until the first Open, so the handlers always have an object to
    /// read.
    /// </summary>
    private SettingsPopupModel _model = new();

    public override bool ClosesOnDimTap => true;

    public override bool ClosesAtLevelEnd => true;

    protected override void OnBuild()
    {
        Node.Add(new Node("Holder", Rect.Centre(Width, HeightAlone))
        {
            new Panel(),
            new Node("Header", Rect.Top(72).Moved(0, -30)) { header },
            CloseButton.Make(Close),
            new Node("Buttons", Rect.At(Look.Padding, 122, Width - 2 * Look.Padding, SettingsCard.Height))
            {
                new Row { Gap = 17 }, Card(soundButton), Card(vibrationButton), Card(homeButton), Card(feedbackButton),
            },
            new Node("Level", Rect.Top(42).Moved(0, -376)) { levelText },
            new Node("Version", Rect.Top(34).Moved(0, -422)) { version },
            new Node("Card", Rect.At(Look.Padding, HeightAlone - 10, Width - 2 * Look.Padding, HeightWithCard - HeightAlone - 30))
            {
                new Shape(Look.Row, Look.CardRadius),
                new Node("Daily", Rect.Centre(110, 110, 0, 52)) { new Picture("icons/colour/spiral-calendar") }.Out(out _dailyGameCard),
                new Node("Normal", Rect.Centre(110, 110, 0, 52)) { new Picture("icons/colour/puzzle-piece") }.Out(out _normalGameCard),
                new Node("Button", Rect.Centre(340, 88, 0, -60)) { cardButton },
            }.Out(out _card),
        }.Out(out _holder));
        Node.Add(animator.Clip("PopupOpen", () => Entrance.Open(_holder)).Clip("GamePlaySettingsClosing", () => Entrance.Close(_holder)));

        // The handlers look up _model at the tap, not when they are wired, so they follow each
        // model that Open puts in. The ref lets Toggle change the status in the model itself.
        soundButton.Click = () => soundButton.Toggle(ref _model.soundStatus, _model.clickSound, _model.soundButtonCallback);
        vibrationButton.Click = () => vibrationButton.Toggle(ref _model.vibrationStatus, _model.clickSound, _model.vibrationButtonCallback);
        homeButton.Click = () => Act(_model.homeButtonOnClick);
        feedbackButton.Click = () => Act(_model.feedbackButtonOnClick);
        cardButton.Click = () => Act(_model.cardButtonOnClick);
    }

    private static Node Card(BrioButton button) => new("Card", Rect.Centre(0, SettingsCard.Height)) { button, new Grow() };

    public void Open(SettingsPopupModel model)
    {
        _model = model;
        soundButton.Show(model.soundStatus, 0);
        vibrationButton.Show(model.vibrationStatus, 0);
        vibrationButton.Node.Active = model.vibrationButtonActive;
        // No feedback action means no feedback button; the caller passes null to hide it.
        feedbackButton.Node.Active = model.feedbackButtonOnClick is not null;
        SetTexts();
        model.clickSound?.Invoke();
        ArrangeCards();
        Appear("PopupOpen", model.popupOpenSound);
    }

    private void SetTexts()
    {
        header.SetText(_model.headerText);
        soundButton.text.SetText(_model.soundText);
        vibrationButton.text.SetText(_model.hapticText);
        homeButton.text.SetText(_model.homeText);
        feedbackButton.text.SetText(_model.feedbackText);
        cardButton.text.SetText(_model.cardText);
        levelText.SetText(_model.levelText);
        version.SetText($"{_model.versionText} {Services.Device.AppVersion}");
    }

    /// <summary>
    /// The icon shows where the card leads, not where the player is. In a daily puzzle the puzzle
    /// piece is shown and the card is there whatever cardActive says. In a normal level the
    /// calendar is shown, and with cardActive false the card goes and the panel shrinks from 770 to
    /// 488.
    /// </summary>
    private void ArrangeCards()
    {
        var daily = _model.gameStatus == GameStatus.DAILY;
        _normalGameCard.Active = daily;
        _dailyGameCard.Active = !daily;
        _card.Active = daily || _model.cardActive;
        _holder.SizeDelta = new(Width, _card.Active ? HeightWithCard : HeightAlone);
    }

    public override void Close()
    {
        // A refused start ends here, so a repeated Close neither plays the sounds again nor starts
        // a second closing routine.
        if (!BeginClosing()) return;
        _model.clickSound?.Invoke();
        _model.popupCloseSound?.Invoke();
        StartRoutine(Vanish("GamePlaySettingsClosing"));
    }

    /// <summary>
    /// Plays the click and runs the action, if there is one. It doesn't close the popup.
    /// </summary>
    private void Act(Action? action)
    {
        _model.clickSound?.Invoke();
        action?.Invoke();
    }
}
