using Lumo;

/// <summary>What the tutorial of the menu's daily button shows and calls.</summary>
public sealed class DailyMetaTutorialPopupModel
{
    public required Node dailyButton;

    public string descriptionText = "";

    public Action? afterCloseCallback, tutorialOpenCallback, popupCloseSound, popupOpenSound;
}
