/*
 * Shows the player's state and lets a tester change it by hand. OnBuild lays out the page and
 * fills the facts that are set once; OnEnable renews the others at each showing and listens for
 * connection changes until OnDisable. The buttons act through static classes, and the ad and Pro
 * switches then read the state again for their texts.
 */
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Brio.Tavik.Privacy;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>The admin panel's first page: facts about this player, and switches for the player's status.</summary>
public sealed class MainPanel : AdminPage
{
    private Dictionary<string, Label> _facts = [];
    private Dropdown _penaltyStatus = null!;
    private Button _noAdButton = null!;
    private Button _proButton = null!;

    protected override void OnBuild()
    {
        // These names are the keys by which the other methods find the labels; a name changed only
        // here makes their lookups throw.
        _facts = AddFacts(
            "Level", "Group", "Class", "Early class", "Social id", "Advertising id", "Consent", "Region", "Network", "Store", "Version", "SDK version");
        // Counted down from 100: a group of 30 is shown as 70.
        _facts["Group"].Text = $"{100 - UserData.GetGroup()}";
        _facts["Region"].Text = GeoLocation.GetLocationData().CountryCode;
        _facts["Store"].Text = $"{ResourceData.GetStore()}";
        _facts["Version"].Text = $"{Services.Device.AppVersion} - {NativeData.VersionCode}";
        _facts["SDK version"].Text = $"{ResourceData.Instance.TavikVersion}";

        AddHeading("Player");
        AddControls(MakeButton("No ads", ChangeAdStatus, out _noAdButton), MakeButton("Pro", ChangeProStatus, out _proButton));
        // The list index is cast to Penalty and back, which fits the names only while the enum's
        // values run from 0 without gaps.
        _penaltyStatus = new Dropdown(SetPenaltyValue) { Options = Enum.GetNames<Penalty>(), Prefix = "Penalty: " };
        AddControls(new Node("Penalty") { _penaltyStatus });
        AddControls(MakeButton("Add ad revenue", AddRandomAdFormatRevenue), MakeButton("Add purchase revenue", AddIAPRevenue));
        AddHeading("Device");
        // The first button loads the menu scene and wipes the preferences, except the SDK's own,
        // once the old scene is unloaded.
        AddControls(MakeButton("Clear preferences", static () => NewPlayer.Begin()), MakeButton("Free coins", DisableAdminForever));
    }

    protected override void OnEnable()
    {
        SetAdminInfo();
        // Called by hand first, since the listener reports later changes and the label needs a
        // text now.
        CheckConnectionStatus(ConnectionListener.Reachable);
        ConnectionListener.AddPersistentListener(CheckConnectionStatus);
        // This only changes the button's text; SetPenaltyValue isn't called, so opening the page
        // forces no penalty.
        _penaltyStatus.Index = (int)PenaltyManager.Status;
    }

    protected override void OnDisable() => ConnectionListener.RemovePersistentListener(CheckConnectionStatus);

    private void SetAdminInfo()
    {
        _facts["Level"].Text = $"{UserData.GetProgress()}";
        _facts["Social id"].Text = Services.Social.IsLoggedIn ? UserData.GetFBID() : "not logged in";
        // The pattern fails for null as well as for an empty id, so both read "not available".
        _facts["Advertising id"].Text = PrivacyManager.GetIDFA() is { Length: > 0 } id ? id.ToUpperInvariant() : "not available";
        _facts["Consent"].Text = $"{PrivacyManager.GetStatus()}";
        _facts["Class"].Text = $"{UserClassification.Class}";
        _facts["Early class"].Text = $"{UserClassification.EarlyClass}";
        SetAdStatus();
    }

    private void SetAdStatus()
    {
        _noAdButton.Text = "No ads: " + OnOrOff(UserData.HasNoAds());
        _proButton.Text = "Pro: " + OnOrOff(UserData.HasPro());
    }

    private void ChangeAdStatus()
    {
        if (UserData.HasNoAds()) UserData.RevokeNoAds();
        else UserData.SetNoAds();
        SetAdStatus();
    }

    private void ChangeProStatus()
    {
        if (UserData.HasPro()) UserData.RevokePro();
        else UserData.SetPro();
        SetAdStatus();
    }

    private void CheckConnectionStatus(bool reachable) => _facts["Network"].Text = reachable ? "OK" : "FAIL";

    /// <summary>The bait for players who have got in by chance.</summary>
    private static void DisableAdminForever()
    {
        Analytics.LogEvent("admin_bait_clicked");
        SuperUser.Deactivate();
    }

    /// <summary>
    /// The type is drawn anew at each tap, so repeated taps spread the revenue over several types.
    /// The range follows the enum's order: moving Rewarded changes which types can come up.
    /// </summary>
    private static void AddRandomAdFormatRevenue() => RevenueTracker.AddAdRevenue(ecpm: 100, (AdType)Dice.Range(0, (int)AdType.Rewarded + 1));

    private static void AddIAPRevenue() => RevenueTracker.AddIAPRevenue(2);

    private static void SetPenaltyValue(int index) => PenaltyManager.ForcePenaltyStatus((Penalty)index);
}
