namespace Lumo;

/// <summary>The player's coins on a landscape, with a plus that leads to the shop; drawn for a height of 64.</summary>
public class CoinBar : Component
{
    private const float Edge = 8, EdgeAfterNumber = 20;

    private readonly Label _label;
    private readonly Row _row = new() { Gap = 10, Padding = new(Edge, 0) };
    private readonly Button _plus = new(Look.BuyMore) { LineIcon = "plus", IconSize = 30, Radius = Shape.Pill };

    public CoinBar(string coins, Action? buy = null) : this(new Label(), coins) => Buy = buy;

    /// <param name="label">The element that will show the number.</param>
    public CoinBar(Label label, string coins = "")
    {
        _label = label;
        label.Style = new(31, true, Look.White);
        label.Wrap = false;
        label.Text = coins;
        Plus = new Node("Buy", Rect.Centre(46, 46)) { _plus };
    }

    public Action? Buy { get => _plus.Click; set => _plus.Click = value; }

    public string Text { get => _label.Text; set => _label.Text = value; }

    /// <summary>The coin itself, where flying coins land.</summary>
    public Node Coin { get; } = Inline.Icon("coin", 48);

    public Node Plus { get; }

    /// <summary>The plus is there.</summary>
    public bool ShowsPlus
    {
        get => Plus.Active;
        set
        {
            Plus.Active = value;
            _row.Padding = new(Edge, 0, value ? Edge : EdgeAfterNumber, 0);
        }
    }

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Set.Glass, Shape.Pill));
        Node.Add(_row);
        Node.Add(new SizeToContent { Height = false });
        Node.Add(Coin);
        Node.Add(new Node("Coins") { _label, new SizeToContent() });
        Node.Add(Plus);
    }
}
