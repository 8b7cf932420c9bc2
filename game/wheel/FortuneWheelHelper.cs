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

    /// <summary>The window was hidden for long, and the wheel has not opened for that.</summary>
    private bool _wasAway;

    public readonly FortuneWheelv2 newWheel = wheel;

    /// <summary>A new day has begun, and its wheel has not opened yet.</summary>
    public static bool DayIsOwed => WheelSave.OpeningOwed || IsNewDay;

    private static bool IsNewDay => WheelSave.SpinsOwed || PlayerPrefsManager.GetDaily() != Clock.Now.Day;

    /// <summary>It is about to open: what greets the player waits.</summary>
    public bool IsComing { get; internal set; }

    private bool OpensOnNewDay => fortunewheelOpeningParameter switch
    {
        WheelOpeningMode.Never => false,
        WheelOpeningMode.NotForPayers => RevenueTracker.GetTotalPurchased() <= 0,
        _ => true,
    };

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
    public static void UpdateTexts() => MenuController.SetWheelButtonText(WheelSave.SpinsLeft + WheelSave.GoldenSpins);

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

    protected override void OnPause(bool paused)
    {
        if (!paused) _wasAway = SessionTracker.LastBackgroundLength > LongPause;
    }

    /// <summary>Looks whether a new day has begun, and opens the wheel if the opening mode says so.</summary>
    /// <param name="control">The window has got the focus back, as opposed to the menu having started.</param>
    public void CheckDailyGift(bool control)
    {
        // The new day's wheel follows when the old one has closed.
        if (MenuIsBusy || newWheel.isActive) return;
        var today = Clock.Now.Day;
        if (PlayerPrefsManager.GetDaily() == 0)
        {
            PlayerPrefsManager.SetDaily(today);
            return;
        }
        if (IsNewDay) BeginDay(today);
        if (WheelSave.OpeningOwed || WheelSave.SpinsLeft > 0 && OpensAgain(control)) OpenLater();
        _wasAway = false;
    }

    private void BeginDay(int today)
    {
        PlayerPrefsManager.SetDaily(today);
        WheelSave.FirstSessionOfDay = WheelSave.LastSessionOpened = SessionTracker.GetSessionCount();
        PlayerPrefsManager.IncreaseFortuneWheelDailyCount();
        PlayerPrefsManager.SetFirstDayForFortunewheel(0);
        PlayerPrefsManager.SetRemainingSpinCount(new WheelParameters().SpinCount);
        WheelSave.FreeSpinPending = true;
        WheelSave.State = null;
        WheelSave.OpeningOwed = OpensOnNewDay;
        UpdateTexts();
    }

    /// <summary>Some modes open the wheel once more on the same day.</summary>
    private bool OpensAgain(bool control) => fortunewheelOpeningParameter switch
    {
        WheelOpeningMode.EveryVisit => !MenuController.fromGame && (!control || _wasAway),
        WheelOpeningMode.FirstTwoSessions => SessionTracker.GetSessionCount() - WheelSave.FirstSessionOfDay <= 1
            && SessionTracker.GetSessionCount() != WheelSave.LastSessionOpened,
        _ => false,
    };

    // ---- opening and closing -----------------------------------------------------------------------------------

    private void OpenLater()
    {
        WheelSave.LastSessionOpened = SessionTracker.GetSessionCount();
        _opening?.Stop();
        _opening = StartRoutine(Steps());

        IEnumerator Steps()
        {
            IsComing = true;
            Menu.interactionBlocker.Active = true;
            yield return Wait.Seconds(OpeningDelay);
            IsComing = false;
            Menu.OpenWheelPopup(fromButton: false);
            Menu.interactionBlocker.Active = false;
        }
    }

    public void Open()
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
