namespace Lumo;

/// <summary>The program's log: one line an entry, to whoever listens.</summary>
public static class Journal
{
    public enum Level { Info, Warning, Error }

    /// <summary>Receives every line, for the log file and for tests.</summary>
    public static event Action<Level, string>? Written;

    /// <summary>How many errors this run has logged.</summary>
    public static int Errors { get; private set; }

    /// <summary>Warnings and errors go to the console too.</summary>
    public static bool ToConsole { get; set; } = true;

    public static void Info(string text) => Write(Level.Info, text);

    public static void Warning(string text) => Write(Level.Warning, text);

    public static void Error(string text) => Write(Level.Error, text);

    public static void Error(string place, Exception error) => Write(Level.Error, $"{place}: {error}");

    private static void Write(Level level, string text)
    {
        if (level == Level.Error) Errors++;
        if (ToConsole && level != Level.Info) Console.Error.WriteLine($"{level}: {text}");
        Written?.Invoke(level, text);
    }
}
