namespace Lumo.Sounds;

/// <summary>The one room in which everything was recorded: rough walls, then eight echoes that feed each other and grow duller.</summary>
internal static class Room
{
    private static readonly int[] Paths = [1063, 1213, 1361, 1499, 1667, 1831, 2003, 2179];

    private static readonly int[] Walls = [113, 229, 347, 521];

    /// <summary>Adds the room's answer; the decay is the time to fall by 60 dB.</summary>
    public static void Fill(Tape tape, double amount, double decay)
    {
        var lines = Paths.Select(path => new float[path]).ToArray();
        var gains = Paths.Select(path => (float)Math.Pow(10, -3.0 * path / Tape.Rate / decay)).ToArray();
        var rough = Enumerable.Range(0, 2 * Walls.Length).Select(n => new float[Walls[n % Walls.Length]]).ToArray();
        var dull = new float[Paths.Length];
        var heard = new float[Paths.Length];
        for (var i = 0; i < tape.Length; i++)
        {
            var sum = 0f;
            for (var n = 0; n < Paths.Length; n++)
            {
                dull[n] += (lines[n][i % Paths[n]] - dull[n]) * 0.74f;
                heard[n] = dull[n] * gains[n];
                sum += heard[n];
            }
            var (left, right) = (tape.Left[i], tape.Right[i]);
            for (var n = 0; n < Walls.Length; n++)
            {
                left = Scatter(rough[n], i % Walls[n], left);
                right = Scatter(rough[n + Walls.Length], i % Walls[n], right);
            }
            for (var n = 0; n < Paths.Length; n++) lines[n][i % Paths[n]] = heard[n] - sum / 4 + (n % 2 == 0 ? left : right);
            tape.Left[i] += (heard[0] - heard[2] + heard[5] + heard[7]) * (float)amount;
            tape.Right[i] += (heard[1] - heard[3] + heard[4] + heard[6]) * (float)amount;
        }
    }

    /// <summary>Smears a stroke over a few milliseconds without colouring it.</summary>
    private static float Scatter(float[] line, int at, float input)
    {
        var old = line[at];
        line[at] = input + old * 0.62f;
        return old - line[at] * 0.62f;
    }
}
