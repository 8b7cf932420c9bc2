namespace codesubmodule;

/// <summary>The direction in which a tutorial's arrow points.</summary>
public enum ArrowDirection
{
    Left = 1,
    Right,
    Up,
    Down,
    None,
}
