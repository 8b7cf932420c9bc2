using Lumo;

/// <summary>The calendar of daily puzzles, a screen of the menu. While there is none, <see cref="instance"/> is empty and nothing on screen leads there.</summary>
public abstract class DailyMetaController : Component
{
    public static DailyMetaController? instance { get; protected set; }

    /// <summary>Something stands over the calendar.</summary>
    public static bool popupOpened;

    public abstract void OpenPanel();

    public abstract void BackButtonOnClick();

    /// <summary>Shows the coins anew.</summary>
    public abstract void UpdateCoin();
}
