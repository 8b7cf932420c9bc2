using System.Globalization;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Somebody opens and closes things in a hurry: once all is quiet, everything stands where it stood before.</summary>
public class RestTests : SdkTest
{
    private const int Rounds = 25, PressesInRound = 12;

    [Theory]
    [InlineData("Menu", 2)]
    [InlineData("Menu", 5)]
    [InlineData("GameNew", 7)]
    [InlineData("GameNew", 13)]
    public void What_is_opened_in_a_hurry_leaves_nothing_behind(string scene, int seed) => FreshRun.Of(Hurry, Folder, scene, seed);

    private static void Hurry(string folder, string scene, int seed)
    {
        var chance = new Random(seed);
        // The offer of a hint for an ad would light up on the way, and stay.
        Brio.Tavik.Admin.RemoteConfigPanel.ModifiedParametersDict["rewarded_hint"] = """{"isActive":0}""";
        ShellRun.StartAtMenu(folder, 30);
        if (scene == GameScene.Name)
        {
            PlayerPrefsManager.OnFirstExtraFound();
            Scenes.Load(GameScene.Name);
            LevelRun.Until(static () => InLevel && LevelRun.MaySwipe);
            LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
        }
        Finger.Wait(1);
        Picture.FinishLoading();
        Finger.Wait(8);
        var before = State();
        // What moves by itself doesn't count.
        for (var i = 0; i < 6; i++)
        {
            Finger.Wait(0.7f);
            foreach (var (path, state) in State())
                if (before.GetValueOrDefault(path) != state) before.Remove(path);
        }
        for (var round = 0; round < Rounds; round++)
        {
            List<string> done = [];
            for (var i = 0; i < PressesInRound; i++)
            {
                done.Add(Press(chance));
                Finger.Wait(chance.NextSingle() * 0.6f);
            }
            // Nothing lights up under the mouse.
            Pointer.Move(1, 1);
            Finger.Wait(2);
            for (var i = 0; i < 10 && SomethingOpen; i++)
            {
                ShellRun.Back();
                Finger.Wait(2);
            }
            // A menu that has come anew shows the club's name for a while.
            LevelRun.Until(static () => LumoMainMenuComponentHolder.instance?.joinButton.text.Live != true);
            var after = State();
            // A hint that draws the eye is back in its place by then.
            Finger.Wait(1);
            var later = State();
            var changed = before.Where(one => after.GetValueOrDefault(one.Key) != one.Value && later.GetValueOrDefault(one.Key) != one.Value).ToList();
            Assert.True(changed.Count == 0, $"{string.Join(", ", done)}\n{string.Join('\n', changed.Take(12).Select(one => $"{one.Key}: {one.Value} > {later.GetValueOrDefault(one.Key)}"))}");
        }
        Assert.Equal(0, Journal.Errors);
    }

    /// <summary>Opens or closes something.</summary>
    /// <returns>What was pressed.</returns>
    private static string Press(Random chance)
    {
        // With nothing to close, the key would lead out of the level.
        if (chance.Next(5) == 0 && (!InLevel || PopupManager.instance.scaleHelper!.Children.Any(static child => child.Get<Popup>() is { Live: true, Closing: false })))
        {
            ShellRun.Back();
            return "back";
        }
        var doors = Doors();
        var door = doors[chance.Next(doors.Length)];
        var name = $"{door.Parent!.Name}/{door.Name}";
        Finger.Tap(door);
        return name;
    }

    private static bool InLevel => Scenes.Active == GameScene.Name;

    private static bool SomethingOpen => InLevel
        ? PopupManager.instance.scaleHelper!.Children.Count > 0 || ObjectHolder.instance!.hintFadePanel!.Active
        : LumoMainMenuComponentHolder.instance!.settings.Node.Active || MenuController.instance is not { isPopupOpened: false, newSectionPanel.Node.Active: false, newLanguagePanel.Node.Active: false };

    /// <summary>What opens and closes, and changes nothing.</summary>
    private static Node[] Doors()
    {
        var ways = Scenes.Root!.All<BrioButton>().Where(static button => button is { Live: true, Node: { Name: "Close" or "Back" or "BackButton" or "SetSceneButton", Parent.Name: not "Enviroment" } }).Select(static button => button.Node);
        if (InLevel) return [.. ways, GameplayComponentHolder.instance!.menuButton.Node, GameplayComponentHolder.instance.hammerButton.Node, ObjectHolder.instance!.questionViewerButton!, GameplayComponentHolder.instance.hippoButton!.Node];
        var menu = LumoMainMenuComponentHolder.instance!;
        var sets = MenuController.instance!.newSectionPanel!.Node.All<SetScript>().Where(static set => set is { Live: true, tick.Active: true }).Select(static set => set.Node);
        return [.. ways, .. sets, menu.settingsButton.Node, menu.exploreButtonHolder.exploreButton.button.Node, menu.settings.languageButton.Node];
    }

    private static Dictionary<string, string> State()
    {
        var state = new Dictionary<string, string>();
        Enter(Scenes.Root!, "", state);
        return state;
    }

    private static void Enter(Node node, string path, Dictionary<string, string> state)
    {
        path += "/" + node.Name;
        while (state.ContainsKey(path)) path += "'";
        // A button's usual order is as good as none.
        state[path] = !node.Active ? "off" : string.Create(CultureInfo.InvariantCulture, $"alpha {node.Alpha:0.00} scale {node.Scale.X:0.00} at {node.AnchoredPosition.X:0},{node.AnchoredPosition.Y:0} turned {node.Rotation:0} {(node.Layer > 5 ? "above" : "")}").Replace("-0", "0");
        if (!node.Active) return;
        foreach (var child in node.Children) Enter(child, path, state);
    }
}
