/*
 * Collects player events and properties and passes them to the analytics service, keeping them in
 * two queues while AnalyticsBackend.Initialized is false. AnalyticsBackend.Init calls Init first,
 * which loads the property configs and the values saved by an earlier run, and calls
 * SubmitQueuedObjects once the service is ready. The specialised Log methods build a name and
 * parameters and end in LogEvent, which samples, attaches properties and sends. SetUserProperty
 * fills the dictionary from which LogEvent takes those attached properties. Some milestones also
 * go straight to Attribution and SocialNetwork, past the queues here.
 */
using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData.Internal;
using Brio.Tavik.Monetization;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>
/// Reports events and properties of the player. What comes before the service is ready waits and follows in order;
/// what is sent is sampled (<see cref="EventRate"/>) and carries the properties that belong to the event.
/// </summary>
public static class Analytics
{
    /// <summary>
    /// Holds the whole property dictionary as JSON: SaveProperties writes it and Init reads it
    /// back.
    /// </summary>
    private const string UserPropertiesKey = "QEL.UserProperties";
    /// <summary>
    /// The name of the AdType member is appended, as in "QEL.ImpressionCount.Rewarded", so renaming
    /// a member starts its count anew.
    /// </summary>
    private const string ImpressionCountKey = "QEL.ImpressionCount.";
    /// <summary>
    /// Set to 1 for a new player and not cleared here, so later runs still see that this player's
    /// retention is to be reported.
    /// </summary>
    private const string RetentionKey = "QEL.RetentionEligibility";

    private static readonly int[] RetentionDays = [1, 3, 7, 14, 30, 60, 90, 180];

    /// <summary>
    /// Holds the calls as they were made; sampling and attached properties are decided only when
    /// SubmitQueuedObjects replays them.
    /// </summary>
    private static readonly Queue<(string Name, EventParam[] Parameters)> _QueuedEvents = [];
    private static readonly Queue<(string Name, string? Value)> _QueuedUserProperties = [];
    /// <summary>
    /// The current values of configured properties, including those that aren't set at the service;
    /// events take their "UP_" parameters from here.
    /// </summary>
    private static readonly Dictionary<string, string> _UserPropertyDict = [];
    /// <summary>
    /// Maps an event name to the names of the properties it carries. Values are not cached, so an
    /// event gets the one that holds when it is logged.
    /// </summary>
    private static readonly Dictionary<string, string[]> _UserPropertyTargetEventsCache = [];
    /// <summary>
    /// Replaced as a whole by ReadPropertyConfigs. A name missing here can't be set:
    /// SetUserProperty clears it instead.
    /// </summary>
    private static Dictionary<string, UserPropertyConfig> _UserPropertyConfigDict = [];
    private static Action<float>? _LevelDurationEvent;

    // ---- events ------------------------------------------------------------------------------------------------

    public static void LogEvent(string name, params EventParam[] parameters)
    {
        if (!AnalyticsBackend.Initialized)
        {
            _QueuedEvents.Enqueue((name, parameters));
            Log.Warning(Tag.DATA, "Backend not initialized, queued event: " + name);
            return;
        }
        // Judges only the caller's parameters, since the attached properties are added further
        // down.
        if (!EventRate.CheckBackendEvent(name, parameters))
        {
            Log.InfoSilent(Tag.DATA, $"Skipped logging event {name} because of log rate cap.");
            return;
        }
        EventParam[] all = [.. parameters, .. AttachedProperties(name)];
        if (Log.CompareLevel(LogLevel.Info))
            Log.Info(Tag.DATA, "Event is logged: " + name + (all.Length == 0 ? "" : $" ({TavikJson.Serialize(all)})"));
        // A development build gets as far as the log line above, but sends nothing.
        if (Services.Device.IsDevelopmentBuild) return;
        // A parameter without a value turns into null, and OfType drops it, so the service gets
        // the event without that key.
        Services.Analytics.Log(name, [.. all.Select(parameter => parameter.ToBackendParameter()).OfType<KeyValuePair<string, object>>()]);
    }

    public static void LogLevelStartEvent(string mode, int levelId, EventParam[]? extras = null) =>
        LogEvent("level_started", [new("mode", mode), new("id", levelId), .. extras ?? []]);

    public static void LogLevelEndEvent(string mode, int levelId, bool success, float duration, EventParam[]? extras = null) =>
        LogLevelEnd([new("mode", mode)], levelId, success, duration, extras);

