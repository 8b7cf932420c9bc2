using Lumo;

/// <summary>What one claim screen shows, and what it does at its end.</summary>
public sealed class BaseRewardAnimationModel
{
    public required RewardAnimationControllerModel scene;

    /// <summary>Coins first.</summary>
    public required List<(ItemType Type, int Amount)> items;

    public BoxColor boxColor;

    /// <summary>The counter that receives the coins; null for the scene's.</summary>
    public BrioButton? customShopButton;

    /// <summary>How dark the scene behind becomes, from 0 to 1.</summary>
    public float fadePanelValue;

    public bool isInGameScene;

    /// <summary>What the box flies from; it is hidden then.</summary>
    public Node? startRT;

    public Action? onComplete;
}
