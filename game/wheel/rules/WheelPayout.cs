/*
 * Settles spins against the saved counts and the saved wheel. Spend takes a standard spin from the
 * stored or the day's count, and Pay later grants the prize through Grant and rewrites the won or
 * struck slices with SliceChanges. Spend has to come before Pay, because a golden spin prize makes
 * Pay hand back what Spend took.
 */
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;
using static FortuneWheelSliceType;

/// <summary>Takes spins and pays their prizes. Each of the two happens within one frame and touches no view.</summary>
public static class WheelPayout
{
    /// <summary>Takes a spin of the standard wheel; a golden one is taken when it pays.</summary>
    public static void Spend(SpinSource source)
    {
        if (source == SpinSource.Golden) return;
        WheelSave.FreeSpinPending = false;
        // Daily and Ad spins share the day's count, which stops at 0. A Stored spin presumes that
        // at least one is in store.
        if (source == SpinSource.Stored) PlayerPrefsManager.SetFreeSpinCount(PlayerPrefsManager.GetFreeSpinCount() - 1);
        else PlayerPrefsManager.SetRemainingSpinCount(Math.Max(0, PlayerPrefsManager.GetRemainingSpinCount() - 1));
    }

    /// <summary>Pays a spin, changes the saved wheel as its prize demands, and marks it as paid.</summary>
    /// <returns>The slices that have changed, in the order in which they did.</returns>
    public static (int Index, WheelPrize Prize)[] Pay(WheelSpin spin, WheelParameters parameters)
    {
        // Cleared before anything is granted, so a failure further down can't lead to the same
        // spin being paid twice.
        WheelSave.UnpaidSpin = null;
        Grant(spin);
        if (spin.Source == SpinSource.Golden)
        {
            // Winning a golden spin on the golden wheel leaves the count as it is, so that spin
            // costs nothing.
            if (spin.Prize.Kind != GOLDENSPIN) WheelSave.GoldenSpins = Math.Max(0, WheelSave.GoldenSpins - 1);
            return [];
        }
        if (spin.Prize.Kind == GOLDENSPIN) ReturnGoldenWheelRewardSpin(spin.Source);
        // Without a whole saved wheel the prize is still paid, but no slice changes.
        if (WheelSave.State is not { } state) return [];
        // Never null here, since WheelSave.State returns only a state whose prizes can be read.
        // The array is a fresh one, so changes to it count only once State is set again below.
        var prizes = state.GetPrizes()!;
        var changes = new SliceChanges(parameters);
        // Lightning changes coin slices and leaves its own as it was; any other prize changes just
        // the slice that won.
        var changed = spin.Prize.Kind == LIGHTNING ? changes.Lightning(prizes) : [(spin.Slice, changes.AfterWin(spin.Prize))];
        foreach (var (index, prize) in changed) prizes[index] = prize;
        WheelSave.State = FortuneWheelStateData.Of(prizes, state.GetDegrees());
        return changed;
    }

    /// <summary>
    /// Pays spin.Worth, the amount fixed with the spin, rather than working it out again.
    /// GOLDENSPIN has no case because Pay returns the spin itself.
    /// </summary>
    private static void Grant(WheelSpin spin)
    {
        var golden = spin.Source == SpinSource.Golden;
        var mode = golden ? "new_wheel_golden" : "new_wheel_standard";
        var source = spin.Source switch
        {
            SpinSource.Golden => "golden_wheel",
            SpinSource.Daily => "daily_spin",
            SpinSource.Stored => "free_spin",
            _ => $"{spin.UsedToday}.spin",
        };
        switch (spin.Prize.Kind)
        {
            case COIN: Give(PlayerPrefsManager.IncreaseCoin); break;
            case HINT: Give(PlayerPrefsManager.IncreaseHint); break;
            case HAMMER: Give(PlayerPrefsManager.IncreaseHammer); break;
            case ROCKET: Give(PlayerPrefsManager.IncreaseRocket); break;
            case GIFT:
                PlayerPrefsManager.IncreaseCoin(mode, spin.Worth, source, requireLogging: true, onlyLog: false);
                Report(PlayerPrefsManager.FortunewheelGift, "new_wheel_gift");
                break;
            case LIGHTNING:
                Report(PlayerPrefsManager.FortunewheelLightining, "new_wheel_lightining");
                break;
            case DISCOUNT:
                // The discount ends an hour after payment, whatever the prize's amount.
                PlayerPrefsManager.SetHintDiscountTime(SavedTime.Write(Clock.UtcNow.AddHours(1), PlayerPrefsManager.DiscountPattern));
                break;
        }

        // Club members get standard prizes twice while the popup status is 0, so a worth of 20
        // pays 40. The second call asks for no logging.
        void Give(Increase increase)
        {
            increase(mode, spin.Worth, source, requireLogging: true, onlyLog: false);
            var doubled = !golden && UserData.HasPro() && PlayerPrefsManager.GetNewProPopupStatus() == 0;
            if (doubled) increase(mode, spin.Worth, source, requireLogging: false, onlyLog: false);
        }

        void Report(Action<string, int, string> logPrize, string eventName)
        {
            if (spin.Source == SpinSource.Ad) PlayerPrefsManager.IncreaseCoin(mode, 0, source, requireLogging: true, onlyLog: false);
            else logPrize(mode, 0, source);
            Analytics.LogEvent(eventName);
        }
    }

    /// <summary>
    /// Undoes Spend for a golden spin won on the standard wheel. A Daily spin raises the day's
    /// count only if none are stored, and sets FreeSpinPending again, which Spend had cleared.
    /// </summary>
    private static void ReturnGoldenWheelRewardSpin(SpinSource source)
    {
        var stored = PlayerPrefsManager.GetFreeSpinCount();
        if (source == SpinSource.Stored) PlayerPrefsManager.SetFreeSpinCount(stored + 1);
        else if (source == SpinSource.Ad || stored <= 0) PlayerPrefsManager.SetRemainingSpinCount(PlayerPrefsManager.GetRemainingSpinCount() + 1);
        if (source == SpinSource.Daily) WheelSave.FreeSpinPending = true;
    }

    /// <summary>
    /// The shape shared by the four Increase methods, which lets Give pay and double any of them.
    /// </summary>
    private delegate void Increase(string mode, int amount, string source, bool requireLogging, bool onlyLog);
}
