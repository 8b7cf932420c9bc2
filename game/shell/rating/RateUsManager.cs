using Brio.Tavik.GameData;
using Lumo;

/// <summary>When the player is asked for a rating: after listed levels, and best right after a butterfly's gift.</summary>
public sealed class RateUsManager : PerScene<RateUsManager>
{
    /// <summary>What is stored once the store's page has been opened.</summary>
    public const int Rated = -1;

    private static readonly SavedInt Pending = new("should_show_rate_us");

    /// <summary>Asked when a level has ended. A level marked with an F asks at once; any other listed one waits for a butterfly's gift.</summary>
    /// <param name="enableInteractions">Called if the player has rated before.</param>
    /// <returns>The popup has opened.</returns>
    public bool RateUsPopup(Action? enableInteractions = null)
    {
        if (!StorePage.Exists || RC.rateus_popup_levels.GetStringValue() is not { Length: > 0 } list) return false;
        if (PlayerPrefsManager.GetRateUs() == Rated)
        {
            enableInteractions?.Invoke();
            return false;
        }
        var (entries, completed) = (list.Split(',', StringSplitOptions.TrimEntries), PlayerPrefsManager.GetLevel() - 1);
        if (entries.Contains($"{completed}")) SetShowRateUs();
        var isDue = entries.Contains($"{completed}F") || ShouldShowRateUs() && ButterflyRewardController.rewardCollectedForRateUs;
        ButterflyRewardController.rewardCollectedForRateUs = false;
        if (!isDue) return false;
        ResetShowRateUs();
        PopupManager.instance.OpenRateUsPopup(SetLanguageDict());
        return true;
    }

    /// <summary>What a player can complain of, by the keys that the remote values and the statistics use.</summary>
    public static Dictionary<string, string> SetLanguageDict() => new()
    {
        ["progress"] = LanguageScript.RateUsProgressText,
        ["common"] = LanguageScript.RateUsCommonText,
        ["performance"] = LanguageScript.RateUsPerformanceText,
        ["friend"] = LanguageScript.RateUsFriendsText,
        ["animation"] = LanguageScript.RateUsAnimationText,
        ["ads"] = LanguageScript.RateUsAdsText,
        ["freeze"] = LanguageScript.RateUsFreezeText,
        ["slow"] = LanguageScript.RateUsSlowText,
        ["time"] = LanguageScript.RateUsTimeText,
        ["easy"] = LanguageScript.RateUsEasyText,
        ["hard"] = LanguageScript.RateUsHardText,
        ["hint"] = LanguageScript.RateUsHintText,
        ["gems"] = LanguageScript.RateUsGemsText,
        ["others"] = LanguageScript.RateUsOthersText,
    };

    public static void SetShowRateUs() => Pending.Value = 1;

    public static void ResetShowRateUs() => Pending.Value = 0;

    public static bool ShouldShowRateUs() => Pending.On;
}
