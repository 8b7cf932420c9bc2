using Brio.Tavik.GameData;
using Brio.Tavik.Tools;

/// <summary>Sorts players by their coins: those who have many win a little more, so that a prize still counts for them.</summary>
public static class GemSegmentationController
{
    /// <summary>Prizes are multiples of this once they were raised.</summary>
    private const int Step = 5;

    /// <summary>The remote limits, as of the last look at them.</summary>
    public static Dictionary<string, JsonObject> segmentationDict = [];

    /// <summary>As of the last coins won or the last scene's start.</summary>
    public static GemSegmentationType segmentationType;

    /// <summary>Sorts the player anew.</summary>
    public static void SetSegmentationType()
    {
        ReadLimits();
        var coins = PlayerPrefsManager.GetCoin();
        segmentationType = Limit("isActive") == 0 || PlayerPrefsManager.GetLevel() < Limit("minLevel") ? GemSegmentationType.EMPTY
            : coins < Limit("lowerTier") ? GemSegmentationType.POOR
            : coins > Limit("upperTier") ? GemSegmentationType.RICH
            : GemSegmentationType.NORMAL;
    }

    /// <summary>What a prize of so many coins is for this player.</summary>
    public static int GetRichMoreRewardIntValue(int baseAmount)
    {
        if (segmentationType != GemSegmentationType.RICH) return baseAmount;
        ReadLimits();
        return BrioUtils.RoundIntegerToDecimalFactor(baseAmount + baseAmount * Limit("moreRewardPercentages") / 100, Step);
    }

    private static void ReadLimits() => segmentationDict = RC.coin_segmentation_parameter.GetJsonDictionary() ?? [];

    private static int Limit(string name) => segmentationDict.GetValueOrDefault(name).IntValue;
}
