using Lumo;

/// <summary>What a popup with a gift of coins says and does.</summary>
public abstract class CoinGiftPopupModel
{
    /// <summary>Brings the coin counter in: the level has only just begun.</summary>
    public Action? openCallback = static () => GameplayComponentHolder.instance?.shopButton.slideAnimator?.StartAnimationCustomTime(0.05f);

    /// <summary>Lets the coins fly from a node to the counter.</summary>
    public Action<Node>? coinClaimCallback;

    public Action? popupOpenSound = SoundManager.instance.SlideIn, popupCloseSound = SoundManager.instance.SlideOut;
    public Action? clickSound = SoundManager.instance.Click;

    /// <summary>The coins shown.</summary>
    public int value;

    public string headerText = "", buttonText = "";

    /// <summary>What stands below the header.</summary>
    public abstract string Content { get; }
}
