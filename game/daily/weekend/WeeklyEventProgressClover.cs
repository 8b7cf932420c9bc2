using Lumo;

/// <summary>A threshold's marker on the event's bar. While it is held, the popup shows its prize.</summary>
public sealed class WeeklyEventProgressClover(Action pressed, Action released) : Component, IPointerDown, IPointerUp
{
    private Node clover = null!, tick = null!, shine = null!;

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Row, Shape.Pill));
        Node.Add(shine = new Node("Shine", Rect.Fill) { new Shape(new Surface(Look.Gold) { Lip = new(Look.GoldLip, 5) }, Shape.Pill) }.Hidden());
        Node.Add(clover = Inline.Icon(WeeklyEventTheme.Current.Icon, 52));
        Node.Add(tick = new Node("Tick", Rect.Centre(54, 54)) { Badge.Done() }.Hidden());
    }

    public void GiftReady() => shine.Active = true;

    public void GiftTaken() => (clover.Active, shine.Active, tick.Active) = (false, false, true);

    /// <summary>It is ticked before the player's eyes.</summary>
    public void Claim() => new Sequence(Node).Then(Node.ScaleTo(1.3f, 0.25f)).Then(GiftTaken).Then(Node.ScaleTo(1, 0.35f).Ease(Ease.OutBack));

    public void OnPointerDown(Touch touch) => pressed();

    public void OnPointerUp(Touch touch) => released();
}
