/*
 * Plays the calendar through a range of dates while a seeded chance throws Killed at marked
 * moments, and compares the game's state with a diary kept as JSON in the same folder. Run starts
 * Live again and again until the diary's day has passed the last one. Live goes from day to day
 * through LiveADay, which earns stars with Complete and compares with Check. The diary is changed
 * in step with the game, before the next possible kill, because the following run takes its
 * expectations from it.
 */
using System.Text.Json;
using DailyCalendar._Scripts;
using Lumo;
using v2Gameplay;
using Xunit;
using static CalendarRun;
using static PlayerPrefsManager;

/// <summary>
/// A player comes day after day, misses some days and buys them, plays across midnight and travels, while the program is killed
/// again and again. A diary outside the game says what the player must have.
/// </summary>
public class CalendarSoakTests : SdkTest
{
    /// <summary>Coins, hints, hammers and rockets in each box of the shipped values.</summary>
    private static readonly int[][] Prizes = [[50, 0, 0, 2], [80, 1, 0, 2], [120, 2, 1, 0], [300, 3, 2, 0]];

    /// <summary>
    /// Live sets these three before a day is played. The diary is written back when Live ends, so
    /// an assertion that throws leaves the file as the previous run wrote it.
    /// </summary>
    private static Diary _diary = null!;
    private static Random _chance = null!;
    private static int _killOneIn;

    /// <summary>The games that this run of the program has seen finished.</summary>
    private static readonly HashSet<string> Finished = [];

    /// <summary>
    /// Goes through JsonSerializer between runs, so a value that must outlive a kill needs a public
    /// getter and setter here.
    /// </summary>
    private sealed class Diary
    {
        public DateTime First { get; set; }
        public DateTime Day { get; set; }
        public int Coins { get; set; } = 3000;
        public int Hints { get; set; }
        public int Hammers { get; set; }
        public Dictionary<DateTime, int> Stars { get; set; } = [];
        public HashSet<DateTime> Bought { get; set; } = [];
        public HashSet<string> Boxes { get; set; } = [];
        public List<string> Kills { get; set; } = [];
    }

    /// <summary>
    /// A type of its own, so that the catch in Live takes the staged kills and lets failed
    /// assertions through.
    /// </summary>
    private sealed class Killed(string moment) : Exception(moment);

    /// <summary>
    /// These few dates reach the special cases of LiveADay: 30 December is day 364, a multiple of
    /// 7, and is left out, then bought on the 31st. The 31st is day 365, played across midnight and
    /// followed by a journey west; 1 January is followed by one east.
    /// </summary>
    [Fact]
    public void Days_round_the_turn_of_a_year_lose_nothing() => Run(Folder, new(2027, 12, 29), new(2028, 1, 2), killOneIn: 7);

    /// <summary>From the first of December to the tenth of March of a leap year.</summary>
    internal static int RunLong()
    {
        var folder = Directory.CreateTempSubdirectory("calendar-");
        var diary = Run(folder.FullName, new(2027, 12, 1), new(2028, 3, 10), killOneIn: 14);
        Console.WriteLine($"{diary.Stars.Values.Sum()} stars, {diary.Bought.Count} days bought, {diary.Boxes.Count} boxes; nothing was lost or paid twice");
        foreach (var (moment, count) in diary.Kills.CountBy(static moment => moment)) Console.WriteLine($"killed {moment}: {count}");
        folder.Delete(recursive: true);
        return 0;
    }

    /// <summary>
    /// A kill leaves Day where it was, so the next Live resumes the same day. Day passes the last
    /// date when Live gets through its loop without a kill.
    /// </summary>
    private static Diary Run(string folder, DateTime first, DateTime last, int killOneIn)
    {
        Write(folder, new() { First = first, Day = first });
        while (Read(folder).Day <= last) FreshRun.Of(Live, folder, last, killOneIn);
        return Read(folder);
    }

    private static Diary Read(string folder) => JsonSerializer.Deserialize<Diary>(File.ReadAllText(Path.Combine(folder, "diary")))!;

