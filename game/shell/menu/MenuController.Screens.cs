using System.Collections;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>The menu's other screens: the shop, the calendar of daily puzzles and the prize wheel.</summary>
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

    // ---- the prize wheel ---------------------------------------------------------------------------------------

    /// <param name="fromButton">The player asked for it.</param>
    public void OpenWheelPopup(bool fromButton)
    {
        if (FortuneWheelHelper.instance is not { newWheel.closing: false } wheel) return;
        if (DailyMetaController.instance is { Live: true } || isPopupOpened || isDeeplinkPopupOpened) return;
        if (fromButton) SoundManager.instance.Click();
        if (SectionController.setCompleted)
        {
            StartRoutine(OpenWheelLater());
            return;
        }
        BackButtonPressed(false);
        CloseNewSectionPanel();
        PopupManager.instance.OpenShopHolder();
        PopupManager.instance.Dimmer.Darken(0.9f);
        wheel.Open(fromButton);
        SceneLogger.LogScreen(SceneLoggerEnum.WHEEL);
    }

    /// <summary>A finished set is celebrated first.</summary>
    private IEnumerator OpenWheelLater()
    {
        yield return Wait.Until(() => !SectionController.setCompleted && !isPopupOpened);
        OpenWheelPopup(false);
    }

    /// <summary>The wheel has closed.</summary>
    public void CloseWheelPopup()
    {
        PopupManager.instance.CloseShopHolder();
        SceneLogger.LogScreen(SceneLoggerEnum.MENU);
        Invoke(() => PopupManager.instance.Dimmer.Lighten(), 0.3f);
        Invoke(MenuPopupControl, 0.65f);
    }

    /// <summary>Shows how many turns wait; without any, the way to the wheel is hidden.</summary>
    public static void SetWheelButtonText(int spins)
    {
        if (LumoMainMenuComponentHolder.instance?.fortuneWheelButton is not { } button) return;
        button.amountText.SetText(BrioUtils.SeperateThausand(spins));
        button.Node.Active = spins > 0 && FortuneWheelHelper.instance?.newWheel is not null
            && RC.wheelbutton_active.GetStringValue() == "1" && PlayerPrefsManager.GetFirstDayForFortunewheel() != 1;
    }

    protected override void OnFocus(bool focused)
    {
        if (FortuneWheelHelper.instance is not { } helper) return;
        // A new day has a new wheel.
        if (helper.newWheel is { Live: true } wheel && PlayerPrefsManager.GetDaily() != Clock.Now.Day) wheel.CloseButtonOnClick();
        if (focused) helper.CheckDailyGift(true);
    }

    // ---- what darkens the menu ---------------------------------------------------------------------------------

    public void ActivateFadePanel() => PopupManager.instance.Dimmer.Darken(FadePanel.Shown);

    public void DeactivateFadePanel(float time) => PopupManager.instance.Dimmer.Lighten(time);

    /// <summary>A tap beside the popup.</summary>
    public void FadePanelOnClick() => PopupManager.instance.FadePanelOnClick();
}
