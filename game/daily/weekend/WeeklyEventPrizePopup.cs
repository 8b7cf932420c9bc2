using Lumo;

/// <summary>The speech bubble that shows a prize's goods and points at its marker.</summary>
public sealed class WeeklyEventPrizePopup : Component
{
    private const float MoveTime = 0.25f;

    private Node _goods = null!, _arrow = null!;
    private Tween? _motion;

    /// <summary>The prize that it shows; null while it is closed.</summary>
    public int? Prize { get; private set; }

    protected override void OnBuild()
    {
        var face = new Surface(Look.Set.Tile.Over(Look.White, 0.16f));
        Node.Add(_arrow = new Node("Arrow", new(new(0.5f, 0), new(0.5f, 0), new(0.5f), new(0, 4), new(32))) { new Shape(face, 5) });
        _arrow.Rotation = 45;
        Node.Add(new Node("Face", Rect.Fill) { new Shape(face, 28) });
        Node.Add(_goods = new Node("Goods", Rect.Fill));
        Node.Alpha = 0;
    }

    /// <param name="x">The marker's place from the bubble's middle.</param>
    public void Open(int prize, List<(ItemType Type, int Amount)> goods, float x)
    {
        Prize = prize;
        _arrow.AnchoredPosition = _arrow.AnchoredPosition with { X = x };
        foreach (var old in _goods.Children) old.Hidden().Destroy();
        for (var i = 0; i < goods.Count; i++)
            _goods.Add(new Node("Good", Rect.Centre(140, 130, (i - (goods.Count - 1) / 2f) * 150))
            {
                new Node("Icon", Rect.Centre(76, 76, 0, 22)) { new Picture("icons/colour/" + PrizeCard.IconOf(goods[i].Type)) },
                new Node("Amount", Rect.Bottom(44)) { new BrioText(Look.Heading, PrizeCard.AmountText(goods[i].Type, goods[i].Amount)) },
            });
        _motion?.Stop();
        _motion = Entrance.Open(Node);
    }

    /// <param name="collected">The goods swell before they go: they are the player's now.</param>
    public void Close(bool collected)
    {
        Prize = null;
        _motion?.Stop();
        _motion = !collected ? Entrance.Close(Node)
            : new Sequence(Node).Then(Node.ScaleTo(1.08f, MoveTime).Ease(Ease.OutBack)).Rest(1).Then(Node.FadeTo(0, MoveTime));
    }
}
