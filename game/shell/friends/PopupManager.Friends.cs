/// <summary>The popup and the panel for inviting friends.</summary>
public sealed partial class PopupManager
{
    public void OpenInviteFriendPopup() { }

    public void OpenInviteFriendPanel() { }
}
