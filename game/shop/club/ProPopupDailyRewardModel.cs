/// <summary>A member's gift of the day.</summary>
public sealed class ProPopupDailyRewardModel
{
    /// <summary>Hands out the amounts below.</summary>
    public Action? afterPurchaseCallback;

    public int coinAmount, rocketAmount;

    public string yourRewardsText = "", claimText = "";
}
