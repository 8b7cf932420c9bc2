/// <summary>What the test assembly can do besides being tested: "dotnet run --project tests -- COMMAND".</summary>
internal static class Program
{
    /// <summary>
    /// The exit code is the whole verdict for a caller: whatever the chosen command returns, or 0
    /// or 1 set here. The cases match both the words and the number of arguments, so a known
    /// command with too few or too many words falls through to the help at the end. Numbers are
    /// read with int.Parse, so a word in place of a number ends the program with an exception
    /// instead of the help.
    /// </summary>
    private static int Main(string[] arguments)
    {
        switch (arguments)
        {
            // The token must be a number. What follows it goes on as text, possibly as an empty
            // array, and the body has to convert it itself.
            case ["body", var token, .. var values]:
                return FreshRun.RunBody(int.Parse(token), values);
            case ["gallery", .. var names]:
                return Gallery.Draw(names);
            case ["benchmark"]:
                return Benchmark.Run();
            // The second word picks the benchmark, and the pattern above matches only when
            // "benchmark" stands alone. After "level" anything may follow, even nothing, and
            // LevelBenchmark reads it: "benchmark level wheel" arrives there as ["wheel"].
            case ["benchmark", "idle"]:
                return IdleBenchmark.Run();
            case ["benchmark", "level", .. var levels]:
                return LevelBenchmark.Run(levels);
            case ["benchmark", "level-round", .. var levels]:
                return LevelBenchmark.Play(levels);
            // At least one word must follow, so "play" alone shows the help. The command itself is
            // cut off: "play 5 --from 30" hands on ["5", "--from", "30"].
            case ["play", _, ..]:
                return Playing.Run(arguments[1..]);
            case ["visit"]:
                return Visit.List();
            // Only the first word after the name counts as the language, and without one it is
            // English.
            case ["visit", var name, .. var language]:
                return Visit.Run(name, language.FirstOrDefault() ?? "English");
            case ["server"]:
                return GameServer.Run();
            case ["letter-wheel"]:
                WheelTests.Search();
                return 0;
            // The search hands back no verdict here, so the exit code is 0 whenever it returns.
            // Read its output to learn of faults.
            case ["taps", var first, var last]:
                RandomTapTests.Search(int.Parse(first), int.Parse(last));
                return 0;
            case ["kill", var players]:
                // An empty text means that no fault was found. Otherwise the text is printed in
                // place of the success line and the exit code becomes 1.
                var fault = KillTests.Kill(int.Parse(players));
                Console.WriteLine(fault.Length > 0 ? fault : $"{players} players were killed, and nothing was lost");
                return fault.Length > 0 ? 1 : 0;
            case ["die", var folder, var number]:
                return KillTests.Die(folder, int.Parse(number));
            case ["soak", var language, var levels]:
                // The report is printed whether or not the run was fine; only the exit code tells
                // the two apart.
                var (fine, told) = SoakTests.Run(language, int.Parse(levels));
                Console.Write(told);
                return fine ? 0 : 1;
            case ["wander", var language, var levels]:
                return SoakTests.Play(language, int.Parse(levels));
            case ["season", var seed]:
                return Season.Play(int.Parse(seed));
            case ["calendar"]:
                return CalendarSoakTests.RunLong();
            // The seed may be left out and is then 0, so "month English" and "month English 0"
            // give the same call.
            case ["month", var language, .. var seed]:
                return MonthTests.Print(language, int.Parse(seed.FirstOrDefault() ?? "0"));
            case ["write-preferences", var folder]:
                PreferenceTests.WriteForever(folder);
                return 0;
            default:
                // The help goes to the error stream and the exit code is 1, so a script that
                // mistypes a command fails instead of passing for a run.
                Console.Error.WriteLine("""
                    Run the tests with: dotnet test
                    gallery [name …]   draws all views, or those whose names hold a word, into artifacts/gallery
                    soak English 1000  plays so many levels on, with all that one does in between, and checks coins, errors and memory
                    taps 1 100         presses everything at random with these seeds, and tells which ones find a fault
                    kill 100           kills so many players at all kinds of moments, and checks what the next start gives back
                    season 1           plays twelve weeks of quests and weekends with this seed, and tells how many levels they take
                    calendar           plays the daily games of 101 days, with kills, and checks stars, coins and prizes
                    month English [SEED]
                                       a newcomer's first 30 days as shipped, with kills: what interrupts, and what the gifts are worth
                    play COUNT [--from LEVEL] [options of the game]
                                       plays levels in the real window with the real mouse (xdotool); pictures in artifacts/play
                    visit [NAME] [LANGUAGE]
                                       a prepared player tries one feature in the real window; without a name, lists them
                    server             a level and redeem server on this machine; tells its codes and the lines for services.json
                    letter-wheel       how well the letter wheel reads hands with other sensitivities
                    benchmark          what the tree of objects costs beside bare drawing; run it with -c Release
                    benchmark idle     what the program costs while nobody touches it
                    benchmark level [FIRST] [COUNT] [LANGUAGE]
                                       how long the frames of levels take, and what the slowest ones did; with -c Release
                    benchmark level wheel|calendar|shop
                                       the same for spins of the prize wheel, turning the months and scrolling the shop
                    """);
                return 1;
        }
    }
}
