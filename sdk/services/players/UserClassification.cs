/*
 * Keeps two classes for a player: one from average daily ad revenue, one from early signs such as
 * the campaign, the first rewarded fill and the number of sessions. Init restores the stored
 * state, subscribes the listeners and opens today's account. From then on AddRevenue adds to the
 * last account, a pause saves the accounts, and a resume calls EvaluateNewDay, which judges anew
 * when the day has changed. A purchase sets both classes directly.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Monetization;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>Sorts players into value classes, for the analytics service alone.</summary>
public static class UserClassification
{
    private const string DaysKey = "QEL.UserClass.Days";
    private const string RevenuesKey = "QEL.UserClass.Revenue";
    private const string ClassKey = "QEL.UserClass.Class";
    private const string EarlyClassKey = "QEL.UserClass.EarlyClass";
    private const string FirstFillKey = "QEL.UserClass.FirstRwdFill";
    private const string FirstFillRevenueKey = "QEL.UserClass.FirstRwdRevenue";

    private const int RememberedDays = 8;
    private const int EarlySessions = 20;
    private const float RichFill = 0.078f;

    // What each of the latest active days has earned; the last one is today.
    private static List<int> _Days = [];
    /// <summary>
    /// Parallel to _Days: the same index means the same day, so entries have to be added and
    /// removed in both lists together.
    /// </summary>
    private static List<float> _Revenues = [];

    public static UserClass Class { get; private set; }

    public static EarlyUserClass EarlyClass { get; private set; }

    public static void Init()
    {
        // For a known buyer the classes are settled, so nothing is loaded or subscribed and the
        // accounts stay empty.
        if (RevenueTracker.GetTotalPurchased() > 0)
        {
            Class = UserClass.VIP;
            EarlyClass = EarlyUserClass.Buyer;
            Analytics.SetUserProperty("class", (int)Class);
            Analytics.SetUserProperty("e_class", (int)EarlyClass);
            return;
        }
        _Days = Load<int>(DaysKey);
        _Revenues = Load<float>(RevenuesKey);
        // Lists of different length can't be matched day by day, so both are dropped and the
        // player starts as on a first day.
        if (_Days.Count != _Revenues.Count) (_Days, _Revenues) = ([], []);
        Class = (UserClass)Preferences.GetInt(ClassKey, (int)UserClass.Middle);
        EarlyClass = (EarlyUserClass)Preferences.GetInt(EarlyClassKey);
        RevenueTracker.AddRevenueAddedListener(AddRevenue);
        SessionTracker.AddPauseListener(SaveDataOrEvaluateNewDay);
        if (!Preferences.Has(FirstFillKey)) AdCallbacks.AddPersistentRewardedAdLoadListener(EvaluateFirstRewardedFill);
        if (SessionTracker.GetSessionCount() >= EarlySessions) SetEarlyClass(EarlyUserClass.Normal);
        else
        {
            Attribution.AddConversionListener(CheckCampaign);
            SessionTracker.AddSessionStartListener(CheckSessionLimit);
        }
        // Leaves at least one account in the lists, which AddRevenue needs for its access to the
        // last element.
        EvaluateNewDay();
    }

    public static void SetClass(UserClass value)
    {
        // Stops here when nothing changes, so the class is stored and sent only on a real change.
        if (value == Class) return;
        Class = value;
        Preferences.SetInt(ClassKey, (int)value);
        Analytics.SetUserProperty("class", (int)value);
    }

    public static void SetEarlyClass(EarlyUserClass value)
    {
        if (value == EarlyClass) return;
        EarlyClass = value;
        Preferences.SetInt(EarlyClassKey, (int)value);
        Analytics.SetUserProperty("e_class", (int)value);
    }

    public static void AddRevenue(RevenueType type, float revenue)
    {
        if (type != RevenueType.IAP)
        {
            _Revenues[^1] += revenue;
            return;
        }
        SetClass(UserClass.VIP);
        SetEarlyClass(EarlyUserClass.Buyer);
    }

    public static void SaveDataOrEvaluateNewDay(bool paused)
    {
        if (!paused)
        {
            EvaluateNewDay();
            return;
        }
        // Accounts are written only on a pause; until then today's revenue is in memory alone.
        Preferences.SetString(DaysKey, TavikJson.Serialize(_Days));
        Preferences.SetString(RevenuesKey, TavikJson.Serialize(_Revenues));
    }

    /// <summary>Opens a new day's account, lets old days go and judges the player anew.</summary>
    public static void EvaluateNewDay()
    {
        var day = SessionTracker.DayCount;
        var isFirst = _Days.Count == 0;
        // The same day, or a lower day number, keeps the current account open. This also keeps
        // _Days in ascending order.
        if (!isFirst && _Days[^1] >= day) return;
        _Days.Add(day);
        _Revenues.Add(0);
        // Because the days ascend, the old ones stand at the front and can be cut as one range. On
        // day 12 those before day 4 go, which leaves at most 4 to 12.
        var old = _Days.Count(one => one < day - RememberedDays);
        _Days.RemoveRange(0, old);
        _Revenues.RemoveRange(0, old);
        // Today's empty account has to be in the list by now, since CalculateUserClass skips the
        // last entry.
        SetClass(isFirst ? UserClass.Middle : CalculateUserClass());
    }

    /// <summary>The class by what the remembered days before today have earned on average.</summary>
    public static UserClass CalculateUserClass()
    {
        var day = SessionTracker.DayCount;
        if (day <= 2) return UserClass.Middle;
        // Divides by the number of remembered active days without today, and by at least 1 when
        // only today is left. On day 5 with 0.2, 0.4, 0.3 and today's 0, it is 0.9 / 3 = 0.3.
        var average = _Revenues.SkipLast(1).Sum() / Math.Min(Math.Max(_Revenues.Count - 1, 1), day);
        // The bar moves with the day number: coefficients 0.1 and 0.5 give 0.1 * 4^0.5 = 0.2 on
        // day 4, and the average must be greater than that.
        bool Above(float[] curve) => average > curve[0] * MathF.Pow(day, curve[1]);
        var settings = TavikData.Instance;
        // Tested from the highest class down; the first bar that is passed decides.
        return Above(settings.VipUserCoefficients) ? UserClass.VIP
            : Above(settings.PowerUserCoefficients) ? UserClass.Power
            : Above(settings.MiddleUserCoefficients) ? UserClass.Middle
            : Above(settings.LowUserCoefficients) ? UserClass.Low
            : UserClass.Trash;
    }

    public static void CheckSessionLimit()
    {
        if (SessionTracker.GetSessionCount() > EarlySessions) SetEarlyClass(EarlyUserClass.Normal);
    }

    public static void CheckCampaign(ConversionData data)
    {
        // A missing campaign name gives null, which isn't true, so the class stays. The search is
        // case-sensitive.
        if (data.CampaignName?.Contains("purchase", StringComparison.Ordinal) == true) SetEarlyClass(EarlyUserClass.Potential);
    }

    /// <summary>The first rewarded ad that loads shows what advertisers would pay for this player.</summary>
    public static void EvaluateFirstRewardedFill(float revenue)
    {
        // The stored mark keeps Init from subscribing this again on later runs; the removal below
        // ends it for this one.
        Preferences.SetInt(FirstFillKey, 1);
        // A fill at or below the limit sets Normal only where there is no class yet, so it doesn't
        // lower a Potential from the campaign.
        if (revenue > RichFill) SetEarlyClass(EarlyUserClass.Potential);
        else if (EarlyClass == EarlyUserClass.None) SetEarlyClass(EarlyUserClass.Normal);
        // LogFirstFill reads the amount from Preferences, so it is stored before that listener is
        // added.
        Preferences.SetFloat(FirstFillRevenueKey, revenue);
        Attribution.AddConversionListener(LogFirstFill);
        AdCallbacks.RemovePersistentRewardedAdLoadListener(EvaluateFirstRewardedFill);
    }

    public static void LogFirstFill(ConversionData data) => Analytics.LogEvent("first_ecpm_campaign",
        new("ecpm", Preferences.GetFloat(FirstFillRevenueKey)),
        new("campaign", data.CampaignName ?? "NoCampaign"),
        new("media_source", data.MediaSource ?? "NoMediaSource"),
        new("site_id", data.SiteId ?? "NoSiteId"));

    private static List<T> Load<T>(string key) => TavikJson.ConvertTo<List<T>>(TavikJson.DeserializeOrNone(Preferences.GetString(key))) ?? [];
}