    /// <summary>
    /// For games without modes: the event has no "mode" parameter at all, rather than an empty one.
    /// </summary>
    public static void LogLevelEndEvent(int levelId, bool success, float duration, EventParam[]? extras = null) =>
        LogLevelEnd([], levelId, success, duration, extras);

    public static void LogLastLevelPlayedEvent(EventParam[]? extras = null)
    {
        LogEvent("last_level_played", [new("level", UserData.GetProgress()), .. extras ?? []]);
        Attribution.LogEvent("Last_Level_Played");
    }

    public static void LogGameCurrencyChangeEvent(string screen, string currency, int value, string reason, EventParam[]? extras = null) =>
        LogEvent("game_currency_change", [new("screen", screen), new("cur", currency), new("value", value), new("reason", reason), .. extras ?? []]);

    /// <summary>
    /// Here "value" is the change and "final" the balance after it. The type of the fourth
    /// argument, int or string, picks between the two overloads.
    /// </summary>
    public static void LogGameCurrencyChangeEvent(string screen, string currency, int diffValue, int finalValue, string reason, EventParam[]? extras = null) =>
        LogEvent("game_currency_change",
            [new("screen", screen), new("cur", currency), new("value", diffValue), new("final", finalValue), new("reason", reason), .. extras ?? []]);

    /// <summary>
    /// The impression is logged before it is counted, so an attached "RewardedSeen" still has the
    /// previous count, while the milestones below compare with the new one. With 10 in a list, the
    /// tenth rewarded ad logs "Rewarded_Reached_10". Kinds other than Rewarded and Inter are
    /// counted but have no milestones here.
    /// </summary>
    public static void LogFullscreenAdImpressionEvent(AdType adType, float cpm, string screen)
    {
        LogEvent(adType + "_Impression", new("cpm", cpm), new("screen", screen));
        var count = CountImpression(adType);
        var settings = TavikData.Instance;
        if (adType == AdType.Rewarded)
        {
            if (settings.BackendRewardedEventLevels.Contains(count)) LogEvent("Rewarded_Reached_" + count);
            if (settings.SocialRewardedEventLevels.Contains(count)) SocialNetwork.LogEvent("rewarded_reached_" + count);
            if (settings.AttributorRewardedEventLevels.Contains(count)) Attribution.LogEvent("rewarded_reached_" + count);
        }
        else if (adType == AdType.Inter)
        {
            if (settings.BackendInterstitialEventLevels.Contains(count)) LogEvent("Inter_Reached_" + count);
            if (settings.SocialInterstitialEventLevels.Contains(count)) SocialNetwork.LogEvent("inter_reached_" + count);
        }
    }

    public static void LogBannerImpressionEvent(float cpm)
    {
        // The cpm is the price of a thousand impressions, so one is worth a thousandth: a cpm of
        // 2.5 gives a revenue of 0.0025.
        LogEvent("Banner_Impression", new("cpm", cpm), new("revenue", cpm / 1000));
        CountImpression(AdType.Banner);
    }

    public static void LogInterAdAttemptEvent(AdType adType, string screen, AdAttemptResult result) =>
        LogFullscreenAdAttemptEvent(adType, screen, (int)result);

    public static void LogRewardedAdAttemptEvent(AdType adType, string screen, RewardedAttemptResult result) =>
        LogFullscreenAdAttemptEvent(adType, screen, (int)result);

    /// <summary>
    /// The enum's name starts the event name, as in "Inter_Attempt", so renaming a member changes
    /// what is reported. The result travels as a bare number, which makes the enum's numeric values
    /// part of the report too.
    /// </summary>
    public static void LogFullscreenAdAttemptEvent(AdType adType, string screen, int result) =>
        LogEvent(adType + "_Attempt", new("screen", screen), new("status", result));

    public static void LogAdLoadedEvent(AdType adType, string network, double revenue) =>
        LogEvent(adType + "_Loaded", new("network", network), new("revenue", revenue));

    public static void LogAdRequestEvent(AdType adType, double ceiling) => LogEvent(adType + "_Request", new EventParam("ceiling", ceiling));

    public static void LogAdClickEvent(AdType adType) => LogEvent(adType + "_Clicked");

    public static void LogIAPEvent(string transactionId, string productName, float localRevenue, string localCurrency, float usdRevenue)
    {
        // The service supplies its own key names for value, currency and transaction, so the
        // purchase arrives under the keys it knows. The local price goes there, and the dollar
        // amount is a separate "usd" parameter.
        var service = Services.Analytics;
        LogEvent("IAP", new("name", productName), new("usd", usdRevenue),
            new(service.ValueKey, localRevenue), new(service.CurrencyKey, localCurrency), new(service.TransactionKey, transactionId));
    }

