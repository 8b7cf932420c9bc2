/// <summary>Whether words of three letters are left out of the bank, which the player would be told: they count.</summary>
public static class ThreeWordPopupController
{
    /// <summary>The popup about it is due at a level's start.</summary>
    public static bool ThreeWordPopupControl() => false;

    /// <summary>The bank's button carries the sign for it.</summary>
    public static bool ThreeWordControl() => false;
}
