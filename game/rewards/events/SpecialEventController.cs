using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>
/// Says which level has a butterfly. The remote schedule, such as "10-E,0-EEB", is read once a run: so many times each
/// pattern, a count of 0 for as many as fit into the catalogue. After its end it begins again.
/// </summary>
public sealed class SpecialEventController
{
    /// <summary>Each stands for its letter in the schedule.</summary>
    public enum EventTypes { Empty = 'E', Butterfly = 'B', GoldenButterfly = 'G', Oyster = 'O', Canary = 'U' }

    /// <summary>The schedule's patterns, each with the number of levels that it covers.</summary>
    private readonly List<(long Levels, string Pattern)> _segments = [];

    private bool initialized;

    /// <summary>The running level is the player's own next one.</summary>
    public bool isProgressiveLevel;

    public static SpecialEventController instance => field ??= new();

    private long Length => _segments.Sum(static segment => segment.Levels);

    /// <summary>Reads the schedule, once the catalogue is known.</summary>
    public void Init()
    {
        if (initialized || PlayerPrefsManager.CountLevels() is not (> 0 and var totalLevelCount)) return;
        initialized = true;
        foreach (var segment in (RC.level_bonus_events.GetStringValue() ?? "").Split(','))
        {
            if (segment.Split('-', StringSplitOptions.TrimEntries) is not [var number, { Length: > 0 } pattern, ..]
                || !int.TryParse(number, CultureInfo.InvariantCulture, out var count))
            {
                Default();
                return;
            }
            var times = count > 0 ? count : Math.Max(0, totalLevelCount - Length) / pattern.Length;
            _segments.Add((times * pattern.Length, pattern));
        }
    }

    /// <summary>No level has an event.</summary>
    public void Default() => _segments.Clear();

    /// <summary>The event of a level (from 1). For a club member an empty level draws anew at each call.</summary>
    public EventTypes GetEvent(int level)
    {
        if (v2Gameplay.GameController.mode != GameMode.NORMAL || !isProgressiveLevel) return EventTypes.Empty;
        Init();
        var scheduled = Scheduled(level);
        return scheduled != EventTypes.Empty && Enum.IsDefined(scheduled) ? scheduled : DrawForClub();
    }

    private EventTypes Scheduled(int level)
    {
        if (level < 1 || Length == 0) return EventTypes.Empty;
        var index = (level - 1) % Length;
        foreach (var (levels, pattern) in _segments)
        {
            if (index < levels) return (EventTypes)pattern[(int)(index % pattern.Length)];
            index -= levels;
        }
        return EventTypes.Empty;
    }

    private static EventTypes DrawForClub()
    {
        var rates = RemoteClasses.instance.proBonusConversionRates;
        if (!UserData.HasPro() || PlayerPrefsManager.GetLevel() < rates.firstLevel) return EventTypes.Empty;
        var roll = Dice.Range(0, 101);
        return roll < rates.butterfly ? EventTypes.Butterfly
            : roll < rates.butterfly + rates.goldenButterfly ? EventTypes.GoldenButterfly
            : roll < rates.butterfly + rates.goldenButterfly + rates.osyter ? EventTypes.Oyster
            : EventTypes.Empty;
    }
}
