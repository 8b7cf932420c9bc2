using System.Globalization;
using System.Numerics;
using Lumo;
using SkiaSharp;
using static FortuneWheelSliceType;

/// <summary>One field of a wheel with its prize. Its node turns round the wheel's centre.</summary>
/// <param name="nextRocketColour">On the standard wheel, rockets have colours of their own.</param>
public sealed class FortuneWheelSlice(float degrees, SKColor colour, SKColor textOutlineColor, Func<SKColor>? nextRocketColour) : Component
{
    /// <summary>Layout units from the wheel's centre.</summary>
    private const float PictureAt = 168, TextAt = 242;

    private static readonly SKColor DiscountColour = new(0xFF7409A5), GoldenColour = new(0xFFFFCF45);

    private readonly Wedge bg = new(degrees);
    private readonly BrioRichText amountText = new(Look.Title.At(degrees > 45 ? 46 : 40)) { Wrap = false, Markup = true };
    private Node _sweep = null!;

    /// <summary>The picture and the amount together.</summary>
    public Node holder = null!;

    /// <summary>Where flights start.</summary>
    public Node picture = null!;

    /// <summary>Marks the slice that the pin points at.</summary>
    public Node glow = null!;

    public WheelPrize Prize { get; private set; }

    /// <summary>The colour icon of a kind of prize; null for an unknown one.</summary>
    public static string? IconOf(FortuneWheelSliceType kind) => kind switch
    {
        COIN => "coin",
        HINT => "light-bulb",
        HAMMER => "hammer",
        ROCKET => "rocket",
        GIFT => "wrapped-gift",
        DISCOUNT => "ticket",
        GOLDENSPIN => "prize-wheel",
        LIGHTNING => "high-voltage",
        _ => null,
    };

    /// <summary>The same field without a prize.</summary>
    public FortuneWheelSlice EmptyCopy() => new(degrees, colour, textOutlineColor, nextRocketColour);

    /// <param name="rotation">Degrees counter-clockwise from the top of the disc.</param>
    public Node MakeNode(float rotation)
    {
        // Its edge lies under the rim.
        const float Radius = WheelArt.DiscRadius + 4;
        var width = 2 * Radius * MathF.Sin(float.DegreesToRadians(degrees / 2));
        return new Node("Slice", Rect.Centre(width, Radius, 0, Radius / 2).PivotedAt(0.5f, 0)) { this }.With(node => node.Rotation = rotation);
    }

    protected override void OnBuild()
    {
        Node.Add(bg);
        Node.Add(new Node("Glow", Rect.Fill)
        {
            new Wedge(degrees) { Colour = Look.White.Faded(0.22f) },
            new Wedge(degrees) { Outline = 9 },
        }.Out(out glow).Hidden());
        Node.Add(new Node("Holder", Rect.Fill) { new Node("AmountText", At(TextAt, 150, 52)) { amountText } }.Out(out holder));
        Node.Add(new Node("Sweep", At(0, 20, 10)) { Sparks() }.Out(out _sweep));
    }

    private static Rect At(float distance, float width, float height) => new(new(0.5f, 0), new(0.5f, 0), new(0.5f), new(0, distance), new(width, height));

    private static Particles Sparks() => new(70)
    {
        Picture = "icons/colour/star", Size = new(14, 30), Speed = new(10, 50), Life = new(0.3f, 0.5f), Spin = 120,
    };

    // ---- the prize ---------------------------------------------------------------------------------------------

    public void ConvertSlice(WheelPrize prize)
    {
        Prize = prize;
        bg.Colour = prize.Kind switch
        {
            ROCKET when nextRocketColour is not null => nextRocketColour(),
            DISCOUNT => DiscountColour,
            GOLDENSPIN => GoldenColour,
            _ => colour,
        };
        // White can't be read on a light field: there the digits take the outline's colour, darkened.
        var light = 0.3f * bg.Colour.Red + 0.59f * bg.Colour.Green + 0.11f * bg.Colour.Blue > 160;
        amountText.Colour = light ? textOutlineColor.Mix(Look.Ink, 0.65f) : Look.White;
        amountText.Outline = light ? default : new Edge(textOutlineColor, 5);
        ShowAmount();

        // Without an amount above it, a picture has more room.
        var alone = !amountText.Node.Active;
        var size = (prize.Kind == COIN ? 72 : alone ? 100 : 84) * (degrees > 45 ? 1.08f : 1);
        picture?.Hidden().Destroy();
        picture = new Node("Picture", At(alone ? PictureAt + 34 : PictureAt, size, size));
        if (prize.Kind == GIFT) picture.Add(new GiftBox(BoxMaterialSet.Of(BoxColor.LEGENDARY)));
        else if (IconOf(prize.Kind) is { } icon) picture.Add(new Picture("icons/colour/" + icon));
        holder.Add(picture);
    }