    /// <summary>The result is one of the shop's codes.</summary>
    public static void LogIAPAttemptEvent(string productId, Enum result) =>
        LogEvent("IAP_Attempt", new("productId", productId), new("status", Convert.ToInt32(result, CultureInfo.InvariantCulture)));

    public static void LogSupportMailId() => LogEvent("support_mail_composed", new EventParam("id", Services.Device.UniqueId));

    /// <summary>Called with the seconds that a level took, after each level's end.</summary>
    public static void AddLevelDurationEventListener(Action<float> listener) => _LevelDurationEvent += listener;

    /// <summary>
    /// Needs a delegate equal to the one added; a lambda written out a second time is a different
    /// one and removes nothing.
    /// </summary>
    public static void RemoveLevelDurationEventListener(Action<float> listener) => _LevelDurationEvent -= listener;

    /// <summary>How many ads of a kind this player has ever seen.</summary>
    public static int GetImpressionCount(AdType adType) => Preferences.GetInt(ImpressionCountKey + adType);

    // ---- properties --------------------------------------------------------------------------------------------

    /// <summary>Sets a property of the player; one that the remote values don't know, and an empty one, is cleared.</summary>
    public static void SetUserProperty(string name, string? value)
    {
        if (!AnalyticsBackend.Initialized)
        {
            // The value isn't in the dictionary yet, so it is neither attached to events nor saved
            // until the queue is replayed.
            _QueuedUserProperties.Enqueue((name, value));
            return;
        }
        if (string.IsNullOrEmpty(value) || !_UserPropertyConfigDict.TryGetValue(name, out var config))
        {
            _UserPropertyDict.Remove(name);
            Services.Analytics.SetProperty(name, null);
            Log.WarningSilent(Tag.DATA, name + " is a null user property");
            return;
        }
        // The old value has to be read, and the change logged, before the dictionary is
        // overwritten. Going from "4" to "5" logs value 5 and old 4, and if the property is
        // attached to that event, it still shows 4. On a first value old is null and is left out
        // when sent.
        var old = _UserPropertyDict.GetValueOrDefault(name);
        if (config.logChanges && old != value) LogEvent("UP_changed_" + name, new("value", value), new("old", old));
        _UserPropertyDict[name] = value;
        // Without isProperty the value stays in the dictionary only, where events can still carry
        // it.
        if (!config.isProperty) return;
        Services.Analytics.SetProperty(name, value);
        Log.Info(Tag.DATA, $"Setting user property {name}: {value}");
    }

    /// <summary>
    /// The invariant culture keeps the text the same on every device; in the double overload, 0.5
    /// would otherwise become "0,5" in some languages. An int argument comes to this overload.
    /// </summary>
    public static void SetUserProperty(string name, long value) => SetUserProperty(name, value.ToString(CultureInfo.InvariantCulture));

    public static void SetUserProperty(string name, double value) => SetUserProperty(name, value.ToString(CultureInfo.InvariantCulture));

    // ---- start -------------------------------------------------------------------------------------------------

    /// <summary>Takes up what the last run knew of the player and listens for what is reported by itself.</summary>
    public static void Init()
    {
        // The configs have to be there before properties are set, because an unknown name is
        // cleared.
        ReadPropertyConfigs();
        RemoteConfigManager.AddFetchListener(ReadPropertyConfigs);
        // AnalyticsBackend.Init runs this before it asks for the service, so the stored values
        // wait in the queue. Values set later in the run stand behind them and win.
        foreach (var (name, value) in TavikJson.DeserializeOrNone(Preferences.GetString(UserPropertiesKey)).DictValue)
            SetUserProperty(name, value.StringValue);
        SessionTracker.AddPauseListener(SaveProperties);
        UserData.AddProgressListener(LogUserMadeProgressEvent);
        // The flag is written first so that the check below already holds in the player's first
        // run; in later runs the stored flag alone decides.
        if (UserData.IsNewUser()) Preferences.SetInt(RetentionKey, 1);
        if (Preferences.GetInt(RetentionKey) == 1) SessionTracker.AddNewDayStartListener(LogRetentionEvent);
        CoroutineManager.InvokeAfterSecondsRealtime(LogStore, 5);
    }

