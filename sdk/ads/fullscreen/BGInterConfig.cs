using Brio.Tavik.Tools;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>When a return from the background brings an interstitial.</summary>
[JsonSerializable]
public sealed class BGInterConfig
{
    /// <summary>Time in the background counts towards the interval between interstitials.</summary>
    [JsonAlias("bg_increments_ad_timer")] public bool bgIncrementsAdTimer;

    /// <summary>Seconds in the background at level 0; 0 or less switches these ads off.</summary>
    [JsonAlias("required_time")] public int requiredTime;

    [JsonAlias("required_time_change")] public int requiredTimeChange;
    [JsonAlias("every_x_levels")] public int requiredTimeChangeLevelPeriod;
    [JsonAlias("minimum_required_time")] public int minimumRequiredTime;
    [JsonAlias("minimum_level")] public int minimumLevel;
    [JsonAlias("restrictions")] public string[]? restrictedScenes;

    public int RequiredTimeAt(int progress) =>
        Math.Max(minimumRequiredTime, requiredTime + InterConfig.Steps(progress, requiredTimeChangeLevelPeriod) * requiredTimeChange);
}
