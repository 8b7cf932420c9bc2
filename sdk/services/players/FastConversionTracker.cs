/*
 * Follows progress, total revenue and purchases until each has passed its threshold, and adds a
 * number to the stored conversion value for each sign. Init copies thresholds from the settings
 * into Preferences when they are missing, then subscribes only the checks whose threshold is still
 * ahead. The checks unsubscribe themselves when done, so a sign isn't counted again. All additions
 * go through AddConversionValue, which does nothing while SKAN is inactive.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Privacy.Internal;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.GameData.Internal;

/// <summary>
/// Reports the purchase that makes a player a paying one, and keeps the conversion value: a sum of three early signs of what
/// an install is worth.
/// </summary>
public static class FastConversionTracker
{
    private const string ThresholdKey = "QEL.SKAdNetworkIAPRevenue";
    private const string ProgressKey = "QEL.SKAdNetworkProgress";
    private const string RevenueLevelsKey = "QEL.SKAdNetworkTotalRevenue";
    private const string ValueKey = "QEL.SKAdConversionValue";

    /// <summary>
    /// Different powers of two keep the signs apart in the sum: progress and purchase give 3.
    /// ForRevenue is added once for each level passed, so two levels give 8.
    /// </summary>
    private const int ForProgress = 1, ForPurchase = 2, ForRevenue = 4;

    private static float[] _TotalRevenueThresholds = [];

    /// <summary>An install keeps the thresholds that it started with.</summary>
    public static void Init()
    {
        if (TavikData.Instance.IsSKANActive)
        {
            TrackProgress();
            TrackRevenue();
        }
        if (!Preferences.Has(ThresholdKey)) Preferences.SetFloat(ThresholdKey, TavikData.Instance.SKAdNetworkIAPRevenueThreshold);
        // The purchase check is subscribed even when SKAN is inactive, because its events also go
        // to three other services.
        if (RevenueTracker.GetTotalPurchased() < Preferences.GetFloat(ThresholdKey)) RevenueTracker.AddRevenueChangedListener(CheckPurchase);
    }

    public static void AddConversionValue(int addition)
    {
        if (!TavikData.Instance.IsSKANActive) return;
        var value = Preferences.GetInt(ValueKey) + addition;
        AppTrackingTransparency.UpdateConversionValue(value);
        Preferences.SetInt(ValueKey, value);
        Log.Info(Tag.DATA, "New SKAN value is: " + value);
    }

    private static void TrackProgress()
    {
        if (!Preferences.Has(ProgressKey)) Preferences.SetInt(ProgressKey, TavikData.Instance.SKAdNetworkProgressThreshold);
        if (UserData.GetProgress() < Preferences.GetInt(ProgressKey)) UserData.AddProgressListener(CheckProgress);
    }

    private static void CheckProgress(int progress)
    {
        if (progress != Preferences.GetInt(ProgressKey)) return;
        AddConversionValue(ForProgress);
        UserData.RemoveProgressListener(CheckProgress);
    }

    private static void TrackRevenue()
    {
        if (!Preferences.Has(RevenueLevelsKey)) Preferences.SetString(RevenueLevelsKey, TavikJson.Serialize(TavikData.Instance.SKAdNetworkRevenueLevels));
        _TotalRevenueThresholds = [.. TavikJson.Deserialize(Preferences.GetString(RevenueLevelsKey)).ArrayValue.Select(static level => level.FloatValue)];
        // The last level stands for the highest, so the levels have to be in ascending order. With
        // none, LastOrDefault gives 0, a total of 0 or more isn't below it, and CheckRevenue,
        // which needs a last element, isn't subscribed.
        if (RevenueTracker.GetTotalRevenue() < _TotalRevenueThresholds.LastOrDefault()) RevenueTracker.AddRevenueChangedListener(CheckRevenue);
    }

    private static void CheckRevenue(RevenueType type, float total, float added)
    {
        // Counts the levels passed by this addition alone. With levels 1 and 5, going from 0.5 to
        // 6 adds 4 twice. Landing exactly on 1 doesn't count yet; the next addition does, since
        // the old total may equal the level.
        foreach (var threshold in _TotalRevenueThresholds)
            if (total - added <= threshold && threshold < total) AddConversionValue(ForRevenue);
        if (total > _TotalRevenueThresholds[^1]) RevenueTracker.RemoveRevenueChangedListener(CheckRevenue);
    }

    private static void CheckPurchase(RevenueType type, float total, float added)
    {
        // The threshold is held against the sum of purchases, not against the total passed in.
        if (type != RevenueType.IAP || RevenueTracker.GetTotalPurchased() < Preferences.GetFloat(ThresholdKey)) return;
        const string name = "first_iap_completed";
        Analytics.LogEvent(name);
        SocialNetwork.LogEvent(name);
        Attribution.LogEvent(name);
        AddConversionValue(ForPurchase);
        RevenueTracker.RemoveRevenueChangedListener(CheckPurchase);
    }
}
