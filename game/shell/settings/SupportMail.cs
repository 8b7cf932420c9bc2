/*
 * Builds a mailto link with a prepared subject and body and hands it to the device. Compose does
 * not ask Possible itself, so callers check that first. Body gathers its facts afresh on each
 * call, so the mail shows the state at the moment of the tap.
 */
using System.Globalization;
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Privacy;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>The mail in which players write to the makers: room for their words, and below it what helps to find a fault.</summary>
public static class SupportMail
{
    /// <summary>The makers have an address.</summary>
    public static bool Possible => TavikData.Instance.SupportMail.Length > 0;

    /// <summary>Opens it in the player's mail program.</summary>
    public static void Compose()
    {
        // The stored flag limits this event to the first mail; later ones skip straight to the
        // link.
        if (!PlayerPrefsManager.FirebaseEventIDLogged())
        {
            Analytics.LogSupportMailId();
            PlayerPrefsManager.SetFirebaseEventIDLogged();
        }
        var subject = "Lumo Zelta Support Mail - " + Services.Device.UniqueId;
        // Subject and body are escaped because a raw space, ampersand or line break would break
        // the link's query.
        Services.Device.OpenLink($"mailto:{TavikData.Instance.SupportMail}?subject={BrioUtils.MyEscapeURL(subject)}&body={BrioUtils.MyEscapeURL(Body())}");
    }

    internal static string Body() => new string('\n', 30) + string.Join('\n',
        "please do not delete (reference text)",
        Services.Device.Model,
        Services.Device.OperatingSystem,
        "Sys Lang: " + Services.Device.LanguageName,
        "v" + Services.Device.AppVersion,
        "L: " + (PlayerPrefsManager.GetTotalPlayedLevelCount() + 1).ToString(CultureInfo.InvariantCulture),
        "I: " + Services.Device.UniqueId,
        "FB: " + UserData.GetFBID(),
        "Cloud Save: " + BrioPrefs.GetCloudSaveState(),
        "IDFA: " + PrivacyManager.GetIDFA(),
        "Lang: " + PlayerPrefsManager.GetLang(),
        "BatteryLevel: " + Services.Device.BatteryLevel.ToString(CultureInfo.InvariantCulture),
        "Memory: " + (GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20).ToString(CultureInfo.InvariantCulture),
        "Lumo Club: " + UserData.HasPro(),
        "No Ads: " + UserData.HasNoAds(),
        "No Internet Type: " + PenaltyManager.Status,
        "User Early Segment: " + UserClassification.EarlyClass,
        "Brio Games (reference text)");
}
