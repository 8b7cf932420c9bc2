/// <summary>What is left of the game's first board.</summary>
public static class BoardController
{
    /// <summary>The level that it played again: always none.</summary>
    public static int levelToOpen = -1;
}
