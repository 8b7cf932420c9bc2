/*
 * Builds the whole node tree of the main menu and wires its buttons to one MenuController. Build
 * lets MenuController.Prepare bring language and levels up to date, picks the colours from the
 * player's current set, and only then makes the canvas, whose parts read those colours while they
 * are built. Canvas makes the controller first, so that buttons can take its methods, hands the
 * finished parts to LumoMainMenuComponentHolder, and adds the controller last. The smaller methods
 * make single pieces: progress, side buttons, dock buttons and the waiting panel.
 */
using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;

/// <summary>The main menu: the landscape of the next level, the name, and below it the way to play.</summary>
public static class MenuScene
{
    public const string Name = "Menu";

    /// <summary>The landscape that only members of the club have.</summary>
    private const string ClubPicture = "BGImages/vineyard_03";

    public static void Build(Node scene)
    {
        // Has to come first: it parses the texts and, once a language is known, the catalogue of
        // levels that CurrentSet looks into.
        MenuController.Prepare();
        // Null while there are no sections, as when a new player has yet to choose a language. If
        // getLevelInfo doesn't give exactly three values, the last set of the last section stands
        // in.
        var set = CurrentSet();
        // Set before Canvas runs, because the sky, the ground and the glass behind names take
        // their colours from Look.Set at the moment they are made. Without a set, the first
        // scene's palette serves.
        Look.Set = Look.PaletteOf(set?.bgImage ?? Look.Scenes.First());
        scene.Add(Canvas(set));
    }

    /// <summary>The picture behind the player's next level.</summary>
    internal static string? CurrentLandscape => CurrentSet() is { } set ? AssetBundleHelper.GetBackground(set.bgImage, false) : null;

    /// <summary>The set of the player's next level; null before there are levels.</summary>
    private static LevelSet? CurrentSet() => Games.sections is not { Count: > 0 } sections ? null
        : BrioUtils.getLevelInfo() is [var section, var set, _] ? sections[section].sets[set] : sections[^1].sets[^1];

