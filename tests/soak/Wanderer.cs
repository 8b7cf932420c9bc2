using codesubmodule;
using Lumo;
using v2Gameplay;

/// <summary>
/// Somebody who plays on and on in virtual time, and strays now and then: looks round the menu and the map, leaves in the
/// middle of a level, changes the window's size. Run it in a program that <see cref="ShellRun"/> has started.
/// </summary>
/// <param name="strays">How many of a hundred chances to do something else are taken.</param>
internal sealed class Wanderer(Random chance, int strays)
{
    /// <summary>Seconds that someone takes to see what there is to do, and after which the back key is tried if there is nothing.</summary>
    private const float Reaction = 0.25f, TimeoutSeconds = 10;

    /// <summary>World units above and below the middle between which the map's rows can be touched.</summary>
    private const float Seen = 3.8f;

    private readonly Player _player = new();
    private GameController? _strayed;
    private double _idleSince;

    /// <summary>Gifts that were taken from the end-of-level screen.</summary>
    public int Gifts { get; private set; }

    /// <summary>What was done instead of playing on, and how often.</summary>
    public SortedDictionary<string, int> Strays { get; } = [];

    /// <summary>Does the next thing, or waits for a moment if there is nothing to do yet.</summary>
    public void Act()
    {
        // A greeting that is on its way is waited for; else it would be due at every visit, and the menu would never be free.
        if (ShellRun.MenuReady && MenuController.instance!.isPopupOpened && PopupManager.instance.TopPopup is null) LevelRun.Run(2);
        if (_player.Next() is not { } step)
        {
            if (Clock.Time - _idleSince < TimeoutSeconds) LevelRun.Run(Reaction);
            else Leave();
            return;
        }
        _idleSince = Clock.Time;
        if (TakeFreeGifts() || Stray()) return;
        var gift = EndGameDPController.instance is { Live: true, giftReady: true, claimControl: false } end ? end : null;
        if (step.Places.Length > 1) LevelRun.Drag(step.Places);
        else Finger.Tap(step.Places[0]);
        _player.Did(step);
        if (gift is { claimControl: true }) Gifts++;
    }

    private void Leave()
    {
        ShellRun.Back();
        _idleSince = Clock.Time;
    }

    // ---- other ways --------------------------------------------------------------------------------------------

    /// <summary>Watches the ads that the day's box still needs, and opens it.</summary>
    private bool TakeFreeGifts()
    {
        if (strays == 0 || Scenes.Active != GameScene.Name || GameController.instance!.levelFinished || !RewardRun.OfferStands) return false;
        if (PlayerPrefsManager.GetInGameRewardedDailyReward() == 1) return false;
        Strays["free gifts"] = Strays.GetValueOrDefault("free gifts") + 1;
        RewardRun.TapOffer();
        while (PopupManager.instance.TopPopup is InGameRewardedPopupScript { BoxWaits: false })
        {
            Finger.Tap(RewardRun.WatchButton(chance.Next(2) == 0 ? ItemType.GEM : ItemType.ROCKET));
            AdRun.Watch();
        }
        Finger.Tap(RewardRun.PopupButton("Panel/Day/Box"));
        return true;
    }

    private bool Stray()
    {
        var ways = ShellRun.MenuReady && MenuController.instance is { isPopupOpened: false, newSectionPanel.Node.Active: false, newLanguagePanel.Node.Active: false }
            && Player.OnTop(LumoMainMenuComponentHolder.instance!.playButton.Node) ? InMenu
            // Once a level at most, so that each one ends.
            : Scenes.Active != GameScene.Name || _strayed == GameController.instance ? []
            : LevelRun.MaySwipe ? InLevel
            : EndGameDPController.instance?.Node.Find("Next") is { ActiveInHierarchy: true } ? AfterLevel
            : [];
        if (ways.Length == 0 || chance.Next(100) >= strays) return false;
        _strayed = GameController.instance;
        var (name, action) = ways[chance.Next(ways.Length)];
        Strays[name] = Strays.GetValueOrDefault(name) + 1;
        action();
        return true;
    }

