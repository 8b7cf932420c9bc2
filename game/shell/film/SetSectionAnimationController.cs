using Lumo;

/// <summary>The film between two sets: the finished one's picture becomes a card, and the next one takes the screen.</summary>
public sealed class SetSectionAnimationController : Component
{
    /// <summary>Plays the film and goes on to the next level.</summary>
    /// <param name="lastLevelControl">The catalogue's last level was just finished.</param>
    public void Init(bool lastLevelControl) { }
}
