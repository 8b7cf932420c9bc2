using Brio.Tavik.Monetization;
using Lumo;

/// <summary>A popup of the quest or the event: the usual panel, with the time that is left in one upper corner and the cross in the other.</summary>
public abstract class GoalPopup : Popup
{
    public readonly BrioText headerText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));
    public readonly BrioText timerText = new(Look.Least.In(Look.Ink)) { Wrap = false };

    protected Node MakePanel(string icon, string opening, string closing, float height)
    {
        var panel = Make(icon, headerText, infoText, opening, closing, height);
        panel.Add(new Node("Timer", Rect.At(26, 42, 162, 48))
        {
            new Shape(Look.Close.Face, Shape.Pill),
            new Node("Clock", Rect.At(10, 11, 26, 26)) { new LineIcon("clock", Look.SecondInk) },
            new Node("Time", Rect.At(38, 0, 118, 48)) { timerText },
        });
        panel.Add(CloseButton.Make(Close));
        return panel;
    }

    /// <summary>The menu has no banner.</summary>
    protected static void SetBanner(bool shown)
    {
        if (Scenes.Active != GameScene.Name) return;
        if (shown) Ads.Banner.Show();
        else Ads.Banner.Hide();
    }
}
