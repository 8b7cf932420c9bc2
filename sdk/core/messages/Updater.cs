using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Privacy.Internal;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>Notices the first run of a new version, and asks the player to update when the remote values want it.</summary>
public static class Updater
{
    public const string VERSION_KEY = "QEL.Version.Last";

    private static Action? UpdateCompleted;

    /// <summary>What the remote values have asked for, or null.</summary>
    private static UpdateType? _wanted;

    /// <summary>Opens the popup of this run.</summary>
    private static Routine? _opening;

    public enum UpdateType
    {
        Immediate = 0,
        Flexible = 1,
    }

    /// <summary>The popup of this run, or null; it opens once at most.</summary>
    public static Node? UpdatePopup { get; private set; }

    /// <summary>This run is the first one of its version.</summary>
    public static bool IsFirstLaunchAfterUpdate { get; private set; }

    /// <summary>The store has no newer version.</summary>
    public static bool _IsUpToDate => !NativeData.IsUpdateAvailable;

    public static void Init()
    {
        if (!Preferences.Has(VERSION_KEY)) Preferences.SetString(VERSION_KEY, Preferences.GetString("GameVersion", Services.Device.AppVersion));
        CheckUpdate();
        RemoteConfigManager.AddFetchListener(CheckUpdate);
        RemoteConfigManager.AddPeriodicFetchListener(static () =>
        {
            if (_wanted is not null) CheckUpdate();
        });
        if (RemoteConfigManager.GetBoolValue("QEL_last_level_update", false)) UserData.AddLastLevelReachedListener(OnLastLevelReached);
    }

    /// <summary>Called in the first run of a new version.</summary>
    public static void AddUpdateListener(Action listener) => UpdateCompleted += listener;

    public static void RemoveUpdateListener(Action listener) => UpdateCompleted -= listener;

    /// <summary>Decides nothing before this version has fetched its remote values.</summary>
    public static void CheckUpdate()
    {
        var version = Services.Device.AppVersion;
        if (RemoteConfigManager.LastSuccessfulFetchVersion != version) return;
        if (Preferences.GetString(VERSION_KEY) != version)
        {
            IsFirstLaunchAfterUpdate = true;
            Preferences.SetString(VERSION_KEY, version);
            UpdateCompleted.SafeInvoke();
            return;
        }
        UpdateType? wanted = RC.QEL_force_update.GetIntValue() switch
        {
            1 => UpdateType.Flexible,
            2 => UpdateType.Immediate,
            _ => null,
        };
        // A fetch may have lifted what the one before had asked for.
        if (_wanted is not null && wanted != _wanted) TakeBack();
        _wanted = wanted;
        if (wanted == UpdateType.Flexible) StartUpdateFlexible();
        else if (wanted == UpdateType.Immediate) StartUpdateImmediate();
    }

    public static void OnLastLevelReached()
    {
        if (!_IsUpToDate) StartUpdateImmediate();
    }

    /// <summary>The player has to update.</summary>
    public static void StartUpdateImmediate()
    {
        OpenPopup(UpdateType.Immediate);
        Log.Info(Tag.UPDATER, "Immediate update started");
    }

    /// <summary>The player may update now or later.</summary>
    public static void StartUpdateFlexible()
    {
        OpenPopup(UpdateType.Flexible);
        Log.Info(Tag.UPDATER, "Flexible update started");
    }

    /// <summary>Opens it once consent is settled: the two popups never lie on each other.</summary>
    public static void OpenPopup(UpdateType type) => _opening ??= CoroutineManager.Invoke(Open(type));

    private static IEnumerator Open(UpdateType type)
    {
        while (!Initializer.PostPrivacySystemsInitialized || BasePrivacyManager.PrivacyPanel.Alive()) yield return null;
        UpdatePopup = DeveloperData.Instance.CustomUpdateTemplate?.Invoke() ?? ForceUpdatePanel.Build(type);
        UIElements.Show(UpdatePopup);
    }

    private static void TakeBack()
    {
        _opening?.Stop();
        _opening = null;
        UpdatePopup?.Destroy();
        UpdatePopup = null;
    }
}
