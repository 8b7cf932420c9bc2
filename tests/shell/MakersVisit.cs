/*
 * Walks through the makers' tools as a player would, by taps and typing alone. Prepare runs on the
 * data folder and fixes the picture folder that Go watches at its end. OpenTools starts from the
 * menu's settings button, so each step has to bring the menu back before the next one can begin.
 */
using Lumo;

/// <summary>Sets coins and level in the makers' tools, turns a page of the level browser, and waits for the screenshot run's first picture.</summary>
internal sealed class MakersVisit : Visit
{
    private string _pictures = "";

    protected override int Level => 10;

    protected override void Prepare(string folder)
    {
        _pictures = Path.Combine(folder, "screenshots");
        DataFolder.Write("services.json", """{"developmentBuild": true}""");
    }

    protected override void Go()
    {
        OpenTools();
        Fill(static tools => tools.gold, "777");
        Fill(static tools => tools.level, "25");
        Tap(static () => Hub.ButtonOnTop("Set these values"), "the button that sets them");
        // Both values and the closed popup are awaited together, because OpenTools needs the bare
        // menu next.
        Until(static () => (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetLevel()) == (777, 25) && Hub.Top is null, "the new values");

        OpenTools();
        Tap(static () => Hub.ButtonOnTop("Level browser"), "the level browser");
        Tap(static () => Stage.Find("Canvas/Bar/Next"), "the next page");
        Until(static () => Stage.Find<LevelEditorScript>()!.startIndex == 21, "the second page");
        Photograph("browser");
        Tap(static () => Stage.Find("Canvas/Bar/Quit"), "the way back");

        OpenTools();
        Tap(static () => Hub.ButtonOnTop("Screenshots"), "the screenshot run");
        // The folder is checked first, since listing a missing one throws.
        Until(() => Directory.Exists(_pictures) && Directory.EnumerateFiles(_pictures, "*.png").Any(), "the first picture");
    }

    private void OpenTools()
    {
        Tap(static () => LumoMainMenuComponentHolder.instance?.settingsButton.Node, "Settings");
        Tap(static () => LumoMainMenuComponentHolder.instance?.settings.toolsButton.Node, "the tools");
    }

    private void Fill(Func<HiddenMenuScript, TextField> field, string text)
    {
        Tap(() => Hub.Top is HiddenMenuScript tools ? field(tools).Node : null, "a field");
        // Mouse.Type names no target, so typing before the field has the caret would lose the
        // text.
        Until(() => field((HiddenMenuScript)Hub.Top!).Focused, "the caret");
        Mouse.Type(text);
    }
}
