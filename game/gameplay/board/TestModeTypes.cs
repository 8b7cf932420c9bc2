namespace v2Gameplay;

/// <summary>Whether crossing words share their cells or each word has its own.</summary>
public enum TestModeTypes
{
    CROSSED,
    UNCROSSED,
}
