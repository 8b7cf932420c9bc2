using Lumo;

/// <summary>Shows what a booster costs only while the player has none in store.</summary>
public sealed class PriceOrCount(Node price, Node count) : Component
{
    protected override void OnLateUpdate() => price.Active = !count.Active;
}
