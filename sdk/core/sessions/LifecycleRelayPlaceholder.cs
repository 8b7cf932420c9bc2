namespace Brio.Tavik.Core;

/// <summary>Passes on every report, the first one too.</summary>
public sealed class LifecycleRelayPlaceholder : BaseLifecycleRelay;
