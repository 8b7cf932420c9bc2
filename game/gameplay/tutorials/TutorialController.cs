/// <summary>Tells the board that the next hint is a present.</summary>
public static class TutorialController
{
    public static bool freeHint;
}
