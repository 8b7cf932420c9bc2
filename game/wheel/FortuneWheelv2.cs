using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Lumo;

/// <summary>The prize wheel's screen over the menu: how it opens and closes. The standard or the golden wheel is in front.</summary>
public sealed partial class FortuneWheelv2 : Component
{
    private const float OpeningTime = 1, ClosingTime = 0.65f;

    private WheelParameters fortuneWheelParams = null!;
    private WheelOdds _odds = null!;
    private WheelPrize[]? prizes, goldenPrizes;

    /// <summary>The day's free spin was used since it opened.</summary>
    private bool freeWatched;

    /// <summary>How many of the day's spins were gone at the opening or at the last press of the spin button.</summary>
    private int adSpinCount;

    /// <summary>It is open, and not closing.</summary>
    public bool isActive { get; private set; }

    public bool closing { get; private set; }

    /// <summary>It is opening, waiting for an ad's end, spinning, paying or changing wheels: none of its buttons acts.</summary>
    public bool isAnimating
    {
        get;
        private set
        {
            field = value;
            DimSideButtons(value);
        }
    }

    /// <summary>The wheel in front.</summary>
    public FortuneWheelType fortuneWheelType { get; private set; }

    public WheelFace Front => GoldenInFront ? golden : standard;

    private bool GoldenInFront => fortuneWheelType == FortuneWheelType.GOLDEN;

    private int UsedToday => fortuneWheelParams.SpinCount - PlayerPrefsManager.GetRemainingSpinCount();

    public void Open()
    {
        if (isActive || closing) return;
        if (_stage is null) BuildView();
        isActive = isAnimating = _needs.Enabled = true;
        WheelSave.OpeningOwed = false;
        freeWatched = false;
        fortuneWheelParams = new();
        _odds ??= new(fortuneWheelParams);
        adSpinCount = UsedToday;
        Node.Active = true;
        ConnectionListener.AddPersistentListener(HandleConnectionStatus);
        CreateSlices();
        SetTexts();
        UpdateSpinButtonStatus(atOnce: true);
        if (WheelSave.GoldenSpins <= 0) SoundManager.instance.FortuneOpen();
        animator.Play("spin_opening");
        StartRoutine(WaitForOpeningAnimThread());
    }

    private void CreateSlices()
    {
        var state = WheelSave.State;
        prizes = state?.GetPrizes() ?? fortuneWheelParams.ParsePrizeString(FortuneWheelType.STANDARD, prizes);
        goldenPrizes = fortuneWheelParams.ParsePrizeString(FortuneWheelType.GOLDEN, goldenPrizes);
        standard.disc.Rotation = standard.pinArm.Rotation = 0;
        standard.Turning(fortuneWheelParams.RotationType).Rotation = state?.GetDegrees() ?? 0;
        standard.SliceRoutine(prizes, fortuneWheelParams);
        StandardWheelCarousel.CreateItems(fortuneWheelParams.SpinCount, UsedToday);
    }

    private IEnumerator WaitForOpeningAnimThread()
    {
        standard.Chase();
        yield return Wait.Seconds(OpeningTime);
        if (WheelSave.GoldenSpins > 0)
        {
            SoundManager.instance.FortunePartialStandardToGolden();
            StartStandardToGoldenAnim();
        }
        else Unlock();
    }

    /// <summary>Ready for the next spin of the wheel in front.</summary>
    private void Unlock()
    {
        isAnimating = false;
        Front.Idle();
        Balances.ShowCoins();
        if (GoldenInFront) UpdateGoldenButton();
        else UpdateSpinButtonStatus();
    }

    /// <summary>Also the back key. From the golden wheel it leads back to the standard one.</summary>
    public void CloseButtonOnClick()
    {
        if (isAnimating || !isActive) return;
        if (freeWatched && adSpinCount == 0)
            Analytics.LogEvent("spinwheel_free", new EventParam("rwd_ready", Ads.RewardedVideo.IsReady ? "true" : "false"));
        if (GoldenInFront) StartGoldenToStandardAnim();
        else FortuneWheelHelper.instance!.Close();
    }

    public void Close()
    {
        isActive = _needs.Enabled = false;
        closing = isAnimating = true;
        ConnectionListener.RemovePersistentListener(HandleConnectionStatus);
        StopWaitingForAd();
        animator.Play("spin_closing");
        Invoke(() => Node.Active = closing = isAnimating = false, ClosingTime);
    }

    protected override void OnDestroy() => ConnectionListener.RemovePersistentListener(HandleConnectionStatus);
}
