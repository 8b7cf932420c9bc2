using System.Text;

/// <summary>Tells how a newcomer's month went, and judges its pace.</summary>
internal sealed class MonthReport(MonthDiary diary)
{
    /// <summary>These share a level whatever the remote values say: the game fixes the one, the level files the other.</summary>
    private static readonly string[] FixedPair = ["hammer", "bonus word"];

    private IEnumerable<MonthDiary.Entry> Gains => diary.Entries.Where(static entry => entry.Amount > 0);

    /// <summary>Levels in which the free gifts add up to a hint; a hammer counts as one.</summary>
    public double LevelsForAHint => diary.Levels / Gains.Sum(InHints);

    /// <summary>The levels that bring more than one new thing, although the remote values could part them.</summary>
    public IEnumerable<string> CrowdedLevels =>
        from sight in diary.Introductions
        where IsByLevel(sight)
        group sight.What by sight.Level into level
        where level.Count() > 1 && level.Except(FixedPair).Any()
        select $"Level {level.Key} introduces {string.Join(" and ", level)}";

    private static bool IsByLevel(MonthDiary.Sight sight) => Array.Find(ScreenWatch.Features, feature => feature.Name == sight.What).ByLevel;

    private double InHints(MonthDiary.Entry entry) => entry.Good switch
    {
        "coin" => (double)entry.Amount / diary.HintPrice,
        "hint" or "hammer" => entry.Amount,
        _ => 0,
    };

    public override string ToString()
    {
        var text = new StringBuilder($"{diary.Language}: {diary.Levels} levels in {diary.Days} days, {diary.Starts} starts, {diary.Kills} kills\n");
        text.AppendLine("\nInterruptions by day, each with its level (> follows the last one at once)");
        foreach (var day in diary.Interruptions.GroupBy(static sight => sight.Day))
            text.AppendLine($"{day.Key,3}  {string.Join(", ", day.Select(static sight => $"{sight.What} {sight.Level}"))}");

        text.AppendLine("\nlevel  day  new (* the clock or the player decides at which level)");
        foreach (var level in diary.Introductions.GroupBy(static sight => sight.Level))
            text.AppendLine($"{level.Key,5} {level.First().Day,4}  {string.Join(", ", level.Select(static sight => sight.What + (IsByLevel(sight) ? "" : "*")))}");

        text.AppendLine($"\n{"",-18}{string.Concat(MonthDiary.Goods.Select(static good => $"{good + "s",9}"))}");
        Line("start", diary.Opening!);
        foreach (var source in Gains.GroupBy(static entry => entry.Reason).OrderByDescending(source => source.Sum(InHints))) Line(source.Key, Sums(source));
        Line("spent", Sums(diary.Entries.Where(static entry => entry.Amount < 0)));
        Line("left", diary.Held!);
        return text.AppendLine($"\nAt {diary.HintPrice} coins a hint, the free gifts pay for one every {LevelsForAHint:0.0} levels").ToString();

        void Line(string name, IEnumerable<int> amounts) => text.AppendLine($"{name,-18}{string.Concat(amounts.Select(static amount => $"{amount,9:0;-0;}"))}");

        static IEnumerable<int> Sums(IEnumerable<MonthDiary.Entry> entries) =>
            MonthDiary.Goods.Select(good => entries.Where(entry => entry.Good == good).Sum(static entry => entry.Amount));
    }
}
