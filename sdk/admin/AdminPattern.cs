using System.Collections;
using System.Numerics;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>
/// The admin key as taps and swipes. A digit is a tap on the screen as on a telephone's keypad; "-", "x", "=" and "!" are drawn
/// as they look, and any other character as a plus.
/// </summary>
public static class AdminPattern
{
    // Shares of the screen from its lower left corner.
    private static readonly Zone Left = new(0, 0, 0.5f, 1), Right = new(0.5f, 0, 1, 1), Top = new(0, 0.5f, 1, 1), Bottom = new(0, 0, 1, 0.5f);
    private static readonly Zone TopLeft = new(0, 0.5f, 0.5f, 1), TopRight = new(0.5f, 0.5f, 1, 1);
    private static readonly Zone BottomLeft = new(0, 0, 0.5f, 0.5f), BottomRight = new(0.5f, 0, 1, 0.5f);

    /// <summary>Watches the pointer until the key has been drawn without a slip. The game sees the touches as usual.</summary>
    public static IEnumerator Listen(string key, Action drawn)
    {
        // A press and its release in turn.
        var zones = key.SelectMany(ZonesOf).ToArray();
        var next = 0;
        while (next < zones.Length)
        {
            yield return null;
            if (Pointer.Pressed && next % 2 == 0) Check();
            if (Pointer.Released && next % 2 == 1) Check();
        }
        drawn();

        void Check() => next = zones[next].Contains(Pointer.Share) ? next + 1 : 0;
    }

    private static Zone[] ZonesOf(char character) => character switch
    {
        >= '0' and <= '9' => [Cell(character - '0'), Cell(character - '0')],
        '-' => [Left, Right],
        'x' => [TopLeft, BottomRight, TopRight, BottomLeft],
        '=' => [TopLeft, TopRight, BottomLeft, BottomRight],
        '!' => [Top, Bottom, Bottom, Bottom],
        _ => [Top, Bottom, Left, Right],
    };

    // The keypad has no 0.
    private static Zone Cell(int digit)
    {
        if (digit == 0) return default;
        var (column, row) = ((digit - 1) % 3, 2 - (digit - 1) / 3);
        return new(column / 3f, row / 3f, (column + 1) / 3f, (row + 1) / 3f);
    }

    private readonly record struct Zone(float MinX, float MinY, float MaxX, float MaxY)
    {
        // A swipe may end beyond the window's edge; a point on a dividing line belongs to neither side.
        public bool Contains(Vector2 share)
        {
            var point = Vector2.Clamp(share, new(0.001f), new(0.999f));
            return point.X > MinX && point.X < MaxX && point.Y > MinY && point.Y < MaxY;
        }
    }
}
