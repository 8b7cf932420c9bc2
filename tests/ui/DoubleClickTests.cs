/*
 * Compares what a single and a double click lead to, for the buttons that can be reached on a
 * screen. TryScreen rebuilds the screen with Go before each press, and After turns the outcome
 * into one text: the buttons that answered and those on top afterwards. Two presses are alike when
 * their texts are equal. The second test walks through the first start, where the second half of a
 * double click could land on a choice that has just appeared.
 */
using System.Numerics;
using Brio.Tavik.Privacy;
using Brio.Tavik.Privacy.Internal;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>A double click on the real buttons of real screens does what a click does, whatever the first half opens, closes or uncovers.</summary>
public class DoubleClickTests : SdkTest
{
    /// <summary>
    /// Filled by Button.AnyClicked and emptied just before each measured press, so the taps that
    /// lead to a screen do not count.
    /// </summary>
    private static readonly List<Button> Pressed = [];

    /// <summary>The way to each screen from a menu that has just been loaded.</summary>
    private static readonly Dictionary<string, Action> Screens = new()
    {
        ["menu"] = static () => { },
        ["settings"] = static () => MenuController.instance!.SettingsButtonClicked(),
        ["code panel"] = static () =>
        {
            MenuController.instance!.SettingsButtonClicked();
            // The panel needs time to open before its button can be tapped.
            Finger.Wait(1);
            Finger.Tap(LumoMainMenuComponentHolder.instance!.settings.redeemButton.Node);
        },
        ["map"] = static () => MenuController.instance!.LevelsButtonClicked(),
        ["shop"] = ShopRun.OpenShop,
        ["pack"] = static () => PopupManager.instance.OpenStarterPackPopup(),
        ["calendar"] = static () => MenuController.instance!.DailyPuzzleButtonClicked(delay: false),
        ["categories"] = static () =>
        {
            MenuController.instance!.DailyPuzzleButtonClicked(delay: false);
            Finger.Wait(1);
            CalendarRun.TapPlay();
        },
        ["wheel"] = static () => MenuController.instance!.OpenWheelPopup(fromButton: true),
        ["level"] = ShellRun.PlayLevel,
        ["solved clues"] = static () =>
        {
            ShellRun.PlayLevel();
            LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
            Finger.Wait(3);
            Finger.Tap(ObjectHolder.instance!.questionViewerButton!);
        },
        ["level's end"] = static () =>
        {
            ShellRun.PlayLevel();
            LevelRun.Solve(rest: 6);
        },
    };

    /// <summary>
    /// Each name here has to be a key of Screens, or the lookup throws; a key that is missing here
    /// is not tried.
    /// </summary>
    [Theory]
    [InlineData("menu")]
    [InlineData("settings")]
    [InlineData("code panel")]
    [InlineData("map")]
    [InlineData("shop")]
    [InlineData("pack")]
    [InlineData("calendar")]
    [InlineData("categories")]
    [InlineData("wheel")]
    [InlineData("level")]
    [InlineData("solved clues")]
    [InlineData("level's end")]
    public void Does_what_a_click_does(string screen) => FreshRun.Of(TryScreen, Folder, screen);

