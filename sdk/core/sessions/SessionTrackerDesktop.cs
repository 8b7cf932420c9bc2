using Brio.Tavik.GameData;
using Lumo;

namespace Brio.Tavik.Core.Internal;

/// <summary>Reports at each start in which scene the run before has ended, so that a killed one is reported too.</summary>
public sealed class SessionTrackerDesktop : BaseSessionTracker
{
    private const string LastSceneKey = "QEL.Session.LastScene";

    public override void Init()
    {
        if (!(SessionTracker.IsFirstSessionEver && SessionTracker.IsNewSession))
            Analytics.LogEvent("user_force_quit", new EventParam("screen", Preferences.GetString(LastSceneKey, Scenes.Active)));
        Scenes.Loaded += static scene => Preferences.SetString(LastSceneKey, scene);
    }
}
