using Brio.Tavik.GameData;
using Lumo;

/// <summary>
/// Shares the player's invitation and asks the level server how many friends have come. For a player who was invited, it
/// reports the install and the level that makes them count. Of each kind, one request is on its way at most.
/// </summary>
public sealed class InviteFriend : Kept<InviteFriend>
{
    private const string Error = "error";

    // How far the report of the target is.
    private const int NotReached = 0, Unconfirmed = -1, Accepted = 1;

    private static readonly SavedInt LinkGenerated = new("invitefriend_link_generated");
    private static readonly SavedInt InstallSent = new("invite_install_event_sent");
    private static readonly SavedInt TargetSent = new("invite_target_reached_event_sent");
    private static readonly SavedText TargetName = new("invite_target_reached_event_name");
    private static readonly SavedInt SuccessfulInvites = new("invite_friend_successful_invite");
    private static readonly SavedInt ClaimedCount = new("invite_friend_claimed_count");

    private readonly Dictionary<string, Routine> _requests = [];
    private bool shareEventSent;

    /// <summary>The id of the player whose link brought this install, and the campaign that it came through.</summary>
    private string invitorid = "", targetname = "";

    public InviteFriendPanel? inviteFriendPanel;

    /// <summary>There is a server that counts friends, and there are rewards for them. Else nothing leads to inviting.</summary>
    public static bool IsAvailable => LevelServerData.LevelAddress is not null && Parameters.Rewards().Count > 0;

    public static bool HasSharedLink => LinkGenerated.On;

    private static InviteFriendParameters Parameters => RemoteClasses.instance.inviteFriendParameters;

    /// <summary>This player's own id.</summary>
    private static string friendid => Attribution.GetInstallID();

    private bool IsInvited => targetname == InviteLink.Campaign && invitorid.Length > 0;

    public static int GetSuccessfulInviteCount() => SuccessfulInvites.Value;

    public static void SetSuccessfulInvite(int count) => SuccessfulInvites.Value = count;

    /// <summary>The number of friends in the highest row whose reward has been taken.</summary>
    public static int GetClaimedCount() => ClaimedCount.Value;

    public static void SetClaimedCount(int count) => ClaimedCount.Value = count;

    protected override void OnCreate()
    {
        Attribution.AddConversionListener(origin => (invitorid, targetname) = (origin.ReferrerID ?? "", origin.CampaignName ?? ""));
        Scenes.ActiveChanged += (_, _) =>
        {
            SendInstallEvent();
            TargetReachedEventRetry();
        };
    }

    // ---- the player who invites --------------------------------------------------------------------------------

    public void Generate()
    {
        LinkGenerated.Value = 1;
        Services.Device.Share($"{LanguageScript.InviteFriendMessageText} {InviteLink.For(friendid)}");
        if (!shareEventSent) Analytics.LogEvent("invfri_share");
        shareEventSent = true;
    }

    public void CheckPrize()
    {
        if (HasSharedLink) Send("invitecheck", CheckPrizeCallback, new() { ["invitorid"] = friendid });
    }

    public void CheckPrizeCallback(string reply)
    {
        if (ContentJson.Number(reply.Trim()) is not (>= 0 and var count)) return;
        SetSuccessfulInvite(count);
        if (inviteFriendPanel.Alive()) inviteFriendPanel.Initialize();
    }

    // ---- the player who was invited ----------------------------------------------------------------------------

    public void SendInstallEvent()
    {
        if (InstallSent.Value != 0 || !IsInvited) return;
        Send("inviteinstall", InstallEventCallback,
            new() { ["invitorid"] = invitorid, ["friendid"] = friendid, ["version"] = Services.Device.AppVersion, ["platform"] = "Android" });
    }

    public void InstallEventCallback(string reply)
    {
        if (reply == Error) return;
        InstallSent.Value = 1;
        Analytics.LogEvent("invfri_invited");
        if (Parameters.targetLevel == 0) SendTargetReachedEvent("install");
    }

    public void SendTargetReachedEvent(string message)
    {
        if (TargetSent.Value != NotReached || !IsInvited) return;
        TargetName.Value = message;
        // Stored first: if the game ends before the reply, the next run reports it.
        TargetSent.Value = Unconfirmed;
        TargetReachedEventRetry();
    }

    public void TargetReachedEventRetry()
    {
        if (TargetSent.Value != Unconfirmed || !IsInvited) return;
        Send("invitetargetreached", TargetReachedEventCallback,
            new() { ["invitorid"] = invitorid, ["friendid"] = friendid, ["target"] = TargetName.Value });
    }

    public void TargetReachedEventCallback(string reply)
    {
        if (reply == Error) return;
        TargetSent.Value = Accepted;
        Analytics.LogEvent("invfri_reached", new EventParam("target", Parameters.targetLevel));
    }

    private void Send(string script, RequestManager.FetchCallback callback, OrderedDictionary<string, string> parameters)
    {
        if (_requests.GetValueOrDefault(script) is null or { Done: true })
            _requests[script] = RequestManager.instance.CreateRequest(script, callback, parameters);
    }
}
