/*
 * Passes on the device's auto-rotate setting, read afresh at each call.
 */
using Lumo;

namespace Brio.Tavik.Core.Internal;

/// <summary>Asks the device.</summary>
public sealed class AutoRotationDetectorDesktop : BaseAutoRotationDetector
{
    public override bool AutoRotationEnabled => Services.Device.AutoRotate;
}
