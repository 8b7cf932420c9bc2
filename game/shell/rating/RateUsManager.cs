using Lumo;

/// <summary>When the player is asked for a rating.</summary>
public sealed class RateUsManager : PerScene<RateUsManager>
{
    /// <returns>The popup has opened.</returns>
    public bool RateUsPopup() => false;
}
