namespace Lumo;

/// <summary>The player's coins on a landscape, with a plus that leads to the shop; drawn for a height of 64.</summary>
public class CoinBar : Component
{
    private readonly Label _label;

    public CoinBar(string coins, Action? buy = null)
    {
        _label = new(new(31, true, Look.White), coins) { Wrap = false };
        Buy = buy;
    }

    public Action? Buy { get; set; }

    public string Text { get => _label.Text; set => _label.Text = value; }

    /// <summary>The coin itself, where flying coins land.</summary>
    public Node Coin { get; } = Inline.Icon("coin", 48);

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Set.Glass, Shape.Pill));
        Node.Add(new Row { Gap = 10, Padding = new(8, 0) });
        Node.Add(new SizeToContent { Height = false });
        Node.Add(Coin);
        Node.Add(new Node("Coins") { _label, new SizeToContent() });
        Node.Add(new Node("Buy", Rect.Centre(46, 46)) { new Button(Look.BuyMore, () => Buy?.Invoke()) { LineIcon = "plus", IconSize = 30, Radius = Shape.Pill } });
    }
}
