using Lumo;

/// <summary>Gives the first rockets and explains them.</summary>
public sealed class RocketTutorialPopupScript : Component
{
    public void Open(RocketTutorialPopupModel model) { }

    public void Close() { }
}