    /// <summary>
    /// Expects Look.Set to be chosen already. A null set still gives a complete menu, only with no
    /// landscape path and an empty progress node.
    /// </summary>
    private static Node Canvas(LevelSet? set)
    {
        var picture = CurrentLandscape;
        // The handler looks the controller up at the tap, since the controller doesn't exist yet
        // at this point.
        var popups = PopupHolder.Make("FadePanel", static () => MenuController.instance!.FadePanelOnClick());
        var settings = new MenuSettingsPopup();
        var helper = new MenuSettingsHelper(settings);
        // A second picture of the landscape that MenuLandscape shows, placed above the buttons and
        // hidden. SlideIn switches its node off while the menu comes in.
        var animBG = new Picture(picture, Fit.Cover) { Mirrors = true };
        var languages = LanguageSelection.Build().Hidden();
        // Closing the choice of a language leads back to the settings.
        languages.Get<LanguageSelection>()!.Closed = settings.ComeBack;
        var chooser = new LanguageSelectScript();
        // Made before the canvas so that its methods can be given to the buttons, but added to the
        // canvas only at the end. The fields not filled here get their values while the canvas is
        // built, or just after it.
        var menu = new MenuController
        {
            animBG = animBG, settingsHelper = helper, newLanguagePanel = languages.Get<LanguageSelection>()!, languageSelectScript = chooser,
        };

        // Order matters: later children lie over earlier ones, so the map and the calendar cover
        // the buttons, popups cover those, and the splash covers everything. The Out calls keep
        // the pieces that the holder below needs.
        var canvas = new Node("Canvas", Rect.Fill)
        {
            new UISwapper(),
            new RemoteClasses(),
            new TestModeInitializer(),
            new Node("NormalBack", Rect.Fill) { new MenuLandscape(picture), new BackgroundTilt() }.Out(out var back),
            new Node("ClubBack", Rect.Fill) { new Picture(ClubPicture, Fit.Cover) { Mirrors = true } }.Out(out var club).Hidden(),
            new Node("NormalTop", Rect.Fill)
            {
                new Node("Sky", Rect.Top(150)) { new Shape(new Fill(Look.Set.Header.Faded(0.5f), Look.Set.Header.Faded(0))) },
                new Node("Ground", Rect.Bottom(420)) { new Shape(new Fill(Look.Set.Bottom.Faded(0), Look.Set.Bottom.Faded(0.55f))) },
            }.Out(out var top),
            new Node("Width", Rect.Fill)
            {
                new Node("Join", InBar(108, 72, 72, 0)) { new JoinButtonScript(menu.JoinButtonClicked).Out(out var join) },
                new Node("Settings", InBar(24, 72, 72, 0))
                {
                    new BrioButton(Look.Glass, menu.SettingsButtonClicked) { LineIcon = "gear", IconSize = 42 }.Out(out var settingsButton),
                },
                ShopButton.Make(InBar(526, 200, ShopButton.Height, 1), menu.ShopButtonClicked, out var shopButton),
                NameTiles.Make(118).With(static name => name.Find("O")!.Add(new SunScript())),
            }.Out(out var width),
            new Node("Height", Rect.Fill)
            {
                AtSide("Daily", 40, new Node("Calendar", Rect.Centre(78, 78)) { new CalendarButtonScript().Out(out var calendar) },
                    new BrioButton(() => menu.DailyPuzzleButtonClicked(delay: false)).Out(out var daily)),
                AtSide("Wheel", 598, Inline.Icon("prize-wheel", 78),
                    new FortuneWheelButtonScript(() => menu.OpenWheelPopup(fromButton: true)) { Text = LanguageScript.WheelSpinText }.Out(out var wheel)),
                new Node("Quest", Rect.OnScreen(40, 714, 112, 168)) { new DailyQuestMenuButtonScript().Out(out var quest) }.Hidden(),
                new Node("Event", Rect.OnScreen(598, 714, 112, 168)) { new WeeklyEventMenuButtonController().Out(out var weekend) }.Hidden(),
                Progress(set),
                new Node("Play", Rect.OnScreenBottom(145, 1000, 460, 128))
                {
                    new Breath(),
                    new Node("Button", Rect.Fill) { new BrioButton(Look.Primary, menu.PlayButtonClicked) { LineIcon = "play" }.Out(out var play) },
                },
                new Node("Dock", Rect.OnScreenBottom(30, 1170, 690, DockButton.Height))
                {
                    new Shape(Look.Paper, 42),
                    new Row { Padding = new(20, 0) },
                    new SizeToContent { Height = false },
                    Explore(menu, out var explore),
                    InDock(new("love-letter", PopupManager.instance.OpenInviteFriendPanel), out var invite),
                    InDock(new("joystick", PromotedGame.All.Length > 0 ? menu.MoreGamesButtonOnClicked : null), out var games),
                },
            }.Out(out var height),
            LevelMap.Make(menu.LevelsCloseButtonClicked).Out(out var map),
            DailyMetaController.Make().Out(out menu.dailyMetaPopup),
            new Node("QuestionSelection", Rect.Fill) { new QuestionSelectionController().Out(out menu.questionSelectionController) },
            new Node("SettingsPopup", Rect.Fill) { settings, helper }.Hidden(),
            languages,
            new Node("AnimBG", Rect.Fill) { animBG }.Hidden(),
            menu.MakeWheel(),
            WaitingPanel().Out(out menu.waitingPanel),
            popups,
            new Node("SplashHolder", Rect.Fill) { new SplashScript() },
        };
        menu.newSectionPanel = map.Get<SectionDynamicContentScroller>();
        // They come when the menu slides in.
        width.Alpha = height.Alpha = 0;
        // Nothing but the slide brings them back: while a language is missing, OnStart ends before
        // AnimateMenu, and the buttons stay away. LiftCounter also reads the bar's Active to tell
        // whether the menu is showing.
        width.Active = height.Active = false;
        // The controller's Widgets and MenuItemArranger reach the buttons through this holder, so
        // every new button they use must be entered here. LiftCounter relies on the shop button
        // being a direct child of widthCanvasGroup.
        canvas.Add(new LumoMainMenuComponentHolder
        {
            widthCanvasGroup = width, heightCanvasGroup = height, popupHolder = popups, normalBgBack = back, normalBgTop = top, proBg = club,
            settings = settings, shopButton = shopButton, settingsButton = settingsButton, playButton = play, exploreButtonHolder = explore,
            joinButton = join, inviteFriendButton = invite, moreGamesButton = games, dailyButton = daily, calendarButton = calendar,
            fortuneWheelButton = wheel,
        });
        canvas.Add(new TextController());
        canvas.Add(new MenuItemArranger());
        canvas.Add(new DailyQuestMenuManager(quest));
        canvas.Add(new WeeklyEventManager(weekend));
        canvas.Add(chooser);
        // Comes after the holder and after its own fields are filled, so that its start finds
        // everything it uses.
        canvas.Add(menu);
        return canvas;
    }

