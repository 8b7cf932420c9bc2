/// <summary>What the prize wheel keeps between runs.</summary>
public static class WheelSave
{
    private static readonly SavedInt FirstSession = new("fortune_wheel_first_session_of_day");
    private static readonly SavedInt LastSession = new("fortune_wheel_last_session_opened");
    private static readonly SavedInt Owed = new("fortune_wheel_opening_owed");

    /// <summary>The day's spins and the stored ones together.</summary>
    public static int SpinsLeft => PlayerPrefsManager.GetRemainingSpinCount() + PlayerPrefsManager.GetFreeSpinCount();

    public static int FirstSessionOfDay { get => FirstSession.Value; set => FirstSession.Value = value; }

    /// <summary>The session in which the wheel last opened by itself.</summary>
    public static int LastSessionOpened { get => LastSession.Value; set => LastSession.Value = value; }

    /// <summary>A new day was noticed, but the wheel has not opened with its spins yet.</summary>
    public static bool OpeningOwed { get => Owed.On; set => Owed.Value = value ? 1 : 0; }
}
