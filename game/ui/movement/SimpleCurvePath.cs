using Lumo;

/// <summary>Flies its object to another one on a simple curve.</summary>
public sealed class SimpleCurvePath : Component
{
    /// <summary>Game seconds.</summary>
    public float time = 1;

    public Node? target;

    /// <summary>What the way to <see cref="target"/> is drawn towards.</summary>
    public Node? top;

    /// <summary>How far the way bends to its right, as a percentage of its length.</summary>
    public float curviness;

    /// <summary>How many points the way has.</summary>
    public float lineSegments = StandartAnims.Points;

    public Func<float, float> animCurve = Ease.InOutQuad;

    /// <summary>After a flight along a longer path it floats instead of going on to its target.</summary>
    public bool endGame;

    /// <summary>To the target, shrinking, and gone.</summary>
    public void MoveOnPath()
    {
        if (target is null || top is null) return;
        StandartAnims.Fly(Node, time, target.Position, top.Position, lineSegments).Ease(animCurve);
        Node.ScaleTo(0.5f, time).OnDone(() => Node.Active = false);
    }

    public Tween MoveOnTargetPath(Node trgt) =>
        StandartAnims.Fly(Node, time, trgt.Position, StandartAnims.Top(Position, trgt.Position, -curviness), lineSegments).Ease(animCurve);
}
