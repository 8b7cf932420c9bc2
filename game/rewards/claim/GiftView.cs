using System.Collections;
using System.Numerics;
using Lumo;

/// <summary>A gift that is opened before the player: a ribbon, light, the box, and the cards that come out of it.</summary>
public sealed class GiftView(BoxColor colour) : Component
{
    /// <summary>How far the cards hang above the box's middle.</summary>
    private const float CardsHeight = 378;

    /// <summary>World units above the box towards which the cards' way bends.</summary>
    private const float TopOfWay = 5;

    private readonly GiftBox _box = new(BoxMaterialSet.Of(colour));
    private readonly Particles _confetti = Confetti.Make(60);
    private Node _ribbon = null!;
    private Node _light = null!;

    /// <summary>The small picture that the box has come from.</summary>
    private Node? _origin;

    /// <summary>The box itself, in its place.</summary>
    public Node Box = null!;

    /// <summary>The cards' parent; its middle is theirs.</summary>
    public Node Cards = null!;

    protected override void OnBuild()
    {
        Node.Add(new Node("Light", Rect.OnScreen(-225, 190, 1200, 1200)) { new Rays(0.42f, soft: true), _confetti }.Out(out _light));
        Node.Add(new Node("Ribbon", Rect.OnScreen(45, 176, 660, 100)) { new Ribbon(LanguageScript.YourRewardsText) }.Out(out _ribbon));
        Node.Add(new Node("Box", Rect.OnScreen(203, 691, GiftBox.Shape.X, GiftBox.Shape.Y)) { _box }.Out(out Box));
        Node.Add(new Node("Cards", Box.Rect.Moved(0, CardsHeight)).Out(out Cards));
        _light.Alpha = _ribbon.Alpha = 0;
    }

    /// <summary>The screen goes soft and dark behind a gift.</summary>
    public static Node MakeDim() => new("Dim", Rect.Fill) { new Backdrop(24), new Shape(Look.Dim.WithAlpha(255).Faded(0.76f)) };

    /// <summary>The box grows out of a small picture of a gift and flies to its place.</summary>
    public Tween FlyFrom(Node origin)
    {
        var rest = Box.Position;
        _origin = origin;
        (Box.Position, Box.Scale) = (origin.Position, new(origin.Size.X / Box.Size.X));
        return new Sequence(Node)
            .At(0, Box.MoveAlong([(origin.Position + rest) / 2 + new Vector2(0.5f, 1.6f), rest], 0.55f).Ease(Ease.InOutSine))
            .At(0, Box.ScaleTo(1, 0.55f).Ease(Ease.InOutSine));
    }

    /// <summary>The box returns to where <see cref="FlyFrom"/> took it from.</summary>
    public void FlyBack(float delay)
    {
        if (_origin is null) return;
        Box.MoveTo(_origin.Position, 0.7f).Ease(Ease.InOutSine).Delay(delay);
        Box.ScaleTo(_origin.Size.X / Box.Size.X, 0.7f).Ease(Ease.InOutSine).Delay(delay);
    }

    /// <summary>The lid flies off, and light and paper come out.</summary>
    public Tween Open()
    {
        _ribbon.Scale = new(0.6f, 1);
        return new Sequence(Node)
            .At(0, _box.Open())
            .At(0.16f, () => _confetti.Burst(50))
            .At(0.16f, _light.FadeTo(1, 0.5f))
            .At(0.16f, _ribbon.FadeTo(1, 0.2f))
            .At(0.16f, _ribbon.ScaleTo(1, 0.4f).Ease(Ease.OutBack));
    }

    /// <summary>A card that waits in the box; its text is still hidden.</summary>
    public Node Put(ItemType type, int amount, Func<BrioText, GemClaimAll>? pile = null)
    {
        var card = PrizeCard.Make(type, amount, pile);
        Cards.Add(card);
        card.AnchoredPosition = new Vector2(0, -CardsHeight);
        BrioUtils.ChangeAlpha(card.Get<PrizeCard>()!.text, 0);
        return card.Hidden();
    }

    /// <summary>A routine: cards fly out of the box one after the other, and float.</summary>
    public IEnumerator Deal(List<Node> cards)
    {
        yield return Wait.EndOfFrame;
        var places = PrizeCard.Dealt(cards.Count);
        for (var i = 0; i < cards.Count; i++)
        {
            yield return Wait.Seconds(i * 0.25f);
            var card = cards[i];
            (card.Active, card.Alpha, card.Scale, card.Rotation) = (true, 0, new(0.1f), places[i].Angle);
            card.FadeTo(1, 0.15f).Delay(0.1f);
            card.ScaleTo(PrizeCard.Shown, 0.5f).Delay(0.25f);
            StandartAnims.Fly(card, 0.75f, Cards.ToWorld(places[i].Place), Box.Position + new Vector2(0, TopOfWay)).Ease(Ease.InOutCubic);
            card.Get<PrizeCard>()!.text.FadeTo(1, 0.5f).Delay(0.25f);
        }
        yield return Wait.Seconds(0.75f);
        foreach (var card in cards) card.GetOrAdd<Floating>();
    }

    /// <summary>The cards leave: coins fly to the counter, other prizes to their button if they have one.</summary>
    /// <param name="coinSound">Heard whenever a coin lands.</param>
    public void HandOver(Node? counter, Action? coinSound, Func<ItemType, Node?>? buttonOf = null)
    {
        Dim();
        foreach (var prize in Cards.All<PrizeCard>().ToArray())
        {
            if (prize.Node.Get<Floating>() is { } floating) floating.Enabled = false;
            if (prize.gems is { } gems)
            {
                gems.target = counter;
                gems.SendGems(null, coinSound);
            }
            else if (buttonOf?.Invoke(prize.Type) is { } button) StandartAnims.GemMove(prize.Node, button, curviness: 0, 1.2f, hide: true, scale: 0.25f);
            else prize.Leave();
        }
    }

    /// <summary>What was round the gift goes.</summary>
    public void Dim()
    {
        _light.FadeTo(0, 0.5f);
        _ribbon.FadeTo(0, 0.25f);
    }
}
