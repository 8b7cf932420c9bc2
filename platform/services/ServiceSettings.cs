using System.Text.Json;

namespace Lumo;

/// <summary>
/// The player's "services.json": where the local services find their files, and how they should misbehave for a test
/// ("faults": {"cloud": {"fail": true, "delay": 3}}). An edited file counts at the next question.
/// </summary>
public static class ServiceSettings
{
    private const string Name = "services.json";

    private static JsonElement _all = Empty;
    private static DateTime _readAt;
    private static bool _given;

    private static JsonElement Empty => JsonDocument.Parse("{}").RootElement;

    /// <summary>Takes settings from a text instead of the file; for tests.</summary>
    public static void Use(string json) => (_all, _given) = (JsonDocument.Parse(json).RootElement, true);

    /// <summary>A value by its path, such as "cloud/user".</summary>
    public static string Text(string path, string otherwise = "") => At(path) is { ValueKind: JsonValueKind.String } value ? value.GetString()! : otherwise;

    public static bool Flag(string path, bool otherwise = false) =>
        At(path) is { ValueKind: JsonValueKind.True or JsonValueKind.False } value ? value.GetBoolean() : otherwise;

    /// <summary>Gives a service's answer later: in the next frame, or after the delay that was asked for. The answer is told whether the service shall fail.</summary>
    public static void Answer(string service, Action<bool> answer)
    {
        var delay = At($"faults/{service}/delay") is { ValueKind: JsonValueKind.Number } value ? value.GetDouble() : 0;
        var due = Clock.Real + delay;
        var fails = Flag($"faults/{service}/fail");
        Stage.Post(Try);

        void Try()
        {
            if (Clock.Real < due) Stage.Post(Try);
            else answer(fails);
        }
    }

    private static JsonElement? At(string path)
    {
        Refresh();
        var element = _all;
        foreach (var name in path.Split('/'))
            if (element.ValueKind != JsonValueKind.Object || !element.TryGetProperty(name, out element)) return null;
        return element;
    }

    private static void Refresh()
    {
        if (_given || DataFolder.File(Name) is not { } file) return;
        var written = File.GetLastWriteTimeUtc(file);
        if (written == _readAt) return;
        _readAt = written;
        _all = Empty;
        if (DataFolder.Read(Name) is not { } text) return;
        try
        {
            _all = JsonDocument.Parse(text).RootElement;
        }
        catch (JsonException error)
        {
            Journal.Warning($"{Name} is no JSON and is left out: {error.Message}");
        }
    }
}
