using Brio.Tavik.Admin;
using Lumo;
using Xunit;

/// <summary>For tests of what the hub opens. Use it inside a <see cref="FreshRun"/>.</summary>
internal static class Hub
{
    public static Popup? Top => PopupManager.instance.TopPopup;

    public static void Remote(string key, string value) => RemoteConfigPanel.ModifiedParametersDict[key] = value;

    /// <summary>Waits until a popup is on top and stands still.</summary>
    public static T Await<T>(float seconds = 10) where T : Popup
    {
        Assert.True(LevelRun.Until(static () => Top is T, seconds), $"No {typeof(T).Name} comes; on top is {Top?.GetType().Name ?? "nothing"}");
        Finger.Wait(0.6f);
        return (T)Top!;
    }

    /// <summary>Taps a node of the popup on top, by its path below the panel.</summary>
    public static void Tap(string path) => Finger.Tap(Top!.Node.Find("Panel/" + path)!);

    /// <summary>The button with a text on the popup on top; null if none is seen.</summary>
    public static Node? ButtonOnTop(string text) => Top?.Node.All<Button>().FirstOrDefault(button => button.Live && button.Text == text)?.Node;

    public static void Press(string text) => Finger.Tap(ButtonOnTop(text)!);

    public static void AssertAllClosed()
    {
        LevelRun.Run(2);
        Assert.Null(Top);
        Assert.False(PopupManager.instance.fadePanel!.Active, "The dim has stayed");
    }

    /// <summary>Loads the menu anew and waits for it.</summary>
    public static void NewMenu()
    {
        var old = MenuController.instance;
        Scenes.Load(MenuScene.Name);
        AwaitMenuAfter(old);
    }

    public static void AwaitMenuAfter(MenuController? old) =>
        Assert.True(LevelRun.Until(() => MenuController.instance != old && ShellRun.MenuReady), "No new menu comes");
}
