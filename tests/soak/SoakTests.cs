using System.Diagnostics;
using Lumo;
using SkiaSharp;
using Xunit;

/// <summary>Somebody plays hundreds of levels on, through the end of the catalogue and round again, with whatever one does in between.</summary>
public sealed class SoakTests
{
    private const int Levels = 300;

    /// <summary>Levels after which the program has everything that it needs, and over which its memory is looked at.</summary>
    private const int WarmUp = 70, Look = 10;

    /// <summary>Levels within which a player meets every kind of reward.</summary>
    private const int EveryReward = 100;

    /// <summary>How much it may grow from then to the end.</summary>
    private const double Growth = 1.2;

    /// <summary>Game seconds in which a player gets through a level, whatever comes in between.</summary>
    private const double TimeoutSeconds = 600;

    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void Nothing_fails_gets_lost_or_piles_up_in_300_levels(string language)
    {
        var (fine, told) = Run(language, Levels);
        Assert.True(fine, told);
    }

    /// <summary>Has so many levels played in a process of its own, to which all its memory belongs.</summary>
    internal static (bool Fine, string Told) Run(string language, int levels)
    {
        var start = ChildRun.Command("wander", language, $"{levels}");
        start.RedirectStandardOutput = true;
        // Its code is compiled once: what the runtime adds to it later is not the game's.
        start.Environment["DOTNET_TieredCompilation"] = "0";
        var limit = ChildRun.UsualLimit + TimeSpan.FromSeconds(2 * levels);
        var (exitCode, told) = ChildRun.ToEnd($"The soak in {language}", start, static player => player.StandardOutput.ReadToEnd(), limit);
        return (exitCode == 0, told);
    }

    /// <summary>Plays so many levels and tells what came of it; 0 if all is well.</summary>
    internal static int Play(string language, int levels)
    {
        var folder = Directory.CreateTempSubdirectory("soak-").FullName;
        try
        {
            return PlayOn(folder, language, levels) ? 0 : 1;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static bool PlayOn(string folder, string language, int levels)
    {
        var errors = new List<string>();
        Journal.Written += (level, text) =>
        {
            if (level == Journal.Level.Error) errors.Add(text);
        };
        var reports = new AnalyticsFake();
        Services.Analytics = reports;
        Dice.Repeat(7);
        TestValues.UseShipped();
        ShellRun.Start(folder, language == "Arabic" ? "ar-EG" : "en-US");
        var player = new Wanderer(new Random(7), strays: 40);
        using var screen = SKSurface.Create(new SKImageInfo((int)Stage.Pixels.X, (int)Stage.Pixels.Y));
        var coins = new SortedDictionary<string, (int Times, int Sum)>();
        var (watch, start, first, last) = (Stopwatch.StartNew(), PlayerPrefsManager.GetCoin(), long.MaxValue, long.MaxValue);
        for (var level = 1; level <= levels && errors.Count == 0; level++)
        {
            for (var began = Clock.Time; PlayerPrefsManager.GetTotalPlayedLevelCount() < level && errors.Count == 0; player.Act())
                if (Clock.Time - began > TimeoutSeconds) errors.Add($"Level {level} doesn't end");
            if (level % 4 == 0) Stage.Draw(screen.Canvas);
            foreach (var line in reports.Take()) Enter(line, coins);
            var expected = start + coins.Values.Sum(static entry => entry.Sum);
            if (expected != PlayerPrefsManager.GetCoin()) errors.Add($"After level {level} there are {PlayerPrefsManager.GetCoin()} coins, not {expected}");
            // Pictures come and go: the least counts.
            if (level is <= WarmUp and > WarmUp - Look) first = Math.Min(first, Memory());
            else if (level > levels - Look) last = Math.Min(last, Memory());
        }
        if (last > Growth * first && last < long.MaxValue) errors.Add("The program has grown too much");
        string[] rewards = ["WelcomeGift", "ButterFlyGift", "BonusWord", "IngameRewarded"];
        if (levels >= EveryReward) errors.AddRange(rewards.Except(coins.Keys).Select(static reward => $"No {reward} was won"));
        // The last level's gift is paid, but has not been claimed yet.
        var gifts = player.Gifts + (codesubmodule.EndGameDPController.instance?.model is { giftPrizes.Count: > 0 } ? 1 : 0);
        if (coins.GetValueOrDefault("EndGame").Times is var paid && paid != gifts) errors.Add($"{gifts} gifts were taken, and {paid} paid");

        Console.WriteLine($"{PlayerPrefsManager.GetTotalPlayedLevelCount()} levels in {watch.Elapsed.TotalSeconds:0} s, the next one is {PlayerPrefsManager.GetLevel()}; {first >> 20} MB after {WarmUp} levels, {last >> 20} MB at the end");
        Console.WriteLine($"coins: {start}{string.Concat(coins.Select(static entry => $" {entry.Value.Sum:+0;-0} {entry.Key} ({entry.Value.Times})"))} = {PlayerPrefsManager.GetCoin()}");
        Console.WriteLine($"in between: {string.Join(", ", player.Strays.Select(static way => $"{way.Key} {way.Value}"))}");
        foreach (var error in errors) Console.WriteLine(error);
        if (errors.Count > 0) LevelRun.Save("soak");
        return errors.Count == 0;
    }

    /// <summary>Adds up what is reported of coins, by its reason.</summary>
    private static void Enter(string line, SortedDictionary<string, (int Times, int Sum)> coins)
    {
        if (AnalyticsFake.GoodsIn(line) is not ("coin", var reason, var amount)) return;
        var (times, sum) = coins.GetValueOrDefault(reason);
        coins[reason] = (times + 1, sum + amount);
    }

    private static long Memory()
    {
        // What the first round finds finished is gone after the second.
        for (var round = 0; round < 2; round++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        return Environment.WorkingSet;
    }
}