    /// <summary>Sends what has waited for the service: properties first, each in its order.</summary>
    public static void SubmitQueuedObjects()
    {
        while (_QueuedUserProperties.TryDequeue(out var property)) SetUserProperty(property.Name, property.Value);
        while (_QueuedEvents.TryDequeue(out var queued)) LogEvent(queued.Name, queued.Parameters);
    }

    public static void LogUserMadeProgressEvent(int progress)
    {
        var settings = TavikData.Instance;
        if (settings.AttributorProgressEventLevels.Contains(progress)) Attribution.LogEvent("level_reached_" + progress);
        if (settings.BackendProgressEventLevels.Contains(progress)) LogEvent("level_reached_" + progress);
        // With a divisor of 10, progress 20 logs "level_recurred_10" with level 20, and 25 logs
        // nothing. A zero is skipped because the remainder would throw.
        foreach (var divisor in settings.BackendRecurringProgressEventLevels)
            if (divisor != 0 && progress % divisor == 0) LogEvent("level_recurred_" + divisor, new EventParam("level", progress));
        if (settings.SocialProgressEventLevels.Contains(progress)) SocialNetwork.LogEvent("level_reached_" + progress);
        // Set last, so the events above that carry "currentLevel" still show the level before this
        // one.
        SetUserProperty("currentLevel", progress);
    }

    public static void LogRetentionEvent(int activeDays, int totalDays)
    {
        // Only an exact day counts: 7 logs "retention_7", 8 logs nothing.
        if (RetentionDays.Contains(totalDays)) LogEvent("retention_" + totalDays);
    }

    /// <summary>Reports the store of a fresh install, unless it is one of the two large ones.</summary>
    public static void LogStore()
    {
        if (!SessionTracker.IsFirstSessionEver || !SessionTracker.IsNewSession) return;
        if (NativeData.InstallSource is var store and not (Store.AppStore or Store.PlayStore))
        {
            var name = store.ToString().ToLowerInvariant() + "_store";
            // Each service applies its own sample rates, so one may get this event while the other
            // skips it.
            Attribution.LogEvent(name);
            LogEvent(name);
        }
    }

    /// <summary>
    /// A null result becomes an empty dictionary, under which SetUserProperty clears whatever it is
    /// given.
    /// </summary>
    private static void ReadPropertyConfigs() =>
        _UserPropertyConfigDict = RC.QEL_user_property_configs.GetJsonDictionary<UserPropertyConfig>() ?? [];

    // Until the service is ready this run's values still wait, and the stored ones are all there is.
    private static void SaveProperties(bool paused)
    {
        // Runs on going into pause, not on coming back. The whole dictionary is written, so a
        // property cleared in this run is gone from the stored text too.
        if (paused && AnalyticsBackend.Initialized) Preferences.SetString(UserPropertiesKey, TavikJson.Serialize(_UserPropertyDict));
    }

    /// <summary>
    /// Success is sent as 1 and failure as -1. The listeners hear of both, even when sampling has
    /// skipped the event.
    /// </summary>
    private static void LogLevelEnd(EventParam[] mode, int levelId, bool success, float duration, EventParam[]? extras)
    {
        LogEvent("level_advanced", [.. mode, new("id", levelId), new("status", success ? 1 : -1), new("dur", duration), .. extras ?? []]);
        _LevelDurationEvent.SafeInvoke(duration);
    }

    /// <summary>
    /// The new count is stored, set as a property such as "BannerSeen", and returned for the
    /// milestones: a stored 9 becomes 10 in all three places.
    /// </summary>
    private static int CountImpression(AdType adType)
    {
        var count = GetImpressionCount(adType) + 1;
        Preferences.SetInt(ImpressionCountKey + adType, count);
        SetUserProperty(adType + "Seen", count);
        return count;
    }

    private static IEnumerable<EventParam> AttachedProperties(string name)
    {
        // The equality test is needed beside the pattern test, because CheckMatch refuses a
        // pattern without "*". A target "level_*" fits "level_started"; a plain "level_started"
        // fits only through equality.
        if (!_UserPropertyTargetEventsCache.TryGetValue(name, out var properties))
            _UserPropertyTargetEventsCache[name] = properties =
            [
                .. from config in _UserPropertyConfigDict
                   from target in config.Value.targetEvents
                   where target == name || EventRate.CheckMatch(name, target)
                   select config.Key
            ];
        // A configured property may have no value at the moment; it is left out rather than sent
        // empty.
        return from property in properties
               where _UserPropertyDict.ContainsKey(property)
               select new EventParam("UP_" + property, _UserPropertyDict[property]);
    }
}
