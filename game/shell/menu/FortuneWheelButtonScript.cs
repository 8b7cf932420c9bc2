using Lumo;

namespace codesubmodule;

/// <summary>The menu's way to the prize wheel, with how many turns wait.</summary>
public sealed class FortuneWheelButtonScript(Action click) : BrioButton(click)
{
    public readonly BrioText amountText = new();

    protected override void OnBuild()
    {
        base.OnBuild();
        Node.Add(new Node("Amount", new(new(1), new(1), new(0.5f), new(-8, -8), new(44))) { Badge.News("", amountText) });
    }
}
