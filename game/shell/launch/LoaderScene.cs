/*
 * Puts together the loading screen, with the name, the loading text, its moving dots and the
 * Preloader that is given all three.
 */
using Lumo;

/// <summary>The first scene: the game's name until the menu can come.</summary>
public static class LoaderScene
{
    public const string Name = "Loader";

    /// <summary>
    /// The order matters: logo, text and dots are assigned as their parts are made, before the
    /// Preloader takes them.
    /// </summary>
    public static void Build(Node scene) => scene.Add(new Node("Canvas", Rect.Fill)
    {
        TitlePicture.Make(),
        NameTiles.Make(86).Out(out var logo),
        new Node("LoadingText", Rect.OnScreenBottom(75, 1150, 600, 72)) { new BrioText(Look.Title.In(Look.White), "Loading...").Out(out var text) },
        new LoaderDotAnimation(text).Out(out var dots),
        new Preloader(logo, text, dots),
        new UserPropertiesManager(),
        new Node("PopupArea", Rect.Fill)
        {
            new Node("FadePanel", Rect.Fill) { new FadePanel() }.Hidden(),
            new Node("ScaleHelper", Rect.Fill),
        },
    });
}
