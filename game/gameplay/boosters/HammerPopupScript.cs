using Lumo;

/// <summary>Tells what the hammer does, between the board and the wheel.</summary>
public sealed class HammerPopupScript : Component
{
    /// <summary>Layout units that it comes down.</summary>
    private const float Drop = 50;

    private readonly BrioText descriptionText = new(Look.Body.At(30));

    public static Node Make() => new("HammerPopup", Rect.Centre(430, 80, -42)) { new HammerPopupScript() };

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Paper, Look.CardRadius));
        Node.Add(new Node("Text", Rect.Fill.Inset(14)) { descriptionText });
        Node.Alpha = 0;
    }

    public void Open(string text)
    {
        descriptionText.SetText(text);
        var place = Node.LocalPosition;
        Node.LocalPosition = place + new System.Numerics.Vector2(0, Drop);
        Node.MoveLocalTo(place, 0.8f);
        Node.FadeTo(1, 0.8f).Delay(0.25f);
    }
}
