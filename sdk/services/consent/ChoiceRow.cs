using Lumo;

namespace Brio.Tavik.Privacy.Internal;

/// <summary>A box to tick with what it stands for; the whole row can be pressed.</summary>
internal sealed class ChoiceRow(string text, Action pressed) : Component, IPointerClick
{
    private const float TickSize = 56;

    private readonly Tick _tick = new();

    public bool On { get => _tick.On; set => _tick.On = value; }

    protected override void OnBuild()
    {
        // Both touches end here: what a press changes is the popup's business.
        Node.BlocksTouches = true;
        Node.Add(new Shape(Look.Row, Look.CardRadius));
        Node.Add(new Node("Tick", Rect.At(24, 28, TickSize, TickSize)) { _tick }.With(static tick => tick.TakesTouches = false));
        Node.Add(new Node("Text", Rect.At(102, 12, 400, 88)) { new Label(Look.Body.At(28), text) { Align = Align.Start } });
    }

    public void OnPointerClick(Touch touch) => pressed();
}
