/*
 * Names the desktop classes that take the place of the placeholders on Windows, macOS and Linux.
 * ReflectionHelper looks this class up by a string built from its namespace, its name and the
 * platform's suffix, so these must keep matching. AmazonInterpreter, LifecycleRelay and Log aren't
 * overridden and stay with the base class's placeholders.
 */
using Brio.Tavik.IAP;
using Brio.Tavik.Monetization.Internal;
using Brio.Tavik.Privacy.Internal;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;

namespace Brio.Tavik.Core.Internal;

/// <summary>Windows, macOS and Linux: what a desktop really has is served by it, the rest by the placeholders.</summary>
public sealed class AssemblyLocatorDesktop : BaseAssemblyLocator
{
    protected override Type AppTrackingTransparency => typeof(AppTrackingTransparencyDesktop);

    protected override Type AutoRotationDetector => typeof(AutoRotationDetectorDesktop);

    protected override Type InAppRating => typeof(InAppRatingDesktop);

    protected override Type MaxInterpreter => typeof(MaxInterpreterDesktop);

    protected override Type NativeData => typeof(NativeDataDesktop);

    protected override Type NativePopup => typeof(NativePopupDesktop);

    protected override Type NotificationManager => typeof(NotificationManagerDesktop);

    protected override Type PreciseLocale => typeof(PreciseLocaleDesktop);

    protected override Type PrivacyManager => typeof(PrivacyManagerDesktop);

    /// <summary>
    /// IAPManager asks for this one as a BasePurchaser, so the class named here must derive from
    /// it.
    /// </summary>
    protected override Type Purchaser => typeof(PurchaserDesktop);

    protected override Type PushNotificationManager => typeof(PushNotificationManagerDesktop);

    protected override Type SessionTracker => typeof(SessionTrackerDesktop);
}
