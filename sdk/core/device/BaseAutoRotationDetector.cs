namespace Brio.Tavik.Core.Internal;

/// <summary>Reads the system's rotation lock.</summary>
public abstract class BaseAutoRotationDetector
{
    public abstract bool AutoRotationEnabled { get; }
}
