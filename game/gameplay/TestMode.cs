namespace v2Gameplay;

/// <summary>The two ways of laying out a board, one of them a test.</summary>
public static class TestMode
{
    /// <summary>The running level's way.</summary>
    public static TestModeTypes ModeType { get; set; }
}
