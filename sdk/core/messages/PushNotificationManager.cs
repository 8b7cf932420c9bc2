/*
 * Hands start-up and topic subscriptions to one platform implementation. Whichever call comes
 * first creates it through Instance, and the log entries around that lookup show whether it
 * returned.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;

namespace Brio.Tavik.Tools;

/// <summary>Messages that a server sends to the players; they arrive as opened notifications.</summary>
public static class PushNotificationManager
{
    private const string LogTag = "PushNoti";

    private static BasePushNotificationManager? _instance;

    public static BasePushNotificationManager Instance
    {
        get
        {
            if (_instance is not null) return _instance;
            Log.Info(LogTag, "GetStart");
            _instance = ReflectionHelper.GetServiceInstance<BasePushNotificationManager>("PushNotificationManager");
            Log.Info(LogTag, "GetEnd");
            return _instance;
        }
    }

    public static void Init() => Instance.Init();

    public static void SubscribeToTopic(string topic)
    {
        Log.Info(LogTag, "Subscribe");
        // Has to look at the field itself, before Instance fills it: the entry marks a
        // subscription that came before any other use.
        if (_instance is null) Log.Info(LogTag, "GetNullSubscribe");
        Instance.SubscribeToTopic(topic);
    }
}
