using System.Text.Json;
using Brio.Tavik.Core.Internal;
using Lumo;

/// <summary>
/// One start of the program's SDK on a data folder, with the local services and in virtual time. Another run on the same
/// folder is the next start of the same player.
/// </summary>
public static class SdkRun
{
    public static void Begin(string folder, DateTime utc, string services = "{}")
    {
        FreshRun.Repeatable(utc);
        DataFolder.Use(folder);
        Preferences.Open();
        ServiceSettings.Use(services);
        Scenes.Add("Loader", static _ => { });
        Scenes.Add("Menu", static _ => { });
        Stage.Start("Loader", Initializer.SplashInitializeSystems, Initializer.EarlyInitializeSystems, Initializer.LateInitializeSystems);
        Wait(0.5f, 0.05f);
    }

    public static void Wait(float seconds, float step = 0.1f)
    {
        for (var time = 0f; time < seconds - 1e-4f; time += step) Stage.Frame(Math.Min(step, seconds - time));
    }

    /// <summary>The game is minimised for so long.</summary>
    public static void Away(float seconds)
    {
        Stage.Pause(true);
        Stage.Frame(seconds);
        Stage.Pause(false);
    }

    /// <summary>The player closes the game. Without this a run was killed.</summary>
    public static void End()
    {
        Stage.Quit();
        Preferences.Close();
    }

    /// <summary>What the analytics service was told on this folder so far, such as "level_advanced id=3 status=1" or "!sessionCount=2" for a property.</summary>
    public static string[] Events(string folder) => Lines(Path.Combine(folder, "services", "analytics.jsonl"));

    /// <summary>What the attribution service was told.</summary>
    public static string[] Attributed(string folder) => Lines(Path.Combine(folder, "services", "attribution.jsonl"));

    /// <summary>A tap on a node, with time for what follows.</summary>
    public static void Press(Node node)
    {
        Finger.Tap(node);
        Wait(0.5f);
    }

    private static string[] Lines(string file) => [.. ReadLines(file).Select(static line => Describe(JsonDocument.Parse(line).RootElement))];

    /// <summary>The lines of a file that is still being written.</summary>
    public static string[] ReadLines(string file)
    {
        if (!File.Exists(file)) return [];
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    private static string Describe(JsonElement line)
    {
        if (line.TryGetProperty("property", out var property)) return $"!{property}={line.GetProperty("value")}";
        var values = line.GetProperty("values");
        return string.Join(' ', (IEnumerable<string>)[line.GetProperty("event").GetString()!, .. values.ValueKind == JsonValueKind.Array
            ? values.EnumerateArray().Select(static value => $"{value[0]}={value[2]}")
            : values.EnumerateObject().Select(static value => $"{value.Name}={value.Value}")]);
    }
}
