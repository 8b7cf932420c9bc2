using Lumo;

namespace BrioBase;

/// <summary>Prepares an object's entrance when its scene starts and plays it, at once or when asked.</summary>
public abstract class BaseAnimator : Component
{
    public bool playOnStart;

    /// <summary>Game seconds before the entrance.</summary>
    public float prependInterval;

    /// <summary>Game seconds that it lasts.</summary>
    public float animationPeriod = 0.5f;

    /// <summary>Moves from the anchors in layout units instead of in world units.</summary>
    public bool localMoveZero;

    protected override void OnStart()
    {
        Prepare();
        if (!playOnStart) prependInterval = 0;
        else if (localMoveZero) StartLocalAnimation();
        else StartAnimation();
    }

    protected virtual void Prepare()
    {
        if (localMoveZero) PrepareLocalAnimation();
        else PrepareAnimation();
    }

    public abstract void StartAnimation();

    public abstract void StartLocalAnimation();

    public abstract void PrepareAnimation();

    public abstract void PrepareLocalAnimation();

    public abstract void SendBack();

    public abstract void SendBackInstant();
}
