/// <summary>The popup of the bonus words.</summary>
public sealed partial class PopupManager
{
    private BonusWordPopupController? bonusWordPopup;

    public bool isBonusWordPanelOpen => bonusWordPopup is { Live: true, Closing: false };

    public void OpenBonusWordPopup()
    {
        var popup = View(ref bonusWordPopup);
        OpenFadePanel(0);
        popup.Open();
        ObjectHolder.instance!.bonusWordButton!.Layer = DrawOrder.AboveDim;
    }

    public void CloseBonusWordPopup()
    {
        CloseFadePanel();
        ObjectHolder.instance!.bonusWordButton!.Layer = null;
    }
}