    private static void Write(string folder, Diary diary) => File.WriteAllText(Path.Combine(folder, "diary"), JsonSerializer.Serialize(diary));

    /// <summary>One run of the program, up to its kill.</summary>
    private static void Live(string folder, DateTime last, int killOneIn)
    {
        (_diary, _killOneIn) = (Read(folder), killOneIn);
        // The number of kills is the seed, so a failure can be repeated, yet a restarted day
        // doesn't meet the same chances and die at the same moment without end.
        _chance = new(_diary.Kills.Count);
        Dice.Repeat(_diary.Kills.Count);
        ShellRun.StartAtMenu(folder, 40, utc: _diary.Day.AddHours(10), services: AdRun.Failing);
        LevelRun.Frame = static () => Stage.Frame(0.05f);
        // Without a kill Live goes on to the last day, so a second run has at least one in its
        // diary and doesn't begin again.
        if (_diary.Kills.Count == 0) Begin();
        try
        {
            for (; _diary.Day <= last; _diary.Day = _diary.Day.AddDays(1)) LiveADay(_diary.Day);
        }
        catch (Killed kill)
        {
            _diary.Kills.Add(kill.Message);
        }
        Write(folder, _diary);
    }

    private static void Begin()
    {
        SetCoins(_diary.Coins);
        (_diary.Hints, _diary.Hammers) = (GetHintValue(), GetHammerValue());
        // A digit 2 for each day before the first: a start on the 29th gives 28 solved days, a
        // start on the 1st gives an empty string and no stars.
        Played(_diary.First.Month, _diary.First.Year, new('2', _diary.First.Day - 1));
        for (var days = 1; days < _diary.First.Day; days++) _diary.Stars[_diary.First.AddDays(-days)] = 2;
    }

    private static void LiveADay(DateTime day)
    {
        Clock.Set(day.AddHours(10));
        ToCalendar();
        Check();
        var monthEnds = day.AddDays(1).Day == 1;
        // Complete does nothing for a day that has two stars. On the last day of a month the
        // chance is left aside, so the earlier days are all made up.
        for (var missed = _diary.First; missed < day; missed = missed.AddDays(1))
            if (monthEnds || _chance.Next(3) == 0) Complete(missed, acrossMidnight: false);
        if (monthEnds || day.DayOfYear % 7 != 0) Complete(day, acrossMidnight: day.DayOfYear % 5 == 0);
        if (day.DayOfYear % 4 == 1) Travel(hours: day.DayOfYear % 8 == 1 ? 14 : -12);
        Check();
    }

    /// <summary>
    /// From ten in the morning, 14 hours ahead is already the next date and 12 hours behind is
    /// still the previous one. Neither may change stars, coins or boxes.
    /// </summary>
    private static void Travel(int hours)
    {
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("away", TimeSpan.FromHours(hours), "away", "away");
        ToCalendar();
        Check();
        Clock.Zone = TimeZoneInfo.Utc;
        ToCalendar();
    }

    private static void Complete(DateTime date, bool acrossMidnight)
    {
        while (_diary.Stars.GetValueOrDefault(date) is < 2 and var stars)
        {
            Select(CalendarDay.Of(date));
            Tap(static () => PlayButton, "Play");
            // Bought.Add comes last, so a day is entered only when it has to be paid. After a kill
            // it returns false for a paid day, and a second charge by the game would show in
            // Check.
            if (date != Clock.Now.Date && stars == 0 && _diary.Bought.Add(date))
            {
                _diary.Coins -= 50;
                MayBeKilled("after paying", oneIn: 3);
            }
            Await(static () => Choice is not null, "the categories");
            Assert.DoesNotContain(Choice!.model.categories, static game => Finished.Contains(game.l));
            Pick();
            // Five seconds before midnight, so that the second game starts on its own date and the
            // date can change before its star is shown.
            if (acrossMidnight && stars == 1) Clock.Set(date.AddDays(1).AddSeconds(-5));
            LevelRun.Solve(rest: 0);
            // The star counts from the last word on, before the congratulation appears; a kill
            // right after this must not lose it.
            _diary.Stars[date] = stars + 1;
            Finished.Add(GameController.game!.id);
            MayBeKilled("after the last word", _killOneIn);
            Await(static () => Top<DailyMetaEndGamePopup>() is not null, "the congratulation");
            ShellRun.Back();
            Await(static () => Calendar.IsUncovered, "the calendar");
            Finger.Wait(_chance.NextSingle());
            MayBeKilled("while stars fly", _killOneIn);
            ToCalendar();
            CollectBoxes();
        }
    }

