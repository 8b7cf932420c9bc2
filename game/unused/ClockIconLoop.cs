using Lumo;

/// <summary>Turns a clock's hand by a quarter each second. No <see cref="TimerController"/> has one.</summary>
public sealed class ClockIconLoop : Component
{
    private Tween? _clock;

    public Node? clockHand;

    public Func<float, float> clockCurve = Ease.InOutQuad;

    public bool isLooping;

    public void StartLoop()
    {
        if (isLooping) return;
        isLooping = true;
        Turn();
        _clock?.Delay(1);
    }

    /// <summary>The hand stays where it is.</summary>
    public void StopTimer()
    {
        isLooping = false;
        _clock?.Stop();
    }

    private void Turn() => _clock = clockHand?.RotateBy(-90, 1).Ease(clockCurve).OnDone(Turn);
}
