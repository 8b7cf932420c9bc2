using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>Lets testers begin anew, as after a fresh installation. Only <see cref="SdkPreferences"/> stay.</summary>
public static class NewPlayer
{
    /// <param name="begun">Called before the menu is built, when nothing of the old player is left.</param>
    public static void Begin(Action? begun = null)
    {
        // What the running scene stores while it goes would be the old player's.
        Scenes.Unloaded += Clear;
        Scenes.Load("Menu");

        void Clear(string scene)
        {
            Scenes.Unloaded -= Clear;
            Preferences.DeleteAllExcept(SdkPreferences.Keys);
            BrioPrefs.Progress?.BeginAnew();
            PlayGamesPlugin.DiscardCloud();
            begun?.Invoke();
            BrioPrefs.Init();
            // The copy on the disk is the old player's, too.
            CoroutineManager.InvokeAfterSeconds(static () => Preferences.Flush(), 0);
        }
    }
}
