using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;

namespace v2Gameplay;

/// <summary>The offer to remove ads.</summary>
public sealed partial class GameController
{
    /// <summary>After an interstitial: makes the offer once for each listed level that the player has passed. True if it opened.</summary>
    public bool CheckForNoAdsPopup()
    {
        var level = PlayerPrefsManager.GetLevel();
        if (UserData.HasNoAds() || level < PlayerPrefsManager.GetLastInterstitialLevel()) return false;
        foreach (var entry in Enumerable.Reverse((RC.noads_popup_levels.GetStringValue() ?? "").Split(',')))
        {
            if (!int.TryParse(entry, CultureInfo.InvariantCulture, out var listed)) return false;
            if (PlayerPrefsManager.GetNoAdsShownLevel() < listed && listed < level) return ShowNoAdsPopup();
        }
        return false;
    }

    /// <returns>False if the remote record doesn't say what to offer.</returns>
    private static bool ShowNoAdsPopup()
    {
        switch (PopupManager.NoAdsVariant)
        {
            case null:
            case 2 or 3 when ShopHelper.instance.NoAdsCoins is null:
                return false;
            case 2 or 3:
                PopupManager.instance.OpenMultipleNoadPopup();
                break;
            case 1:
                PopupManager.instance.OpenDiscountedNoadPopup();
                break;
            default:
                PopupManager.instance.OpenNoadPopup();
                break;
        }
        PlayerPrefsManager.SetLastInterstitialLevel(int.MaxValue);
        PlayerPrefsManager.SetNoAdsShownLevel();
        return true;
    }
}
