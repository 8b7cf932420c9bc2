using System.Diagnostics;

/// <summary>A command of this assembly in a process of its own. No test waits for ever: one that hangs is ended, and fails with its name.</summary>
internal static class ChildRun
{
    /// <summary>Several times what the longest run takes on a busy machine.</summary>
    public static readonly TimeSpan UsualLimit = TimeSpan.FromMinutes(10);

    public static ProcessStartInfo Command(params string[] arguments) => new("dotnet", [typeof(ChildRun).Assembly.Location, .. arguments]);

    /// <summary>Starts the process, lets <paramref name="read"/> take what it tells, and waits for its end.</summary>
    public static (int ExitCode, T Told) ToEnd<T>(string name, ProcessStartInfo start, Func<Process, T> read, TimeSpan? limit = null)
    {
        var longest = limit ?? UsualLimit;
        using var process = Process.Start(start)!;
        var reading = Task.Run(() => read(process));
        if (Task.WhenAll(reading, process.WaitForExitAsync()).Wait(longest)) return (process.ExitCode, reading.Result);
        process.Kill(entireProcessTree: true);
        throw new TimeoutException($"{name} hangs: it was ended after {longest.TotalSeconds} s");
    }

    /// <summary>What the process writes to its redirected output, line by line as it comes.</summary>
    public static IEnumerable<string> Lines(Process process)
    {
        while (process.StandardOutput.ReadLine() is { } line) yield return line;
    }
}
