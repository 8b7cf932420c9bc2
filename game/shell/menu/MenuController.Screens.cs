using System.Collections;
using Lumo;

/// <summary>The menu's other screens: the shop and the calendar of daily puzzles.</summary>
public sealed partial class MenuController
{
    public void ShopButtonClicked() => ShopHelper.instance.OpenShop();

    public void JoinButtonClicked() => PopupManager.instance.OpenProPopup(ProPopupOpenScene.Shop);

    /// <param name="time">Unused.</param>
    public void ShopCloseButtonClicked(float time) => ShopHelper.instance.CloseShop();

    /// <summary>The coin counter fades with the menu behind the settings: shows it above them until the coins have landed.</summary>
    public void ShowCounterForCoinFlight() => StartRoutine(LiftCounter(Widgets.shopButton.Node));

    private IEnumerator LiftCounter(Node counter)
    {
        var bar = Widgets.widthCanvasGroup;
        if (counter.Parent != bar) yield break;
        counter.SetParent(bar.Parent, keepPlace: false);
        var needs = new ScreenNeeds { Coins = DrawOrder.CounterAbovePopup };
        Node.Add(needs);
        counter.Alpha = 0;
        yield return counter.FadeTo(1, Look.DimTime);
        yield return Wait.Until(static () => !CoinAnimationController.instance.isAnimActive);
        if (!bar.Active) yield return counter.FadeTo(0, Look.DimTime);
        counter.SetParent(bar, keepPlace: false);
        counter.Alpha = 1;
        needs.Destroy();
    }

    // ---- daily puzzles -----------------------------------------------------------------------------------------

    /// <summary>The player comes out of a daily puzzle: the calendar opens instead of the menu.</summary>
    private static bool ComesFromCalendar => fromDaily || fromDailyMeta;

    /// <param name="delay">The menu is seen first.</param>
    public void DailyPuzzleButtonClicked(bool delay)
    {
        if (DailyMetaController.instance is null || ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT)) return;
        PlayerPrefsManager.SetDailyPuzzleNewLabel(-1);
        if (!(fromDaily && fromDailyMeta)) SoundManager.instance.Click();
        PopupManager.instance.CloseDailyMenuTutorialPopup();
        _calendarComing = true;
        if (delay) Invoke(OpenCalendar, 1.5f);
        else OpenCalendar();
        FadeOutMenu();
    }

    /// <summary>The calendar has closed.</summary>
    public void AfterCloseDailyMeta(bool shouldAnimateMenu)
    {
        Widgets.exploreButtonHolder.SetExplorerButtonStatus(Landscapes);
        SceneLogger.LogScreen(SceneLoggerEnum.MENU);
        if (shouldAnimateMenu) AnimateMenu();
    }

    private IEnumerator OpenCalendarFromSettings()
    {
        yield return null;
        if (!fromSettingtoDaily) yield break;
        fromSettingtoDaily = false;
        DailyPuzzleButtonClicked(delay: true);
    }

    // ---- what darkens the menu ---------------------------------------------------------------------------------

    public void ActivateFadePanel() => PopupManager.instance.OpenFadePanel(0);

    /// <param name="time">Unused.</param>
    public void DeactivateFadePanel(float time) => PopupManager.instance.CloseFadePanel();

    /// <summary>A tap beside the popup.</summary>
    public void FadePanelOnClick() => PopupManager.instance.FadePanelOnClick();
}
