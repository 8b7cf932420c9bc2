/*
 * Keeps the player's progress, random group, first version and ad-free and pro statuses in
 * Preferences, and tells listeners about changes. A status is worked out from storage at each
 * query, so the methods that change one compare the answers from before and after their write,
 * mostly through RaiseChanges. A temporary status is stored as its end in UTC, and CheckEnd starts
 * a wait that reports the expiry while the program runs. Init starts these waits, and on the first
 * run it also draws the group and takes over older data.
 */
using System.Globalization;
using Brio.Tavik.Admin;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.GameData.Internal;
using Brio.Tavik.Monetization.Internal;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Core;

/// <summary>
/// Who the player is as far as ads, the club and sampling care: progress, a fixed random group, the first version played,
/// and the no-ads and pro statuses, each for ever or for some days.
/// </summary>
public static class UserData
{
    /// <summary>
    /// Values on players' devices are found by these names, so a renamed key loses its value. A
    /// renamed group key would also make Init draw a new group and run Migrate again, which
    /// overwrites the progress.
    /// </summary>
    private const string GroupKey = "QEL.Group";
    private const string FirstVersionKey = "QEL.Version.First";
    private const string ProgressKey = "QEL.Progress";
    private const string NoAdsKey = "QEL.NoAds";
    private const string ProKey = "QEL.Pro";
    private const string TempNoAdsKey = "QEL.TempNoAds";
    /// <summary>
    /// Must stay different from "QEL.TempPro", which Migrate reads in another format and then
    /// deletes.
    /// </summary>
    private const string TempProKey = "QEL.TmpPro";
    private const string SocialIdKey = "QEL.FBID";
    private const string ScreenKey = "QEL.ScreenResolution";
    private const string InterDurationKey = "QEL.Inter.Duration";
    private const string RewardedDurationKey = "Qel.RWD.Duration";
    private const string LevelDurationKey = "QEL.Level.Duration";

    /// <summary>A status is taken away so long after its end.</summary>
    private static readonly TimeSpan Grace = TimeSpan.FromSeconds(10);

    /// <summary>
    /// The waits for the ends of the two temporary statuses; CheckEnd stops the old one before it
    /// starts another, so each status has one at most.
    /// </summary>
    private static Routine? _noAdsCheck;
    private static Routine? _proCheck;
    /// <summary>
    /// Until SetLastLevel is called, no level can be above this limit.
    /// </summary>
    private static int _lastLevel = int.MaxValue;
    private static bool _countsDurations;
    private static Action<int>? _progressListeners;
    private static Action<bool>? _proListeners;
    private static Action<bool>? _noAdsListeners;
    private static Action<bool>? _noAdsPermanentListeners;
    private static Action? _lastLevelListeners;

    /// <summary>
    /// Meant for one call in a run: a second would add the two status listeners again.
    /// </summary>
    public static void Init()
    {
        CheckScreen();
        CheckTempNoAds();
        CheckTempPro();
        AddNoAdsStatusListener(OnNoAdsChanged);
        AddProStatusListener(OnProChanged);
        SessionSummarizer.AddSessionSummaryLoggedListener(RestartDurations);
        Analytics.SetUserProperty("active_store", NativeData.InstallSource.ToString().ToLowerInvariant());
        if (!Preferences.Has(FirstVersionKey))
        {
            Analytics.SetUserProperty("first_version", Services.Device.AppVersion);
            Preferences.SetString(FirstVersionKey, Services.Device.AppVersion);
        }
        // A stored group also marks the older data as taken over, so Migrate runs only when the
        // group is drawn.
        if (Preferences.Has(GroupKey)) return;
        // Development builds get group 0, which GroupIncludes accepts for every limit above 0. For
        // the others the remainder keeps the group within 0 to 99.
        Preferences.SetInt(GroupKey, Services.Device.IsDevelopmentBuild ? 0 : Dice.Range(0, 10000) % 100);
        Migrate();
    }

    // ---- status ------------------------------------------------------------------------------------------------

    /// <summary>No ads for this player: a tester said so, or the player paid for it, has it for some days, or is pro.</summary>
    public static bool HasNoAds() =>
        SuperUser.HasForcedAdsStatus() ? !SuperUser.GetForcedAds() : HasTempNoAds() || HasPermanentNoAds() || HasPro();

