namespace Brio.Tavik.Privacy.Internal;

/// <summary>The system's own question whether the player may be tracked.</summary>
public abstract class BaseAppTrackingTransparency
{
    public abstract AuthorizationStatus authorizationStatus { get; }

    public abstract void RequestTrackingAuthorization();

    /// <summary>Reports how much an install is worth to the ad network that brought it.</summary>
    public virtual void UpdateConversionValue(int value) { }

    public virtual void RegisterAppForAdNetworkAttribution() { }

    public virtual bool PromptRequired() => false;
}