    /// <summary>Writes what the prize is worth to the player now.</summary>
    public void ShowAmount()
    {
        amountText.Node.Active = Prize is { Kind: COIN } or { Kind: HINT or HAMMER or ROCKET, Amount: > 1 };
        amountText.SetText((Prize.Kind == COIN ? "" : "<size=75%>x</size>") + Digits(Prize.Worth()));
    }

    public Tween CountDown(int coins) =>
        Tweens.Number(Node, 0, coins, 0.7f, gone => amountText.SetText(Digits(coins - (int)gone))).Ease(Ease.Linear);

    private static string Digits(int number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- animations --------------------------------------------------------------------------------------------

    /// <summary>Stars sweep outwards over it and leave the next prize behind.</summary>
    public Tween SliceTransformAnim(WheelPrize next)
    {
        var sparks = _sweep.Get<Particles>()!;
        SoundManager.instance.SpinRewardTransform();
        sparks.Rate = 110;
        var sweep = Tweens.Number(Node, 0.2f, 0.93f, 1, way => _sweep.Rect = At(way * Node.Size.Y, way * Node.Size.X, 10));
        return new Sequence(Node)
            .At(0, sweep.Ease(Ease.InOutSine))
            .At(0.4f, holder.FadeTo(0, 0.2f))
            .At(0.7f, () =>
            {
                ConvertSlice(next);
                picture.PunchScale(new(0.4f), 0.6f, swings: 2);
            })
            .At(0.7f, holder.FadeTo(1, 0.2f))
            .At(1, () => sparks.Rate = 0)
            .Rest(0.4f);
    }

    public void OpenGift() => picture.Get<GiftBox>()!.Open();

    /// <summary>Struck by lightning: it shakes, breaks out of the wheel and is gone.</summary>
    public void Shake()
    {
        var outwards = Vector2.Transform(new(0, 420), Matrix3x2.CreateRotation(float.DegreesToRadians(Node.Rotation)));
        Node.SetAsLastSibling();
        glow.Active = true;
        Sparkle.On(picture);
        new Sequence(Node)
            .At(0, Node.Shake(6, 1.3f, shakes: 26))
            .At(1.3f, () => Node.Layer = DrawOrder.WheelPrize)
            .At(1.3f, Node.MoveAnchoredTo(outwards, 0.6f).Ease(Ease.InQuad))
            .At(1.5f, Node.FadeTo(0, 0.4f))
            .Then(Node.Destroy);
    }

    /// <summary>The golden wheel's best prize comes last, with a heap of coins and a badge.</summary>
    public void GoldenBigRewardSliceAnim()
    {
        if (Prize.Kind == COIN && picture.Get<Picture>() is { } coins) coins.Path = "icons/colour/coins-3";
        var badge = holder.Find("Best") ?? new Node("Best", At(102, 100, 34)) { Badge.News(LanguageScript.WheelBestText) };
        holder.Add(badge);
        holder.Alpha = 1;
        picture.Alpha = badge.Alpha = amountText.Node.Alpha = 0;
        Sparkle.On(picture);
        var show = new Sequence(Node).At(0, picture.FadeTo(1, 0.2f)).At(0, picture.ScaleTo(1.3f, 0.1f));
        foreach (var text in (Node[])[badge, amountText.Node])
            show.At(0.3f, text.FadeTo(1, 0.2f)).At(0.3f, text.ScaleTo(1.1f, 0.1f)).At(0.4f, text.ScaleTo(1, 0.1f));
    }
}
