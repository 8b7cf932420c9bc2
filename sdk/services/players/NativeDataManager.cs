using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.GameData.Internal;

/// <summary>Reports how a new player's device is set to look, in the first two days.</summary>
public static class NativeDataManager
{
    public static void Init()
    {
        LogVisualPrefs();
        SessionTracker.AddSessionStartListener(LogVisualPrefs);
    }

    public static void LogVisualPrefs()
    {
        if (Clock.UtcNow - SessionTracker.FirstOpen > TimeSpan.FromDays(2)) return;
        Analytics.LogEvent("VisualPrefs", new("darkMode", NativeData.IsDarkModeOn ? "on" : "off"),
            new("fontSize", NativeData.FontSize.ToString(CultureInfo.InvariantCulture)),
            new("displaySize", NativeData.DisplaySize.ToString(CultureInfo.InvariantCulture)));
    }
}
