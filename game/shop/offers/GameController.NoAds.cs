namespace v2Gameplay;

/// <summary>The offer to remove ads.</summary>
public sealed partial class GameController
{
    public bool CheckForNoAdsPopup() => false;
}
