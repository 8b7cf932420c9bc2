using Lumo;

/// <summary>The films after a set and after a section, over the level that ends it.</summary>
public static class FilmViews
{
    [View]
    public static Node FilmSet() => Play(4);

    [View]
    public static Node FilmSection() => Play(12);

    private static Node Play(int level)
    {
        MapViews.Prepare(level);
        LevelRun.KnowEverything();
        var page = new Node("Page", Rect.Fill);
        GameScene.Build(page);
        var film = page.GetInChildren<SetSectionAnimationController>()!;
        page.Add(new Animator().Clip("Film", () =>
        {
            film.Init();
            return new Sequence().Rest(0.75f + (level == 4 ? 4.95f : 5.7f) - 0.2f);
        }));
        return page;
    }
}
