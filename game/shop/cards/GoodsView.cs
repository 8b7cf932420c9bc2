using Lumo;

/// <summary>A pack's goods in white on its card: the coins, and below them the boosters of which it holds any.</summary>
public sealed class GoodsView : Component
{
    /// <summary>The card's own heap stands before the number of coins, and the boosters are centred below both.</summary>
    public bool BesideHeap { get; set; }

    public void Show(Goods goods)
    {
        foreach (var old in Node.Children) old.Hidden().Destroy();
        var coins = new Node("Coins", Rect.Top(52)) { new Row { Gap = 8, Padding = new(BesideHeap ? 126 : 0, 0, 0, 0) } };
        if (!BesideHeap) coins.Add(Inline.Icon("coin", 42));
        coins.Add(Inline.Text(Look.Title.At(40).In(Look.White), BrioUtils.SeperateThausand(goods.Coins)));
        var gap = BesideHeap && goods.Held.Any(static booster => booster.Amount > 9) ? 8 : 18;
        var boosters = new Node("Boosters", Rect.Bottom(46)) { new Row { Gap = gap, Along = BesideHeap ? 0.5f : 0 } };
        foreach (var (type, amount) in goods.Held)
        {
            boosters.Add(new Node(type.ToString())
            {
                new Row { Gap = BesideHeap ? 1 : 4 },
                new SizeToContent(),
                Inline.Icon(PrizeCard.IconOf(type), BesideHeap ? 36 : 42),
                Inline.Text(Look.Heading.At(BesideHeap ? 25 : 28).In(Look.White), PrizeCard.AmountText(type, amount)),
            });
        }
        Node.Add(coins);
        Node.Add(boosters);
    }
}
