namespace Brio.Tavik.Core.Internal;

/// <summary>For systems without a rotation lock.</summary>
public sealed class AutoRotationDetectorPlaceholder : BaseAutoRotationDetector
{
    public override bool AutoRotationEnabled => true;
}
