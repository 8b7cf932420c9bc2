/*
 * Simulates a player over many days to find rewards that are lost, doubled or paid at the wrong
 * time. Play draws levels and an incident for each day and hands them to Start through
 * FreshRun.Of; the test does the same for one fixed weekend. Start sets clock and zone, opens the
 * game on the shared folder, lets a SeasonLedger watch, plays, and then acts out the incident.
 * Only the folder links the starts, so the ledger's Check can judge them together at the end.
 */
using System.Globalization;
using codesubmodule;
using Lumo;
using Xunit;
using static GoalRun;

/// <summary>
/// Weeks of play in virtual time: days are skipped, screens stay open over midnight, the time zone moves, the clock is wrong
/// for one start, and the program is killed. Each start is a <see cref="FreshRun"/> on the same folder; what happened goes into a <see cref="SeasonLedger"/>.
/// </summary>
public class Season : SdkTest
{
    /// <summary>Hours by which a journey moves the clock.</summary>
    private const int Journey = 13;

    /// <summary>
    /// Act spends this as 24 frames of a quarter second before each move in a level.
    /// </summary>
    private const int ThinkingSeconds = 6;

    /// <summary>
    /// Wednesday to Monday, over the turn of the year and a 29 February.
    /// </summary>
    private static readonly DateTime First = new(2027, 12, 15), Last = new(2028, 3, 6), SkippedFriday = new(2028, 1, 21);

    /// <summary>What happens in a start, after its levels.</summary>
    private enum Incident { None, Kill, KillInClaim, MenuOpen, LevelOpen, QuestOpen, EventOpen, Journey, WrongClock }

    [Fact]
    public void A_weekend_with_incidents_pays_each_reward_once()
    {
        Incident[] incidents = [Incident.EventOpen, Incident.KillInClaim, Incident.QuestOpen];
        // The first start is on Friday 17 December at 14:00, before the event begins; its incident
        // then carries the open screen over 16:00. Saturday and Sunday follow.
        for (var day = 0; day < incidents.Length; day++) FreshRun.Of(Start, Folder, First.AddDays(2 + day).AddHours(14), 0, 2, incidents[day]);
        var ledger = new SeasonLedger(Folder);
        ledger.Check();
        // Check also passes when nothing was taken, so these two make sure that there was
        // something to judge.
        Assert.NotEmpty(ledger.Lines("prize"));
        Assert.NotEmpty(ledger.Lines("claim"));
    }

    /// <summary>The whole season.</summary>
    internal static int Play(int seed)
    {
        var (folder, chance, zone) = (Directory.CreateTempSubdirectory("season-").FullName, new Random(seed), 0);
        for (var day = First; day <= Last; day = day.AddDays(1))
        {
            // Leaves out the whole weekend from SkippedFriday to Sunday, and about one in eight of
            // the other days.
            if ((day - SkippedFriday).Days is >= 0 and < 3 || chance.Next(8) == 0) continue;
            var incident = (Incident)chance.Next(Enum.GetValues<Incident>().Length);
            var levels = day.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday ? chance.Next(14, 34) : chance.Next(6, 10);
            // The incidents before MenuOpen start after the event has begun at 16:00. The others
            // start at 14:00, which leaves LeaveOpen room to cross that hour.
            var hour = day.DayOfWeek == DayOfWeek.Friday && incident is < Incident.MenuOpen ? 17 : 14;
            Console.WriteLine($"{day:ddd yyyy-MM-dd}: {levels} levels, {incident}");
            FreshRun.Of(Start, folder, day.AddHours(hour), zone, levels, incident);
            // Starts once with the clock a day or 52 weeks ahead. Even with 0 levels, PlayLevels
            // goes on until a level can be swiped.
            if (incident == Incident.WrongClock) FreshRun.Of(Start, folder, day.AddDays(chance.Next(2) == 0 ? 1 : 364).AddHours(hour), zone, 0, Incident.None);
            // Comes back on the same day, so that a kill or a wrong clock is followed by a start
            // at the right time.
            if (incident is Incident.Kill or Incident.KillInClaim or Incident.WrongClock) FreshRun.Of(Start, folder, day.AddHours(21), zone, 2, Incident.None);
            // Switches between 0 and 13. It comes after the start, which gets the old zone and
            // makes the move itself.
            if (incident == Incident.Journey) zone = Journey - zone;
        }
        var ledger = new SeasonLedger(folder);
        Console.Write(ledger.Report());
        // Throws on a fault, and then the folder is not deleted and can be looked into.
        ledger.Check();
        Directory.Delete(folder, recursive: true);
        return 0;
    }

