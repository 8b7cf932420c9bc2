/*
 * Collects a session's revenue in Preferences, where it outlasts the process, and reports it when
 * the next session starts. LogSummary sends the analytics event, tells the listeners and schedules
 * LogAttributionSummary five seconds later. That second step sends the ad revenue to attribution
 * and only then clears the amounts and notes the level at which the new account begins.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.GameData.Internal;

/// <summary>Reports each session when the next one starts: what it earned, how long it was and how far the player came.</summary>
public static class SessionSummarizer
{
    private const string Name = "Session_Summary";
    private const string FirstLevelKey = "QEL.Session.FirstLevel";
    private const string AdRevenueKey = "QEL.Session.AdRevenue";
    private const string PurchasesKey = "QEL.Session.IAPRevenue";

    private static bool isSessionSummaryLogged;
    private static Action? _sessionSummaryLoggedEvent;

    public static void Init()
    {
        // 0 means that no first level is stored yet. Later values come from LogAttributionSummary,
        // so a restart in the middle of a session keeps the level it began with.
        if (Preferences.GetInt(FirstLevelKey) == 0) Preferences.SetInt(FirstLevelKey, UserData.GetProgress());
        RevenueTracker.AddRevenueAddedListener(AddSessionRevenue);
        SessionTracker.AddSessionStartListener(LogSummary);
        // The listener serves sessions that start later in this run; the one already open at this
        // point needs the direct call.
        if (SessionTracker.IsNewSession) LogSummary();
    }

    /// <summary>Called after every summary; at once, and only then, if this run has already logged one.</summary>
    public static void AddSessionSummaryLoggedListener(Action listener)
    {
        if (isSessionSummaryLogged) listener.SafeInvoke();
        else _sessionSummaryLoggedEvent += listener;
    }

    public static void RemoveSessionSummaryLoggedListener(Action listener) => _sessionSummaryLoggedEvent -= listener;

    public static void AddSessionRevenue(RevenueType type, float revenue)
    {
        // Purchases and ad revenue are kept apart, as the summary reports them separately. Other
        // revenue types are left out of both.
        if (type == RevenueType.IAP) Preferences.SetFloat(PurchasesKey, Preferences.GetFloat(PurchasesKey) + revenue);
        else if (type is RevenueType.Banner or RevenueType.Inter or RevenueType.Rewarded)
            Preferences.SetFloat(AdRevenueKey, Preferences.GetFloat(AdRevenueKey) + revenue);
    }

    public static void LogSummary()
    {
        // The first session has no earlier one to report. Its amounts stay stored until the second
        // session starts.
        if (SessionTracker.IsFirstSessionEver) return;
        // The ad times are reported on their own and also added to the session length: 300 with 30
        // and 45 of ads gives a time of 375.
        var (inter, rewarded) = (UserData.GetInterDuration(), UserData.GetRewardedDuration());
        Analytics.LogEvent(Name,
            new("value", Preferences.GetFloat(AdRevenueKey)),
            new("value_iap", Preferences.GetFloat(PurchasesKey)),
            new("currency", "USD"),
            new("time", SessionTracker.PreviousSessionLength + inter + rewarded),
            new("f_lvl", Preferences.GetInt(FirstLevelKey)),
            new("l_lvl", UserData.GetProgress()),
            new("uday", SessionTracker.GetActiveDayCount()),
            new("inter_duration", inter),
            new("rewarded_duration", rewarded),
            new("level_duration", UserData.GetLevelDuration()));
        isSessionSummaryLogged = true;
        _sessionSummaryLoggedEvent.SafeInvoke();
        CoroutineManager.InvokeAfterSeconds(LogAttributionSummary, 5);
    }

    private static void LogAttributionSummary()
    {
        // Both events read the same stored amounts, so clearing has to wait until this one is
        // sent. Rounding keeps five decimals: 0.1234567 becomes 0.12346.
        Attribution.LogEvent(Name, new("af_revenue", Math.Round((double)Preferences.GetFloat(AdRevenueKey), 5)), new("af_currency", "USD"));
        Preferences.SetFloat(AdRevenueKey, 0);
        Preferences.SetFloat(PurchasesKey, 0);
        Preferences.SetInt(FirstLevelKey, UserData.GetProgress());
    }
}
