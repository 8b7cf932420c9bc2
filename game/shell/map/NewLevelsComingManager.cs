using System.Collections;
using Lumo;

/// <summary>Tells a player who has finished every level that there are no new ones.</summary>
public sealed class NewLevelsComingManager : Component
{
    private const string WantedKey = "should_show_new_levels_coming";

    private SectionDynamicContentScroller _map = null!;
    private NewLevelsComingController? _popup;

    /// <summary>Opens the popup over the map if the last level was finished and the higher ones haven't begun anew; true if it does.</summary>
    public bool NewLevelsComingPopup(SectionDynamicContentScroller map)
    {
        _map = map;
        if (PlayerPrefsManager.GetLevel() != PlayerPrefsManager.CountLevels() + 1) return false;
        StartRoutine(Open());
        return true;
    }

    // A mark that builds may leave for each other; the popup comes without it.

    public static bool ShouldShowNewLevelsComing() => Preferences.GetInt(WantedKey) == 1;

    public static void SetShowNewLevelsComing() => Preferences.SetInt(WantedKey, 1);

    public static void ResetNewLevelsComing() => Preferences.SetInt(WantedKey, 0);

    private IEnumerator Open()
    {
        yield return Wait.Seconds(0.1f);
        _map.Enabled = false;
        _popup = new(EnableSectionDynamicContentScroller);
        Node.Add(new Node("NewLevelsComing", Rect.Fill) { _popup });
        SoundManager.instance.SlideIn();
    }

    /// <summary>The map moves again.</summary>
    public void EnableSectionDynamicContentScroller() => _map.Enabled = true;

    /// <summary>As its button for later; false if it isn't open.</summary>
    public bool Close()
    {
        if (!_popup.Alive()) return false;
        _popup.onLaterClicked();
        return true;
    }
}
