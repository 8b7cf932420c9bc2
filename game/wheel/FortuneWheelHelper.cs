using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>Notices a new day in the menu, and opens the prize wheel for it.</summary>
// After the menu: a link's gift, which the menu opens at its start, holds the wheel back.
[StartOrder(1)]
public sealed class FortuneWheelHelper(FortuneWheelv2 wheel) : SceneSingleton<FortuneWheelHelper>
{
    private const float OpeningDelay = 1.2f;

    /// <summary>Seconds in the background after which <see cref="WheelOpeningMode.EveryVisit"/> counts a new visit.</summary>
    private const float LongPause = 60;

    private WheelOpeningMode fortunewheelOpeningParameter;
    private Routine? _opening;

    /// <summary>The whole seconds to midnight that the countdowns show.</summary>
    private int _secondsShown = int.MinValue;

    public readonly FortuneWheelv2 newWheel = wheel;

    /// <summary>A new day has begun, and its wheel has not opened yet.</summary>
    public bool DayIsOwed => fortunewheelOpeningParameter != WheelOpeningMode.Never
        && (WheelSave.OpeningOwed || PlayerPrefsManager.GetDaily() != Clock.Now.Day);

    /// <summary>It is about to open: what greets the player waits.</summary>
    public bool IsComing { get; internal set; }

    private static MenuController Menu => MenuController.instance!;

    private static bool MenuIsBusy => Menu.HoldsWheelBack || MenuController.fromDaily
        || MenuController.fromDailyMeta || MenuController.fromGameToSections;

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        fortunewheelOpeningParameter = (WheelOpeningMode)RC.fortunewheel_opening_param.GetIntValue();
        if (WheelSave.UnpaidSpin is { } spin)
        {
            // The game ended in the middle of it.
            WheelPayout.Pay(spin, new());
            Balances.Show();
        }
        CheckDailyGift(control: false);
    }

    // ---- the count and the countdown ---------------------------------------------------------------------------

    /// <summary>Shows the spins left on the menu's button.</summary>
    public static void UpdateTexts() => MenuController.SetWheelButtonText(WheelSave.SpinsLeft);

    /// <summary>The time to the next local midnight.</summary>
    public static TimeSpan TimeDifference() => Clock.Until(Clock.Now.Date.AddDays(1));

    public static string CountdownText()
    {
        var left = TimeDifference();
        return $"{(int)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}";
    }

    protected override void OnUpdate()
    {
        var seconds = (int)TimeDifference().TotalSeconds;
        if (seconds == _secondsShown) return;
        _secondsShown = seconds;
        LumoMainMenuComponentHolder.instance!.fortuneWheelButton.countdownText.SetText(CountdownText());
        if (newWheel.isActive) newWheel.setSpinTimeText();
    }

    // ---- a new day ---------------------------------------------------------------------------------------------

    /// <summary>Looks whether a new day has begun, and opens the wheel if the opening mode says so.</summary>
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
        // An opening that is owed follows when the wheel has closed.
        if (newWheel.isActive) return;
        _opening?.Stop();
        _opening = StartRoutine(Steps());

        IEnumerator Steps()
        {
            IsComing = true;
            Menu.interactionBlocker.Active = withFreeSpin;
            yield return Wait.Seconds(OpeningDelay);
            UpdateTexts();
            IsComing = false;
            Menu.OpenWheelPopup(fromButton: !withFreeSpin);
            Menu.interactionBlocker.Active = false;
        }
    }

    /// <param name="fromButton">False: it opens with the day's spins.</param>
    public void Open(bool fromButton)
    {
        if (fromButton) OpenNewWheel();
        else newWheel.OpenWithFreeSpin();
    }

    private void OpenNewWheel()
    {
        newWheel.Open();
        ConnectionManager.instance.ResetWheelLogged();
    }

    public void Close()
    {
        SoundManager.instance.Click();
        SoundManager.instance.SlideOut();
        newWheel.Close();
        Menu.CloseWheelPopup();
        // Midnight may have passed while it was open.
        if (DayIsOwed) CheckDailyGift(control: false);
    }
}
