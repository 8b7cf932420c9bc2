using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.Monetization;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>The install's account, in US dollars: what its ads have earned and what the player has bought.</summary>
public static class RevenueTracker
{
    private const string PurchasesKey = "QEL.TotalMoneySpent";
    private const string AdRevenueKey = "QEL.AdRevenue.";
    private const string EligibilityKey = "QEL.FirstPurchaseEligibility";

    private static Action<RevenueType, float, float>? _OnRevenueChangedEvent;
    private static Action<RevenueType, float>? _OnRevenueAddedEvent;

    /// <summary>A new player's first purchase will be reported with the time that it took.</summary>
    public static void Init()
    {
        if (UserData.IsNewUser()) SetFirstPurchaseEligibility(true);
    }

    /// <summary>Adds what one ad has earned; the eCPM is the price of a thousand.</summary>
    public static void AddAdRevenue(float ecpm, AdType adType) => Add(AdRevenueKey + adType, (RevenueType)adType, ecpm / 1000);

    /// <summary>Adds a purchase.</summary>
    public static void AddIAPRevenue(float revenue)
    {
        if (IsFirstPurchase() && GetFirstPurchaseEligibility())
            Analytics.LogEvent("TimeToFirstPurchase", new("SinceFirstOpen", SessionTracker.DayCount),
                new("SinceFirstOpenActive", (SessionTracker.TotalTimeSpent / 3600).ToString("F2", CultureInfo.InvariantCulture)));
        Analytics.SetUserProperty("totalPurchased", GetTotalPurchased() + revenue);
        Add(PurchasesKey, RevenueType.IAP, revenue);
    }

    public static float GetTotalRevenue() => GetTotalAdRevenue() + GetTotalPurchased();

    public static float GetTotalAdRevenue() => GetBannerRevenue() + GetInterRevenue() + GetRewardedRevenue();

    /// <summary>0 for a player who never paid.</summary>
    public static float GetTotalPurchased() => Preferences.GetFloat(PurchasesKey);

    public static float GetBannerRevenue() => AdRevenue(AdType.Banner);

    public static float GetInterRevenue() => AdRevenue(AdType.Inter);

    public static float GetRewardedRevenue() => AdRevenue(AdType.Rewarded);

    public static bool IsFirstPurchase() => GetTotalPurchased() < 1e-6f;

    public static void SetFirstPurchaseEligibility(bool eligible) => Preferences.SetInt(EligibilityKey, eligible ? 1 : 0);

    public static bool GetFirstPurchaseEligibility() => Preferences.GetInt(EligibilityKey) == 1;

    /// <summary>Called with the kind, the new total and what was added.</summary>
    public static void AddRevenueChangedListener(Action<RevenueType, float, float> listener) => _OnRevenueChangedEvent += listener;

    public static void RemoveRevenueChangedListener(Action<RevenueType, float, float> listener) => _OnRevenueChangedEvent -= listener;

    /// <summary>Called with the kind and what was added.</summary>
    public static void AddRevenueAddedListener(Action<RevenueType, float> listener) => _OnRevenueAddedEvent += listener;

    public static void RemoveRevenueAddedListener(Action<RevenueType, float> listener) => _OnRevenueAddedEvent -= listener;

    private static float AdRevenue(AdType adType) => Preferences.GetFloat(AdRevenueKey + adType);

    private static void Add(string key, RevenueType type, float revenue)
    {
        Preferences.SetFloat(key, Preferences.GetFloat(key) + revenue);
        var total = GetTotalRevenue();
        CheckRevenueEvent(total, revenue);
        _OnRevenueChangedEvent.SafeInvoke(type, total, revenue);
        _OnRevenueAddedEvent.SafeInvoke(type, revenue);
    }

    private static void CheckRevenueEvent(float total, float added)
    {
        var before = total - added;
        var settings = TavikData.Instance;
        IEnumerable<string> Reached(float[] levels) =>
            levels.Where(level => before <= level && level <= total).Select(level => "Revenue_Reached_" + Cents(level));

        foreach (var name in Reached(settings.BackendRevenueEventLevels)) Analytics.LogEvent(name);
        foreach (var name in Reached(settings.SocialRevenueEventLevels)) SocialNetwork.LogEvent(name);
        foreach (var name in Reached(settings.AttributorRevenueEventLevels)) Attribution.LogEvent(name);
        foreach (var step in settings.BackendRecurringRevenueEventLevels)
            if (step > 0 && (int)(total / step) > (int)(before / step))
                Analytics.LogEvent("Revenue_Recurred_" + Cents(step), new EventParam("revenue", total));
    }

    private static int Cents(float dollars) => (int)MathF.Round(dollars * 100);
}
