/*
 * Builds a row with the banner and name of a promoted game, and on a tap opens its link and logs
 * its name.
 */
using Brio.Tavik.GameData;
using Lumo;

/// <summary>One of the makers' other games: a tap opens its page.</summary>
public sealed class CrossPromotionGameHolderScript(PromotedGame game) : BrioButton
{
    public const float Height = 180;

    protected override void OnBuild()
    {
        base.OnBuild();
        text.Style = Look.Heading;
        text.Align = Align.Start;
        text.Text = game.Name;
        Click = OnButtonClicked;
        Node.Add(new Shape(Look.Row, Look.CardRadius));
        Node.Add(new Node("Banner", new(new(0, 0.5f), new(0, 0.5f), new(0, 0.5f), new(20, 0), new(140, 140)))
        {
            new Picture(game.Banner, Fit.Cover) { Radius = Look.CardRadius },
        });
        // 200 narrower than the row and moved 80 to the right, the name starts at 180, clear of
        // the banner that ends at 20 + 140 = 160.
        Node.Add(new Node("Name", Rect.Fill with { Position = new(80, 0), SizeDelta = new(-200, -20) }) { text });
    }

    public void OnButtonClicked()
    {
        Services.Device.OpenLink(game.Url);
        Analytics.LogEvent("cross_promotion_game_clicked", new EventParam("game", game.Name));
    }
}
