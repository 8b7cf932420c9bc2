/// <summary>What the popup of free gifts offers, and where the day's box stands.</summary>
public sealed class InGameRewardedPopupModel
{
    public Action? popupOpenSound, popupCloseSound;

    /// <summary>Silences the gifts' own sounds.</summary>
    public Action? stopGainSounds;

    /// <summary>The gifts that are switched on, each with what pays it.</summary>
    public List<(ItemType Type, int Amount, Action Claim)> gifts = [];

    /// <summary>"%@" in the info stands for the gifts that the box still needs.</summary>
    public string headerText = "", infoText = "", completedText = "", freeText = "";

    /// <summary>The day of the month that the counters belong to.</summary>
    public int rewardedPopupDay;

    /// <summary>1 once today's box has been collected.</summary>
    public int rewardClaim;

    /// <summary>Gifts taken today, and how many open the box; without a positive number there is no box.</summary>
    public int currentProgress, totalProgress;

    /// <summary>What the box may hold; both ends can be drawn.</summary>
    public int minCoinReward, maxCoinReward, minRocketReward, maxRocketReward, minSpinReward, maxSpinReward;
}
