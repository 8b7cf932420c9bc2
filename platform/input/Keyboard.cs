namespace Lumo;

/// <summary>The back key (Escape) of this frame, and keys for the text field that has the focus.</summary>
public static class Keyboard
{
    public enum Key { Backspace, Delete, Left, Right, Home, End, Enter, Back }

    /// <summary>What takes typed text now.</summary>
    public interface ITarget
    {
        void OnText(string text);

        void OnKey(Key key);
    }

    private static bool _down;
    private static bool _up;
    private static bool _backTaken;

    public static ITarget? Target { get; set; }

    /// <summary>The back key went down in this frame.</summary>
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
        if (key == Key.Back) _backTaken = Target is not null || BackKeyCatcher.Top is not null;
        if (Target is { } target) Stage.Guard("Typing", () => target.OnKey(key));
        else if (key == Key.Back && BackKeyCatcher.Top is { } catcher) catcher.Press();
        else if (key == Key.Back) _down = true;
    }

    public static void Release(Key key)
    {
        if (key != Key.Back) return;
        // A press that left a text field must not lead back from the screen as well.
        if (!_backTaken) _up = true;
        _backTaken = false;
    }

    internal static void Deliver()
    {
        (BackPressed, BackReleased) = (_down, _up);
        _down = _up = false;
    }
}
