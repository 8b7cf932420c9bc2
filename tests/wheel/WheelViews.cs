/*
 * Brings the wheel into one state per method, each marked as a view. Most go through Open, which
 * starts at the menu, runs the preparation and lets a new day open the wheel. Reopen sets exact
 * spin counts on top of that, and Win plays a rigged spin up to a moment after its payment.
 */
using Lumo;
using static FortuneWheelSliceType;
using static WheelRun;

/// <summary>The prize wheel in all its states.</summary>
public static class WheelViews
{
    [View(AllSizes = true)]
    public static void PrizeWheel() => Open();

    /// <summary>
    /// Winning a golden spin on the standard wheel is what brings up the golden one.
    /// </summary>
    [View(AllSizes = true)]
    public static void PrizeWheelGolden()
    {
        Open(static () => Rig(GOLDENSPIN));
        Spin();
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void PrizeWheelOdds()
    {
        Open();
        Wheel.OpenInfoPopup();
        LevelRun.Run(1);
    }

    [View(Clips = ["spin_morf_reverse", "spin_morf"])]
    public static void PrizeWheelGoldenOwned() => Open(static () => WheelSave.GoldenSpins = 1);

    [View(Clips = ["spin_closing", "spin_opening"])]
    public static void PrizeWheelEntrance() => Open();

    [View]
    public static void PrizeWheelAd() => Reopen(today: 2, stored: 0);

    /// <summary>
    /// The failing ad service keeps the loading circle in the place of the button.
    /// </summary>
    [View]
    public static void PrizeWheelAdLoading() => Reopen(today: 2, stored: 0, AdRun.Failing);

    [View]
    public static void PrizeWheelStored() => Reopen(today: 1, stored: 2);

    /// <summary>
    /// With both counts at zero the wheel shows its countdown.
    /// </summary>
    [View]
    public static void PrizeWheelTomorrow() => Reopen(today: 0, stored: 0);

    [View]
    public static void PrizeWheelInMenu()
    {
        Open();
        Close();
    }

    [View]
    public static void PrizeWheelPinTurns()
    {
        Open(static () => Remote(("spin_type", 1)));
        Press();
        LevelRun.Run(4.5f);
    }

    [View]
    public static void PrizeWheelStopped()
    {
        Open(static () => Rig(HINT));
        Press();
        // The rigged prize lies on slice 2, so its glow marks the stop.
        LevelRun.Until(static () => Wheel.standard.slices[2].glow.Active);
        LevelRun.Run(0.4f);
    }

    [View]
    public static void PrizeWheelClubOffer() => Win(GIFT, 4);

    [View]
    public static void PrizeWheelWonCoins() => Win(COIN, 0.9f);

    [View]
    public static void PrizeWheelWonHammers() => Win(HAMMER, 1.3f);

    [View]
    public static void PrizeWheelWonGift() => Win(GIFT, 1.6f);

    [View]
    public static void PrizeWheelWonLightning() => Win(LIGHTNING, 1.7f);

    [View]
    public static void PrizeWheelWonDiscount() => Win(DISCOUNT, 0.6f);

    /// <summary>
    /// The preparation runs between the start and the new day, because prizes and golden spins must
    /// be set before the wheel opens.
    /// </summary>
    private static void Open(Action? prepare = null, string services = "{}")
    {
        Gallery.StartAtMenu(PlayerLevel, services: services);
        prepare?.Invoke();
        NextDay();
        Finger.Wait(0.5f);
        Picture.FinishLoading();
    }

    /// <summary>
    /// Clears the pending free spin before setting the counts, so that the wheel opens with just
    /// these spins, then gives it three seconds to settle.
    /// </summary>
    private static void Reopen(int today, int stored, string services = "{}")
    {
        Open(services: services);
        Close();
        WheelSave.FreeSpinPending = false;
        PlayerPrefsManager.SetRemainingSpinCount(today);
        PlayerPrefsManager.SetFreeSpinCount(stored);
        MenuController.instance!.OpenWheelPopup(fromButton: true);
        LevelRun.Run(3);
    }

    /// <summary>
    /// The seconds count from the payment and not from the press, so they pick a moment in the
    /// prize's own show.
    /// </summary>
    private static void Win(FortuneWheelSliceType kind, float seconds)
    {
        Open(() => Rig(kind));
        Press();
        AwaitPayment();
        LevelRun.Run(seconds);
    }
}
