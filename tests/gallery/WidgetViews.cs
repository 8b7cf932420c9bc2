using Lumo;

/// <summary>The widgets in all their states.</summary>
public static class WidgetViews
{
    [View]
    public static Node Buttons() => new("Buttons", Rect.Fill)
    {
        new Shape(new Fill(Look.Set.Top, Look.Set.Glow)),
        new Node("Panel", Rect.OnScreen(75, 446, 600, 470))
        {
            new Shape(Look.Paper, Look.PanelRadius),
            new Node("Title", Rect.Top(60).Moved(0, -126)) { new Label(Look.Title, Look.RightToLeft ? "مغادرة المستوى؟" : "Leave this level?") },
            new Node("Text", Rect.Top(90).Inset(48).Moved(0, -150)) { new Label(Look.Body.In(Look.SecondInk), Look.RightToLeft ? "الكلمات التي وجدتها (128) تبقى على اللوحة حتى تعود." : "The words you have found stay on the board until you return.") },
        },
        new Node("Leave", Rect.OnScreen(115, 784, 216, 88)) { new Button(Look.Secondary) { Text = "Leave" } },
        new Node("Stay", Rect.OnScreen(351, 784, 284, 88)) { new Button(Look.Primary) { Text = "Keep playing" } },
        new Node("Play", Rect.OnScreen(145, 1000, 460, 128)) { new Button(Look.Primary) { Text = "Level 128", LineIcon = "play" } },
        new Node("Back", Rect.OnScreenTop(24, 16, 72, 72)) { new Button(Look.Glass) { LineIcon = "back" } },
        new Node("Hint", Rect.OnScreen(624, 1188, 112, 112)) { new Button(Look.OnScene) { Icon = "light-bulb" } },
        new Node("Coins", Rect.OnScreen(300, 200, 190, 80)) { new Button(Look.Coloured) { Icon = "coin", Text = "150" } },
        new Node("Off", Rect.OnScreen(500, 200, 190, 80)) { new Button(Look.Primary) { Text = "Disabled", Usable = false } },
        new Node("Down", Rect.OnScreen(100, 200, 190, 80)) { new Button(Look.Primary) { Text = "Pressed" }.Out(out var down) }.With(_ => down.Pressed = 1),
    };
}
