namespace Zelta;

/// <summary>Measures and times that ordinary and daily clue cards share.</summary>
public static class ZeltaConstants
{
    /// <summary>Game seconds of a card's flight out of the stack, and of its way back into it.</summary>
    public const float CARD_FLY_PERIOD = 0.33f;

    /// <summary>Where cards come in from and leave to, in layout units beside their place.</summary>
    public const float OUTSIDE_AREA = 1000;
}
