using System.Collections;
using Lumo;

/// <summary>
/// The main menu. Its static fields are what the other scenes tell the next menu; its flags belong to one visit.
/// </summary>
public sealed partial class MenuController : Component
{
    /// <summary>After the last level, play goes on here.</summary>
    public const int infiniteLevelStartCount = 161;

    public static MenuController? instance;

    // ---- told by other scenes ----------------------------------------------------------------------------------

    /// <summary>The player comes out of a level: the cover of tiles is still there.</summary>
    public static bool fromGame;

    /// <summary>The level map opens at once.</summary>
    public static bool fromGameToSections;

    public static bool fromDaily;

    public static bool fromDailyMeta;

    /// <summary>The settings of a level lead to the daily puzzle.</summary>
    public static bool fromSettingtoDaily;

    /// <summary>A reminder leads to the daily puzzle.</summary>
    public static bool fromDailyReminderToDaily;

    public static bool fromDailyMetatoShop;

    /// <summary>The next menu stays covered until the first level starts.</summary>
    public static bool blackScreenFirstOpening;

    /// <summary>A finished daily puzzle is to be congratulated on.</summary>
    public static bool showDailyCongratsFlag;

    /// <summary>The day whose puzzle is played from the calendar.</summary>
    public static DateTime dailyCurrentPlayingDate;

    // ---- this visit --------------------------------------------------------------------------------------------

    /// <summary>A popup stands over the menu.</summary>
    public bool isPopupOpened;

    public bool isWheelOpened;

    public bool isDeeplinkPopupOpened;

    /// <summary>The level map.</summary>
    public SectionDynamicContentScroller? newSectionPanel;

    /// <summary>Covers the menu while something has to be waited for.</summary>
    public Node? waitingPanel;

    protected override void OnCreate() => instance = this;

    /// <summary>Shows the balances anew.</summary>
    public void SetTexts() { }

    /// <summary>Loads the puzzle with what has been handed over to it; a cover has a moment to close first.</summary>
    public static IEnumerator LoadGameSceneAsync()
    {
        var load = Scenes.LoadLater("GameNew");
        load.Allowed = false;
        yield return Wait.Seconds(0.2f);
        load.Allowed = true;
        yield return load;
    }
}