    /// <summary>
    /// A box is entered in the diary at the tap on Collect. A kill while it is merely open leaves
    /// it out, and Check then expects it to be still unopened.
    /// </summary>
    private static void CollectBoxes()
    {
        var month = Month.monthClass!;
        for (var box = 0; box < Prizes.Length && month.Stars >= Month.calendarGroup.progSteps[box]; box++)
        {
            var name = $"{month.year} {month.month} {box}";
            if (_diary.Boxes.Contains(name)) continue;
            var coins = GemSegmentationController.GetRichMoreRewardIntValue(Prizes[box][0]);
            OpenBox(box);
            MayBeKilled("with a box open", oneIn: 4);
            var rockets = GetRocketValue();
            Finger.Tap(Top<GiftPop>()!.collectButton.Node);
            _diary.Boxes.Add(name);
            (_diary.Coins, _diary.Hints, _diary.Hammers) = (_diary.Coins + coins, _diary.Hints + Prizes[box][1], _diary.Hammers + Prizes[box][2]);
            // Rockets fire by themselves in the next game.
            Assert.Equal(rockets + Prizes[box][3], GetRocketValue());
            MayBeKilled("after collecting", oneIn: 4);
            ToCalendar();
        }
    }

    /// <summary>
    /// Throws out of the whole day up to Live, so whatever the diary must know has to be written
    /// before the call. With 4 as the second argument, one call in four kills on average.
    /// </summary>
    private static void MayBeKilled(string moment, int oneIn)
    {
        if (_chance.Next(oneIn) == 0) throw new Killed(moment);
    }

    /// <summary>A calendar that was left open has closed if the date has changed; what greets the player in the menu is put away.</summary>
    private static void ToCalendar()
    {
        LevelRun.KnowEverything();
        for (var tries = 0; tries < 40; tries++)
        {
            Finger.Wait(0.5f, frame: 0.05f);
            if (AtRest) return;
            if (PopupManager.instance.TopPopup is not null) ShellRun.Back();
            else if (ShellRun.MenuReady) Finger.Tap(LumoMainMenuComponentHolder.instance!.dailyButton.Node);
        }
        Assert.Fail($"No way to the calendar at {Clock.Now}");
    }

    private static void Check()
    {
        // The day stands on both sides, so it can't fail the comparison but appears in the
        // message.
        Assert.Equal((_diary.Day, _diary.Coins, _diary.Hints, _diary.Hammers), (_diary.Day, GetCoin(), GetHintValue(), GetHammerValue()));
        Assert.Equal(Month.monthClass!.OpenDays, Month.Cells.Count(static cell => cell.isActive));
        foreach (var month in Calendar.monthList.TakeLast(5))
        {
            var days = CalendarDay.In(month.month, month.year).ToList();
            Assert.Equal(days.Select(static day => _diary.Stars.GetValueOrDefault(day.Date)), days.Select(static day => day.Stars));
            Assert.Equal(days.Sum(static day => day.Stars), month.Stars);
            for (var box = 0; box < Prizes.Length; box++) Assert.Equal(_diary.Boxes.Contains($"{month.year} {month.month} {box}"), month.IsBoxOpened(box));
            // The fourth box brings the month's card, so the two must survive a kill together.
            Assert.True(!month.IsBoxOpened(3) || CollectionCards.Owned().Contains(month.collectionCardSectionOrder));
        }
    }
}
