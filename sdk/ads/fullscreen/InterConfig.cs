using Brio.Tavik.Tools;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>The seconds between two interstitials, which change with the player's level.</summary>
[JsonSerializable]
public sealed class InterConfig
{
    [JsonAlias("default")] public int defaultInterval;
    [JsonAlias("change")] public int intervalChange;
    [JsonAlias("every_x_levels")] public int intervalChangeLevelPeriod;
    [JsonAlias("minimum")] public int minimumInterval;
    [JsonAlias("first_session_skip")] public bool firstSessionSkip;

    public int IntervalAt(int progress) =>
        Math.Max(minimumInterval, defaultInterval + Steps(progress, intervalChangeLevelPeriod) * intervalChange);

    /// <summary>A period of 0 levels means no steps.</summary>
    internal static int Steps(int progress, int period) => period == 0 ? 0 : progress / period;
}
