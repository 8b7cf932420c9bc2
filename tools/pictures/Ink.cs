using SkiaSharp;

namespace Lumo.Pictures;

/// <summary>Colours that are the same in every landscape.</summary>
public static class Ink
{
    public static readonly SKColor White = SKColors.White, Lamp = new(0xFF, 0xD8, 0x86);
}
