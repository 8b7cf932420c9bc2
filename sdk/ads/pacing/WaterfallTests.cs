using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Reports once which of the mediation's experiments each waterfall of a format takes part in.</summary>
internal sealed class WaterfallTests
{
    private readonly Dictionary<string, string> _testNames;
    private readonly string _key;
    private readonly string _logTag;
    private readonly bool _logsEvents;

    public WaterfallTests(string key, string formatTag, bool logsEvents)
    {
        (_key, _logTag, _logsEvents) = (key, "Waterfall " + formatTag, logsEvents);
        var stored = Preferences.GetString(key);
        if (stored == "") Preferences.SetString(key, "{}");
        _testNames = TavikJson.DeserializeOrNone(stored).DictValue.ToDictionary(pair => pair.Key, pair => pair.Value.StringValue ?? "");
    }

    public void Report(string waterfall, string test)
    {
        if (test != "Control" && _testNames.GetValueOrDefault(waterfall) != test)
        {
            _testNames[waterfall] = test;
            Preferences.SetString(_key, TavikJson.Serialize(_testNames));
            Analytics.LogEvent("waterfall_test", new("waterfall_name", waterfall), new("test_name", test));
            if (_logsEvents) Log.Info(_logTag, "Event sent");
        }
        Log.Info(_logTag, $"Waterfall: {waterfall} Test: {test}");
    }
}
