/// <summary>A colour by hue in degrees, less than a whole turn, saturation and value from 0 to 1.</summary>
public readonly record struct HSVColor(float h, float s, float v)
{
    public float h { get; } = h % 360;

    public bool IsInYellowSpectrum() => h is >= 30 and <= 90;
}
