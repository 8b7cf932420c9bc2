using Lumo;

/// <summary>Draws the install's number for sampling logs.</summary>
public sealed class LogRateCalculator : Kept<LogRateCalculator>
{
    private const string Key = "lograte_random";

    /// <summary>0 to 99, the same for the install's whole life.</summary>
    public int Rate { get; private set; }

    protected override void OnCreate()
    {
        if (Preferences.GetInt(Key) == 0) Preferences.SetInt(Key, Dice.Range(1, 10000));
        Rate = Preferences.GetInt(Key) % 100;
    }
}
