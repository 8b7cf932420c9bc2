using Lumo;

/// <summary>Lays the scene's ambient effects over its canvas.</summary>
public sealed class ParticleAnimationManager : SceneSingleton<ParticleAnimationManager>
{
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

    /// <summary>Lets an effect come in from the "left" or the "right": it stands on that side and looks away from it.</summary>
    public static void RotateAnimation(Node go, string side)
    {
        var left = side.Equals("left", StringComparison.OrdinalIgnoreCase);
        if (!left && side != "right") return;
        var far = Math.Abs(go.LocalPosition.X);
        SetXPosition(go, left ? -far : far);
        go.Scale = new(left ? 1 : -1, 1);
    }

    public static void SetXPosition(Node go, float coor) => go.LocalPosition = go.LocalPosition with { X = coor };

    public static void SetYPosition(Node go, float coor) => go.LocalPosition = go.LocalPosition with { Y = coor };

    public void StopAnimations()
    {
        foreach (var effect in particles) effect.Active = false;
    }
}
