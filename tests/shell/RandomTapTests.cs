using System.Numerics;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Somebody presses everything, everywhere, without any plan: nothing fails, and the way back to the menu is always open.</summary>
public class RandomTapTests : SdkTest
{
    private const int Rounds = 30, PressesInRound = 40;

    [Theory]
    [InlineData("1|1")]
    [InlineData("2|8")]
    [InlineData("3|60")]
    [InlineData("4|281")]
    [InlineData("33|281")]
    public void No_tap_leaves_the_player_stuck(string seedAndLevel) => FreshRun.Of(Press, $"{seedAndLevel}|{Folder}");

    private static void Press(string line)
    {
        var parts = line.Split('|');
        var chance = new Random(int.Parse(parts[0]));
        Dice.Repeat(int.Parse(parts[0]));
        var errors = new List<string>();
        Journal.Written += (level, text) =>
        {
            if (level == Journal.Level.Error) errors.Add(text);
        };
        ShellRun.StartAtMenu(parts[2], int.Parse(parts[1]));
        var done = new List<string>();
        for (var round = 0; round < Rounds; round++)
        {
            done.Clear();
            for (var i = 0; i < PressesInRound; i++)
            {
                done.Add(PressAnything(chance));
                Finger.Wait(chance.NextSingle() * 0.8f);
                Assert.True(errors.Count == 0, $"{string.Join(", ", done)}\n{string.Join('\n', errors)}");
            }
            Assert.True(GoHome(), $"Stuck in {Where()} after {string.Join(", ", done)}");
        }
    }

    private static string PressAnything(Random chance)
    {
        var kind = chance.Next(10);
        if (kind == 0)
        {
            ShellRun.Back();
            return "back key";
        }
        if (kind < 5 && Scenes.Active == GameScene.Name && LevelRun.MaySwipe)
        {
            // So that levels end, too.
            var word = GameController.game!.currentSelectedWord!.word;
            LevelRun.Swipe(word);
            return word;
        }
        var place = new Vector2(chance.NextSingle(), chance.NextSingle()) * Stage.Pixels;
        var name = $"{place.X:0},{place.Y:0}";
        var buttons = Scenes.Root!.All<Component>().Where(static one => one is IPointerClick && one.Live).ToList();
        if (kind < 8 && buttons.Count > 0)
        {
            var node = buttons[chance.Next(buttons.Count)].Node;
            place = Pointer.ToPixels(node.ToWorld(node.Size * (new Vector2(0.5f) - node.Pivot)));
            name = $"{node.Parent?.Name}/{node.Name}";
        }
        Pointer.Down(place.X, place.Y);
        Stage.Frame(LevelRun.Step);
        // Now and then the finger slips.
        if (kind == 9) Pointer.Move(place.X + chance.Next(-200, 200), place.Y + chance.Next(-200, 200));
        Stage.Frame(LevelRun.Step);
        Pointer.Up(place.X, place.Y);
        Stage.Frame(LevelRun.Step);
        return name;
    }

    /// <summary>With the back key alone to a menu whose Play starts a level.</summary>
    private static bool GoHome()
    {
        // What was pressed last may still be on its way.
        Finger.Wait(1);
        for (var i = 0; i < 30 && !AtHome(); i++)
        {
            ShellRun.Back();
            Finger.Wait(1.2f);
        }
        if (!AtHome()) return false;
        Finger.Tap(LumoMainMenuComponentHolder.instance!.playButton.Node);
        return LevelRun.Until(static () => Scenes.Active == GameScene.Name, 2);
    }

    private static string Where() => Scenes.Active != "Menu" ? Scenes.Active : string.Join(", ", Scenes.Root!.All<Component>()
        .Where(static one => one.Live && one.Node.BlocksTouches).Select(static one => one.Node.ToString()).Distinct().Prepend($"Menu, popup {MenuController.instance!.isPopupOpened}, slides {MenuController.instance.animating}, seen {LumoMainMenuComponentHolder.instance!.heightCanvasGroup.Alpha}"));

    private static bool AtHome() => ShellRun.MenuReady && MenuController.instance is { isPopupOpened: false, newSectionPanel.Node.Active: false, newLanguagePanel.Node.Active: false }
        && !LumoMainMenuComponentHolder.instance!.settings.Node.Active && !PopupManager.instance.fadePanel!.Active;
}
