namespace Brio.Tavik.Tools;

/// <summary>For platforms without a messaging service: no message ever comes.</summary>
public sealed class PushNotificationManagerPlaceholder : BasePushNotificationManager
{
    public override void Init() => Initialized = true;

    public override void Activate() => Activated = false;

    public override void SubscribeToTopic(string topic) { }
}
