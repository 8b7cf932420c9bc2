using Lumo;

/// <summary>Opens the settings over a level.</summary>
public sealed class GameplaySettingsPopupHelper : Component
{
    public static GameplaySettingsPopupHelper? instance;

    protected override void OnCreate() => instance = this;

    public void OpenSettingsPopup() { }
}
