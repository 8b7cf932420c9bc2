namespace Brio.Tavik.Core.Internal;

/// <summary>Reports the last scene when the program closes.</summary>
public sealed class SessionTrackerPlaceholder : BaseSessionTracker;
