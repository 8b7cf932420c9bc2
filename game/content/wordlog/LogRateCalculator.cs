using Lumo;

/// <summary>Lets each install send its share of the logs that not everybody has to send.</summary>
public sealed class LogRateCalculator : Kept<LogRateCalculator>
{
    private const string Key = "lograte_random";

    /// <summary>A log that nothing is said about comes from everybody.</summary>
    private const int Everybody = 100;

    private readonly OrderedDictionary<string, int> _rates = [];

    /// <summary>0 to 99, the same for the install's whole life.</summary>
    public int Rate { get; private set; }

    protected override void OnCreate() => Draw();

    /// <summary>Once for each install.</summary>
    public void Draw()
    {
        if (Preferences.GetInt(Key) == 0) Preferences.SetInt(Key, Dice.Range(1, 10000));
        Rate = Preferences.GetInt(Key) % 100;
    }

    /// <summary>Takes over how many installs of a hundred send what, such as "word_log,20|butterfly*,5".</summary>
    public void InitLogRates(string text)
    {
        _rates.Clear();
        foreach (var pair in text.Split('|'))
            if (pair.Split(',') is [var name, var rate]) _rates[name] = ContentJson.Whole(rate, Everybody);
    }

    /// <summary>Whether this install sends a log. A name with "*" speaks for all that contain the rest of it.</summary>
    public bool ShouldLog(string key)
    {
        if (!_rates.TryGetValue(key, out var rate))
            rate = _rates.Where(entry => entry.Key.Contains('*') && key.Contains(entry.Key.Replace("*", "")))
                .Select(entry => entry.Value).FirstOrDefault(Everybody);
        return Rate < rate;
    }
}
