/*
 * Starts the program at its menu and lets a handler at the end of each frame do the rest. For each
 * screen the handler waits out the settling, counts pictures and processor time for ten seconds,
 * prints them and opens the next screen; after the last it closes the window, which ends the run.
 */
using Lumo;

/// <summary>What the program costs while nobody touches it: runs it in its own window, in real time, on one screen after the other.</summary>
internal static class IdleBenchmark
{
    /// <summary>Seconds until everything rests, and seconds that are measured.</summary>
    private const float Settling = 22, Measured = 10;

    /// <summary>
    /// The first Open is never called, as the run begins at the menu.
    /// </summary>
    private static readonly (string Name, Action Open)[] Screens =
    [
        ("menu with its countdowns", static () => { }),
        ("level map", static () => MenuController.instance!.LevelsButtonClicked()),
        ("level", static () => MenuController.instance!.PlayButtonClicked()),
    ];

    public static int Run()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var (screen, began, pictures, processor) = (0, 0d, 0, TimeSpan.Zero);
        using (var window = new Window("Benchmark", (Window.UsualWidth, Window.UsualHeight)))
        {
            ShellRun.StartAtMenu(folder, level: 43, utc: GoalRun.Saturday);
            began = Clock.Real;
            Cost.Measured = (work, _) => { if (work is Window) pictures++; };
            Stage.FrameEnded += () =>
            {
                var time = Clock.Real - began;
                // Set anew on each frame until all rests, so that counting starts from the last of
                // these.
                if (time < Settling) (pictures, processor) = (0, Environment.CpuUsage.TotalTime);
                if (time < Settling + Measured) return;
                // Half a second of processor time in the ten makes 5 %; several threads can bring
                // it above 100 %.
                Console.WriteLine($"{Screens[screen].Name}: {(Environment.CpuUsage.TotalTime - processor).TotalSeconds / Measured:P1} of one core, {pictures} pictures in {Measured} seconds");
                began = Clock.Real;
                if (++screen == Screens.Length) window.Close();
                else Screens[screen].Open();
            };
            window.Run();
        }
        Preferences.Close();
        Directory.Delete(folder, recursive: true);
        return 0;
    }
}
