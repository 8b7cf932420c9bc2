namespace Lumo;

/// <summary>The back key (Escape) of this frame, and keys for the text field that has the focus.</summary>
public static class Keyboard
{
    public enum Key { Backspace, Delete, Left, Right, Home, End, Enter, Back }

    private static bool _down;
    private static bool _up;
    private static bool _backTaken;

    /// <summary>The field that takes typed text now; the system's text input is on while there is one.</summary>
    public static TextField? Target { get; internal set; }

    /// <summary>The back key went down in this frame, and no <see cref="BackKeyCatcher"/> has taken it.</summary>
    public static bool BackPressed { get; private set; }

    /// <summary>The back key went up in this frame.</summary>
    public static bool BackReleased { get; private set; }

    // Reports come from the window or a test.
    public static void Type(string text)
    {
        if (Target is { } target) Stage.Guard("Typing", () => target.OnText(text));
    }

    public static void Press(Key key)
    {
        if (key == Key.Back) PressBack();
        else if (Target is { } target) Stage.Guard("Typing", () => target.OnKey(key));
    }

    public static void Release(Key key)
    {
        if (key != Key.Back) return;
        // Neither a press that has closed something leads back from the screen, nor one during which the screen was covered.
        if (!_backTaken && BackKeyCatcher.Top is null) _up = true;
        _backTaken = false;
    }

    private static void PressBack()
    {
        var catcher = BackKeyCatcher.Top;
        _backTaken = catcher is not null;
        if (catcher is null) _down = true;
        else catcher.Press();
    }

    internal static void Deliver()
    {
        (BackPressed, BackReleased) = (_down, _up);
        _down = _up = false;
    }
}