    private (string Name, Action Do)[] InMenu =>
    [
        ("settings", () =>
        {
            var menu = LumoMainMenuComponentHolder.instance!;
            Finger.Tap(menu.settingsButton.Node);
            Finger.Wait(1);
            Finger.Tap(chance.Next(2) == 0 ? menu.settings.soundButton.Node : menu.settings.musicButton.Node);
        }),
        ("another language", ChooseOtherLanguage),
        ("map", OpenMap),
        ("old level", PlayOldLevel),
        ("leave?", Leave),
    ];

    private (string Name, Action Do)[] InLevel =>
    [
        ("other clue", static () => Finger.Tap(v2Gameplay.BoardController.instance!.questionController.Node)),
        ("wrong word", static () => LevelRun.Swipe(string.Concat(v2Gameplay.WheelController.instance!.letters.Select(static letter => letter.l)))),
        ("settings of the level", static () => Finger.Tap(GameplayComponentHolder.instance!.menuButton.Node)),
        ("home", () =>
        {
            Finger.Wait(3);
            Leave();
        }),
        ("other window", static () =>
        {
            Stage.Resize(1080, 1920);
            Finger.Wait(0.5f);
            Stage.Resize(Rect.Design.X, Rect.Design.Y);
        }),
        ("a rest", static () =>
        {
            Stage.Focus(false);
            Stage.Pause(true);
            Stage.Frame(3600);
            Stage.Pause(false);
            Stage.Focus(true);
        }),
    ];

    private (string Name, Action Do)[] AfterLevel =>
    [
        ("map after a level", static () =>
        {
            Finger.Wait(1);
            // The next level may have come meanwhile.
            if (EndGameDPController.instance?.Node.Find("Buttons/Links/Explore") is { } explore) Finger.Tap(explore);
        }),
        ("home after a level", () =>
        {
            Finger.Wait(1);
            Leave();
        }),
    ];

    /// <summary>From the menu to the panel of languages, and there to another one; "Play" is still to be touched.</summary>
    public static void ChooseOtherLanguage()
    {
        var menu = LumoMainMenuComponentHolder.instance!;
        Finger.Tap(menu.settingsButton.Node);
        Finger.Wait(1);
        Finger.Tap(menu.settings.languageButton.Node);
        Finger.Wait(1.5f);
        TouchOtherLanguage();
    }

    /// <summary>On the open panel of languages.</summary>
    public static void TouchOtherLanguage()
    {
        var items = MenuController.instance!.newLanguagePanel.Node.All<LanguageSelectionItem>().ToArray();
        // Something may have opened over the menu meanwhile.
        if (items.FirstOrDefault(static item => item.Language.name != PlayerPrefsManager.GetLang()) is not { } other) return;
        if (!other.Live)
        {
            // It is behind the button for further languages.
            Finger.Tap(other.Node.Parent!.Parent!.Find("OtherLanguages/Button")!);
            Finger.Wait(1);
        }
        Finger.Tap(other.Node);
    }

    private void OpenMap()
    {
        Finger.Tap(LumoMainMenuComponentHolder.instance!.exploreButtonHolder.exploreButton.Node);
        Finger.Wait(1);
        for (var i = chance.Next(8); i > 0; i--)
        {
            Pointer.Scroll(Stage.Pixels.X / 2, Stage.Pixels.Y / 2, chance.Next(-6, 7));
            Finger.Wait(0.1f);
        }
        Finger.Wait(1);
    }

    private void PlayOldLevel()
    {
        OpenMap();
        var map = MenuController.instance!.newSectionPanel!;
        var done = map.Node.All<SetScript>().Where(static set => set is { Live: true, tick.Active: true } && Math.Abs(set.Position.Y) < Seen).ToArray();
        if (done.Length == 0) return;
        Finger.Tap(done[chance.Next(done.Length)].Node);
        Finger.Wait(0.6f);
        if (!map.gallery.Node.Active) return;
        Finger.Tap(map.gallery.Node.Find("MenuHeader/SetSceneButton")!);
        Finger.Wait(1.5f);
        var levels = map.setController.Node.Find("LevelsBG")!.Children;
        Finger.Tap(levels[chance.Next(levels.Count)]);
    }
}
