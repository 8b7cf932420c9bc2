using Lumo;

/// <summary>Coins won in a level, shown large over the darkened screen before they fly to the counter. It destroys itself.</summary>
public sealed class ClaimTemplateControllerScript : Component
{
    private const float Dark = 0.8f;

    private readonly GemClaimAll gemGroup = new(new(Look.Hero.In(Look.White)) { MaxLines = 1 });
    private Node fadePanel = null!;
    private Node _group = null!;

    protected override void OnBuild()
    {
        Node.Add(new Node("Dim", Rect.Fill) { new Shape(Look.Dim.WithAlpha(255)) }.Out(out fadePanel));
        Node.Add(new Node("Coins", Rect.Centre(320, 300))
        {
            gemGroup,
            new Node("Coin", Rect.Centre(190, 190, 0, 50)) { new Picture("icons/colour/coin") },
            new Node("Amount", Rect.Bottom(90)) { gemGroup.gemAmount },
        }.Out(out _group));
        // The counter is seen over the dark until that goes.
        Node.Add(new ScreenNeeds { Coins = DrawOrder.CounterAbovePopup });
        fadePanel.BlocksTouches = true;
        fadePanel.Alpha = _group.Alpha = 0;
    }

    /// <param name="target">The counter's coin.</param>
    public void Animate(int amount, Node target)
    {
        gemGroup.gemAmount.SetText(BrioUtils.SeperateThausand(amount));
        gemGroup.target = target;
        _group.FadeTo(1, 0.5f);
        new Sequence(_group).Then(_group.ScaleTo(1.2f, 0.5f)).Then(_group.ScaleTo(1, 0.5f)).Then(() => gemGroup.SendGems(null, null));
        new Sequence(Node).Then(fadePanel.FadeTo(Dark, 0.5f)).Rest(2).Then(fadePanel.FadeTo(0, 0.5f)).Then(Node.Destroy);
    }
}
