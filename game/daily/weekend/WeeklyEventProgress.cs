/// <summary>How far the clovers of one event have come on the way to its prizes.</summary>
/// <param name="Thresholds">Clovers for each prize, ascending.</param>
public sealed record WeeklyEventProgress(int EventId, IReadOnlyList<int> Thresholds)
{
    public int Count => PlayerPrefsManager.GetWeeklyEventCurrentCloverCount(EventId);

    /// <summary>The first prize that is not both reached and taken; the last one if all are.</summary>
    public int Prize
    {
        get
        {
            var prize = 0;
            while (prize < Thresholds.Count - 1 && IsReached(prize) && IsTaken(prize)) prize++;
            return prize;
        }
    }

    public bool IsRewardReady => IsReached(Prize) && !IsTaken(Prize);

    public bool IsFinished => Enumerable.Range(0, Thresholds.Count).All(IsTaken);

    /// <summary>The share of the way from the threshold before <see cref="Prize"/> to its own; above 1 while that prize waits.</summary>
    public float Ratio => WayTo(Prize);

    public bool IsReached(int prize) => Count >= Thresholds[prize];

    public bool IsTaken(int prize) => PlayerPrefsManager.GetWeeklyEventPrizeOpened(EventId, prize) != 0;

    /// <summary>The share of the way from the threshold before a prize to its own.</summary>
    public float WayTo(int prize)
    {
        var before = prize == 0 ? 0 : Thresholds[prize - 1];
        return (Count - before) / (float)Math.Max(1, Thresholds[prize] - before);
    }

    /// <summary>Reads a list such as "20,50,100,180". A piece that is no number becomes 20 times its position.</summary>
    public static int[] ReadThresholds(string? text) =>
        string.IsNullOrEmpty(text) ? [20, 40, 60, 80] : [.. text.Split(',').Select((piece, i) => ContentJson.Whole(piece, 20 * (i + 1)))];
}
