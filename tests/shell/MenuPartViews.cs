/*
 * Lays small menu parts out on one page at fixed places, and sets off the two that only show
 * themselves in use, a button change and a hovered dock button.
 */
using Lumo;

/// <summary>Small parts that menus and popups may carry.</summary>
public static class MenuPartViews
{
    [View(Seconds = 0.8f)]
    public static Node MenuParts()
    {
        var icon = new PlayerIcon();
        var header = new Shape(Look.White);
        // Old and New share one rectangle and New starts hidden, so the transition can put one in
        // the other's place.
        var page = new Node("Parts", Rect.Fill)
        {
            new Shape(new Fill(Look.Set.Top, Look.Set.Mid)),
            new Node("Icon", Rect.OnScreen(60, 200, 120, 120)) { icon },
            new Node("Header", Rect.OnScreen(240, 200, 450, 120)) { header, new HeaderColorController(header) },
            new Node("Old", Rect.OnScreen(225, 400, 300, 88)) { new BrioButton(Look.Secondary) { Text = LanguageScript.ClaimText } }.Out(out var old),
            new Node("New", Rect.OnScreen(225, 400, 300, 88)) { new BrioButton(Look.Primary) { Text = LanguageScript.ContinueText } }.Hidden().Out(out var next),
            new Node("Dock", Rect.OnScreen(300, 560, DockButton.Width, DockButton.Height)) { new Shape(Look.Paper, 42), new DockButton("joystick", null).Out(out var dock) },
            new PopupButtonTransition(old, next),
        };
        icon.SetBGColor("D8434F");
        icon.SetName("zoe's computer");
        dock.text.Text = LanguageScript.MoreGamesText;
        page.Add(new Mouse(dock));
        return page;
    }

    private sealed class Mouse(DockButton button) : Component
    {
        /// <summary>
        /// The hover waits for OnStart, when the page is on the stage, rather than happening while
        /// the page is being built.
        /// </summary>
        protected override void OnStart() => button.OnPointerEnter();
    }
}
