using codesubmodule;
using Lumo;

/// <summary>
/// The main menu. Its static fields are what the other scenes tell the next menu; its other ones belong to one visit.
/// </summary>
public sealed partial class MenuController : SceneSingleton<MenuController>
{
    /// <summary>After the last level, play goes on here.</summary>
    public const int infiniteLevelStartCount = 161;

    // ---- set by other scenes -----------------------------------------------------------------------------------

    /// <summary>The player comes out of a level: its cover has to open.</summary>
    public static bool fromGame;

    /// <summary>The level map opens at once.</summary>
    public static bool fromGameToSections;

    // The calendar of daily puzzles opens.

    /// <summary>After one of the earlier daily puzzles. Nothing sets it to true.</summary>
    public static bool fromDaily;

    public static bool fromDailyMeta;

    public static bool fromSettingtoDaily;

    public static bool fromDailyReminderToDaily;

    /// <summary>The menu stays covered until the first level starts.</summary>
    public static bool blackScreenFirstOpening;

    /// <summary>A finished daily puzzle is to be congratulated on.</summary>
    public static bool showDailyCongratsFlag;

    /// <summary>The day whose puzzle is played from the calendar.</summary>
    public static DateTime dailyCurrentPlayingDate;

    // ---- this visit --------------------------------------------------------------------------------------------

    /// <summary>The menu slides in.</summary>
    public bool animating;

    // ---- its parts ---------------------------------------------------------------------------------------------

    /// <summary>The landscape of the next level; it comes up before the level does.</summary>
    public Picture animBG = null!;

    /// <summary>The level map.</summary>
    public SectionDynamicContentScroller? newSectionPanel;

    public MenuSettingsHelper settingsHelper = null!;

    /// <summary>Covers the menu while something has to be waited for.</summary>
    public Node? waitingPanel;

    /// <summary>The choice of a language.</summary>
    public LanguageSelection newLanguagePanel = null!;

    public LanguageSelectScript languageSelectScript = null!;

    private ExploreButtonModel? model;

    private ExploreButtonModel Landscapes => model ??= new(Widgets.proBg, Widgets.normalBgBack, Widgets.normalBgTop);

    private static LumoMainMenuComponentHolder Widgets => LumoMainMenuComponentHolder.instance!;
}
