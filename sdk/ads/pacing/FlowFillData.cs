using Brio.Tavik.Tools;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>An ad that has loaded and hasn't been shown yet.</summary>
[JsonSerializable]
internal sealed class FlowFillData
{
    public string ID = "";
    public string Network = "";
    public double ECPM;
}
