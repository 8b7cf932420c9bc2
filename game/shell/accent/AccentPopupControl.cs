/// <summary>When the note about accents is due.</summary>
public static class AccentPopupControl
{
    public static bool LevelStartAccentPopup() => false;

    public static bool LevelEndAccentPopup() => false;
}
