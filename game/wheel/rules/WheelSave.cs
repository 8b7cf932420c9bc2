using System.Text.Json;

/// <summary>What the prize wheel keeps between runs.</summary>
public static class WheelSave
{
    private static readonly SavedInt FirstSession = new("fortune_wheel_first_session_of_day");
    private static readonly SavedInt LastSession = new("fortune_wheel_last_session_opened");
    private static readonly SavedInt Owed = new("fortune_wheel_opening_owed");
    private static readonly SavedInt FreeSpin = new("fortune_wheel_free_spin_pending");
    private static readonly SavedInt Golden = new("remaining_golden_spincount");
    private static readonly SavedText Wheel = new("fortune_wheel_v2_data");
    private static readonly SavedText Spin = new("fortune_wheel_unpaid_spin");

    /// <summary>The day's spins and the stored ones together.</summary>
    public static int SpinsLeft => PlayerPrefsManager.GetRemainingSpinCount() + PlayerPrefsManager.GetFreeSpinCount();

    public static int GoldenSpins { get => Golden.Value; set => Golden.Value = value; }

    public static int FirstSessionOfDay { get => FirstSession.Value; set => FirstSession.Value = value; }

    /// <summary>The session in which the wheel last opened by itself.</summary>
    public static int LastSessionOpened { get => LastSession.Value; set => LastSession.Value = value; }

    /// <summary>A new day was noticed, and the wheel has yet to open for it.</summary>
    public static bool OpeningOwed { get => Owed.Value == 2; set => Owed.Value = value ? 2 : 0; }

    /// <summary>An earlier version has noticed the day: it stored a 1, and gave the day's spins only when the wheel opened.</summary>
    public static bool SpinsOwed => Owed.Value == 1;

    /// <summary>The next of the day's spins needs no ad.</summary>
    public static bool FreeSpinPending { get => FreeSpin.On; set => FreeSpin.Value = value ? 1 : 0; }

    /// <summary>Null before the day's first spin, and if what is saved is no whole wheel.</summary>
    public static FortuneWheelStateData? State
    {
        get => Read<FortuneWheelStateData>(Wheel) is { } state && state.GetPrizes() is not null ? state : null;
        set => Write(Wheel, value);
    }

    /// <summary>The spin that has started and has not paid yet.</summary>
    public static WheelSpin? UnpaidSpin
    {
        get => Read<WheelSpin>(Spin) is { Slice: >= 0 and < WheelParameters.StandardSlices } spin ? spin : null;
        set => Write(Spin, value);
    }

    private static void Write<T>(SavedText saved, T? value) => saved.Value = value is null ? "" : JsonSerializer.Serialize(value);

    private static T? Read<T>(SavedText saved) where T : class
    {
        try
        {
            return saved.Value.Length == 0 ? null : JsonSerializer.Deserialize<T>(saved.Value);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
