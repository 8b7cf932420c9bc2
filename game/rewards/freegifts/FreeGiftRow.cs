using Lumo;

/// <summary>One free gift: what it is, and the button to its ad.</summary>
public sealed class FreeGiftRow(ItemType type, int amount) : Component
{
    public const float Height = 108;

    private Node _icon = null!, _tick = null!;

    public readonly BrioButton watchButton = new(Look.Coloured.Flat()) { LineIcon = "video", TextSize = 30, disableAvoidMulticlick = true };

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Row, Look.CardRadius));
        Node.Add(new Node("Icon", Rect.At(22, 16, 76, 76)) { new Picture("icons/colour/" + PrizeCard.IconOf(type)) }.Out(out _icon));
        Node.Add(new Node("Amount", Rect.At(114, 26, 160, 56))
        {
            new BrioText(Look.Title, PrizeCard.AmountText(type, amount)) { Align = Align.Start, MaxLines = 1 },
        });
        Node.Add(new Node("Watch", Rect.At(290, 15, 212, 72)) { watchButton });
        Node.Add(new Node("Tick", Rect.At(68, 60, 40, 40)) { Badge.Done() }.Out(out _tick));
        _tick.Alpha = 0;
    }

    /// <summary>The gift has been paid: it leaps up, and a tick stands on it for a while.</summary>
    public void PlayClaim(float seconds)
    {
        Sparkle.On(_icon);
        _icon.PunchScale(new(0.5f), 0.9f, 2);
        new Sequence(_tick).At(0.3f, _tick.FadeTo(1, 0.2f)).At(seconds - 0.3f, _tick.FadeTo(0, 0.3f));
    }
}
