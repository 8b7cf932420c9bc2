using Lumo;
using SkiaSharp;

/// <summary>Strips of coloured paper for what is worth celebrating.</summary>
public static class Confetti
{
    private static readonly SKColor[] Colours = [new(0xFFFFC84A), new(0xFFF26A5A), new(0xFF4FC3B0), new(0xFF8FB6FF)];

    /// <summary>An emitter that is idle until <see cref="Particles.Burst"/> is called.</summary>
    /// <param name="most">How many there may be at once.</param>
    public static Particles Make(int most) => new(most)
    {
        StartColours = Colours, Strips = true, Size = new(14, 26), Speed = new(260, 900), Direction = new(90, 75), Pull = new(0, -620),
        Life = new(1.6f, 3), Spin = 220, ShapeScale = new(0.1f),
    };
}
