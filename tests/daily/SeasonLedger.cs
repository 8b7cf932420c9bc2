/*
 * Compares the player's goods and the marks of taken rewards from frame to frame, and records what
 * happened in two files in the season's folder. Watch is called once the game has started and
 * hooks into the end of each frame; Close must end the start, as it reports the faults and stores
 * the state for the next Watch. The ledger file only grows, so Check and Report can read all
 * starts of a season at once. Claims and Levels count for one start only and tell Season when to
 * go on.
 */
using System.Globalization;
using System.Text;
using Lumo;
using Xunit;
using static GoalRun;
using static StandardPlayerPrefsManager;

/// <summary>
/// Watches each frame of a <see cref="Season"/> and keeps a line for all that matters: its kind, the day, and two numbers.
/// It checks that goods are paid in the frame in which a reward is marked as taken, and in no other.
/// </summary>
internal sealed class SeasonLedger(string folder)
{
    /// <summary>
    /// Gathered during the frames and asserted in Close, so one start can report several.
    /// </summary>
    private readonly List<string> _faults = [];

    /// <summary>The amounts that the event's bubble showed last.</summary>
    private int[] _box = [];

    /// <summary>
    /// The introduction seen last, so that the same popup coming back to the top isn't written
    /// twice.
    /// </summary>
    private Popup? _introduced;

    /// <summary>Rewards taken in this start.</summary>
    public int Claims { get; private set; }

    /// <summary>Levels finished in this start.</summary>
    public int Levels { get; private set; }

    private string LedgerFile => Path.Combine(folder, "ledger");

    private string StateFile => Path.Combine(folder, "state");

    /// <summary>What a kill must not change.</summary>
    private static string State => string.Join(' ', [.. Owned, Preferences.GetInt("standard_daily_quest"), GetDailyQuestRepeatCount(), Taken(), Clovers()]);

    /// <summary>
    /// A line such as "prize 2027-12-18 1 2" gives the day, 1 and 2. The kind must be free of
    /// spaces, since the parts are told apart by them.
    /// </summary>
    public List<(DateTime Day, int Number, int Detail)> Lines(string kind) =>
    [
        .. from line in File.ReadLines(LedgerFile)
           let parts = line.Split(' ')
           where parts[0] == kind
           select (DateTime.Parse(parts[1], CultureInfo.InvariantCulture), int.Parse(parts[2]), int.Parse(parts[3])),
    ];

    private void Write(string kind, int number = 0, int detail = 0) => File.AppendAllText(LedgerFile, $"{kind} {Clock.Now:yyyy-MM-dd} {number} {detail}\n");

    /// <summary>
    /// Weekends are numbered from 1; with an id of 0 there are none.
    /// </summary>
    private static IEnumerable<int> Weekends => Enumerable.Range(1, PlayerPrefsManager.GetWeeklyEventId());

    /// <summary>
    /// Sums over all weekends, so the number doesn't drop when a new event begins with nothing
    /// taken.
    /// </summary>
    private static int Taken() => Weekends.Sum(TakenOf);

    private static int TakenOf(int weekend) => Enumerable.Range(0, 4).Sum(prize => PlayerPrefsManager.GetWeeklyEventPrizeOpened(weekend, prize));

    private static int Clovers() => Weekends.Sum(PlayerPrefsManager.GetWeeklyEventCurrentCloverCount);

    // ---- in a start --------------------------------------------------------------------------------------------

    public void Watch(AnalyticsFake analytics)
    {
        // The first start on a folder has no state to compare with.
        if (File.Exists(StateFile)) Assert.Equal(System.IO.File.ReadAllText(StateFile), State);
        var (goods, level, day, repeats, taken, reward) = (Owned, PlayerPrefsManager.GetLevel(), DailyQuestDay.Value, GetDailyQuestRepeatCount(), Taken(), 0);
        Popup? top = null;
        Stage.FrameEnded += () =>
        {
            List<int> due = [];
            // The day must be the same, because a change of the count that comes with a new day is
            // no claim.
            if (GetDailyQuestRepeatCount() > repeats && DailyQuestDay.Value == day)
            {
                // Writes the count from before the claim, so a day's first claim has 0.
                Write("claim", repeats);
                due.Add(reward);
            }
            if (Taken() > taken)
            {
                Write("prize", Event.EventId, TakenOf(Event.EventId));
                // Both _box and reward still hold what an earlier frame showed, as they are read
                // again only further down. By now the popup may show something else.
                due.AddRange(_box);
            }
            if (due.Count > 0) Claims++;
            int[] paid = [.. analytics.Take().Where(static one => one.Contains("reason=DailyQuest") || one.Contains("reason=WeeklyEvent")).Select(Amount)];
            // The payments must match the amounts due in number and order, so a payment without a
            // reward is a fault too. The goods are compared by their sum over all kinds: 50 coins
            // and 2 hints due must show as a gain of 52.
            if (!paid.SequenceEqual(due) || due.Count > 0 && Since(goods).Sum() != due.Sum())
                _faults.Add($"{Clock.Now}: due {string.Join('+', due)}, paid {string.Join('+', paid)}, gained {Since(goods).Sum()}");
            if (PlayerPrefsManager.GetLevel() > level) WriteLevel();
            if (PopupManager.instance.TopPopup != top) WritePopup(top = PopupManager.instance.TopPopup);
            if (top is WeeklyEventProgressPopup { bubble.Prize: not null } popup)
                _box = [.. popup.bubble.Node.All<Label>().Where(static label => label.Live).Select(Shown)];
            if (top is DailyQuestPopupScript quest) reward = Shown(quest.rewardText);
            (goods, level, day, repeats, taken) = (Owned, PlayerPrefsManager.GetLevel(), DailyQuestDay.Value, GetDailyQuestRepeatCount(), Taken());
        };

        // Takes the number from the part that starts with "value=": "value=50" gives 50.
        static int Amount(string change) => int.Parse(change.Split(' ').First(static part => part.StartsWith("value="))["value=".Length..]);

        // Reads "x3" as 3 and "50" as 50.
        static int Shown(Label amount) => int.Parse(amount.Text.TrimStart('x'));
    }

