using Lumo;

/// <summary>What the popup at an event's end says and pays.</summary>
public sealed class EventEndPopupModel
{
    public Action? popupOpenSound, popupCloseSound;

    /// <summary>Pays coins and flies them from a node; the text is the place in the game, for the statistics.</summary>
    public Action<Node, int, string>? coinAnimation;

    public string headerText = "", infoText = "", buyText = "";

    public int coinAmount;
}
