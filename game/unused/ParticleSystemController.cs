using Lumo;

/// <summary>An effect that goes by itself some time after it appeared.</summary>
public sealed class ParticleSystemController : Component
{
    /// <summary>Game seconds.</summary>
    public float destroyDelay = 0.5f;

    protected override void OnEnable() => Invoke(Node.Destroy, destroyDelay);
}
