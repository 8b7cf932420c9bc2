/// <summary>What kind of level is played.</summary>
public enum GameMode
{
    NORMAL,
    DAILY,
    HIDDEN,
}
