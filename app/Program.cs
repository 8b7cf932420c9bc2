using System.Globalization;
using System.Runtime.InteropServices;
using Lumo;

/// <summary>The program: reads its options, opens the data folder and the window, and runs the game.</summary>
internal static partial class Program
{
    private const string Title = "Lumo Zelta";

    /// <summary>Whose console Windows shall lend: that of the program that started this one.</summary>
    private const int ParentProcess = -1;

    private static int Main(string[] arguments)
    {
        if (arguments.Contains("--help")) return Tell(Options.Help);
        if (arguments.Contains("--version")) return Tell($"{Title} {new Desktop().AppVersion}");
        try
        {
            return Run(Options.Read(arguments));
        }
        catch (ArgumentException error)
        {
            return Tell(error.Message, mistake: true);
        }
    }

    /// <summary>Answers in the terminal.</summary>
    private static int Tell(string text, bool mistake = false)
    {
        // On Windows a program without a console of its own has to ask for that of its starter, where a prompt stands already.
        if (OperatingSystem.IsWindows() && AttachConsole(ParentProcess) && !Console.IsOutputRedirected) Console.WriteLine();
        (mistake ? Console.Error : Console.Out).WriteLine(text);
        return mistake ? 2 : 0;
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);

    private static int Run(Options options)
    {
        DataFolder.Use(options.Data);
        var log = new LineFile("log.txt", 1 << 20);
        Journal.Written += (level, text) => log.Add($"{DateTime.UtcNow:s}Z {level}: {text}");

        SingleInstance? only;
        try
        {
            only = SingleInstance.AcquireOrSend($"{options.Link}\t{options.Intent}");
        }
        catch (TimeoutException error)
        {
            Journal.Warning(error.Message);
            Window.Complain(Title, $"{Title} is already open, but it doesn't answer. Close it, then start it again.");
            return 1;
        }
        using (only)
        {
            if (only is not null) return Play(options, only);
        }
        Journal.Info($"{Title} is already open");
        return 0;
    }

    private static int Play(Options options, SingleInstance singleInstance)
    {
        var device = new Desktop(CultureInfo.CurrentCulture, options.Language ?? CultureInfo.CurrentUICulture) { LaunchLink = options.Link };
        Services.Device = device;
        var reminders = new LocalNotifications { OpeningIntent = options.Intent };
        Services.Notifications = reminders;
        // Numbers and dates in files read the same everywhere; what the player sees asks for the player's own culture.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        if (options.Clock is { } time) Clock.Set(time);

        // The stored values are read while the system opens the window.
        var reading = Task.Run(Preferences.Open);
        try
        {
            if (!Directory.Exists(Resource.Folder)) throw new DirectoryNotFoundException($"its texts and pictures are missing. They belong into {Resource.Folder}");
            using var window = new Window(Title, options.Size, !options.Software);
            reading.Wait();
            Launch.Start();
            // Logging out or Ctrl+C ends the game as closing its window does.
            using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
            using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
            singleInstance.Listen(message =>
            {
                window.Raise();
                if (message.Split('\t') is not [var link, var intent]) return;
                if (link.Length > 0) device.Open(link);
                if (intent.Length > 0) reminders.Open(intent);
            });
            if (options.Screenshot is { } file) Photograph(window, file, options.After);
            window.Run();

            void End(PosixSignalContext signal)
            {
                signal.Cancel = true;
                window.Close();
            }
        }
        catch (Exception error)
        {
            Journal.Error(Title, error);
            Window.Complain(Title, $"The game has to stop: {error.Message}");
            return 1;
        }
        finally
        {
            reading.Wait();
            Preferences.Close();
        }
        return 0;
    }

    private static void Photograph(Window window, string file, float after)
    {
        var taken = false;
        Stage.FrameEnded += () =>
        {
            if (Clock.Real < after) return;
            if (taken) window.Close();
            else window.SavePicture(file);
            taken = true;
        };
    }
}
