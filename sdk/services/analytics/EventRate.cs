using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.GameData.Internal;

/// <summary>Decides whether a player's event is sent at all: remote rates let frequent events come from a part of the players only.</summary>
public static class EventRate
{
    private const string Default = "default";

    private static Dictionary<string, int> _BackendRateDict = [];
    private static Dictionary<string, int> _AttributorRateDict = [];
    private static Dictionary<string, Dictionary<string, List<ParamRate>>> _ParamRateDict = [];

    /// <summary>The rate of events that have this value, or one that fits this pattern, in a parameter.</summary>
    [JsonSerializable]
    public sealed class ParamRate
    {
        public string value = "";
        public int rate;
    }

    /// <summary>Builds for testers know no rates: there every event is judged alike.</summary>
    public static void Init()
    {
        if (Services.Device.IsDevelopmentBuild) return;
        SetRates();
        RemoteConfigManager.AddFetchListener(SetRates);
    }

    public static void SetRates()
    {
        _BackendRateDict = RC.QEL_event_sample_rate.GetJsonDictionary<int>() ?? [];
        _AttributorRateDict = RC.QEL_af_event_sample_rate.GetJsonDictionary<int>() ?? [];
        _ParamRateDict = RC.QEL_event_param_rate_test_config.GetJsonDictionary<Dictionary<string, List<ParamRate>>>() ?? [];
    }

    public static bool CheckBackendEvent(string name, IReadOnlyList<EventParam> parameters) =>
        CheckEventParams(name, parameters) && UserData.GroupIncludes(Rate(_BackendRateDict, name));

    public static bool CheckAttributorEvent(string name) => UserData.GroupIncludes(Rate(_AttributorRateDict, name));

    public static bool CheckEventParams(string name, IReadOnlyList<EventParam> parameters)
    {
        if (!_ParamRateDict.TryGetValue(name, out var rates)) return true;
        foreach (var parameter in parameters)
        {
            if (!rates.TryGetValue(parameter.Key, out var values)) continue;
            var text = Convert.ToString(parameter.Value, CultureInfo.InvariantCulture) ?? "";
            var found = values.Find(one => one.value == text || CheckMatch(text, one.value));
            if (found is not null && !UserData.GroupIncludes(found.rate)) return false;
        }
        return true;
    }

    /// <summary>
    /// Whether a text fits a pattern with "*": it has to begin with the first piece, end with the last one and hold the
    /// others somewhere after its first letter. A pattern without "*" fits nothing.
    /// </summary>
    public static bool CheckMatch(string text, string pattern)
    {
        var pieces = pattern.Split('*');
        return pieces.Length > 1
            && text.StartsWith(pieces[0], StringComparison.InvariantCulture)
            && text.EndsWith(pieces[^1], StringComparison.InvariantCulture)
            && pieces[1..^1].All(piece => piece == "" || text.IndexOf(piece, StringComparison.InvariantCulture) > 0);
    }

    // The first pattern that fits wins, in the order in which the remote value lists them.
    private static int Rate(Dictionary<string, int> rates, string name)
    {
        if (rates.TryGetValue(name, out var rate)) return rate;
        foreach (var (pattern, patternRate) in rates)
            if (CheckMatch(name, pattern)) return patternRate;
        return rates.GetValueOrDefault(Default, 100);
    }
}
