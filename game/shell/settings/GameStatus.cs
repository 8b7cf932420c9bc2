namespace codesubmodule;

/// <summary>What kind of puzzle the settings stand over.</summary>
public enum GameStatus
{
    NORMAL,
    DAILY,
}
