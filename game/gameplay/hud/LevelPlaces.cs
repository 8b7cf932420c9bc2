using Lumo;

/// <summary>Where the buttons round the letter wheel stand. All of them fit at once, with even gaps between what is seen of them on a side; the butterfly's package takes the title's place.</summary>
public static class LevelPlaces
{
    /// <summary>Where the highest buttons begin; with their badges they stay below it.</summary>
    private const float Top = 704;

    /// <summary>How far they reach up from the screen's lower edge. The board stays above that.</summary>
    public static readonly float Height = Rect.Design.Y - Top;

    // The near side, from the top.
    public static readonly Rect WordBank = Rect.OnScreenBottom(24, Top, 80, 80);

    /// <summary>The bonus words' ring; in a daily puzzle, the freeze button.</summary>
    public static readonly Rect BonusRing = Rect.OnScreenBottom(16, 810, 96, 96);

    public static readonly Rect EventRing = Rect.OnScreenBottom(16, 931, 96, 96);
    public static readonly Rect SolvedClues = Rect.OnScreenBottom(16, 1055, 96, 96);
    public static readonly Rect Shuffle = Rect.OnScreenBottom(16, 1188, 112, 112);

    // The far side, from the top. A count stands on the outer upper corner, a price below.
    public static readonly Rect Rocket = Rect.OnScreenBottom(640, 842, 96, 96);
    public static readonly Rect FreeGift = Rect.OnScreenBottom(648, Top, 80, 76);
    public static readonly Rect Hammer = Rect.OnScreenBottom(640, 1014, 96, 96);
    public static readonly Rect Hint = Rect.OnScreenBottom(624, 1188, 112, 112);

    /// <summary>The testers' buttons, in a row below the wheel.</summary>
    public static readonly Rect Testers = Rect.OnScreenBottom(140, 1280, 472, 52);
}