    public static bool HasTempNoAds() => Lasts(TempNoAdsKey);

    public static bool HasPermanentNoAds() => Preferences.GetInt(NoAdsKey) == 1;

    public static bool HasPro() => HasTempPro() || Preferences.GetInt(ProKey) == 1;

    public static bool HasTempPro() => Lasts(TempProKey);

    /// <summary>0 to 99, drawn once for each install.</summary>
    public static int GetGroup() => Preferences.GetInt(GroupKey);

    /// <summary>True for that many of a hundred players, always the same ones.</summary>
    public static bool GroupIncludes(int limit) => GetGroup() < limit;

    /// <summary>The highest level reached.</summary>
    public static int GetProgress() => Preferences.GetInt(ProgressKey);

    public static string GetFirstVersion() => Preferences.GetString(FirstVersionKey);

    /// <summary>The player still has the version that was installed first.</summary>
    public static bool IsNewUser() => !Preferences.Has(FirstVersionKey) || GetFirstVersion() == Services.Device.AppVersion;

    /// <summary>The player's id in the social network; empty if there is none.</summary>
    public static string GetFBID() => Preferences.GetString(SocialIdKey);

    public static void SetFBID(string id) => Preferences.SetString(SocialIdKey, id);

    // Seconds since the last session summary.

    public static float GetInterDuration() => Preferences.GetFloat(InterDurationKey);

    public static float GetRewardedDuration() => Preferences.GetFloat(RewardedDurationKey);

    public static float GetLevelDuration() => Preferences.GetFloat(LevelDurationKey);

    // ---- changes -----------------------------------------------------------------------------------------------

    public static void SetNoAds() => SetPermanentNoAds(on: true);

    public static void RevokeNoAds() => SetPermanentNoAds(on: false);

    public static void SetPro() => SetPermanentPro(on: true);

    public static void RevokePro() => SetPermanentPro(on: false);

    /// <summary>Grants days without ads, or adds them to those that are left.</summary>
    public static void SetTempNoAds(float days) => Grant(TempNoAdsKey, days, CheckTempNoAds, "no ads");

    /// <summary>Grants days in the club, or adds them to those that are left.</summary>
    public static void SetTempPro(float days) => Grant(TempProKey, days, CheckTempPro, "pro");

    /// <summary>Records a level reached; only testers may fall back.</summary>
    public static void SetProgress(int progress)
    {
        // With a last level of 50 and a progress of 10, 12 is stored, 51 is dropped for everyone,
        // and 10 or 8 is dropped unless the tester mode is active.
        if (progress > _lastLevel || (progress <= GetProgress() && !SuperUser.IsActive())) return;
        Preferences.SetInt(ProgressKey, progress);
        // The last level calls only its own listeners; the progress listeners don't hear of it.
        if (progress == _lastLevel) _lastLevelListeners.SafeInvoke();
        else _progressListeners.SafeInvoke(progress);
    }

    /// <summary>The level at which the last-level listeners are called.</summary>
    public static void SetLastLevel(int level)
    {
        // A negative level keeps the old limit. Only later SetProgress calls look at the limit, so
        // setting one that the player has already reached calls nobody.
        if (level >= 0) _lastLevel = level;
    }

    // ---- listeners ---------------------------------------------------------------------------------------------

    public static void AddProgressListener(Action<int> listener) => _progressListeners += listener;

    public static void RemoveProgressListener(Action<int> listener) => _progressListeners -= listener;

    public static void AddProStatusListener(Action<bool> listener) => _proListeners += listener;

    public static void RemoveProStatusListener(Action<bool> listener) => _proListeners -= listener;

    /// <summary>
    /// Follows the combined answer of HasNoAds, so gaining or losing pro can call these listeners
    /// too.
    /// </summary>
    public static void AddNoAdsStatusListener(Action<bool> listener) => _noAdsListeners += listener;

    public static void RemoveNoAdsStatusListener(Action<bool> listener) => _noAdsListeners -= listener;

    public static void AddNoAdsPermanentStatusListener(Action<bool> listener) => _noAdsPermanentListeners += listener;

    public static void RemoveNoAdsPermanentStatusListener(Action<bool> listener) => _noAdsPermanentListeners -= listener;

    public static void AddLastLevelReachedListener(Action listener) => _lastLevelListeners += listener;

