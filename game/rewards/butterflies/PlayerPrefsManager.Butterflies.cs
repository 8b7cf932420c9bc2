/// <summary>The package of a caught butterfly.</summary>
public static partial class PlayerPrefsManager
{
    internal static readonly SavedInt ButterflyType = new("currentbutterfly_type");

    /// <summary>1 from the catch until the package is opened or has expired.</summary>
    internal static readonly SavedInt ButterflyTimerStarted = new("butterfly_timer_started");

    internal static readonly SavedInt ButterflyRewardReady = new("butterfly_reward_ready");

    /// <summary>The coins in it.</summary>
    internal static readonly SavedInt ButterflyRewardAmount = new("butterfly_reward_amount");

    /// <summary>Seconds of its countdown, without the butterfly's flight.</summary>
    internal static readonly SavedInt ButterflyInitialWaitingTime = new("butterfly_initial_waiting_time");

    /// <summary>1 once any package has been opened.</summary>
    internal static readonly SavedInt ButterflyFirst = new("butterfly_first");
}
