/// <summary>What a countdown counts.</summary>
public enum TimeCase
{
    /// <summary>Game seconds: it stands still while the game does.</summary>
    INGAME,

    /// <summary>The time until a date.</summary>
    DATETIME,
}