    private static void TryScreen(string folder, string screen)
    {
        using var server = new GameServer();
        ShellRun.StartAtMenu(folder, 40, services: server.Settings);
        Button.AnyClicked += Pressed.Add;
        Go();
        // All days of a month count as one button.
        var buttons = OnTop().DistinctBy(static button => button.Node.Parent!.Name == "Days" ? null : button).ToArray();
        // Places are kept instead of buttons, and collected before the first press, because each
        // round loads a new menu and with it new nodes.
        foreach (var place in buttons.Select(static button => Player.Middle(button.Node)).ToArray())
        {
            // The single click sets the measure. Pressed[0] below relies on it having reached a
            // button.
            var expected = After(() => Finger.Tap(place));
            // Where every click counts, such as on a month's arrow, both do.
            if (Pressed[0] is BrioButton { disableAvoidMulticlick: true }) continue;
            Assert.Equal(expected, After(() => Finger.DoubleTap(place)));
            // With the longer pause the first click has had time to open or close something under
            // the finger.
            Assert.Equal(expected, After(() => Finger.DoubleTap(place, pause: 0.35f)));
        }

        string After(Action press)
        {
            Go();
            Pressed.Clear();
            // The end is fixed before the press, so a slow double click and a quick tap are both
            // judged 2.5 seconds after they began.
            var end = Clock.Real + 2.5;
            press();
            Finger.Wait((float)(end - Clock.Real));
            // Names appear once, so a button that hears both halves reads the same as one that
            // hears a single click, while a second button shows up in the text.
            return $"{Names(Pressed)} leads to {Names(OnTop())}";
        }

        void Go()
        {
            // Closes what would outlive the scene: the store's sheet, the consent panel.
            ShellRun.Back();
            LevelRun.KnowEverything();
            // Level, hints, found words and coins go back to the same values, or what one press
            // spent or solved would change the next result.
            PlayerPrefsManager.SetLevel(40, 39);
            Preferences.Delete("hints");
            Preferences.Delete("found_words");
            CalendarRun.SetCoins(500);
            Hub.NewMenu();
            Screens[screen]();
            Finger.Wait(1.5f);
        }
    }

    [Fact]
    public void Nor_does_it_answer_the_questions_of_a_first_start() => FreshRun.Of(TryFirstStart, Folder);

    private static void TryFirstStart(string folder)
    {
        ShellRun.Start(folder, "de-DE", services: """{"country":{"code":"DE"}}""");
        Assert.True(LevelRun.Until(static () => BasePrivacyManager.PrivacyPanel.Alive()));
        Finger.Wait(1);
        // The next page has its refusal there.
        Finger.DoubleTap(Find("Learn more"));
        Finger.Wait(1);
        // Still unknown means that the second half of the double click on the page before chose
        // nothing.
        Assert.Equal(ConsentStatus.Unknown, PrivacyManager.GetStatus());
        Finger.Tap(Find("Allow both"));
        Finger.Wait(1);
        Finger.Tap(Find("Play"));
        Assert.True(LevelRun.Until(static () => MenuController.instance is { newLanguagePanel.Node.Active: true }));
        Finger.Wait(1);
        // The panel grows, and Arabic comes to the button's lower edge.
        var edge = Player.Middle(Find("OtherLanguages")) + new Vector2(0, 35);
        // Aims 35 below the button's middle, where a language appears once the panel has grown.
        // The pause gives it time to do so.
        Finger.DoubleTap(edge, pause: 0.35f);
        Finger.Wait(1);
        Assert.Equal("English", PlayerPrefsManager.GetLang());

        static Node Find(string name) => OnTop().FirstOrDefault(button => NameOf(button).Contains(name))?.Node
            ?? throw new InvalidOperationException($"No {name} among {Names(OnTop())}");
    }

    /// <summary>
    /// The search starts two levels above the scene's root, so that panels outside the scene are
    /// found too. Buttons that are covered or switched off are left out.
    /// </summary>
    private static IEnumerable<Button> OnTop() => Scenes.Root!.Parent!.Parent!.All<Button>()
        .Where(static button => button is { Live: true, Usable: true } and not BrioButton { interactable: false } && Player.OnTop(button.Node));

    private static string Names(IEnumerable<Button> buttons) => string.Join(", ", buttons.Select(NameOf).Distinct());

    /// <summary>
    /// Made from names, icon and text, since the objects differ between two builds of a screen.
    /// Find searches the same string, so it can match a node's name or its caption.
    /// </summary>
    private static string NameOf(Button button) => $"{button.Node.Parent?.Name}/{button.Node.Name} {button.LineIcon} {button.Text}";
}
