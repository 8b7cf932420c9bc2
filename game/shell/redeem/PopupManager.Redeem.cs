/// <summary>The panel for codes.</summary>
public sealed partial class PopupManager
{
    private RedeemPanel? redeemPanel;

    /// <summary>Null while it isn't open.</summary>
    public RedeemPanel? OpenedRedeemPanel => redeemPanel is { Live: true, Closing: false } ? redeemPanel : null;

    /// <summary>The settings stay open behind it.</summary>
    public void OpenRedeemPopup() => View(ref redeemPanel, dim: 0).Open();
}
