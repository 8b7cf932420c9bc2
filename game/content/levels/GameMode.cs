/// <summary>What kind of level is played.</summary>
public enum GameMode
{
    NORMAL,
    DAILY,

    /// <summary>A level of a hidden set. Nothing starts one.</summary>
    HIDDEN,
}
