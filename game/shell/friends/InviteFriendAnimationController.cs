using Lumo;

/// <summary>The envelope of an invitation: with a little jump it shows its heart, or hides it again. Put it on the node of its picture.</summary>
public sealed class InviteFriendAnimationController : Component
{
    public void OpenLetter() => Show("love-letter");

    public void CloseLetter() => Show("envelope");

    private void Show(string icon)
    {
        Node.Get<Picture>()!.Path = "icons/colour/" + icon;
        Node.PunchScale(new(0.2f), 0.35f, 2);
    }
}
