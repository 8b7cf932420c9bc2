using Lumo;

/// <summary>The game's name over the menu for a moment, in builds whose <see cref="splashShown"/> begins as false.</summary>
public sealed class SplashScript : Component
{
    /// <summary>It has been there, or need not come.</summary>
    public static bool splashShown = true;

    /// <summary>Game seconds.</summary>
    public static float splashTime = 1.5f;

    private float timer;
    private Node? splash;

    protected override void OnCreate()
    {
        if (splashShown) return;
        timer = splashTime;
        Node.Add(splash = new Node("Splash", Rect.Fill) { TitlePicture.Make(), NameTiles.Make(86) });
        splash.BlocksTouches = true;
    }

    protected override void OnUpdate()
    {
        if (splashShown || (timer -= Clock.Delta) > 0) return;
        splashShown = true;
        splash?.Destroy();
    }
}
