/*
 * Spoils the remote values in one of three ways and then plays the real game with them. ReplaceAll
 * writes the values to the disk before the start, both as the service's answer and as the last
 * fetched ones. After that PlayUpTo lets a seeded player pass levels, and PressEachButton tries
 * what the menu and the level offer. A start that breaks, a player who is stuck or a scene without
 * buttons fails the test.
 */
using System.Text.Json;
using Brio.Tavik.GameData;
using Lumo;
using Xunit;

/// <summary>Whatever the remote values are, the game starts, plays, and opens each screen or hides the way to it.</summary>
public class BadRemoteValueTests : SdkTest
{
    /// <summary>
    /// A marker for ReplaceAll and not itself a value; the other two cases are written as they
    /// stand.
    /// </summary>
    private const string HalfOfIt = "half";

    [Theory]
    [InlineData(HalfOfIt)]
    [InlineData("-1")]
    [InlineData("")]
    public void The_game_can_be_played(string value)
    {
        // Separate folders, so that the veteran does not inherit the newcomer's progress.
        FreshRun.Of(Newcomer, Path.Combine(Folder, "newcomer"), value);
        FreshRun.Of(Veteran, Path.Combine(Folder, "veteran"), value);
    }

    private static void Newcomer(string folder, string value)
    {
        ReplaceAll(folder, value);
        ShellRun.Start(folder);
        PlayUpTo(level: 8);
    }

    private static void Veteran(string folder, string value)
    {
        ReplaceAll(folder, value);
        ShellRun.StartAtMenu(folder, level: 43, utc: GoalRun.Saturday, prepare: static () => PlayerPrefsManager.SetDaily(Clock.Now.Day - 1));
        PressEachButton(MenuScene.Name, static () => LumoMainMenuComponentHolder.instance!.Node);
        PlayUpTo(level: 46);
        PressEachButton(GameScene.Name, static () => GameplayComponentHolder.instance!.Node);
        PlayUpTo(level: 48);
    }

    /// <summary>As if an earlier run had fetched these values, and this one fetches them again.</summary>
    private static void ReplaceAll(string folder, string value)
    {
        // These say in the log that they go without their value.
        FreshRun.ExpectErrors("PenaltyManager.Init method is broken", "Game Data Variation Error.", "something wrong with arrayInitialize");
        // JSON keeps its first half, so 10 characters become 5; other values turn into an object
        // that breaks off after its first key.
        var values = Resource.Text("TavikRemoteDefaults")!.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static line => line.Split('∫'))
            .ToDictionary(static pair => pair[0], pair => value != HalfOfIt ? value : pair[1] is ['{' or '[', ..] json ? json[..(json.Length / 2)] : "{\"a\":");
        DataFolder.Use(folder);
        DataFolder.Write("services/remote.json", JsonSerializer.Serialize(values));
        Preferences.Open();
        Preferences.SetString(RemoteConfigManager.LAST_FETCHED_KEY, string.Join('\n', values.Select(static pair => $"{pair.Key}∫{pair.Value}")));
        // Closed again so that the start can open the preferences itself.
        Preferences.Close();
    }

    private static void PlayUpTo(int level)
    {
        var player = new Wanderer(new Random(1), strays: 0);
        // Ends as soon as the level is reached, without playing it. The limit of 900 is counted in
        // the game's time, anew for each call.
        for (var began = Clock.Time; PlayerPrefsManager.GetLevel() < level; player.Act())
            Assert.True(Clock.Time - began < 900, $"Stuck in {Player.Waiting()} at level {PlayerPrefsManager.GetLevel()}");
    }

    /// <summary>Each button that the scene shows is pressed in a fresh one, and then the honey button of what it has opened.</summary>
    private static void PressEachButton(string scene, Func<Node> buttons)
    {
        // The buttons are counted afresh in each round, as they can differ between loads. With
        // three of them the rounds 0 to 2 press one each, and round 3 returns.
        for (var i = 0; ; i++)
        {
            MenuController.PrepareNextLevel();
            Scenes.Load(scene);
            Finger.Wait(4);
            for (var popups = 0; popups < 5 && Covered; popups++) Escape();
            var shown = buttons().All<BrioButton>().Where(static button => button.Live && Player.OnTop(button.Node)).ToArray();
            Assert.NotEmpty(shown);
            if (i >= shown.Length) return;
            Finger.Tap(shown[i].Node);
            Finger.Wait(2.5f);
            // Goes on only if the player sees exactly one place to tap.
            if (new Player().Next() is { Places: [var place] }) Finger.Tap(place);
            Finger.Wait(8);
            Escape();
        }

        static void Escape()
        {
            ShellRun.Back();
            Finger.Wait(1.5f);
        }
    }

    /// <summary>
    /// The wheel is asked for separately, since TopPopup alone would not tell of it.
    /// </summary>
    private static bool Covered => PopupManager.instance.TopPopup is not null || FortuneWheelHelper.instance?.newWheel is { Live: true };
}
