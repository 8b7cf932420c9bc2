using System.Numerics;
using Lumo;

/// <summary>A card with one thing that was won, and how much of it.</summary>
public sealed class PrizeCard(ItemType type, int amount, Func<BrioText, GemClaimAll>? pile = null) : Component
{
    /// <summary>Cards are drawn for this scale: the way from there to 1 is room to grow.</summary>
    public const float Shown = 0.75f;

    private const float Width = 188, Height = 228, Step = 212;

    /// <summary>How much; it may be hidden on its own.</summary>
    public readonly BrioText text = new(Look.Title.At(46 / Shown)) { MaxLines = 1 };

    /// <summary>Lets the coins fly; null for other prizes.</summary>
    public GemClaimAll? gems;

    /// <param name="amount">0 of anything but coins shows no number.</param>
    /// <param name="pile">Makes what lets coins fly in another way.</param>
    public static Node Make(ItemType type, int amount, Func<BrioText, GemClaimAll>? pile = null) =>
        new(type.ToString(), Rect.Centre(Width / Shown, Height / Shown)) { new PrizeCard(type, amount, pile) };

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Paper, 42 / Shown));
        Node.Add(new Node("Icon", Rect.Centre(116 / Shown, 116 / Shown, 0, 30 / Shown)) { new Picture("icons/colour/" + IconOf(type)) });
        Node.Add(new Node("Amount", Rect.Centre((Width - 24) / Shown, 56 / Shown, 0, -62 / Shown)) { text });
        if (type == ItemType.GEM) Node.Add(gems = pile?.Invoke(text) ?? new(text));
        if (gems is not null || amount != 0) text.SetText(AmountText(type, amount));
    }

    /// <summary>Coins are a plain number; all else is counted with an "x".</summary>
    public static string AmountText(ItemType type, int amount) => (type == ItemType.GEM ? "" : "x") + BrioUtils.SeperateThausand(amount);

    public ItemType Type => type;

    public static int CoinsIn(IEnumerable<(ItemType Type, int Amount)> prizes) => prizes.Sum(static prize => prize.Type == ItemType.GEM ? prize.Amount : 0);

    public static string IconOf(ItemType type) => type switch
    {
        ItemType.ROCKET => "rocket",
        ItemType.HAMMER => "hammer",
        ItemType.HINT => "light-bulb",
        ItemType.NOAD => "no-ads",
        ItemType.GEM => "coin",
        _ => "prize-wheel",
    };

    /// <summary>The player has taken it: it swells and is gone. Coins fly instead.</summary>
    public void Leave()
    {
        text.FadeTo(0, 0.25f);
        new Sequence(Node).Then(Node.ScaleTo(Node.Scale * 1.1f, 0.5f)).Then(Node.ScaleTo(0, 0.5f));
        Node.FadeTo(0, 0.5f).Delay(0.5f);
    }

    /// <summary>Places for cards side by side on a bow, with their angles; from its middle.</summary>
    public static (Vector2 Place, float Angle)[] Fan(int count)
    {
        var step = Math.Min(Step, 640f / count);
        return [.. Enumerable.Range(0, count).Select(i => (i - (count - 1) / 2f) * step)
            .Select(static x => (new Vector2(x, -50 * x * x / (Step * Step)), -7 * x / Step))];
    }

    /// <summary>The same in the order in which cards come out of a box: of three or more, the second place first.</summary>
    public static (Vector2 Place, float Angle)[] Dealt(int count)
    {
        var places = Fan(count);
        if (count > 2) (places[0], places[1]) = (places[1], places[0]);
        return places;
    }
}
