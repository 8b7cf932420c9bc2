using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Privacy.Internal;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Privacy;

/// <summary>
/// Decides whether the player has to be asked for consent, waits for the answer and keeps it. Ads and the social network
/// start only when that is over.
/// </summary>
public static class PrivacyManager
{
    public const string GDPR_STATUS_KEY = "QEP.GDPRStatus";
    public const string CONSENTED_IDFA_KEY = "QEL.ConsentedIDFA";
    public const string LAST_IDFA_KEY = "QEL.LastIDFA";

    // Keys of the consent standards; ad networks read them.
    private const string SubjectToRulesKey = "IABConsent_SubjectToGDPR";
    private const string ConsentKey = "IABConsent_ConsentString";
    private const string UsPrivacyKey = "IABUSPrivacy_String";
    private const string MediationKey = "MedvaraGDPR";

    private static BasePrivacyManager? _instance;
    private static bool _applied;

    public static BasePrivacyManager Instance => _instance ??= ReflectionHelper.GetServiceInstance<BasePrivacyManager>("PrivacyManager");

    /// <summary>The place whose rules hold: the device's region until the look-up has answered.</summary>
    public static LocationData LocationData { get; private set; }

    private static bool consentButtonClicked;
    private static bool consented;

    /// <summary>The player has answered, now or anew in the settings; the answer is stored.</summary>
    public static event Action? Answered;

    public static void Init()
    {
        LocationData = new(PreciseLocale.GetRegion(), "", false);
        GeoLocation.RequestCountryCodeAsync(location => LocationData = location, 4);
        Instance.GetAdIdAsync(HandleAdvertisingIdentifierCallback);
    }

    public static ConsentStatus GetStatus() => (ConsentStatus)Preferences.GetInt(GDPR_STATUS_KEY);

    public static void SetStatus(ConsentStatus status) => Preferences.SetInt(GDPR_STATUS_KEY, (int)status);

    /// <summary>The advertising id that the device reported last; may be empty.</summary>
    public static string GetIDFA() => Preferences.GetString(LAST_IDFA_KEY);

    public static void SetIDFA(string id) => Preferences.SetString(LAST_IDFA_KEY, id);

    /// <summary>The advertising id for which the player consented.</summary>
    public static string GetConsentedIDFA() => Preferences.GetString(CONSENTED_IDFA_KEY);

    public static void SetConsentedIDFA(string id) => Preferences.SetString(CONSENTED_IDFA_KEY, id);

    public static string GetCCPAString() => Preferences.GetString(UsPrivacyKey);

    public static void SetCCPAString(string text) => Preferences.SetString(UsPrivacyKey, text);

    /// <summary>Whether the rules of the place want an answer that isn't there, or was given for another device.</summary>
    public static bool ConsentShouldBeRequested()
    {
        Log.Info(Tag.ADS, "User region is " + LocationData.CountryCode);
        var applicable = Instance.IsGDPRApplicable(LocationData);
        Preferences.SetString(SubjectToRulesKey, applicable ? "1" : "0");
        if (applicable) return Instance.ConsentShouldBeRequested() ?? GetConsentedIDFA() != GetIDFA();
        Log.Info(Tag.ADS, "GDPR is not applicable");
        return false;
    }

    /// <summary>The first scene should wait a little more: the place may still turn out to be another one.</summary>
    public static bool LoaderHoldRequired() =>
        GeoLocation.IsRequesting && ((ConsentShouldBeRequested() && !GeoLocation.IsFresh()) || !GeoLocation.IsConfident());

    /// <summary>Asks if need be, and starts what depends on the answer. The caller can wait for the routine's end.</summary>
    public static Routine AskConsentAsync(bool forced = false) => CoroutineManager.Invoke(AskConsentIEnumerator(false));

    /// <summary>The same; forced asks in any case.</summary>
    public static void AskConsent(bool forced) => CoroutineManager.Invoke(AskConsentIEnumerator(forced));

    public static void OpenPopup() => Instance.OpenPopup();

    /// <summary>For a popup of the game's own: the player agrees.</summary>
    public static void OnConsentButtonClicked() => consentButtonClicked = consented = true;

    public static void ApplyConsent() => Apply(true);

    public static void RevokeConsent() => Apply(false);

    private static IEnumerator AskConsentIEnumerator(bool forced)
    {
        yield return Instance.PreConsentOptIn();
        if (ConsentShouldBeRequested() || forced)
        {
            consentButtonClicked = _applied = false;
            OpenPopup();
            yield return Wait.Until(static () => consentButtonClicked);
            if (!_applied) Apply(consented);
        }
        Initializer.PostPrivacyInitializeSystems();
    }

    private static void Apply(bool consents)
    {
        SetStatus(consents ? ConsentStatus.Consented : ConsentStatus.Denied);
        SetConsentedIDFA(consents ? GetIDFA() : "");
        Preferences.SetString(ConsentKey, consents ? "1" : "0");
        SetCCPAString(consents ? "1YNN" : "1NYN");
        Preferences.SetInt(MediationKey, consents ? 1 : 0);
        Analytics.LogEvent("gdpr_status", new EventParam("status", (int)GetStatus()));
        Log.Info(Tag.ADS, consents ? "GDPR Consent applied" : "GDPR Consent revoked");
        Instance.ClosePopup();
        consentButtonClicked = _applied = true;
        consented = consents;
        Answered.SafeInvoke();
    }

    private static void HandleAdvertisingIdentifierCallback(string id, bool trackingEnabled, string errorMsg)
    {
        Log.Info(Tag.ADS, $"Advertising ID fetch: advertisingId: \"{id}\" | trackingEnabled: {trackingEnabled} | errorMsg: \"{errorMsg}\"");
        if (id != "") SetIDFA(id);
        if (GetStatus() == ConsentStatus.Consented && GetConsentedIDFA() == "") SetConsentedIDFA(GetIDFA());
    }
}
