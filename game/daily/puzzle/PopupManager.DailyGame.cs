using Lumo;
using v2Gameplay;

/// <summary>What the hub opens in a daily game.</summary>
public sealed partial class PopupManager
{
    private DailyTimeIsUpPanel? dailyTimeIsUpPanel;

    /// <summary>The panel belongs to its scene, so this ends with it, however the player leaves.</summary>
    public bool isTimesUpPanelActive => dailyTimeIsUpPanel is { Live: true };

    public void OpenDailyTimeIsUpPanel(DailyQuestionTimer timer) => View(ref dailyTimeIsUpPanel).Open(timer);

    /// <summary>Makes the level's landscape a daily one, which can freeze.</summary>
    public void OpenMainBG()
    {
        if (GameController.instance is not { dailyBG: null } level) return;
        level.dailyBG = level.background.Node;
        // White cells stand out from snow and blossom too.
        level.dailyBG.Add(new Node("Veil", Rect.Fill) { new Shape(Look.Set.Header.Faded(0.28f)) });
        level.dailyBG.Add(IceAnimator.MakeIce(GameController.Background));
    }
}
