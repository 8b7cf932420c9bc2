using codesubmodule;
using Lumo;

/// <summary>The main menu: the landscape of the next level, the name, and below it the way to play.</summary>
public static class MenuScene
{
    /// <summary>The landscape that only members of the club have.</summary>
    private const string ClubPicture = "BGImages/vineyard_03";

    public static void Build(Node scene)
    {
        MenuController.Prepare();
        var set = CurrentSet();
        Look.Set = Look.PaletteOf(set?.bgImage ?? Look.Scenes.First());
        scene.Add(Canvas(set));
    }

    /// <summary>The set of the player's next level; none before there are levels.</summary>
    private static LevelSet? CurrentSet() => Games.sections is not { Count: > 0 } sections ? null
        : BrioUtils.getLevelInfo() is [var section, var set, _] ? sections[section].sets[set] : sections[^1].sets[^1];

    private static Node Canvas(LevelSet? set)
    {
        var picture = set is null ? null : AssetBundleHelper.GetBackground(set.bgImage, false);
        var popups = PopupHolder.Make("FadePanel", static () => MenuController.instance!.FadePanelOnClick());
        var settings = new MenuSettingsPopup();
        var helper = new MenuSettingsHelper(settings);
        var animBG = new Picture(picture, Fit.Cover) { Mirrors = true };
        var languages = LanguageSelection.Build().Hidden();
        var chooser = new LanguageSelectScript();
        var menu = new MenuController
        {
            animBG = animBG, settingsHelper = helper, newLanguagePanel = languages.Get<LanguageSelection>()!, languageSelectScript = chooser,
        };

        var canvas = new Node("Canvas", Rect.Fill)
        {
            new UISwapper(),
            new RemoteClasses(),
            new TestModeInitializer(),
            new Node("NormalBack", Rect.Fill) { new MenuLandscape(picture) }.Out(out var back),
            new Node("ClubBack", Rect.Fill) { new Picture(ClubPicture, Fit.Cover) { Mirrors = true } }.Out(out var club).Hidden(),
            new Node("NormalTop", Rect.Fill)
            {
                new Node("Sky", Rect.Top(150)) { new Shape(new Fill(Look.Set.Header.Faded(0.5f), Look.Set.Header.Faded(0))) },
                new Node("Ground", Rect.Bottom(420)) { new Shape(new Fill(Look.Set.Bottom.Faded(0), Look.Set.Bottom.Faded(0.55f))) },
            }.Out(out var top),
            new Node("Width", Rect.Fill)
            {
                new Node("Join", Rect.OnScreenTop(108, 22, 72, 72).PivotedAt(0, 0.5f)) { new JoinButtonScript(null).Out(out var join) },
                new Node("Settings", Rect.OnScreenTop(24, 22, 72, 72)) { new BrioButton(Look.Glass, menu.SettingsButtonClicked) { LineIcon = "gear", IconSize = 42 }.Out(out var settingsButton) },
                ShopButton.Make(Rect.OnScreenTop(526, 26, 200, ShopButton.Height).PivotedAt(1, 0.5f), null, out var shopButton),
                NameTiles.Make(118).With(static name => name.Find("O")!.Add(new SunScript())),
            }.Out(out var width),
            new Node("Height", Rect.Fill)
            {
                Daily(null, out var daily, out var calendar),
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
                    InDock(new("love-letter", null), out var invite),
                    InDock(new("joystick", PromotedGame.All.Length > 0 ? menu.MoreGamesButtonOnClicked : null), out var games),
                },
            }.Out(out var height),
            LevelMap.Make(menu.LevelsCloseButtonClicked).Out(out var map),
            new Node("SettingsPopup", Rect.Fill) { settings, helper }.Hidden(),
            languages,
            new Node("AnimBG", Rect.Fill) { animBG }.Hidden(),
            popups,
        };
        menu.newSectionPanel = map.Get<SectionDynamicContentScroller>();
        // They come when the menu slides in.
        width.Alpha = height.Alpha = 0;
        width.Active = height.Active = false;
        canvas.Add(new LumoMainMenuComponentHolder
        {
            widthCanvasGroup = width, heightCanvasGroup = height, popupHolder = popups, normalBgBack = back, normalBgTop = top, proBg = club,
            settings = settings, shopButton = shopButton, settingsButton = settingsButton, playButton = play, exploreButtonHolder = explore,
            joinButton = join, inviteFriendButton = invite, moreGamesButton = games, dailyButton = daily, calendarButton = calendar,
        });
        canvas.Add(new TextController());
        canvas.Add(new MenuItemArranger());
        canvas.Add(chooser);
        canvas.Add(menu);
        return canvas;
    }

    /// <summary>How far the current set is.</summary>
    private static Node Progress(LevelSet? set)
    {
        if (set is null) return new("Progress");
        var done = Math.Clamp(PlayerPrefsManager.GetLevel() - set.FirstLevel, 0, set.TotalLevelCount);
        return new("Progress", Rect.OnScreenBottom(175, 936, 400, 48))
        {
            new Shape(Look.Set.Glass, Shape.Pill),
            new Row { Gap = 14, Padding = new(20, 0) },
            new SizeToContent { Height = false },
            Inline.Text(Look.Least.In(Look.White), set.SetFullName, 380),
            new Node("Bar", Rect.Centre(120, 14)) { new Bar((float)done / set.TotalLevelCount, honey: true, Look.Groove with { Fill = Look.White.Faded(0.28f) }) },
            Inline.Text(Look.Least.In(Look.White), $"{done}/{set.TotalLevelCount}"),
        };
    }

    /// <summary>The button for the daily puzzle: today's date over its name.</summary>
    private static Node Daily(Action? click, out BrioButton daily, out CalendarButtonScript calendar)
    {
        daily = new(click);
        daily.text.Style = Look.Least.In(Look.White);
        return new("Daily", Rect.OnScreen(40, 504, 112, 168))
        {
            daily,
            new Node("Paper", Rect.Top(112)) { new Shape(Look.Paper, 40), new Node("Calendar", Rect.Centre(78, 78)) { new CalendarButtonScript().Out(out calendar) } },
            new Node("Name", Rect.Centre(112, 40, 0, -64)) { new Shape(Look.Set.Glass, Shape.Pill), daily.text, new SizeToContent { Height = false, Padding = new(16, 0) } },
        };
    }

    private static Node Explore(MenuController menu, out ExploreButtonHolderScript explore)
    {
        var usual = new ExplorerButtonScript("world-map", menu.LevelsButtonClicked);
        var club = new ExplorerButtonScript("crown", menu.LevelsButtonClicked);
        return new("Explore", Rect.Centre(DockButton.Width, DockButton.Height))
        {
            new ExploreButtonHolderScript(usual, club).Out(out explore),
            new Node("Usual", Rect.Fill) { usual },
            new Node("Club", Rect.Fill) { club }.Hidden(),
        };
    }

    private static Node InDock(DockButton button, out BrioButton made)
    {
        made = button;
        return new("DockButton", Rect.Centre(DockButton.Width, DockButton.Height)) { button };
    }
}
