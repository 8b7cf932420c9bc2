/// <summary>The popup of the bonus words.</summary>
public sealed partial class PopupManager
{
    private BonusWordPopupController? bonusWordPopup;

    /// <summary>
    /// False as soon as closing begins, so a tap on the ring while the popup leaves opens it again.
    /// </summary>
    public bool isBonusWordPanelOpen => bonusWordPopup is { Live: true, Closing: false };

    public void OpenBonusWordPopup()
    {
        View(ref bonusWordPopup).Open();
        ObjectHolder.instance!.bonusWordButton!.Layer = DrawOrder.AboveDim;
    }

    /// <summary>
    /// Undoes the lift above the dim that opening gave the ring.
    /// </summary>
    public void CloseBonusWordPopup() => ObjectHolder.instance!.bonusWordButton!.Layer = null;
}
