using SDL;

namespace Lumo;

/// <summary>The program's window.</summary>
public sealed class Window
{
    /// <summary>The open window, or none as in most tests.</summary>
    public static Window? Current { get; private set; }

    public bool DarkMode => SDL3.SDL_GetSystemTheme() == SDL_SystemTheme.SDL_SYSTEM_THEME_DARK;

    public void OpenLink(string address)
    {
        if (!SDL3.SDL_OpenURL(address)) Journal.Warning($"The link can't be opened: {SDL3.SDL_GetError()}");
    }

    /// <summary>Puts a text on the clipboard.</summary>
    public void Copy(string text) => SDL3.SDL_SetClipboardText(text);
}
