using System.Collections;
using Lumo;

/// <summary>Lets a button shine after a random wait; its animation asks for the sound.</summary>
public sealed class RandomShine : Component
{
    public Animator? myAnimator;

    /// <summary>Game seconds, from the least to the most.</summary>
    public float min;
    public float max;

    /// <summary>The next shine is left out.</summary>
    public bool once;

    /// <summary>The sound is still to be played; it is played once.</summary>
    public bool withSound;

    public Action? soundFunction;

    public void Shine() => StartRoutine(WaitAndShine());

    public void SoundEffect()
    {
        if (!withSound) return;
        withSound = false;
        soundFunction?.Invoke();
    }

    private IEnumerator WaitAndShine()
    {
        yield return Wait.Seconds(Dice.Range(min, max));
        if (!once) myAnimator?.SetTrigger("shine");
    }
}
