using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Pays rewards and opens the screen that shows them.</summary>
public sealed class RewardAnimationController : Kept<RewardAnimationController>
{
    /// <summary>The running scene's.</summary>
    public RewardAnimationControllerModel model = null!;

    public bool isGameScene => Scenes.Active == GameScene.Name;

    protected override void OnCreate() => _ = RewardAnimationHelper.instance;

    public void SetModel(RewardAnimationControllerModel model) => this.model = model;

    /// <summary>Pays the rewards at once, then shows them.</summary>
    /// <param name="items">The first coins among them move to the front.</param>
    /// <param name="eventSource">The place in the game, for the statistics.</param>
    /// <param name="customShopButton">The counter that receives the coins; null for the scene's.</param>
    /// <param name="currencyIncreaseEnable">False: they have been paid already.</param>
    /// <param name="startRT">What a box flies from.</param>
    /// <param name="onComplete">Runs when the screen has gone.</param>
    /// <param name="fadeOpacity">How dark the scene behind becomes, from 0 to 1.</param>
    public void Animate(List<(ItemType Type, int Amount)> items, string eventSource, CoinIncreaseSource currencySource, BrioButton? customShopButton,
        bool currencyIncreaseEnable, BoxColor boxColor, Node? startRT, Action? onComplete, float fadeOpacity)
    {
        if (items.FindIndex(static item => item.Type == ItemType.GEM) is > 0 and var coins) (items[0], items[coins]) = (items[coins], items[0]);
        if (currencyIncreaseEnable) model.currencyIncreaseAction.SafeInvoke(items, eventSource, currencySource);
        var screen = new BaseRewardAnimationScript();
        model.animationParent!.Add(new Node("Reward", Rect.Fill) { screen });
        screen.Animate(new()
        {
            scene = model, items = items, boxColor = boxColor, customShopButton = customShopButton, fadePanelValue = fadeOpacity,
            isInGameScene = isGameScene, startRT = startRT, onComplete = onComplete,
        });
    }
}
