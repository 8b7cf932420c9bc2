/// <summary>What the quest's popup shows, and how it reaches the scene that it stands in.</summary>
public sealed class DailyQuestPopupModel
{
    /// <summary>Shows the scene's quest button as the quest stands now; also after a claim that starts a repeat.</summary>
    public required Action openIcon;

    /// <summary>The day's last reward has been claimed.</summary>
    public required Action afterClaimCallBack;

    /// <summary>Leads into the next level.</summary>
    public required Action startButtonAction;

    public bool isSceneMenu;

    /// <summary>The day that the quest belongs to.</summary>
    public DayOfWeek dayOfWeek;

    public DailyQuestType type;

    /// <summary>The count that the popup showed last, the count now, and the target.</summary>
    public int previousProgress, currentProgress, totalProgress;

    public ItemType rewardType;

    public int rewardAmount;

    /// <summary>Another one with each repeat.</summary>
    public BoxColor boxColor;

    public string headerText = "", infoText = "", startText = "", claimText = "";

    public bool IsComplete => currentProgress >= totalProgress;
}
