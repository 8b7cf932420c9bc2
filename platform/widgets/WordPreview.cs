/*
 * Colours the pill by state in Dress and fits its size to the text in Arrange. The height is given
 * from outside and the width follows from it and the measured letters. State may be set before
 * building, since pill and label exist from the start.
 */
namespace Lumo;

/// <summary>The swiped letters above the wheel, in a pill as wide as they are; drawn for a height of 66.</summary>
public class WordPreview : Layout
{
    private readonly Shape _pill = new(Look.Honey, Shape.Pill);
    private readonly Label _label = new(new(42, true, Look.White)) { Wrap = false, Shrink = 1 };
    private PreviewState _state;

    public WordPreview(string text = "", PreviewState state = PreviewState.Swiping)
    {
        _label.Text = text;
        _state = state;
    }

    public string Text { get => _label.Text; set => _label.Text = value; }

    /// <summary>The text's own element.</summary>
    public Label Label => _label;

    public PreviewState State
    {
        get => _state;
        set
        {
            _state = value;
            Dress();
        }
    }

    protected override void OnBuild()
    {
        Node.Add(_pill);
        Node.Add(_label);
        Dress();
    }

    protected internal override void Arrange()
    {
        var height = Node.Size.Y;
        // Size and spacing must be set before Measure, which the width depends on. At height 66
        // they are 42 and about 7.
        _label.Size = MathF.Round(height * 0.636f);
        _label.Spacing = height * 0.106f;
        // Adds one height to the text's width, half of it for each round end. The height is
        // written back unchanged, so repeated passes agree.
        Node.Size = new(MathF.Ceiling(_label.Measure().X + height), height);
    }

    private void Dress()
    {
        var set = Look.Set;
        var (fill, lip, ink) = _state switch
        {
            PreviewState.Right => (Look.RightWord, Look.RightWordLip, Look.White),
            PreviewState.Wrong => (Look.WrongWord, Look.WrongWordLip, Look.White),
            PreviewState.FoundBefore => (Look.Honey, Look.HoneyLip, Look.HoneyInk),
            _ => (Fill.Lit(set.Stroke), set.Edge, set.Selected),
        };
        _pill.Take(new(fill) { Highlight = new(Look.White.Faded(0.35f), 2.5f), Lip = new(lip, 5), Shadow = new(12, 22, -2) });
        _label.Colour = ink;
    }
}