    private static void Start(string folder, DateTime local, int zone, int levels, Incident incident)
    {
        // The same local hour gives the same play: 1 January at 14:00 has seed 38, and at 21:00 it
        // has 45.
        var chance = new Random(local.DayOfYear * 24 + local.Hour);
        var analytics = new AnalyticsFake();
        Services.Analytics = analytics;
        Dice.Repeat(chance.Next());
        // The clock is set in UTC: 14:00 in zone 13 is 01:00.
        Clock.Set(local.AddHours(-zone));
        MoveTo(zone);
        ShellRun.Start(folder);
        // Only the first start on a folder has no language yet; later ones go on from what is
        // stored.
        if (PlayerPrefsManager.GetLang().Length == 0)
        {
            PlayerPrefsManager.SetLang("English");
            PlayerPrefsManager.SetFirstRun();
            PlayerPrefsManager.SetLevel(20, 19);
        }
        var ledger = new SeasonLedger(folder);
        // Must follow the set-up above, or the jump to level 20 would count as a finished level.
        ledger.Watch(analytics);
        var wanderer = new Wanderer(chance, strays: 0);
        PlayLevels(levels);
        switch (incident)
        {
            case Incident.KillInClaim:
                var claims = ledger.Claims;
                PlayUntil(() => ledger.Claims > claims, 40);
                // Stops at a random moment within three seconds after the claim.
                LevelRun.Run(chance.NextSingle() * 3);
                break;
            case Incident.Kill:
                for (var acts = chance.Next(60); acts > 0; acts--) Act();
                break;
            case Incident.Journey:
                MoveTo(Journey - zone);
                PlayLevels(3);
                break;
            // Leaves MenuOpen, LevelOpen, QuestOpen and EventOpen, as the other incidents have
            // their own case or do nothing here.
            case not (Incident.None or Incident.WrongClock):
                LeaveOpen();
                PlayLevels(3);
                break;
        }
        // Stores the state even before a kill, which only leaves out ShellRun.End. The next start
        // compares against it and so notices what the kill lost.
        ledger.Close();
        if (incident is not (Incident.Kill or Incident.KillInClaim)) ShellRun.End();

        void PlayLevels(int count)
        {
            var goal = ledger.Levels + count;
            PlayUntil(() => ledger.Levels >= goal && Scenes.Active == GameScene.Name && LevelRun.MaySwipe, count);
        }

        void PlayUntil(Func<bool> done, int mostLevels)
        {
            // Allows 300 virtual seconds for each level and 300 more: two levels must be done
            // within 900.
            for (var limit = Clock.Time + 300 * (mostLevels + 1); !done(); Act())
                Assert.True(Clock.Time < limit, $"{Clock.Now}: stuck in {Player.Waiting()} behind {PopupManager.instance.TopPopup}");
        }

        // Takes every reward that the end screen offers before going on; all else as any player.
        void Act()
        {
            if (EndGameDPController.instance is { Live: true } screen && PopupManager.instance.TopPopup is null
                && screen.Node.Find("Next") is { Active: true, TakesTouches: true })
            {
                LevelRun.Until(() => screen.ButtonsShown, 3);
                Finger.Wait(LevelRun.Step);
                // The quest comes before the event's link. One reward is taken per call; the next
                // call finds the other.
                var waiting = screen.dailyQuestButton!.Live && DailyQuestUtils.IsRewardWaiting ? screen.dailyQuestButton.Node
                    : screen.weeklyEventBrioButton is { Live: true, Pulses: true } link ? link.Node : null;
                if (waiting is not null && Player.OnTop(waiting))
                {
                    Finger.Tap(waiting);
                    LevelRun.Run(2);
                    return;
                }
            }
            if (Scenes.Active == GameScene.Name && LevelRun.MaySwipe && PopupManager.instance.TopPopup is null)
            {
                // Butterflies need a player who takes a moment for a clue, and who opens their packages.
                for (var think = 0; think < 4 * ThinkingSeconds; think++) Stage.Frame(0.25f);
                if (RewardRun.Package is { rewardReady: true, Area: var package } && Player.OnTop(package)) Finger.Tap(package);
            }
            wanderer.Act();
        }

        // Over the start hour on a Friday, and over midnight on other days.
        void LeaveOpen()
        {
            if (incident != Incident.LevelOpen) ToMenu();
            var button = incident == Incident.QuestOpen ? QuestButton : incident == Incident.EventOpen ? EventButton : (GoalButton?)null;
            if (button is { Live: true } && PopupManager.instance.TopPopup is null) button.OnButtonClicked();
            // Three seconds before the hour, turned back into UTC: 16:00 in zone 13 becomes
            // 02:59:57. The ten seconds that follow cross the hour with the screen open.
            Clock.Set(Clock.Now.Date.AddHours(Clock.Now.DayOfWeek == DayOfWeek.Friday ? 16 : 24).AddHours(-zone).AddSeconds(-3));
            LevelRun.Run(10);
        }

        static void MoveTo(int hours)
        {
            var name = hours.ToString(CultureInfo.InvariantCulture);
            // Moves the local time only; the instant stays. A custom zone made this way has no
            // daylight saving.
            Clock.Zone = TimeZoneInfo.CreateCustomTimeZone(name, TimeSpan.FromHours(hours), name, name);
        }
    }
}
