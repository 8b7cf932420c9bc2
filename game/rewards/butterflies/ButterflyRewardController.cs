using Lumo;

/// <summary>The package that a caught butterfly leaves.</summary>
public sealed class ButterflyRewardController : Component
{
    public static bool rewardCollectedForRateUs;
}
