/*
 * Maps service names to the classes that serve them on the running platform. Each service is a
 * virtual property that returns a placeholder's type, and a platform's subclass overrides those it
 * can serve. ReflectionHelper creates one locator, calls Init to copy the properties into a
 * dictionary, and then looks types up by name whenever an instance is wanted. Until Init has run,
 * the dictionary is empty and every lookup fails.
 */
using Brio.Tavik.IAP;
using Brio.Tavik.Monetization.Internal;
using Brio.Tavik.Privacy.Internal;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;

namespace Brio.Tavik.Core.Internal;

/// <summary>Which class serves each device-dependent service; platforms override what they do better than the placeholders.</summary>
public abstract class BaseAssemblyLocator
{
    private readonly Dictionary<string, Type> serviceTypes = [];

    protected virtual Type AmazonInterpreter => typeof(AmazonInterpreterPlaceholder);

    protected virtual Type AppTrackingTransparency => typeof(AppTrackingTransparencyPlaceholder);

    protected virtual Type AutoRotationDetector => typeof(AutoRotationDetectorPlaceholder);

    protected virtual Type InAppRating => typeof(InAppRatingPlaceholder);

    protected virtual Type LifecycleRelay => typeof(LifecycleRelayPlaceholder);

    protected virtual Type Log => typeof(LogPlaceholder);

    protected virtual Type MaxInterpreter => typeof(MaxInterpreterPlaceholder);

    protected virtual Type NativeData => typeof(NativeDataPlaceholder);

    protected virtual Type NativePopup => typeof(NativePopupPlaceholder);

    protected virtual Type NotificationManager => typeof(NotificationManagerPlaceholder);

    protected virtual Type PreciseLocale => typeof(PreciseLocalePlaceholder);

    protected virtual Type PrivacyManager => typeof(PrivacyManagerPlaceholder);

    protected virtual Type Purchaser => typeof(PurchaserPlaceholder);

    protected virtual Type PushNotificationManager => typeof(PushNotificationManagerPlaceholder);

    protected virtual Type SessionTracker => typeof(SessionTrackerPlaceholder);

    /// <summary>Registers all services by name.</summary>
    public void Init()
    {
        // The key is the property's name and the value comes through the virtual call, so on a
        // desktop "Purchaser" gives PurchaserDesktop. A new service needs both a property and a
        // line here. Renaming a property changes its key too, so callers that pass the name as a
        // string must follow.
        serviceTypes[nameof(AmazonInterpreter)] = AmazonInterpreter;
        serviceTypes[nameof(AppTrackingTransparency)] = AppTrackingTransparency;
        serviceTypes[nameof(AutoRotationDetector)] = AutoRotationDetector;
        serviceTypes[nameof(InAppRating)] = InAppRating;
        serviceTypes[nameof(LifecycleRelay)] = LifecycleRelay;
        serviceTypes[nameof(Log)] = Log;
        serviceTypes[nameof(MaxInterpreter)] = MaxInterpreter;
        serviceTypes[nameof(NativeData)] = NativeData;
        serviceTypes[nameof(NativePopup)] = NativePopup;
        serviceTypes[nameof(NotificationManager)] = NotificationManager;
        serviceTypes[nameof(PreciseLocale)] = PreciseLocale;
        serviceTypes[nameof(PrivacyManager)] = PrivacyManager;
        serviceTypes[nameof(Purchaser)] = Purchaser;
        serviceTypes[nameof(PushNotificationManager)] = PushNotificationManager;
        serviceTypes[nameof(SessionTracker)] = SessionTracker;
    }

    /// <summary>
    /// Throws KeyNotFoundException for a name that Init didn't register, rather than returning
    /// null.
    /// </summary>
    public Type GetServiceType(string name) => serviceTypes[name];
}
