using Brio.Tavik.GameData;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>The remote settings of one format's price pacing. What is missing counts as 0.</summary>
internal sealed class FlowConfig
{
    private readonly int[] _minimumFloorFactors;

    public FlowConfig(AdType adType)
    {
        var record = RemoteConfigManager.GetJsonDictionary("QEL_flow_" + adType.ToString().ToLowerInvariant(), null) ?? [];
        CeilingFactor = record.GetValueOrDefault("ceiling_factor").FloatValue;
        MinimumCeiling = record.GetValueOrDefault("minimum_ceiling").FloatValue;
        OutSessionTimeLimit = record.GetValueOrDefault("out_session_time_limit").FloatValue * 60;
        InSessionTimeLimit = record.GetValueOrDefault("in_session_time_limit").FloatValue * 60;
        _minimumFloorFactors = [.. record.GetValueOrDefault("minimum_floor_factors").ArrayValue.Select(static factor => factor.IntValue)];
    }

    public float CeilingFactor { get; }

    public float MinimumCeiling { get; }

    /// <summary>Seconds without a fill after which a start or a resume begins a new flow session.</summary>
    public float OutSessionTimeLimit { get; }

    /// <summary>Seconds of a flow session after which the next fill resets the ceiling.</summary>
    public float InSessionTimeLimit { get; }

    public int GetMinimumFloorFactorForIndex(int index) => _minimumFloorFactors.ElementAtOrDefault(index);
}
