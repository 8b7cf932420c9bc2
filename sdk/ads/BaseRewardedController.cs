using Brio.Tavik.Tools.Internal;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Ads that the player watches for a reward.</summary>
public static class BaseRewardedController
{
    private static Action<float>? _durationListeners;

    /// <summary>Called with the real seconds that an ad was on the screen.</summary>
    public static void AddAdDurationListener(Action<float> listener) => _durationListeners += listener;

    internal static void TellDuration(float seconds) => _durationListeners.SafeInvoke(seconds);
}
