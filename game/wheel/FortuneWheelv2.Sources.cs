using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.Monetization;
using Lumo;
using v2Gameplay;

/// <summary>The standard wheel's spins: first the day's free one, then stored ones, then those for ads.</summary>
public sealed partial class FortuneWheelv2
{
    private Routine? _adPoll;

    /// <summary>Nothing is left but to wait for tomorrow.</summary>
    public static bool OutOfSpins => WheelSave.SpinsLeft <= 0 && !WheelSave.FreeSpinPending;

    /// <summary>It is open and shows only its countdown.</summary>
    public bool WaitsForTomorrow => isActive && !GoldenInFront && OutOfSpins;

    private static bool NeedsAd => !WheelSave.FreeSpinPending && PlayerPrefsManager.GetFreeSpinCount() <= 0 && !OutOfSpins;

    public void WatchButtonOnClick()
    {
        if (isAnimating) return;
        adSpinCount = UsedToday;
        SoundManager.instance.Click();
        if (WheelSave.FreeSpinPending) SpinDailyFree(isFree: true);
        else if (OutOfSpins) CloseButtonOnClick();
        else if (NeedsAd) ShowAd();
        else Spin(SpinSource.Stored);
    }

    /// <summary>A press on the disc starts the day's free spin too.</summary>
    private void HandSpin()
    {
        if (!isAnimating && !GoldenInFront && WheelSave.FreeSpinPending) SpinDailyFree(isFree: false);
    }

    private void SpinDailyFree(bool isFree)
    {
        if (ConnectionManager.instance.ShouldPunishUser(PunishmentType.WHEEL)) return;
        freeWatched = true;
        Spin(SpinSource.Daily, isFree);
        NotificationController.FortuneWheelNotification();
    }

    private void ShowAd()
    {
        // A new day must not close the wheel behind the ad.
        isAnimating = true;
        Ads.RewardedVideo.Show("wheel", result =>
        {
            if (!Live) return;
            if (result == RewardedAttemptResult.Success && PlayerPrefsManager.GetRemainingSpinCount() > 0) Spin(SpinSource.Ad);
            else Unlock();
        });
    }

    // ---- the spin button ---------------------------------------------------------------------------------------

    private void HandleConnectionStatus(bool connected)
    {
        if (!isAnimating) UpdateSpinButtonStatus();
    }

    private void UpdateSpinButtonStatus(bool atOnce = false)
    {
        spinButton.ShowCost(ad: NeedsAd, atOnce: atOnce);
        if (NeedsAd && ConnectionListener.Reachable && !Ads.RewardedVideo.IsReady)
        {
            spinButton.Disable();
            _adPoll ??= StartRoutine(CheckForRewardedAdThread());
            return;
        }
        StopWaitingForAd();
        if (OutOfSpins) spinButton.Disable(pressable: true);
        else if (NeedsAd && !ConnectionListener.Reachable) spinButton.Disable();
        else spinButton.Enable();
    }

    private IEnumerator CheckForRewardedAdThread()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (isAnimating) continue;
            swittchToLoading(true);
            UpdateSpinButtonStatus();
        }
    }

    private void StopWaitingForAd()
    {
        _adPoll?.Stop();
        _adPoll = null;
        swittchToLoading(false);
    }

    private void swittchToLoading(bool flag) => (loadingCircle.Node.Active, spinButton.Node.Active) = (flag, !flag);

    // ---- texts -------------------------------------------------------------------------------------------------

    /// <summary>The markers, the stored spins and the countdown here, and the count on the menu's button.</summary>
    private void ShowSpinsLeft()
    {
        StandardWheelCarousel.DeactivateItems(PlayerPrefsManager.GetRemainingSpinCount());
        SetFreeSpinCount();
        setSpinTimeText();
        FortuneWheelHelper.UpdateTexts();
    }

    private void SetFreeSpinCount()
    {
        var stored = PlayerPrefsManager.GetFreeSpinCount();
        freeSpinCount.Node.Active = stored > 0;
        freeSpinCount.SetText($"{stored} {LanguageScript.FreeText.ToLower(BrioUtils.GetCultureInfo())}");
    }

    public void setSpinTimeText()
    {
        _clock.Active = timeText.Node.Active = OutOfSpins && !_turning;
        timeText.SetText(FortuneWheelHelper.CountdownText());
    }
}
