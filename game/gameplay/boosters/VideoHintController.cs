using Lumo;

/// <summary>Offers a hint for watching a video, once a level.</summary>
public sealed class VideoHintController : Component
{
    /// <summary>The offer is lit.</summary>
    public bool videoHintAvailable;

    /// <summary>The offer has been taken.</summary>
    public void UseRewardedHint() => videoHintAvailable = false;
}
