using System.Numerics;
using Lumo;

/// <summary>A gift that is opened before the player: a ribbon, light, the box, and the cards that come out of it.</summary>
public sealed class GiftView(BoxColor colour) : Component
{
    /// <summary>How far the cards hang above the box's middle.</summary>
    private const float CardsHeight = 378;

    private readonly GiftBox _box = new(BoxMaterialSet.Of(colour));
    private readonly Particles _confetti = Confetti.Make(60);
    private Node _ribbon = null!;
    private Node _light = null!;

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

    /// <summary>What was round the gift goes.</summary>
    public void Dim()
    {
        _light.FadeTo(0, 0.5f);
        _ribbon.FadeTo(0, 0.25f);
    }
}
