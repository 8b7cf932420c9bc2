using System.Text.Json;

/// <summary>What is known of a newcomer's month. It lies beside the player's data, and so outlasts every start of the game.</summary>
internal sealed class MonthDiary
{
    /// <summary>In the order of <see cref="Opening"/> and <see cref="Held"/>.</summary>
    public static readonly string[] Goods = ["coin", "hint", "hammer", "rocket", "spin"];

    /// <summary>Something that the player was shown without asking for it.</summary>
    /// <param name="Level">The one that is being played; on an end screen and in the menu, the next one.</param>
    public sealed record Sight(int Day, int Level, string What);

    /// <summary>A gain, or with a negative amount a spending.</summary>
    public sealed record Entry(int Day, string Good, string Reason, int Amount);

    public string Language { get; init; } = "";

    public int Seed { get; init; }

    public int Days { get; init; }

    /// <summary>From 1.</summary>
    public int Day { get; set; } = 1;

    public int Starts { get; set; }

    public int Kills { get; set; }

    /// <summary>The UTC time of the next start.</summary>
    public DateTime Now { get; set; }

    public int Levels { get; set; }

    /// <summary>The number of solved levels at which the player stops today.</summary>
    public int Goal { get; set; }

    public int HintPrice { get; set; }

    public int LastLevelWithHint { get; set; }

    public int ButterfliesCaught { get; set; }

    /// <summary>The balances at the first start, and when the game last ended; null before.</summary>
    public int[]? Opening { get; set; }

    /// <inheritdoc cref="Opening"/>
    public int[]? Held { get; set; }

    public List<Entry> Entries { get; init; } = [];

    public List<Sight> Interruptions { get; init; } = [];

    public List<Sight> Introductions { get; init; } = [];

    public List<string> Faults { get; init; } = [];

    public static MonthDiary Read(string folder) => JsonSerializer.Deserialize<MonthDiary>(File.ReadAllText(Path.Combine(folder, "diary")))!;

    public void Write(string folder) => File.WriteAllText(Path.Combine(folder, "diary"), JsonSerializer.Serialize(this));

    public Sight Seen(string what) => new(Day, PlayerPrefsManager.GetLevel(), what);

    public void Fault(string text)
    {
        var fault = $"Day {Day}, level {PlayerPrefsManager.GetLevel()}: {text}";
        if (!Faults.Contains(fault)) Faults.Add(fault);
    }

    public int Times(string good, string reason) => Entries.Count(entry => entry.Good == good && entry.Reason == reason);
}
