using Lumo;

/// <summary>The button with the player's coins. While a view needs to show them it stands where that asks for, and leads nowhere.</summary>
public sealed class CoinCounter(Action click) : BrioButton(click)
{
    private int? _ownLayer;

    public override bool interactable
    {
        get => base.interactable && ScreenNeeds.CoinOrder == 0;
        set => base.interactable = value;
    }

    protected override void OnCreate()
    {
        _ownLayer = Node.Layer;
        ScreenNeeds.Changed += Follow;
        Follow();
    }

    protected override void OnDestroy() => ScreenNeeds.Changed -= Follow;

    private void Follow() => Node.Layer = ScreenNeeds.CoinOrder is > 0 and var order ? order : _ownLayer;
}
