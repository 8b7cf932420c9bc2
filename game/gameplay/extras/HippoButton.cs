using Lumo;

/// <summary>The way to the bank of extra words: a ring that fills, and a balloon that repeats a word which is in it already.</summary>
public sealed class HippoButton : BrioButton
{
    private readonly BrioText baloonText = new(Look.Body.At(28)) { Wrap = false };
    private Node _balloon = null!;
    private Tween? _saying;

    /// <summary>How full the bank is.</summary>
    public readonly ProgressRing Fill = new("hippopotamus");

    /// <summary>Tells that words of three letters don't count.</summary>
    public Node nothreeword = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        Node.Add(new Node("Fill", Rect.Fill) { Fill });
        Node.Add(new Node("NoThreeLetters", new(new(1), new(1), new(0.5f), new(-8, -18), new(36)))
        {
            new Picture("icons/colour/prohibited"),
        }.Hidden().Out(out nothreeword));
        Node.Add(new Node("Balloon", new(new(1, 0.5f), new(1, 0.5f), new(0, 0.5f), new(10, 0), new(0, 60)))
        {
            new Shape(Look.Paper, Shape.Pill), new Row { Padding = new(24, 8) }, new SizeToContent { Height = false },
            new Node("Word") { baloonText, new SizeToContent() },
        }.Out(out _balloon));
        _balloon.Alpha = 0;
        _balloon.TakesTouches = false;
    }

    public void BaloonAnim(string word)
    {
        _saying?.Stop();
        (_balloon.Scale, _balloon.Alpha) = (default, 0);
        baloonText.SetText(word);
        _saying = new Sequence(_balloon)
            .At(0, _balloon.FadeTo(1, 0.3f))
            .At(0, _balloon.ScaleTo(1.1f, 0.3f))
            .At(0.3f, _balloon.ScaleTo(1, 0.15f))
            .At(1.95f, _balloon.FadeTo(0, 0.25f))
            .At(1.95f, _balloon.ScaleTo(0, 0.25f));
    }
}
