/*
 * Reports the status as NotDetermined and answers a request with a log line; the rest keeps the
 * base class's empty defaults.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;

namespace Brio.Tavik.Privacy.Internal;

/// <summary>For systems that don't ask.</summary>
public class AppTrackingTransparencyPlaceholder : BaseAppTrackingTransparency
{
    public override AuthorizationStatus authorizationStatus => AuthorizationStatus.NotDetermined;

    public override void RequestTrackingAuthorization() => Log.Info(Tag.PRIVACY, "Platform is not supported.");
}
