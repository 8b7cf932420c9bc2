using Lumo;

/// <summary>The look of the offer beside the wheel: a picture, a word or a number below it, and how many offers are left today.</summary>
public sealed class FreeGiftIcon : Component
{
    private readonly Picture _picture = new();
    private readonly BrioText _caption = new(new(21, true, Look.White)) { MaxLines = 1 };
    private readonly Badge _left = Badge.News("");

    public string Caption => _caption.Text;

    protected override void OnBuild()
    {
        Node.Add(new Node("Face", Rect.At(4, 0, 72, 66)) { new Shape(Look.OnScene.Face, 72 * Look.SquareRadius) });
        Node.Add(new Node("Icon", Rect.At(18, 5, 44, 44)) { _picture });
        Node.Add(new Node("Caption", Rect.At(0, 50, 80, 27))
        {
            new Shape(new Surface(Look.Set.Header) { Rim = new(Look.Paper.Fill.Top, 2.5f) }, Shape.Pill),
            new Node("Text", Rect.Fill) { _caption },
        });
        Node.Add(new Node("Left", Rect.At(62, 2, 32, 32)) { _left }.Hidden());
    }

    /// <param name="icon">The name of a colour icon.</param>
    public void Show(string icon, string caption)
    {
        _picture.Path = "icons/colour/" + icon;
        _caption.SetText(caption);
    }

    /// <param name="count">Null where offers aren't counted.</param>
    public void ShowOffersLeft(int? count)
    {
        _left.Node.Active = count is not null;
        _left.Text = BrioUtils.SeperateThausand(count ?? 0);
    }

    public void DrawTheEye() => Wiggle.Play(_picture.Node);
}
