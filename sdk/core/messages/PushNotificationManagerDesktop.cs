/*
 * Connects the push service to the notification manager. Init activates at once if notifications
 * are accepted, or listens for the player's answer if it is still open; topics wait in a queue
 * until activation succeeds.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>Receives push messages once the player allows notifications. Without a messaging service it stays inactive.</summary>
public sealed class PushNotificationManagerDesktop : BasePushNotificationManager
{
    private static readonly Queue<string> queuedSubscriptions = [];

    public override void Init()
    {
        // A second call would register the listener or start the service again.
        if (Initialized) return;
        Initialized = true;
        var status = NotificationManager.GetPermissionStatus();
        if (status == NotificationStatus.Undetermined) NotificationManager.AddPermissionListener(OnPermissionChanged);
        else if (status == NotificationStatus.Accepted) Activate();
    }

    public override void Activate()
    {
        // Stays false without a service, so topics remain queued.
        Activated = Services.Push.IsAvailable;
        if (!Activated) return;
        Services.Push.Start(OnTokenReceived, OnMessageReceived);
        DequeueSubscriptions();
    }

    public override void SubscribeToTopic(string topic)
    {
        // Queuing comes first in both states, so topics are subscribed in the order in which they
        // were requested.
        queuedSubscriptions.Enqueue(topic);
        if (Activated) DequeueSubscriptions();
    }

    private static void DequeueSubscriptions()
    {
        while (queuedSubscriptions.TryDequeue(out var topic)) Services.Push.Subscribe(topic);
    }

    // The token itself stays out of the log.
    private static void OnTokenReceived(string? token) => Log.Info(Tag.NOTIFICATION, token is null ? "null Token" : "Received Registration Token: ");

    private static void OnMessageReceived(IPushMessages.Message? message)
    {
        // Only a message opened by the player counts as a response; one without an intent reaches
        // the listeners of "default".
        if (message is { NotificationOpened: true }) NotificationManager.OnNotificationReceived(message.Data.GetValueOrDefault("intent", "default"));
        Log.Info(Tag.NOTIFICATION, message is null ? "Null message received." : "Received a new message from: " + message.From);
    }
}