    public static void RemoveLastLevelReachedListener(Action listener) => _lastLevelListeners -= listener;

    // ---- start -------------------------------------------------------------------------------------------------

    private static void CheckScreen()
    {
        var (width, height) = ((int)Stage.Pixels.X, (int)Stage.Pixels.Y);
        var size = $"{width}x{height}";
        // The fallback "0x0" makes the first run report its size; after that only a different size
        // is reported, and a turned screen counts as different.
        if (size == Preferences.GetString(ScreenKey, "0x0")) return;
        Preferences.SetString(ScreenKey, size);
        // The cast keeps the fraction: 1080x2400 gives about 2.22, where whole numbers would give
        // 2.
        Analytics.LogEvent("screen_resolution", new("x", width), new("y", height), new("ratio", (float)height / width));
    }

    /// <summary>Takes over what versions without this class stored.</summary>
    private static void Migrate()
    {
        Preferences.SetInt(ProgressKey, Preferences.GetInt("level"));
        if (Preferences.GetInt("noad") == 1) Preferences.SetInt(NoAdsKey, 1);
        if (Preferences.GetInt("pro") == 1) Preferences.SetInt(ProKey, 1);
        if (Preferences.GetString("facebookid") is { Length: > 0 } id) SetFBID(id);
        var oldEnd = Preferences.GetString("QEL.TempPro");
        // The old end was written in local time without a zone, so the offset valid at that moment
        // is subtracted: 14:00 in a zone two hours ahead is stored as 12:00 UTC. An empty or
        // differently formed text is passed over.
        if (DateTime.TryParseExact(oldEnd, "yyyyMMddHHmmss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var end))
            Preferences.SetString(TempNoAdsKey, UtcText.Write(end - Clock.Zone.GetUtcOffset(end)));
        // Deleted only after their values were copied; "level" is read above but stays stored.
        foreach (var old in new[] { "noad", "pro", "facebookid", "QEL.TempPro" }) Preferences.Delete(old);
    }

    private static void RestartDurations()
    {
        Preferences.SetFloat(InterDurationKey, 0);
        Preferences.SetFloat(RewardedDurationKey, 0);
        Preferences.SetFloat(LevelDurationKey, 0);
        // This method runs again for later summaries. Without the flag the listeners would be
        // added each time, and every duration would be counted more than once.
        if (_countsDurations) return;
        _countsDurations = true;
        BaseInterstitialController.AddAdDurationListener(AddInterDuration);
        BaseRewardedController.AddAdDurationListener(AddRewardedDuration);
        Analytics.AddLevelDurationEventListener(AddLevelDuration);
    }

    private static void AddInterDuration(float seconds) => AddDuration(InterDurationKey, seconds);

    private static void AddRewardedDuration(float seconds) => AddDuration(RewardedDurationKey, seconds);

    private static void AddLevelDuration(float seconds) => AddDuration(LevelDurationKey, seconds);

    /// <summary>
    /// The sum is kept in storage and not in a field, so it outlasts a restart and grows until the
    /// next summary sets it to 0.
    /// </summary>
    private static void AddDuration(string key, float seconds) => Preferences.SetFloat(key, Preferences.GetFloat(key) + seconds);

    // ---- statuses that end -------------------------------------------------------------------------------------

    private static void OnNoAdsChanged(bool on)
    {
        // After a grant the wait is already running; the repeated check merely replaces it.
        if (on) CheckTempNoAds();
    }

    private static void OnProChanged(bool on)
    {
        if (on) CheckTempPro();
    }

    private static void CheckTempNoAds() => CheckEnd(TempNoAdsKey, ref _noAdsCheck, CheckTempNoAds, "no ads");

    private static void CheckTempPro() => CheckEnd(TempProKey, ref _proCheck, CheckTempPro, "pro");

    /// <summary>Tells the listeners when a status has ended. Its end stays stored, since the clock may be wrong.</summary>
    private static void CheckEnd(string key, ref Routine? check, Action again, string name)
    {
        // Otherwise each further grant would leave one more wait running, and the same expiry
        // could be handled several times.
        check?.Stop();
        // A status that ended while the program was closed leaves here, without a call to the
        // listeners.
        if (!Lasts(key)) return;
        var left = End(key) - Clock.UtcNow;
        Log.Info(Tag.ADS, $"Temporary {name} status remaining time: {left}");
        // Lasts stays true for the grace time after the end, so the wait includes it: with 60
        // seconds left it takes 70, and then Lasts is false.
        check = CoroutineManager.InvokeAfterSecondsRealtime(() =>
        {
            if (!Lasts(key))
            {
                Log.Info(Tag.ADS, $"Temporary {name} status expired");
                // The state before the expiry is rebuilt, as it can't be read any more. For the
                // ad-free key Pro is today's answer, so the pro listeners stay silent; for the pro
                // key it is true, and they are called unless permanent pro remains.
                RaiseChanges((Pro: key == TempProKey || HasPro(), NoAds: true));
            }
            // If the end was moved or the clock set back, this waits for the rest. A lambda can't
            // capture the ref parameter, so the next wait is started through the method that
            // passes the field.
            again();
        }, (float)(left + Grace).TotalSeconds);
    }

    private static void Grant(string key, float days, Action check, string name)
    {
        var before = (Pro: HasPro(), HasNoAds());
        // Days are added to an end that is still ahead: 3 days left and 7 granted make 10. After
        // the end they count from now.
        var start = End(key) > Clock.UtcNow ? End(key) : Clock.UtcNow;
        // AddDays throws beyond DateTime.MaxValue, so a huge grant is cut to that value.
        var end = days < (DateTime.MaxValue - start).Days ? start.AddDays(days) : DateTime.MaxValue;
        // Negative days shorten a status: with 3 days left, -1 leaves 2, while -5 is refused and
        // the stored end stays as it was.
        if (end < Clock.UtcNow)
        {
            Log.Error(Tag.ADS, "End date is in the past. Revoke instead.");
            return;
        }
        Preferences.SetString(key, UtcText.Write(end));
        // Needed even though the status listeners check too: if the player already had the status
        // in another way, RaiseChanges calls nobody and no wait would start.
        check();
        RaiseChanges(before);
        if (HasPro() != before.Pro) Log.Info(Tag.ADS, "Status changed: Pro status set");
        Log.Info(Tag.ADS, $"Temporary {name} status has been granted. Remaining time: {end - Clock.UtcNow}");
    }

    /// <summary>
    /// Grace is compared with the difference and not added to the end, since Grant can store an end
    /// so late that the sum would overflow. An end still ahead gives a negative difference, which
    /// counts as lasting.
    /// </summary>
    private static bool Lasts(string key) => Clock.UtcNow - End(key) < Grace;

    // An unreadable end is one that has passed.
    private static DateTime End(string key) => UtcText.Read(Preferences.GetString(key)) ?? default;

    // ---- statuses for ever -------------------------------------------------------------------------------------

    private static void SetPermanentNoAds(bool on)
    {
        var (hadNoAds, had) = (HasNoAds(), HasPermanentNoAds());
        Preferences.SetInt(NoAdsKey, on ? 1 : 0);
        if (HasNoAds() != hadNoAds)
        {
            _noAdsListeners.SafeInvoke(HasNoAds());
            Log.Info(Tag.ADS, "Status changed: No Ads status " + (on ? "set" : "removed"));
        }
        // Compared separately, because for a pro player the permanent status can change while
        // HasNoAds stays true.
        if (had != on) _noAdsPermanentListeners.SafeInvoke(on);
    }

    private static void SetPermanentPro(bool on)
    {
        var before = (Pro: HasPro(), HasNoAds());
        Preferences.SetInt(ProKey, on ? 1 : 0);
        // HasNoAds reads the pro key only through HasPro, so if that is unchanged there is nothing
        // to report, as when permanent pro is revoked while temporary days remain.
        if (HasPro() == before.Pro) return;
        RaiseChanges(before);
        Log.Info(Tag.ADS, "Status changed: Pro status " + (on ? "set" : "removed"));
    }

    /// <summary>
    /// The caller must read the earlier state ahead of its write. With no forced ads status, pro
    /// for a player who had neither calls both lists, pro first; ad-free days for a pro player call
    /// none.
    /// </summary>
    private static void RaiseChanges((bool Pro, bool NoAds) before)
    {
        if (HasPro() != before.Pro) _proListeners.SafeInvoke(HasPro());
        if (HasNoAds() != before.NoAds) _noAdsListeners.SafeInvoke(HasNoAds());
    }
}
