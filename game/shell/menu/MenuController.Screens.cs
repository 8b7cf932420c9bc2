using System.Collections;

/// <summary>The menu's other screens: the shop and the calendar of daily puzzles.</summary>
public sealed partial class MenuController
{
    public void ShopButtonClicked() => ShopHelper.instance.OpenShop();

    public void JoinButtonClicked() => PopupManager.instance.OpenProPopup(ProPopupOpenScene.Shop);

    /// <param name="time">Unused.</param>
    public void ShopCloseButtonClicked(float time) => ShopHelper.instance.CloseShop();

    // ---- daily puzzles -----------------------------------------------------------------------------------------

    /// <summary>The player comes out of a daily puzzle: the calendar opens instead of the menu.</summary>
    private static bool ComesFromCalendar => fromDaily || fromDailyMeta;

    /// <param name="delay">The menu is seen first.</param>
    public void DailyPuzzleButtonClicked(bool delay)
    {
        if (DailyMetaController.instance is not { } calendar || ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT)) return;
        PlayerPrefsManager.SetDailyPuzzleNewLabel(-1);
        if (!(fromDaily && fromDailyMeta)) SoundManager.instance.Click();
        PopupManager.instance.CloseDailyMenuTutorialPopup();
        if (delay) Invoke(calendar.OpenPanel, 1.5f);
        else calendar.OpenPanel();
        FadeOutMenu();
    }

    /// <summary>The calendar has closed.</summary>
    public void AfterCloseDailyMeta(bool shouldAnimateMenu)
    {
        Widgets.exploreButtonHolder.SetExplorerButtonStatus(Landscapes);
        // The date on the daily button may have changed meanwhile.
        TextController.instance?.SetTexts();
        SceneLogger.LogScreen(SceneLoggerEnum.MENU);
        if (shouldAnimateMenu) AnimateMenu();
    }

    private IEnumerator OpenCalendarFromSettings()
    {
        yield return null;
        if (!fromSettingtoDaily) yield break;
        fromSettingtoDaily = false;
        DailyPuzzleButtonClicked(true);
    }

    // ---- what darkens the menu ---------------------------------------------------------------------------------

    public void ActivateFadePanel() => PopupManager.instance.Dimmer.Darken(FadePanel.Shown);

    public void DeactivateFadePanel(float time) => PopupManager.instance.Dimmer.Lighten(time);

    /// <summary>A tap beside the popup.</summary>
    public void FadePanelOnClick() => PopupManager.instance.FadePanelOnClick();
}
