using Lumo;
using SkiaSharp;

/// <summary>The colours of a gift box, each from its shaded to its lit side.</summary>
/// <param name="body">The box itself.</param>
/// <param name="cover">Its lid.</param>
/// <param name="inner">The walls inside, where the light doesn't reach.</param>
/// <param name="ribbon">The bow and the ribbon on the lid.</param>
/// <param name="bodyRibbon">The ribbon round the box.</param>
public sealed record BoxMaterialSet(Fill body, Fill cover, SKColor inner, Fill ribbon, Fill bodyRibbon)
{
    private static readonly Fill Red = Two(0xDC2A3D, 0xB0286F), Honey = Two(0xFFD467, 0xF0992E), White = Two(0xFFFBF5, 0xF0D9E4);

    private static readonly BoxMaterialSet Golden = Plain(Two(0xF29E35, 0xFBD92E), Red);

    private static readonly BoxMaterialSet[] Sets =
    [
        Plain(Two(0xD8434F, 0xFF8474), Honey),
        Plain(Two(0xE0659F, 0xFFA9CB), White),
        Plain(Two(0x3450A0, 0x5C8DE6), Honey),
        Plain(Two(0x43A6D2, 0x93E0F4), Red),
        Plain(Two(0x23895C, 0x74CF92), Honey),
        Golden,
        Plain(Two(0x6438B0, 0xB27EF0), Honey),
    ];

    /// <summary>Without a colour it is golden.</summary>
    public static BoxMaterialSet Of(BoxColor colour) => colour == BoxColor.CLEAR ? Golden : Sets[(int)colour];

    private static BoxMaterialSet Plain(Fill box, Fill ribbon) => new(box, box, box.Top.Mix(SKColors.Black, 0.25f), ribbon, ribbon);

    private static Fill Two(uint shaded, uint lit) => new(new SKColor(0xFF000000 | shaded), new SKColor(0xFF000000 | lit));
}
