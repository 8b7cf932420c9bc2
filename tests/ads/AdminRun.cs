using System.Numerics;
using System.Text.Json;
using Brio.Tavik.Admin;
using Brio.Tavik.Core.Internal;
using Lumo;
using Xunit;

/// <summary>Works the admin panel by the pointer, in virtual time.</summary>
internal static class AdminRun
{
    /// <summary>"services.json" of a device that is an admin without a key.</summary>
    public const string DevelopmentBuild = """{"developmentBuild": true}""";

    /// <summary>Where the floating button is in nobody's way.</summary>
    public static Vector2 ButtonPlace => new(Stage.Pixels.X * 0.7f, 1);

    /// <summary>The pixel in the middle of a digit of the pattern's keypad.</summary>
    public static Vector2 KeypadCell(char digit) => new Vector2((digit - '1') % 3 + 0.5f, (digit - '1') / 3 + 0.5f) / 3 * Stage.Pixels;

    /// <summary>Writes what the next fetch brings.</summary>
    public static void SetRemoteValues(string folder, Dictionary<string, string> values)
    {
        var services = Directory.CreateDirectory(Path.Combine(folder, "services"));
        File.WriteAllText(Path.Combine(services.FullName, "remote.json"), JsonSerializer.Serialize(values));
    }

    /// <summary>The part of the panel with this name that is seen; null without one.</summary>
    public static Node? Find(string name) =>
        UIElements.AdminPanel.All<Component>().Select(static part => part.Node).LastOrDefault(node => node.Name == name && node.ActiveInHierarchy);

    public static Node Tab(string name) => UIElements.AdminPanel.Find("Tabs/" + name)!;

    public static string TextOf(string name) => Find(name)!.GetInChildren<Label>()!.Text;

    /// <summary>The floating button starts in the middle of the screen, where it takes the taps.</summary>
    public static void MoveButtonAside()
    {
        Finger.Wait(0.1f);
        if (Stage.Find<AdminPanelButton>() is { Live: true } button && button.Node.AnchoredPosition == Vector2.Zero)
            LevelRun.Drag([Player.Middle(button.Node), ButtonPlace]);
    }

    public static void Open(string? tab = null)
    {
        MoveButtonAside();
        Finger.Tap(UIElements.AdminPanelButton);
        Assert.True(UIElements.AdminPanel.Active);
        if (tab is not null) Finger.Tap(Tab(tab));
    }

    public static void Tap(params string[] names)
    {
        foreach (var name in names) Finger.Tap(Find(name) ?? throw new InvalidOperationException(name + " isn't seen"));
    }

    /// <summary>Opens a dropdown, scrolls to an option and taps it.</summary>
    public static void Choose(string dropdown, string option)
    {
        Tap(dropdown);
        var list = Find("Scroll")!.Get<ScrollArea>()!;
        list.Offset = list.OffsetOf(Find(option)!);
        Tap(option);
        Finger.Wait(0.3f);
    }

    /// <summary>Replaces the value of the chosen remote key.</summary>
    public static void Type(string value)
    {
        var field = UIElements.AdminPanel.GetInChildren<TextField>()!;
        Finger.Tap(field.Node);
        Keyboard.Press(Keyboard.Key.End);
        while (field.Text != "") Keyboard.Press(Keyboard.Key.Backspace);
        Keyboard.Type(value);
        Keyboard.Press(Keyboard.Key.Enter);
        Finger.Wait(0.1f);
    }
}
