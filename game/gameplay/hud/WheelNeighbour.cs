using Lumo;

/// <summary>Moves a button beside the letter wheel outwards while a banner makes the wheel larger and leaves room at the sides.</summary>
public sealed class WheelNeighbour : Component
{
    private const float Shift = 10;

    private int _side;

    protected override void OnBuild()
    {
        _side = Math.Sign(Node.AnchoredPosition.X);
        Fit();
    }

    protected override void OnEnable()
    {
        Stage.Resized += Fit;
        Fit();
    }

    protected override void OnDisable() => Stage.Resized -= Fit;

    // By its anchors, because its position belongs to the slide.
    private void Fit()
    {
        var shift = Stage.BottomRoom > 0 ? Math.Min(Shift, (Stage.Size.X - Rect.Design.X) / 2) : 0;
        Node.AnchorMin = Node.AnchorMax = new(0.5f + _side * shift / Stage.Size.X, 0);
    }
}
