using Brio.Tavik.Tools.Internal;

namespace Brio.Tavik.Monetization;

/// <summary>Tells the rest of the program what happens to full-screen ads.</summary>
public static class AdCallbacks
{
    private static Action<float>? _rewardedLoadListeners;

    /// <summary>Called with the revenue of every rewarded ad that has loaded.</summary>
    public static void AddPersistentRewardedAdLoadListener(Action<float> listener) => _rewardedLoadListeners += listener;

    public static void RemovePersistentRewardedAdLoadListener(Action<float> listener) => _rewardedLoadListeners -= listener;

    internal static void TellRewardedLoaded(float revenue) => _rewardedLoadListeners.SafeInvoke(revenue);
}
