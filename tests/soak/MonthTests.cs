using Brio.Tavik.GameData;
using Lumo;
using Xunit;

/// <summary>
/// A <see cref="Newcomer"/>'s first days in the game as it is shipped, about ten levels a day. Over night the game is closed or
/// left in the background, and now and then it is killed. Each start is a <see cref="FreshRun"/> on the same folder.
/// </summary>
public class MonthTests : SdkTest
{
    private const int Month = 30, LevelsADay = 10;

    /// <summary>One in so many gains is followed by a kill within a moment.</summary>
    private const int GainsForAKill = 25;

    /// <summary>Game seconds within which any other kill comes, the first one on the first day, and before which none does.</summary>
    private const int LongestRun = 3000, LongestFirstRun = 400, ShortestRun = 5;

    /// <summary>Levels in which the free gifts of a month may add up to a hint.</summary>
    private const double Generous = 2, Mean = 3.2;

    [Theory]
    [InlineData("English", 7, 1, "starter pack")]
    [InlineData("Arabic", 3, 4, "hammer")]
    public void New_things_come_one_at_a_time_and_nothing_gets_lost(string language, int days, int seed, string lastNews)
    {
        var diary = Live(Folder, language, days, seed);
        Assert.True(diary.Faults.Count == 0, string.Join('\n', diary.Faults));
        Assert.Contains(diary.Introductions, sight => sight.What == lastNews);
        // A few days hang on a few lucky spins.
        Assert.InRange(new MonthReport(diary).LevelsForAHint, Generous - 0.5, Mean + 0.5);
    }

    /// <summary>The whole month, with its report.</summary>
    /// <param name="seed">It also decides on which weekday the player begins: 0 is a Monday.</param>
    internal static int Print(string language, int seed)
    {
        var folder = Directory.CreateTempSubdirectory("month-");
        var diary = Live(folder.FullName, language, Month, seed);
        folder.Delete(recursive: true);
        var report = new MonthReport(diary);
        if (report.LevelsForAHint is < Generous or > Mean) diary.Faults.Add($"A hint should take {Generous} to {Mean} levels");
        Console.WriteLine(report);
        foreach (var fault in diary.Faults) Console.WriteLine(fault);
        return diary.Faults.Count > 0 ? 1 : 0;
    }

    private static MonthDiary Live(string folder, string language, int days, int seed)
    {
        var diary = new MonthDiary { Language = language, Seed = seed, Days = days, Now = FreshRun.Monday.AddDays(seed % 7).AddHours(8), Goal = LevelsADay };
        for (diary.Write(folder); diary.Day <= days; diary = MonthDiary.Read(folder)) FreshRun.Of(Run, folder);
        diary.Faults.AddRange(new MonthReport(diary).CrowdedLevels);
        return diary;
    }

    /// <summary>From one start of the game to its end.</summary>
    private static void Run(string folder)
    {
        var diary = MonthDiary.Read(folder);
        var chance = new Random(diary.Seed * 1000 + diary.Starts++);
        var reports = new AnalyticsFake();
        (Services.Analytics, Services.Notifications) = (reports, new NotificationsFake { Allowed = diary.Times("coin", "NotificationPopup") > 0 ? true : null });
        Dice.Repeat(chance.Next());
        TestValues.UseShipped();
        ShellRun.Start(folder, diary.Language == "Arabic" ? "ar-EG" : "en-US", diary.Now);
        diary.HintPrice = RC.hint_price.GetIntValue();

        var goods = new GoodsWatch(diary, reports);
        var player = new Newcomer(diary, new ScreenWatch(diary), chance);
        player.KillAt = chance.Next(ShortestRun, diary.Kills == 0 ? LongestFirstRun : LongestRun);
        goods.Gained += () =>
        {
            if (chance.Next(GainsForAKill) == 0) player.KillAt = Math.Max(ShortestRun, Clock.Time + 2 * chance.NextDouble());
        };
        while (true)
        {
            var survived = player.PlayDay();
            goods.Check();
            diary.Now = Clock.UtcNow.AddSeconds(10);
            if (!survived)
            {
                diary.Kills++;
                break;
            }
            diary.Day++;
            diary.Goal = LevelsADay * diary.Day + chance.Next(-2, 3);
            diary.Now = Clock.UtcNow.Date.AddDays(1).AddHours(chance.Next(8, 21));
            if (diary.Day > diary.Days || chance.Next(2) == 0)
            {
                ShellRun.End();
                break;
            }
            WaitInBackground(diary.Now);
        }
        diary.Write(folder);
    }

    private static void WaitInBackground(DateTime utc)
    {
        Stage.Focus(false);
        SdkRun.Away((float)(utc - Clock.UtcNow).TotalSeconds);
        Stage.Focus(true);
    }
}
