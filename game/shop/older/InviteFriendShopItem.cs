/*
 * Draws a line with a picture, heading, description and call to action, and opens the invite panel
 * when it is tapped. OnBuild places the labels empty; OnEnable fills them, so the texts are read
 * anew whenever the row is enabled.
 */
using Lumo;

/// <summary>The older panel's way to inviting friends.</summary>
public sealed class InviteFriendShopItem : Component
{
    private readonly BrioText inviteFriendText = new(), inviteText = new(), _description = new();

    public static void InviteFriendShopButtonClicked() => PopupManager.instance.OpenInviteFriendPanel();

    protected override void OnBuild()
    {
        ShopCards.Line(Node, "love-letter", inviteFriendText, _description, inviteText);
        Node.Add(new BrioButton(InviteFriendShopButtonClicked));
    }

    protected override void OnEnable()
    {
        inviteFriendText.SetText(LanguageScript.InviteFriendHeader);
        _description.SetText(LanguageScript.InviteFriendDescriptionText);
        inviteText.SetText(LanguageScript.InviteText);
    }
}
