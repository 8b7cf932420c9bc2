using System.Collections;
using Lumo;

/// <summary>The sun in the game's name: it rises when the menu comes, and its shine comes and goes like breath.</summary>
public sealed class SunScript : Component
{
    private readonly Node shine = new("Shine", Rect.Fill)
    {
        new Shape(new Surface(Look.Gold.Top.Faded(0)) { Shadow = new(0, 70, 16, Look.Gold.Top) }, 28),
    };

    /// <summary>Finer steps of light can't be told apart: the screen is not drawn again for them.</summary>
    private const float Steps = 40;

    private Tween? _fade;

    protected override void OnBuild()
    {
        Node.Add(shine);
        shine.SetAsFirstSibling();
        // Its light falls behind the other letters.
        Node.SetAsFirstSibling();
    }

    protected override void OnEnable()
    {
        Node.Scale = default;
        Node.ScaleTo(1, 0.3f);
        shine.Alpha = 0;
        StartRoutine(Breathe());
    }

    private IEnumerator Breathe()
    {
        yield return Wait.Seconds(0.3f);
        while (true)
        {
            yield return Fade(Dice.Range(0.7f, 1));
            yield return Fade(Dice.Range(0.3f, 0.5f));
            if (Pointer.Rests) yield return Wait.Until(static () => !Pointer.Rests);
        }
    }

    protected override void OnDisable() => _fade?.Stop();

    private IEnumerator Fade(float alpha)
    {
        var time = Dice.Range(2f, 4f);
        _fade = Tweens.Number(Node, shine.Alpha, alpha, time, value => shine.Alpha = MathF.Round(value * Steps) / Steps);
        yield return Wait.Seconds(time + Dice.Range(0, 0.5f));
    }
}
