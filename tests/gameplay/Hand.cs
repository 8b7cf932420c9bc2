using System.Numerics;
using v2Gameplay;

/// <summary>
/// A finger that spells words as people do: it misses the letters' centres a little, swings beyond them, cuts corners, and is
/// reported more or less often.
/// </summary>
/// <param name="random">Its own chance: the same hand moves in the same way again.</param>
internal sealed class Hand(Random random)
{
    /// <summary>Seconds from letter to letter.</summary>
    private const float Pace = 0.18f;

    /// <summary>Seconds over which a movement is rounded: this cuts corners.</summary>
    private const float Smoothing = 0.07f;

    /// <summary>How far it may swing beyond a letter, as a share of the way to it.</summary>
    private const float Overshoot = 0.12f;

    /// <summary>Draws over the wheel's letters in an order, up to the moment before the finger is lifted.</summary>
    /// <param name="aim">Standard deviation of the aim as a share of a letter's size.</param>
    /// <returns>What the wheel has read.</returns>
    public string Spell(IReadOnlyList<Letter> letters, float aim)
    {
        var touch = TouchController.instance!;
        foreach (var place in Way([.. letters.Select(static letter => letter.Place)], aim * letters[0].Node.Size.X, out _)) touch.calculateTouch(place);
        var read = Writer.instance!.word;
        Writer.instance.removeAllLetters();
        return read;
    }

    /// <summary>Where the finger is reported on its way over some places.</summary>
    /// <param name="miss">Standard deviation of the aim.</param>
    /// <param name="step">Seconds from report to report.</param>
    public List<Vector2> Way(IReadOnlyList<Vector2> places, float miss, out float step)
    {
        var goals = places.Select(place => place + new Vector2(Error(), Error()) * miss).ToArray();
        for (var i = goals.Length - 1; i > 0; i--) goals[i] += (goals[i] - goals[i - 1]) * Overshoot * random.NextSingle();
        step = 1f / random.Next(30, 121);
        List<Vector2> way = [];
        for (var time = 0f; time < Pace * (goals.Length - 1) + Smoothing; time += step) way.Add(At(goals, time));
        way.Add(goals[^1]);
        return way;
    }

    /// <summary>The mean of where it would be without inertia, over the last moments.</summary>
    private static Vector2 At(Vector2[] goals, float time)
    {
        const int Parts = 8;
        var sum = Vector2.Zero;
        for (var i = 0; i < Parts; i++) sum += Along(goals, time - Smoothing * i / (Parts - 1));
        return sum / Parts;
    }

    private static Vector2 Along(Vector2[] goals, float time)
    {
        var place = Math.Clamp(time / Pace, 0, goals.Length - 1);
        var i = Math.Min((int)place, goals.Length - 2);
        // Slow at the letters, quick between them.
        var part = place - i;
        return Vector2.Lerp(goals[i], goals[i + 1], part * part * (3 - 2 * part));
    }

    private float Error() => MathF.Sqrt(-2 * MathF.Log(1 - random.NextSingle())) * MathF.Cos(MathF.Tau * random.NextSingle());
}
