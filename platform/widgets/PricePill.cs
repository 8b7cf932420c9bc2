namespace Lumo;

/// <summary>What something costs, on the lower edge of its button; as wide as the number, drawn for a height of 36.</summary>
public class PricePill : Component
{
    private readonly Label _label;

    public PricePill(string price) : this(new Label(), price) { }

    /// <param name="label">The element that will show the price.</param>
    public PricePill(Label label, string price = "")
    {
        _label = label;
        label.Style = new(24, true, Look.White);
        label.Wrap = false;
        label.Text = price;
    }

    public string Text { get => _label.Text; set => _label.Text = value; }

    protected override void OnBuild()
    {
        Node.Add(new Shape(new Surface(Look.Set.Header) { Rim = new(Look.Paper.Fill.Top, 4) }, Shape.Pill));
        Node.Add(new Row { Gap = 5, Padding = new(6, 0, 11, 0) });
        Node.Add(new SizeToContent { Height = false });
        Node.Add(Inline.Icon("coin", 26));
        Node.Add(new Node("Text") { _label, new SizeToContent() });
    }
}
