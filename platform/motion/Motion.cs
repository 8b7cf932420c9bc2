namespace Lumo;

/// <summary>Moves all running tweens on.</summary>
internal static class Motion
{
    private static readonly List<Tween> Running = [];

    public static void Add(Tween tween) => Running.Add(tween);

    public static void Update()
    {
        if (Running.Count == 0) return;
        // A movement that an end's callback starts begins with the next frame.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (!Running[i].InSequence) Running[i].Advance(Running[i].UsesRealTime ? Clock.RealDelta : Clock.Delta);
        Running.RemoveAll(static tween => tween.Done || tween.InSequence);
    }
}
