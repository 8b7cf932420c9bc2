using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Lumo;

/// <summary>The system's own mouse over the game's window, moved from outside as a hand moves it.</summary>
internal sealed class Mouse
{
    /// <summary>Seconds for which a tap lasts.</summary>
    private const float Tapping = 0.08f;

    private readonly string _window;
    private readonly float _left;

    /// <summary>Finds the game's window on the display.</summary>
    public Mouse()
    {
        // Wine has process ids of its own.
        var ours = OperatingSystem.IsWindows() ? "--name ^Lumo.Zelta$" : $"--pid {Environment.ProcessId}";
        _window = Run($"search --sync --onlyvisible {ours}").Split('\n')[^1];
        // A wide window shows more than the game.
        var width = Run($"getwindowgeometry --shell {_window}").Split('\n').First(static line => line.StartsWith("WIDTH="))["WIDTH=".Length..];
        _left = (int.Parse(width, CultureInfo.InvariantCulture) - Stage.Pixels.X) / 2;
    }

    public void Tap(Vector2 place) => Run($"{To(place)} sleep 0.1 mousedown 1 sleep {Text(Tapping)} mouseup 1");

    /// <summary>Presses at the first place, goes over the others and lets go at the last.</summary>
    /// <param name="step">Seconds from place to place.</param>
    public void Drag(IReadOnlyList<Vector2> way, float step) =>
        Run($"{To(way[0])} sleep 0.1 mousedown 1 {string.Join(' ', way.Select(place => $"{To(place)} sleep {Text(step)}"))} sleep 0.05 mouseup 1");

    /// <summary>Keeps the button down while something else is done.</summary>
    public void Hold(Vector2 place, Action meanwhile)
    {
        Run($"{To(place)} sleep 0.1 mousedown 1");
        meanwhile();
        Run("mouseup 1");
    }

    /// <summary>Presses a key by the name that X gives it, such as "Escape".</summary>
    public void Press(string key) => Run($"windowfocus {_window} keydown {key} sleep {Text(Tapping)} keyup {key}");

    public void Type(string text) => Run($"windowfocus {_window} type {text}");

    public void Minimise() => Run($"windowminimize --sync {_window}");

    private string To(Vector2 place) => $"mousemove --window {_window} {(int)(place.X + _left)} {(int)place.Y}";

    private static string Text(float seconds) => seconds.ToString("0.###", CultureInfo.InvariantCulture);

    private static string Run(string commands) =>
        (OperatingSystem.IsWindows() ? MouseServer.Ask(commands) : RunHere(commands)) ?? throw new InvalidOperationException("The mouse can't be moved");

    /// <returns>What xdotool says; null if it fails.</returns>
    internal static string? RunHere(string commands)
    {
        using var tool = Process.Start(new ProcessStartInfo("xdotool", commands) { RedirectStandardOutput = true })!;
        var answer = tool.StandardOutput.ReadToEnd().Trim();
        tool.WaitForExit();
        return tool.ExitCode == 0 ? answer : null;
    }
}
