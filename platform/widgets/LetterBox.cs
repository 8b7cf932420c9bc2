namespace Lumo;

/// <summary>One letter of the word that a clue asks for; empty until it is known. Drawn for 34 × 34.</summary>
public class LetterBox : Component
{
    private readonly Shape _box = new();
    private readonly Label _label;

    public LetterBox(string letter = "") => _label = new(new(23, true, Look.White), letter) { Wrap = false };

    public string Letter
    {
        get => _label.Text;
        set
        {
            _label.Text = value;
            Dress();
        }
    }

    protected override void OnBuild()
    {
        Node.Add(_box);
        Node.Add(_label);
        Dress();
    }

    private void Dress()
    {
        var side = Node.Size.Y;
        _label.Size = side * 0.68f;
        _box.Radius = side * 0.3f;
        _box.Take(Letter.Length > 0 ? Look.Set.Tile : new Surface(Look.White) { Outline = new(Look.Set.Tile.Mix(Look.White, 0.45f), 2.5f) });
    }
}
