using Brio.Tavik.Core;
using Lumo;

/// <summary>Opens and closes the popups of the menu and of the puzzle, and darkens what lies behind them.</summary>
public sealed partial class PopupManager : Kept<PopupManager>
{
    /// <summary>This session's popup for entering the menu has had its chance.</summary>
    public static bool PopupShown = true;

    /// <summary>The running scene's place for popups.</summary>
    public Node? scaleHelper;

    /// <summary>What darkens the running scene.</summary>
    public Node? fadePanel;

    public bool isBonusWordPanelOpen;

    /// <summary>The daily puzzle says that the time is up.</summary>
    public bool isTimesUpPanelActive;

    /// <summary>The running scene is the menu.</summary>
    public bool SceneControl() => Scenes.Active == "Menu";

    /// <summary>Darkens the scene; with an order other than 0 also what is drawn below that order.</summary>
    public void OpenFadePanel(int order) { }

    public void CloseFadePanel() { }

    /// <summary>Closes the popup that a tap beside it closes; true if there was one.</summary>
    public bool FadePanelOnClick() => false;

    public bool CloseInviteFriendPanel() => false;

    public bool CloseStarterPackPopupFromGame() => false;

    public bool CloseProPopup() => false;

    /// <summary>A level has ended: nothing stays open over it.</summary>
    public void CloseAllInGamePopups() { }

    /// <summary>Covers a level that the player leaves, or uncovers the menu.</summary>
    public void OpenLoadingPanel() { }

    /// <summary>Covers the menu until the first level starts.</summary>
    public void OpenLoadingPanelFirst() { }

    public bool LoadingPanelActive() => false;

    public bool IsTutorialActive() => false;

    public void OpenShopHolder() { }

    public void CloseShopHolder() { }

    public void OpenNoConnectionPopup(NoConnectionPopupModel model) { }

    public void CloseNoConnectionPopup() { }
}
