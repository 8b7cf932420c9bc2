using Lumo;

/// <summary>Lets effects fade away and come back.</summary>
public sealed class ParticleFader : Component
{
    private const float Time = 0.25f;

    public List<Particles> particles = [];

    public void FadeOutParticles()
    {
        foreach (var effect in particles)
            effect.FadeTo(0, Time).OnDone(() =>
            {
                effect.Stop();
                effect.Clear();
                BrioUtils.ChangeAlpha((Visual)effect, 1);
            });
    }

    /// <summary>They are seen again; what has stopped stays so.</summary>
    public void FadeInParticles()
    {
        foreach (var effect in particles) BrioUtils.ChangeAlpha((Visual)effect, 1);
    }
}
