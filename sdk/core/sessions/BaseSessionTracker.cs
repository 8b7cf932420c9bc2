using Brio.Tavik.GameData;
using Lumo;

namespace Brio.Tavik.Core.Internal;

/// <summary>Reports in which scene a run ended.</summary>
public abstract class BaseSessionTracker
{
    public virtual void Init() => BaseLifecycleRelay.AddQuitListener(LogQuit);

    private static void LogQuit() => Analytics.LogEvent("user_force_quit", new EventParam("screen", Scenes.Active));
}