    private void WriteLevel()
    {
        Levels++;
        Write("level");
        // Stops once the day's first quest is claimed. The 1 marks a level after which its reward
        // is waiting.
        if (GetDailyQuestPopupOpen() == 1 && GetDailyQuestRepeatCount() == 0) Write("questing", DailyQuestUtils.IsRewardWaiting ? 1 : 0);
        if (Event.State == WeeklyEventStates.ACTIVE) Write("hunting", Event.EventId, Event.Progress.Count);
    }

    private void WritePopup(Popup? popup)
    {
        // Both numbers are zero only while the day's first quest is untouched, so later openings
        // write nothing.
        if (popup is DailyQuestPopupScript && GetDailyQuestRepeatCount() + DailyQuestUtils.GetCurrentCountNumber() == 0) Write("quest");
        // An introduction shown before the event runs is not written, but the next line still
        // remembers it.
        if (popup is WeeklyEventIntroductionPopupScript && Event.IsRunning && _introduced != popup) Write("introduction", Event.EventId);
        if (popup is WeeklyEventIntroductionPopupScript) _introduced = popup;
    }

    public void Close()
    {
        // Comes first, so a start with faults stores no state.
        Assert.Empty(_faults);
        File.WriteAllText(StateFile, State);
    }

    // ---- at the end --------------------------------------------------------------------------------------------

    public void Check()
    {
        // A level's end may belong to a gift or an offer: a day counts as played from its third level on.
        DateTime[] played = [.. Lines("level").CountBy(static line => line.Day).Where(static day => day.Value >= 3).Select(static day => day.Key)];
        // Each day that counts as played must have shown its quest untouched.
        Assert.Empty(played.Except(Lines("quest").Select(static line => line.Day)));
        Assert.Distinct(Lines("claim"));
        // The day is left out on purpose: a prize may not be taken again on another day of its
        // weekend either.
        Assert.Distinct(Lines("prize").Select(static line => (line.Number, line.Detail)));
        var introductions = Lines("introduction");
        Assert.Distinct(introductions.Select(static line => line.Number));
        // Friday, Saturday and Sunday share the Monday that follows, which stands for the weekend.
        // No weekend may introduce two events, even under different numbers.
        Assert.Distinct(introductions.Select(static line => MondayAfter(line.Day)));
        Assert.Empty(played.Where(static day => day.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday).Select(MondayAfter)
            .Except(introductions.Select(static line => MondayAfter(line.Day))));
        // Clovers may count only for an event that was introduced on the same weekend.
        Assert.All(Lines("hunting"), line => Assert.Contains(introductions, one => one.Number == line.Number && MondayAfter(one.Day) == MondayAfter(line.Day)));

        static DateTime MondayAfter(DateTime day) => WeeklyEventData.GetNextWeekday(day, DayOfWeek.Monday);
    }

    public string Report()
    {
        var report = new StringBuilder($"{Lines("level").Count} levels, {Lines("claim").Count} quests claimed, ");
        report.Append($"{Lines("introduction").Count} weekends, {Lines("prize").Count} prizes\n");
        // Groups the levels by day and the days by weekday, Sunday first. The index of a day's
        // first line with a 1 tells how many levels came before the reward was waiting.
        foreach (var weekday in Lines("questing").GroupBy(static line => line.Day).GroupBy(static day => day.Key.DayOfWeek).OrderBy(static days => days.Key))
            Tell($"{weekday.Key}'s first quest", weekday.Select(static day => day.ToList().FindIndex(static line => line.Number == 1)));
        foreach (var threshold in new[] { 20, 50, 100, 180 })
            Tell($"{threshold} clovers", Lines("hunting").GroupBy(static line => line.Number)
                .Select(weekend => weekend.ToList().FindIndex(line => line.Detail >= threshold)));
        return report.ToString();

        void Tell(string goal, IEnumerable<int> indexes)
        {
            // An index of -1 means never reached and is left out of the average. For 2, 4 and -1
            // the average is 3, so the report says 4.0 levels, reached 2 times of 3; with none
            // reached it shows NaN.
            int[] all = [.. indexes], reached = [.. all.Where(static index => index >= 0)];
            report.AppendLine($"{goal}: {(reached.Length > 0 ? reached.Average() + 1 : double.NaN):0.0} levels, reached {reached.Length} times of {all.Length}");
        }
    }
}
