using Lumo;

/// <summary>An offer's button, which leads to a purchase for money.</summary>
public sealed class PriceButton : BrioButton
{
    public PriceButton() : base(Look.Primary.Flat()) => (TextSize, avoidMulticlickTime) = (40, 0.5f);
}
