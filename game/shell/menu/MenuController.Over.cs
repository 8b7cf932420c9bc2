using Brio.Tavik.Privacy;
using Brio.Tavik.Privacy.Internal;
using Lumo;

/// <summary>Who has the menu? All who want to know ask here: greetings, the new day, the wheel and the back key.</summary>
public sealed partial class MenuController
{
    /// <summary>A greeting has been chosen, and opens in a moment.</summary>
    private bool _greetingComes;

    /// <summary>All that stands over the menu's buttons, or is about to. The first choice of a language has no menu behind it.</summary>
    public MenuScreens Up =>
        If(Widgets.settings.Node.Active, MenuScreens.Settings)
        | If(dailyMetaPopup.Active || _calendarComing || fromSettingtoDaily, MenuScreens.Calendar)
        | If(questionSelectionController.IsOpen, MenuScreens.Choice)
        | If(newSectionPanel is { Node.Active: true }, MenuScreens.Map)
        | If(newLanguagePanel is { fromMenu: true, Node.Active: true }, MenuScreens.Language)
        // One that is closing has left the menu to the greeting that follows it.
        | If(Wheel.isActive || FortuneWheelHelper.instance!.IsComing, MenuScreens.Wheel)
        | If(ShopScript.instance is { isShopPanelOpen: true }, MenuScreens.Shop)
        | If(Popups.HasScreen || _greetingComes, MenuScreens.Popup)
        | If(BackKeyCatcher.AnyIsLive || BasePrivacyManager.PrivacyPanel.Alive(), MenuScreens.Host);

    public bool isPopupOpened => Has(MenuScreens.Popup | MenuScreens.Choice);

    public bool isWheelOpened => Has(MenuScreens.Wheel);

    public bool isDeeplinkPopupOpened => Popups.DeeplinkPopupActive();

    /// <summary>No other screen stands over the menu's buttons, or is about to.</summary>
    public bool IsInFront => Up == MenuScreens.None && Widgets.heightCanvasGroup.Active;

    /// <summary>Something has the screen that the wheel may neither close nor open under.</summary>
    public bool HoldsWheelBack => _onlyLanguages || Has(MenuScreens.Calendar | MenuScreens.Choice | MenuScreens.Popup | MenuScreens.Host);

    private bool Has(MenuScreens any) => (Up & any) != 0;

    private static MenuScreens If(bool isUp, MenuScreens screen) => isUp ? screen : MenuScreens.None;

    /// <summary>Opens a greeting after real seconds; the menu is taken until then.</summary>
    private void GreetIn(float seconds, Action open)
    {
        _greetingComes = true;
        Movements.instance.executeWithDelay(() =>
        {
            // What opens now must find the menu free.
            _greetingComes = false;
            open();
        }, seconds);
    }

    // ---- the back key ------------------------------------------------------------------------------------------

    /// <summary>Closes what is open on top; with nothing open, the player may leave the game.</summary>
    public void BackButtonPressed(bool shouldExit)
    {
        if (BasePrivacyManager.PrivacyPanel.Alive()) PrivacyManager.Instance.ClosePopup();
        else if (PopupManager.instance.CloseTopPopup() || ShopHelper.instance.CloseShop()) return;
        // While it is only coming, the key still closes what lies under it.
        else if (Wheel.isActive) Wheel.CloseButtonOnClick();
        else if (Has(MenuScreens.Language)) newLanguagePanel.CloseButtonOnClicked();
        else if (Has(MenuScreens.Map))
        {
            if (!newSectionPanel!.GoBack()) LevelsCloseButtonClicked();
        }
        else if (questionSelectionController.Close()) return;
        else if (DailyMetaController.instance is { Live: true } calendar) calendar.BackButtonOnClick();
        else if (Has(MenuScreens.Settings)) Widgets.settings.Close();
        else if (shouldExit && Up == MenuScreens.None && !Wheel.closing) PopupManager.instance.OpenAndroidExitPopup();
    }
}
