/// <summary>The films after a set and after a section, at the moment when the next landscape has its name.</summary>
public static class FilmViews
{
    [View]
    public static void FilmSet() => Play(level: 4, seconds: 4.5f);

    [View]
    public static void FilmSection() => Play(level: 12, seconds: 5.3f);

    private static void Play(int level, float seconds)
    {
        Gallery.StartAtMenu(level);
        ShellRun.PlayLevel();
        GameMenuController.instance!.sectionAnimPanel.Init();
        LevelRun.Run(seconds);
    }
}
