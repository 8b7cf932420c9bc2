/*
 * Builds its whole look in Dress, from the state, the side and the progress of a change. State,
 * TurnTo, Icon and a new width found in Arrange all lead there, so a new part of the look belongs
 * in Dress too. _share is 1 at rest; below 1, Dress mixes the look of _old with that of _state.
 * The dot and the icon are made when first wanted and then switched on and off.
 */
using SkiaSharp;

namespace Lumo;

/// <summary>A glazed tile with a letter or an icon. All its measures follow its side.</summary>
public class Tile : Layout
{
    /// <summary>Below this side, letters and lines are relatively larger.</summary>
    private const float SmallSide = 55;

    private readonly Shape _face = new();
    private readonly Label _label = new(new(60, true, SKColors.Black)) { Wrap = false, Shrink = 1 };
    private Node? _dot;
    private Node? _icon;
    private TileState _state;
    private string? _iconName;
    private float _side;

    /// <summary>While it changes: what it was, and how far the change is.</summary>
    private TileState _old;
    private float _share = 1;
    private bool _letterAppears;

    public Tile(TileState state = TileState.Empty, string letter = "")
    {
        _state = state;
        _label.Text = letter;
    }

    public string Letter { get => _label.Text; set => _label.Text = value; }

    /// <summary>Its letter's own element.</summary>
    public Label Label => _label;

    public TileState State
    {
        get => _state;
        set
        {
            // An equal state isn't enough to skip: in the middle of a change it still has to be
            // drawn in full.
            if (_state == value && _share == 1) return;
            _state = value;
            _share = 1;
            Dress();
        }
    }

    /// <summary>Takes on another look and letter, colour by colour.</summary>
    public Tween TurnTo(TileState state, string letter, float seconds)
    {
        // When one change interrupts another, the new one starts from whichever look is nearer:
        // past half that is _state, before it the _old already kept.
        if (_share > 0.5f) _old = _state;
        // Must be read before Letter is replaced below. A letter on a tile that had none fades in
        // with the share; otherwise the new letter is there at once and just its colour changes.
        _letterAppears = Letter.Length == 0;
        (_state, Letter, _share) = (state, letter, 0);
        Dress();
        return Tweens.Number(Node, 0, 1, seconds, share =>
        {
            _share = share;
            Dress();
        });
    }

    /// <summary>A colour icon that lies on it; none takes it away.</summary>
    public string? Icon
    {
        get => _iconName;
        set
        {
            if (_iconName == value) return;
            _iconName = value;
            Dress();
        }
    }

    protected override void OnBuild()
    {
        Node.Add(_face);
        Node.Add(new Node("Letter", Rect.Fill) { _label });
        Dress();
    }

    protected internal override void Arrange()
    {
        // Dress stores the width it used, so a layout pass at the same width costs nothing.
        if (Node.Size.X != _side) Dress();
    }

    private void Dress()
    {
        // State, Icon and TurnTo may be used before the parts exist; OnBuild dresses the tile
        // afterwards.
        if (!HasParts) return;
        _side = Node.Size.X;
        var small = _side < SmallSide;
        var set = Look.Set;
        var (surface, ink) = SurfaceOf(_state, set);
        if (_share < 1)
        {
            var (old, oldInk) = SurfaceOf(_old, set);
            surface = old.Mix(surface, _share);
            ink = oldInk.Mix(ink, _share).Faded(_letterAppears ? _share : 1);
        }
        _face.Radius = 0.24f * _side;
        // Turns shares into lengths. The highlight brings its own share, the outline a factor on
        // the share chosen here, and the lip's width is replaced. At side 100 an outline of 1
        // becomes 5.2 and the lip 5.5; at side 50 the outline is 3.5.
        _face.Take(new(surface.Fill)
        {
            Highlight = surface.Highlight with { Width = surface.Highlight.Width * _side },
            Outline = surface.Outline with { Width = (small ? 0.07f : 0.052f) * surface.Outline.Width * _side },
            Lip = surface.Lip with { Width = 0.055f * _side },
            Shadow = new(0.10f * _side, 0.18f * _side, 0.01f * _side, set.Shade),
        });
        _label.Colour = ink;
        _label.Size = (small ? 0.72f : 0.62f) * _side;
        Show(ref _dot, _state == TileState.Hinted, () => new("Dot") { new Shape(Look.Honey, Shape.Pill) });
        if (_dot is not null)
        {
            var (size, edge) = small ? (0.15f, 0.07f) : (0.17f, 0.10f);
            // Sits in the upper right corner with the same gap to both edges: at side 100 the dot
            // is 17 wide, at x = 73 and y = 10.
            _dot.Rect = Rect.At((1 - size - edge) * _side, edge * _side, size * _side, size * _side);
        }
        Show(ref _icon, _iconName is not null, static () => new("Icon") { new Picture() });
        // Without a name the icon is merely switched off and keeps its last picture.
        if (_icon is null || _iconName is null) return;
        _icon.Get<Picture>()!.Path = "icons/colour/" + _iconName;
        _icon.Rect = Rect.Centre(0.56f * _side, 0.56f * _side);
    }

    private void Show(ref Node? part, bool wanted, Func<Node> make)
    {
        if (part is null && wanted) Node.Add(part = make());
        if (part is not null) part.Active = wanted;
    }

    // Widths are shares of the side.
    private static (Surface Surface, SKColor Ink) SurfaceOf(TileState state, Palette set)
    {
        var lip = new Edge(set.Glow.Mix(SKColors.White, 0.15f).Mix(set.Header, 0.30f), 1);
        var shine = new Edge(Look.White.Faded(0.30f), 0.028f);
        // Empty and Hinted share the last arm; the dot set in Dress tells them apart.
        return state switch
        {
            TileState.Filled => (new(new Fill(set.Tile.Mix(SKColors.White, 0.84f), set.Tile.Mix(SKColors.White, 0.70f))) { Lip = lip }, set.Letter),
            TileState.Selected => (new(new Fill(set.Cell.Mix(SKColors.White, 0.68f), set.Cell)) { Outline = new(set.Edge, 1), Lip = new(set.Edge, 1) }, set.Tile),
            TileState.Found => (new(Fill.Lit(set.Tile)) { Highlight = shine, Lip = new(set.TileLip, 1) }, Look.White),
            TileState.Bonus => (new(Look.Gold) { Highlight = shine with { Colour = Look.White.Faded(0.6f) }, Lip = new(Look.GoldLip, 1) }, Look.HoneyInk),
            _ => (new(Look.EmptyTile) { Lip = lip }, set.Tile),
        };
    }
}
