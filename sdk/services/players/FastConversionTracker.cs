using Brio.Tavik.Core;
using Lumo;

namespace Brio.Tavik.GameData.Internal;

/// <summary>Reports the purchase that makes a player a paying one to all three services.</summary>
public static class FastConversionTracker
{
    private const string ThresholdKey = "QEL.SKAdNetworkIAPRevenue";

    /// <summary>An install keeps the threshold that it started with.</summary>
    public static void Init()
    {
        if (!Preferences.Has(ThresholdKey)) Preferences.SetFloat(ThresholdKey, TavikData.Instance.SKAdNetworkIAPRevenueThreshold);
        if (RevenueTracker.GetTotalPurchased() < Preferences.GetFloat(ThresholdKey)) RevenueTracker.AddRevenueChangedListener(CheckPurchase);
    }

    private static void CheckPurchase(RevenueType type, float total, float added)
    {
        if (type != RevenueType.IAP || RevenueTracker.GetTotalPurchased() < Preferences.GetFloat(ThresholdKey)) return;
        const string name = "first_iap_completed";
        Analytics.LogEvent(name);
        SocialNetwork.LogEvent(name);
        Attribution.LogEvent(name);
        RevenueTracker.RemoveRevenueChangedListener(CheckPurchase);
    }
}
