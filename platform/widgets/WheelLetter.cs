namespace Lumo;

/// <summary>A letter on the wheel: bare, or on a lit disc while it is part of the swiped word.</summary>
public class WheelLetter : Layout
{
    private readonly Shape _disc;
    private readonly Label _label;
    private bool _selected;

    public WheelLetter(string letter, bool selected = false)
    {
        var set = Look.Set;
        _disc = new(new Surface(Fill.Lit(set.Stroke))
        {
            Highlight = new(Look.White.Faded(0.35f), 3), Rim = new(set.Edge, 5), Lip = new(set.Edge, 4),
        }, Shape.Pill);
        _label = new(new(60, true, set.Letter), letter) { Wrap = false, Shrink = 1 };
        _selected = selected;
    }

    public string Letter { get => _label.Text; set => _label.Text = value; }

    /// <summary>Its letter's own element.</summary>
    public Label Label => _label;

    public bool Selected
    {
        get => _selected;
        set
        {
            _selected = value;
            Dress();
        }
    }

    protected override void OnBuild()
    {
        Node.Add(_disc);
        Node.Add(_label);
        Dress();
    }

    // The touched area is 20 wider than the disc.
    protected internal override void Arrange() =>
        _label.Size = (Node.Size.Y + 20) * (Letter.Length > 0 && Bidi.IsArabic(Letter[0]) ? 0.5f : 0.62f);

    private void Dress()
    {
        _disc.Enabled = _selected;
        _label.Colour = _selected ? Look.Set.Selected : Look.Set.Letter;
    }
}
