using Lumo;

/// <summary>Plays the game's sounds by name.</summary>
public sealed class SoundManager : Kept<SoundManager>
{
    public void SlideIn() { }

    public void SlideOut() { }
}