    /// <summary>How far the current set is.</summary>
    private static Node Progress(LevelSet? set)
    {
        // An empty node keeps the list of children in Canvas valid when there is no set to report
        // on.
        if (set is null) return new("Progress");
        var done = SectionManager.Solved(set);
        // The cast comes before the division, so 3 solved levels of 12 fill the bar to 0.25 and
        // not to 0.
        return new("Progress", Rect.OnScreenBottom(175, 936, 400, 48))
        {
            new Shape(Look.Set.Glass, Shape.Pill),
            new Row { Gap = 14, Padding = new(20, 0) },
            new SizeToContent { Height = false },
            Inline.Text(Look.Least.In(Look.White), set.SetFullName, 380),
            new Node("Bar", Rect.Centre(120, 14))
            {
                new Bar((float)done / set.TotalLevelCount, honey: true, Look.Groove with { Fill = Look.White.Faded(0.28f) }),
            },
            Inline.Text(Look.Least.In(Look.White), $"{done}/{set.TotalLevelCount}"),
        };
    }

    /// <summary>A place in the bar, whose sides some players have the other way round.</summary>
    /// <param name="pivot">Where it stays when it grows: 0 is its left side, 1 its right one.</param>
    private static Rect InBar(float x, float width, float height, float pivot)
    {
        var turned = RC.gameplay_menu_variant.GetIntValue() is 1 or 2;
        // Turning mirrors the place and the pivot together. On a design 750 wide, the shop button
        // at 526 with width 200 moves to 750 - 526 - 200 = 24, and its pivot goes from 1 to 0, so
        // it still grows towards the middle. Subtracting half the height centres all of them on
        // 58: a height of 72 starts at 22, one of 64 at 26.
        return Rect.OnScreenTop(turned ? Rect.Design.X - x - width : x, 58 - height / 2, width, height).PivotedAt(turned ? 1 - pivot : pivot, 0.5f);
    }

    /// <summary>A button at the side of the landscape: a sign on paper, and its name below.</summary>
    private static Node AtSide(string name, float x, Node sign, BrioButton button)
    {
        button.text.Style = Look.Least.In(Look.White);
        // The paper takes the upper 112 of 168. The name, 40 high and centred 64 below the middle,
        // ends at the lower edge, which leaves a gap of 16. The button is added to the outer node,
        // so paper and name belong to one target.
        return new(name, Rect.OnScreen(x, 504, 112, 168))
        {
            new Node("Paper", Rect.Top(112)) { new Shape(Look.Paper, 40), sign },
            new Node("Name", Rect.Centre(112, 40, 0, -64))
            {
                new Shape(Look.Set.Glass, Shape.Pill), button.text, new SizeToContent { Height = false, Padding = new(16, 0) },
            },
            button,
        };
    }

    /// <summary>Keeps the player waiting for something outside the game.</summary>
    private static Node WaitingPanel()
    {
        var panel = new Node("WaitingPanel", Rect.Fill) { new Dim(), new Node("Tiles", Rect.Centre(360, 60)) { new LoadingCircle() } };
        panel.Add(new Animator().Clip("Loading", () =>
        {
            // Each showing starts from clear; otherwise a second one would begin at the 1 left by
            // the first, and no fade would be seen.
            panel.Alpha = 0;
            return panel.FadeTo(1, Look.DimTime);
        }));
        panel.Add(new LoadingAnimation());
        return panel.Hidden();
    }

    private static Node Explore(MenuController menu, out ExploreButtonHolderScript explore)
    {
        var usual = new ExplorerButtonScript("world-map", menu.LevelsButtonClicked);
        var club = new ExplorerButtonScript("crown", menu.LevelsButtonClicked);
        // Both variants call the same handler and lie in the same place, the club's hidden at
        // first. The script that is given both sits on their parent, so hiding either one leaves
        // it active.
        return new("Explore", Rect.Centre(DockButton.Width, DockButton.Height))
        {
            new ExploreButtonHolderScript(usual, club).Out(out explore),
            new Node("Usual", Rect.Fill) { usual },
            new Node("Club", Rect.Fill) { club }.Hidden(),
        };
    }

    private static Node InDock(DockButton button, out BrioButton made)
    {
        // Hands the button out as a BrioButton for the holder, while the node keeps the DockButton
        // itself.
        made = button;
        return new("DockButton", Rect.Centre(DockButton.Width, DockButton.Height)) { button };
    }
}
