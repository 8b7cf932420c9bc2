using System.Numerics;
using Lumo;

/// <summary>A card with one thing that was won, and how much of it.</summary>
public sealed class PrizeCard : Component
{
    /// <summary>Cards are drawn for this scale: the way from there to 1 is room to grow.</summary>
    public const float Shown = 0.75f;

    private const float Width = 188, Height = 228, Step = 212;

    private readonly string _icon;

    /// <summary>How much; it may be hidden on its own.</summary>
    public readonly BrioText text = new(Look.Title.At(46 / Shown)) { MaxLines = 1 };

    /// <summary>Lets the coins fly; other things have none.</summary>
    public readonly GemClaimAll? gems;

    private PrizeCard(ItemType type, int amount)
    {
        _icon = IconOf(type);
        if (type == ItemType.GEM) gems = new(text);
        if (amount != 0 || type == ItemType.GEM) text.SetText((type == ItemType.GEM ? "" : "x") + BrioUtils.SeperateThausand(amount));
    }

    /// <param name="amount">0 of anything but coins shows no number.</param>
    public static Node Make(ItemType type, int amount)
    {
        var card = new PrizeCard(type, amount);
        var node = new Node(type.ToString(), Rect.Centre(Width / Shown, Height / Shown)) { card };
        if (card.gems is not null) node.Add(card.gems);
        return node;
    }

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Paper, 42 / Shown));
        Node.Add(new Node("Icon", Rect.Centre(116 / Shown, 116 / Shown, 0, 30 / Shown)) { new Picture("icons/colour/" + _icon) });
        Node.Add(new Node("Amount", Rect.Centre((Width - 24) / Shown, 56 / Shown, 0, -62 / Shown)) { text });
    }

    private static string IconOf(ItemType type) => type switch
    {
        ItemType.ROCKET => "rocket",
        ItemType.HAMMER => "hammer",
        ItemType.HINT => "light-bulb",
        ItemType.NOAD => "no-ads",
        ItemType.GEM => "coin",
        _ => "prize-wheel",
    };

    /// <summary>Places for cards side by side on a bow, from its middle, with their angles: in the order in which they are dealt, the first next to the middle.</summary>
    public static (Vector2 Place, float Angle)[] Fan(int count)
    {
        var step = Math.Min(Step, 640f / count);
        var places = Enumerable.Range(0, count).Select(i => (i - (count - 1) / 2f) * step)
            .Select(static x => (new Vector2(x, -50 * x * x / (Step * Step)), -7 * x / Step)).ToArray();
        if (count > 1) (places[0], places[1]) = (places[1], places[0]);
        return places;
    }
}
