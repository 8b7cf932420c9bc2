/*
 * Forwards each call about tracking permission to one platform implementation, which Instance
 * looks up by name on first use and then keeps.
 */
using Brio.Tavik.Core.Internal;

namespace Brio.Tavik.Privacy.Internal;

/// <summary>The system's own question whether the player may be tracked.</summary>
public static class AppTrackingTransparency
{
    /// <summary>Called with the player's answer by systems that ask.</summary>
    public static Action<AuthorizationStatus>? OnAuthorizationRequestDone;

    private static BaseAppTrackingTransparency? _instance;

    /// <summary>
    /// The lookup by reflection runs once, as long as it yields an object. The implementation is
    /// found through the text "AppTrackingTransparency", which the compiler doesn't check when
    /// classes are renamed.
    /// </summary>
    public static BaseAppTrackingTransparency Instance =>
        _instance ??= ReflectionHelper.GetServiceInstance<BaseAppTrackingTransparency>("AppTrackingTransparency");

    public static AuthorizationStatus AuthorizationStatus => Instance.authorizationStatus;

    public static void RequestTrackingAuthorization() => Instance.RequestTrackingAuthorization();

    public static void UpdateConversionValue(int value) => Instance.UpdateConversionValue(value);

    public static void RegisterAppForAdNetworkAttribution() => Instance.RegisterAppForAdNetworkAttribution();

    public static bool PromptRequired() => Instance.PromptRequired();
}
