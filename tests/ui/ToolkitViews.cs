/*
 * Builds one view that shows the play button at rest and pressed, four countdowns, a text on a bow
 * and a floating picture. Toolkit places the nodes; its helpers each make a component, take it out
 * of the new node through Out, and hand it to what drives it, a Presser or a TimerController.
 */
using Lumo;

/// <summary>The toolkit's own components: buttons that answer, countdowns in all formats, and texts on a bow.</summary>
public static class ToolkitViews
{
    [View(Seconds = 1.3f)]
    public static Node Toolkit()
    {
        // Comes before the nodes, because PlayText and Ribbon2 are read while they are built and
        // would otherwise keep the texts of another language.
        PlayerPrefsManager.SetLang(Look.RightToLeft ? "Arabic" : "English");
        LanguageScript.ParseStrings();
        return new Node("Toolkit", Rect.Fill)
        {
            new Shape(new Fill(Look.Set.Mid, Look.Set.Glow)),
            Button(60, Look.Primary, false),
            Button(390, Look.Primary, true),
            Countdown(260, TimeFormat.STRING, new(2, 5, 10, 0)),
            Countdown(350, TimeFormat.STRINGWATCH, new(5, 10, 3)),
            Countdown(440, TimeFormat.WATCH, new(0, 10, 3), TextType.RICHTEXT),
            Countdown(530, TimeFormat.STRING, TimeSpan.Zero),
            new Node("Bow", Rect.OnScreen(75, 700, 600, 60)) { new RibbonCurvedText(Look.Title.In(Look.White), LanguageScript.Ribbon2) { radius = 4, wrapAngle = 40 } },
            new Node("Coin", Rect.OnScreen(325, 820, 100, 100)) { new Picture("icons/colour/coin"), new Floating() },
        };
    }

    private static Node Button(float x, ButtonStyle style, bool pressed)
    {
        var node = new Node("Button", Rect.OnScreen(x, 110, 300, 88)) { new BrioButton(style) { Text = LanguageScript.PlayText, LineIcon = "play" }.Out(out var button) };
        if (pressed) node.Add(new Presser(button));
        return node;
    }

    /// <summary>
    /// Puts a plain and a rich text on the same pill and gives the timer both; textType tells it
    /// which one to use. The zero span shows a countdown that is already over.
    /// </summary>
    private static Node Countdown(float y, TimeFormat format, TimeSpan left, TextType type = TextType.NORMAL)
    {
        var node = new Node("Countdown", Rect.OnScreen(175, y, 400, 70))
        {
            new Shape(Look.Set.Glass, Shape.Pill),
            new Node("Clock", Rect.Left(50).Inset(10)) { new LineIcon("clock", Look.White) },
            new Node("Text", Rect.Fill) { new BrioText(Look.Heading.In(Look.White)).Out(out var text) },
            new Node("Digits", Rect.Fill) { new BrioRichText(Look.Heading.In(Look.White)).Out(out var digits) },
        };
        var timer = new TimerController { timeFormat = format, textType = type, timerText = text, richTimerText = digits };
        node.Add(timer);
        // Started last, when the format and both texts are set.
        timer.StartTimer(left, null);
        return node;
    }

    /// <summary>
    /// Sends a pointer down with no pointer up after it, so the button stays pressed.
    /// </summary>
    private sealed class Presser(BrioButton button) : Component
    {
        protected override void OnStart() => button.OnPointerDown(new Touch());
    }
}
