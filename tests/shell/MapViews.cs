using Lumo;

/// <summary>The level map and what opens from it, in the middle of the journey.</summary>
public static class MapViews
{
    private const int Level = 100;

    [View]
    public static Node Map() => Open(Level);

    [View]
    public static Node MapStart() => Open(1);

    [View]
    public static Node MapEnd() => Open(281);

    [View]
    public static Node MapHidden()
    {
        var map = Open(Level);
        var tabs = map.Find("Header/Tabs")!.Get<Tabs>()!;
        tabs.Index = 1;
        tabs.Changed!(1);
        return map;
    }

    [View]
    public static Node MapGallery()
    {
        var map = Open(Level);
        map.Get<SectionDynamicContentScroller>()!.gallery.Open(Games.sections![0].sets[1], static () => { });
        return map;
    }

    [View(Seconds = 2)]
    public static Node MapLevels()
    {
        var map = Open(Level);
        Games.ParseSectionLevels(0);
        map.Get<SectionDynamicContentScroller>()!.setController.CreateLevels(Games.sections![0].sets[1]);
        return map;
    }

    /// <summary>The level map of a player who is about to play a level.</summary>
    internal static Node Open(int level)
    {
        Prepare(level);
        var map = LevelMap.Make(static () => { });
        map.Active = true;
        return map;
    }

    /// <summary>A player who is about to play a level.</summary>
    internal static void Prepare(int level)
    {
        LanguageScript.ParseStrings();
        Games.ParseGameThread();
        PlayerPrefsManager.SetLevel(level, -1);
    }
}
