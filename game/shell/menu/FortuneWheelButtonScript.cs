using Lumo;

namespace codesubmodule;

/// <summary>The menu's way to the prize wheel, with how many turns wait.</summary>
public sealed class FortuneWheelButtonScript(Action click) : BrioButton(click)
{
    public readonly BrioText amountText = new();

    /// <summary>The time to the next day's spins.</summary>
    public readonly BrioRichText countdownText = new(Look.Least.At(21).In(Look.White)) { Wrap = false };

    protected override void OnBuild()
    {
        base.OnBuild();
        Node.Add(new Node("Amount", new(new(1), new(1), new(0.5f), new(-8, -8), new(44))) { Badge.News("", amountText) });
        Node.Add(new Node("Countdown", Rect.Centre(112, 30, 0, -103)) { new Shape(Look.Set.Glass, Shape.Pill), countdownText });
    }
}
