using Brio.Tavik.GameData;

namespace Brio.Tavik.Core.Internal;

/// <summary>Brings the SDK up, service by service. One that fails is reported, and the next one still starts.</summary>
public static class Initializer
{
    /// <summary>Consent is settled: ads and the social network may run.</summary>
    public static bool PostPrivacySystemsInitialized { get; private set; }

    /// <summary>Starts what depends on the player's answer to the consent question; once in a run.</summary>
    public static void PostPrivacyInitializeSystems()
    {
        if (PostPrivacySystemsInitialized) return;
        PostPrivacySystemsInitialized = true;
        Try(SocialNetwork.Init);
    }

    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            var name = $"{action.Method.DeclaringType!.FullName}.{action.Method.Name}";
            Log.Error(Tag.DATA, $"{name} method is broken: {error}");
            Analytics.LogEvent("QEL_init_error", new("method", name), new("error", error.ToString()));
        }
    }
}
