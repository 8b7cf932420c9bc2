using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>Notices a new day in the menu, and opens the prize wheel for it.</summary>
// After the menu: a link's gift, which the menu opens at its start, holds the wheel back.
[StartOrder(1)]
public sealed class FortuneWheelHelper : SceneSingleton<FortuneWheelHelper>
{
    private const float OpeningDelay = 1.2f;

    /// <summary>Seconds in the background after which <see cref="WheelOpeningMode.EveryVisit"/> counts a new visit.</summary>
    private const float LongPause = 60;

    private WheelOpeningMode fortunewheelOpeningParameter;
    private Routine? _opening;

    public FortuneWheelv2? newWheel;

    private static MenuController Menu => MenuController.instance!;

    private static bool MenuIsBusy => Menu.isPopupOpened || Menu.isDeeplinkPopupOpened || DailyMetaController.popupOpened
        || MenuController.fromDaily || MenuController.fromDailyMeta || MenuController.fromGameToSections || MenuController.fromSettingtoDaily;

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        fortunewheelOpeningParameter = (WheelOpeningMode)RC.fortunewheel_opening_param.GetIntValue();
        CheckDailyGift(control: false);
    }

    // ---- a new day ---------------------------------------------------------------------------------------------

    /// <summary>Looks whether a new day has begun, by the day of the month alone, and opens the wheel if the opening mode says so.</summary>
    /// <param name="control">The window has got the focus back, as opposed to the menu having started.</param>
    public void CheckDailyGift(bool control)
    {
        if (MenuIsBusy || fortunewheelOpeningParameter == WheelOpeningMode.Never) return;
        var today = Clock.Now.Day;
        if (PlayerPrefsManager.GetDaily() == 0)
        {
            PlayerPrefsManager.SetDaily(today);
            return;
        }
        if (PlayerPrefsManager.GetDaily() != today) BeginDay(today);
        if (WheelSave.OpeningOwed) OpenNewWheelWithFreeSpin();
        else if (WheelSave.SpinsLeft > 0) OpenAgain(control);
    }

    private void BeginDay(int today)
    {
        PlayerPrefsManager.SetDaily(today);
        LumoMainMenuComponentHolder.instance!.calendarButton.dayText.SetText($"{today}");
        WheelSave.FirstSessionOfDay = WheelSave.LastSessionOpened = SessionTracker.GetSessionCount();
        PlayerPrefsManager.IncreaseFortuneWheelDailyCount();
        WheelSave.OpeningOwed = fortunewheelOpeningParameter != WheelOpeningMode.NotForPayers || RevenueTracker.GetTotalPurchased() <= 0;
    }

    /// <summary>Some modes open the wheel once more on the same day.</summary>
    private void OpenAgain(bool control)
    {
        var session = SessionTracker.GetSessionCount();
        switch (fortunewheelOpeningParameter)
        {
            case WheelOpeningMode.EveryVisit when !MenuController.fromGame && (!control || SessionTracker.LastBackgroundLength > LongPause):
                WheelSave.LastSessionOpened = session;
                OpenLater(withFreeSpin: false);
                break;
            case WheelOpeningMode.FirstTwoSessions when session - WheelSave.FirstSessionOfDay <= 1 && session != WheelSave.LastSessionOpened:
                WheelSave.LastSessionOpened = session;
                WheelSave.OpeningOwed = true;
                OpenNewWheelWithFreeSpin();
                break;
        }
    }

    // ---- opening and closing -----------------------------------------------------------------------------------

    public void OpenNewWheelWithFreeSpin()
    {
        OpenLater(withFreeSpin: true);
        ConnectionManager.instance.ResetWheelLogged();
    }

    private void OpenLater(bool withFreeSpin)
    {
        _opening?.Stop();
        if (newWheel is not null) _opening = StartRoutine(Steps());

        IEnumerator Steps()
        {
            Menu.isWheelOpened = true;
            yield return Wait.Seconds(OpeningDelay);
            Menu.OpenWheelPopup(fromButton: !withFreeSpin);
        }
    }

    /// <param name="fromButton">False: it opens with the day's free spin.</param>
    public void Open(bool fromButton) => Menu.isWheelOpened = newWheel is not null;
}
