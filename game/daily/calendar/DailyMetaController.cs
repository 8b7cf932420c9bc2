using Lumo;

/// <summary>The calendar of daily puzzles, a screen of the menu. While there is none, its instance is null and nothing on screen leads there.</summary>
public abstract class DailyMetaController : SceneSingleton<DailyMetaController>
{
    /// <summary>Something stands over the calendar.</summary>
    public static bool popupOpened;

    public abstract void OpenPanel();

    public abstract void BackButtonOnClick();

    /// <summary>Shows the coins anew.</summary>
    public abstract void UpdateCoin();
}
