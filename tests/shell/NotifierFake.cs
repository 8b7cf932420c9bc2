using Lumo;

/// <summary>Stands in for the desktop's program that shows notifications: it keeps what it is told, and clicks each reminder.</summary>
internal static class NotifierFake
{
    /// <summary>A line for each reminder that has been shown.</summary>
    public static string[] Shown(string folder) => SdkRun.ReadLines(Path.Combine(folder, "notified"));

    /// <param name="folder">The data folder.</param>
    public static void Install(string folder)
    {
        DataFolder.Write("notify-send", $"#!/bin/sh\necho \"$@\" >> '{folder}/notified'\necho open\n");
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(Path.Combine(folder, "notify-send"), UnixFileMode.UserRead | UnixFileMode.UserExecute);
        Environment.SetEnvironmentVariable("PATH", $"{folder}:{Environment.GetEnvironmentVariable("PATH")}");
    }
}
