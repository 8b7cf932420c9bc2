using Lumo;

/// <summary>The main menu.</summary>
public sealed class MenuController : Component
{
    /// <summary>After the last level, play goes on here.</summary>
    public const int infiniteLevelStartCount = 161;

    public static MenuController? instance;

    public static bool fromDaily;

    public static bool fromDailyMeta;

    /// <summary>The day whose puzzle is played from the calendar.</summary>
    public static DateTime dailyCurrentPlayingDate;

    /// <summary>The level map.</summary>
    public SectionDynamicContentScroller? newSectionPanel;

    /// <summary>Covers the menu while something has to be waited for.</summary>
    public Node? waitingPanel;

    protected override void OnCreate() => instance = this;

    /// <summary>Shows the balances anew.</summary>
    public void SetTexts() { }
}
