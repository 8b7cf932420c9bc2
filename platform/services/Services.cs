/*
 * Holds one instance of each outside service for the whole program. A getter makes the local one
 * at its first use and stores it; a setter puts another in its place. Set a replacement before the
 * first use: a local service may act in its constructor, as LocalNotifications does when it hooks
 * the frame events, and whoever has already fetched the old instance keeps it.
 */
namespace Lumo;

/// <summary>
/// The outside services that the program runs with. Each is a local one until the program or a test sets another. Every
/// answer comes on the main thread, at least one frame after the question.
/// </summary>
public static class Services
{
    /// <summary>
    /// Null means not yet asked for or set; the getter then fills the field, and later calls get
    /// the same instance.
    /// </summary>
    private static IAnalyticsService? _analytics;
    private static IRemoteValues? _remoteValues;
    private static IAttributionService? _attribution;
    private static ISocialService? _social;
    private static ICloudSaves? _cloudSaves;
    private static ICountryLookup? _country;
    private static IAdvertisingId? _advertisingId;
    private static IStore? _store;
    private static IAds? _ads;
    private static INotifications? _notifications;
    private static IPushMessages? _push;
    private static IDevice? _device;

    public static IAnalyticsService Analytics { get => _analytics ??= new LocalAnalytics(); set => _analytics = value; }

    public static IRemoteValues RemoteValues { get => _remoteValues ??= new LocalRemoteValues(); set => _remoteValues = value; }

    /// <summary>
    /// For a new install the constructor of LocalAttribution reads Device.LaunchLink, so a
    /// replacement for Device has to be set before this is first used.
    /// </summary>
    public static IAttributionService Attribution { get => _attribution ??= new LocalAttribution(); set => _attribution = value; }

    public static ISocialService Social { get => _social ??= new LocalSocial(); set => _social = value; }

    public static ICloudSaves CloudSaves { get => _cloudSaves ??= new LocalCloudSaves(); set => _cloudSaves = value; }

    public static ICountryLookup Country { get => _country ??= new LocalCountryLookup(); set => _country = value; }

    public static IAdvertisingId AdvertisingId { get => _advertisingId ??= new LocalAdvertisingId(); set => _advertisingId = value; }

    public static IStore Store { get => _store ??= new LocalStore(); set => _store = value; }

    public static IAds Ads { get => _ads ??= new LocalAds(); set => _ads = value; }

    public static INotifications Notifications { get => _notifications ??= new LocalNotifications(); set => _notifications = value; }

    public static IPushMessages Push { get => _push ??= new LocalPushMessages(); set => _push = value; }

    public static IDevice Device { get => _device ??= new Desktop(); set => _device = value; }
}
