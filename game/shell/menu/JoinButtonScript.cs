using System.Collections;
using System.Numerics;
using Lumo;

/// <summary>The way into the club: it comes with its name and soon shrinks to its icon.</summary>
public sealed class JoinButtonScript : BrioButton
{
    private const float LabelFadeTime = 0.5f, ShrinkTime = 0.5f;

    private static readonly Vector2 shrinkedSize = new(72);

    private readonly Node _label = new("Text");

    public JoinButtonScript(Action? click) : base(click) => avoidMulticlickTime = 1;

    protected override void OnBuild()
    {
        base.OnBuild();
        text.Style = Look.Heading.In(Look.White).At(29);
        _label.Add(text);
        _label.Add(new SizeToContent());
        Node.Add(new Shape(Look.Set.Glass, 26));
        Node.Add(new Row { Gap = 10, Padding = new(12, 0), Along = 0.5f });
        Node.Add(new SizeToContent { Height = false, Least = shrinkedSize });
        Node.Add(Inline.Icon("crown", 46));
        Node.Add(_label);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        FadeLabelIn();
    }

    public void FadeLabelIn()
    {
        _label.Alpha = 0;
        _label.FadeTo(1, LabelFadeTime).Delay(0.5f);
    }

    /// <summary>Waits until nothing covers the menu any more, and a little longer, then shrinks.</summary>
    /// <param name="covered">What has the player's attention first.</param>
    public IEnumerator ShrinkLater(Func<bool> covered)
    {
        yield return Wait.Seconds(1.3f);
        while (covered()) yield return null;
        yield return Wait.Seconds(2);
        Shrink();
    }

    public void Shrink()
    {
        if (Node.Get<SizeToContent>() is not { Enabled: true } fitter) return;
        fitter.Enabled = false;
        _label.FadeTo(0, 0.1f).OnDone(() => _label.Active = false);
        Node.SizeTo(shrinkedSize, ShrinkTime);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _label.Active = false;
        Node.Size = shrinkedSize;
    }
}
