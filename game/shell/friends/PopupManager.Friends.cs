/// <summary>The popup and the panel for inviting friends.</summary>
public sealed partial class PopupManager
{
    private InviteFriendPopupScript? inviteFriendPopup;
    private InviteFriendPanel? inviteFriendPanel;
    private InviteFriendProInfoPopup? inviteFriendProInfoPopup;

    public void OpenInviteFriendPopup()
    {
        View(ref inviteFriendPopup).Open(OpenInviteFriendPanel, CloseInviteFriendPopup);
        SceneLogger.LogScreen(SceneLoggerEnum.INVITEFRIENDPOPUP);
    }

    public static void CloseInviteFriendPopup(bool fromAcceptingPopup)
    {
        if (!fromAcceptingPopup) SceneLogger.BackPressed();
    }

    /// <summary>What it opens over, such as the shop, stays open. Offer it only while <see cref="InviteFriend.IsAvailable"/>.</summary>
    public void OpenInviteFriendPanel()
    {
        SoundManager.instance.Click();
        InviteFriend.instance.inviteFriendPanel = View(ref inviteFriendPanel, dim: 0);
        inviteFriendPanel!.Open();
        SceneLogger.LogScreen(SceneLoggerEnum.INVITEFRIENDSHOP);
    }

    /// <summary>Tells what days in the club would bring this player.</summary>
    public void OpenClubInformation()
    {
        if (PlayerPrefsManager.GetNewProPopupStatus() == 1) View(ref inviteFriendProInfoPopup, dim: 0).Node.Active = true;
        else OpenProInfoPopup();
    }

    /// <returns>It was open.</returns>
    public bool CloseInviteFriendPanel()
    {
        if (inviteFriendPanel is not { Live: true, Closing: false }) return false;
        inviteFriendPanel.Close();
        return true;
    }
}
