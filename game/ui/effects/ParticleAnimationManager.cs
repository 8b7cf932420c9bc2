using Lumo;

/// <summary>Lays the scene's ambient effects over its canvas.</summary>
public sealed class ParticleAnimationManager : Component
{
    public static ParticleAnimationManager? instance;

    /// <summary>The template whose children are the effects.</summary>
    public Node? particleSystem;

    public IReadOnlyList<Node> particles { get; private set; } = [];

    protected override void OnStart()
    {
        instance = this;
        if (particleSystem is null || Stage.Find("Canvas") is not { } canvas) return;
        var copy = particleSystem.Clone();
        canvas.Add(copy);
        copy.ResetTransform();
        particles = copy.Children;
    }

    public void StopAnimations()
    {
        foreach (var effect in particles) effect.Active = false;
    }
}
