using Lumo;

/// <summary>What the bank of extra words shows and does.</summary>
public sealed class HippoPopupModel
{
    /// <summary>A coin for each word in it.</summary>
    public int coinAmount;

    public string headerInfoText = "", watchText = "", collectText = "";

    /// <summary>Empties the bank.</summary>
    public Action? resetHippo;

    /// <summary>Pays coins, which fly from where they lie; the text names the way they were won.</summary>
    public Action<Node, int, string>? coinAnimation;

    /// <summary>Keeps which of the level's words are paid.</summary>
    public Action<List<string>>? saveLoadAction;

    public Action? afterCloseCallback, popupOpenSound, popupCloseSound, clickSound;
}
