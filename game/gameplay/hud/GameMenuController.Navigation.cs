using Lumo;

/// <summary>Back to the menu, and on to the next level.</summary>
public sealed partial class GameMenuController
{
    /// <summary>Told first when the player goes back.</summary>
    public event Action? OnBackClicked;

    /// <summary>Closes what is open over the level, or else leaves it.</summary>
    public void onBackClicked() => OnBackClicked?.Invoke();

    public void BackToMenu() { }

    public void openMenu() => Scenes.Load("Menu");

    public void NextLevelButtonOnClick() { }

    /// <summary>The film about a finished set is over: the next level begins.</summary>
    public void openGameFromSetSectionAnim() { }
}
