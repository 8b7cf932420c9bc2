namespace Lumo;

/// <summary>A bar that fills from the start.</summary>
public class Bar : Component
{
    private readonly Shape _fill;
    private readonly Surface _groove;
    private Node _full = null!;
    private float _share;
    private Tween? _motion;

    /// <param name="honey">The accent's colour instead of the set's.</param>
    public Bar(float share = 0, bool honey = false, Surface? groove = null)
    {
        _share = share;
        _groove = groove ?? Look.Groove;
        _fill = new(new Surface(honey ? Look.Honey : Fill.Lit(Look.Set.Tile)) { Highlight = new(Look.White.Faded(honey ? 0.6f : 0.35f), 2) }, Shape.Pill);
    }

    /// <summary>How much of it is full, from 0 to 1.</summary>
    public float Share
    {
        get => _share;
        set
        {
            _share = value;
            Dress();
        }
    }

    /// <summary>Fills or empties it before the player's eyes.</summary>
    public Tween FillTo(float share)
    {
        _motion?.Stop();
        return _motion = Tweens.Number(Node, _share, share, Look.BarTime, value => Share = value).Ease(Ease.OutCubic);
    }

    protected override void OnBuild()
    {
        Node.Add(new Shape(_groove, Shape.Pill));
        Node.Add(new Node("Full") { _fill }.Out(out _full));
        Dress();
    }

    private void Dress()
    {
        if (_full is null) return;
        var share = Math.Clamp(_share, 0, 1);
        _full.Active = share > 0;
        // Never narrower than it is high, so that its ends stay round: the rest of the way is shared out.
        var height = Node.Size.Y;
        _full.Rect = new(new(0, 0), new(share, 1), new(0, 0.5f), default, new(height * (1 - share), 0));
    }
}
