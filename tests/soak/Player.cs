/*
 * Drives the game one step per call of Act, which picks the branch for the active scene and
 * re-reads what is on the screen each time. A step is a tap, a swipe, the back key, a whole detour
 * or one frame of waiting. Detours may leave a panel, a popup or another scene behind, and later
 * calls of Act find it and deal with it. Stray draws the detours from the list it is handed,
 * counts them and remembers the level, which keeps a level from being interrupted again and again.
 */
using codesubmodule;
using Lumo;
using v2Gameplay;

/// <summary>
/// Somebody who plays on and on, by pointer and keys alone: looks at the screen, does what leads on, and strays now and
/// then. Run it in a program that <see cref="ShellRun"/> has started.
/// </summary>
/// <param name="strays">How many of a hundred chances to do something else are taken.</param>
internal sealed class Player(Random chance, int strays)
{
    /// <summary>
    /// The GameController that was current when the last detour began. A level and its end screen
    /// compare it with the present one and share a single detour between them; the menu doesn't
    /// ask.
    /// </summary>
    private GameController? _strayed;

    /// <summary>Gifts that were taken from the end-of-level screen.</summary>
    public int Gifts { get; private set; }

    /// <summary>What was done instead of playing on, and how often.</summary>
    public SortedDictionary<string, int> Strays { get; } = [];

    /// <summary>
    /// The last child that holds a live popup which isn't closing, or null. Children without a
    /// Popup fail the pattern, and so does a popup on its way out, so that it isn't answered twice.
    /// </summary>
    private static Popup? OpenPopup => PopupManager.instance.scaleHelper?.Children
        .Select(static child => child.Get<Popup>()).LastOrDefault(static popup => popup is { Live: true, Closing: false });

    /// <summary>
    /// Null also when an instance exists but is not live, so callers need only one test.
    /// </summary>
    private static EndGameDPController? LevelEnd => EndGameDPController.instance is { Live: true } screen ? screen : null;

    /// <summary>Does the next thing, or waits for a frame if there is nothing to do yet.</summary>
    public void Act()
    {
        // In any other scene one frame is let pass, so that a caller's loop moves time on instead
        // of spinning.
        if (Scenes.Active == "Menu") ActInMenu();
        else if (Scenes.Active == GameScene.Name) ActInLevel();
        else Stage.Frame(LevelRun.Step);
    }

    // ---- the menu ----------------------------------------------------------------------------------------------

    private void ActInMenu()
    {
        var menu = MenuController.instance!;
        var parts = LumoMainMenuComponentHolder.instance!;
        // The order matters: the language panel is left by its own "Play", while other things that
        // are open get the back key. Only a menu that is ready and has a usable play button gets a
        // detour or a tap. Stray returns true once its detour is done, and the play button then
        // waits for a later call.
        if (menu.newLanguagePanel.Node.Active) Tap(menu.newLanguagePanel.Node.Find("Play")!);
        else if (OpenPopup is not null || parts.settings.Node.Active || menu.newSectionPanel!.Node.Active) Back();
        else if (!ShellRun.MenuReady || !parts.playButton.interactable) Stage.Frame(LevelRun.Step);
        else if (!Stray(MenuStrays)) Tap(parts.playButton.Node);
    }

    /// <summary>
    /// Built anew at each access. Several ways end with a panel or the map still open, which
    /// ActInMenu closes with the back key at its next calls.
    /// </summary>
    private (string, Action)[] MenuStrays =>
    [
        ("settings", () =>
        {
            var settings = LumoMainMenuComponentHolder.instance!.settings;
            Tap(LumoMainMenuComponentHolder.instance.settingsButton.Node);
            Finger.Wait(1);
            Tap(chance.Next(2) == 0 ? settings.soundButton.Node : settings.musicButton.Node);
        }),
        ("map", () =>
        {
            Tap(LumoMainMenuComponentHolder.instance!.exploreButtonHolder.exploreButton.Node);
            Finger.Wait(1);
            Scroll();
        }),
        ("old level", () =>
        {
            Tap(LumoMainMenuComponentHolder.instance!.exploreButtonHolder.exploreButton.Node);
            Finger.Wait(1);
            Scroll();
            var map = MenuController.instance!.newSectionPanel!;
            // Without a ticked set the detour ends here with the map open. It has been counted all
            // the same, because Stray counts before it acts.
            if (map.Node.All<SetScript>().Where(static set => set is { Live: true, tick.Active: true }).ToArray() is not { Length: > 0 } done) return;
            Tap(done[chance.Next(done.Length)].Node);
            Finger.Wait(0.6f);
            // The tap may not have opened the gallery, and the buttons below are looked for only
            // if it did.
            if (!map.gallery.Node.Active) return;
            Tap(map.gallery.Node.Find("MenuHeader/SetSceneButton")!);
            Finger.Wait(1.5f);
            var levels = map.setController.Node.Find("LevelsBG")!.Children;
            Tap(levels[chance.Next(levels.Count)]);
        }),
        ("leave?", static () =>
        {
            Back();
            Finger.Wait(0.5f);
        }),
    ];

    private void Scroll()
    {
        // Between 0 and 7 turns of the wheel in the middle of the stage, each from -6 to 6, since
        // the upper bound of Next is exclusive. A turn of 0 is possible.
        for (var i = chance.Next(8); i > 0; i--)
        {
            Pointer.Scroll(Stage.Pixels.X / 2, Stage.Pixels.Y / 2, chance.Next(-6, 7));
            Finger.Wait(0.1f);
        }
        Finger.Wait(1);
    }

    // ---- a level -----------------------------------------------------------------------------------------------

    private void ActInLevel()
    {
        var level = GameController.instance!;
        // The end screen comes first because it handles popups itself. The word tutorial comes
        // before popups, so its word is swiped even if one is open. Swiping and straying are left
        // for a board that is unfinished and accepts swipes.
        if (LevelEnd is { } end) ActAtEnd(end);
        else if (MainTutorialController.instance!.wordTutorialOpen) Spell();
        else if (OpenPopup is { } popup) Answer(popup);
        else if (level.levelFinished || !LevelRun.MaySwipe) Stage.Frame(LevelRun.Step);
        // Once a level at most, so that each one ends.
        else if (_strayed == level || !Stray(LevelStrays)) Spell();
    }

    /// <summary>What is explained is read to its end, everything else is put away.</summary>
    private static void Answer(Popup popup)
    {
        // The last live button in the order of All is tapped. Last throws if there is none, so a
        // tutorial popup must have a live button whenever it is answered.
        if (popup is TutorialPopupScript or RocketTutorialPopupScript) Tap(popup.Node.All<BrioButton>().Last(static button => button.Live).Node);
        else Back();
    }

    private static void Spell()
    {
        var word = GameController.game!.currentSelectedWord!;
        // A word already found, or a wheel that is still shuffling, costs a frame; the next call
        // looks again at which word is selected.
        if (word.found || v2Gameplay.WheelController.instance!.shuffling) Stage.Frame(LevelRun.Step);
        else LevelRun.Swipe(word.word);
    }

    private (string, Action)[] LevelStrays =>
    [
        ("hint", static () => Tap(GameplayComponentHolder.instance!.hintButton.Node)),
        ("hammer", static () =>
        {
            Tap(GameplayComponentHolder.instance!.hammerButton.Node);
            Finger.Wait(0.5f);
            // A cell is tapped only while the fade panel is active, that is, if the button's tap
            // had this effect. First throws if no cell is hintable.
            if (ObjectHolder.instance!.hintFadePanel!.Active) Tap(v2Gameplay.BoardController.instance!.cellHolder.All<Cell>().First(static cell => cell.isItHintable()).bg);
            Finger.Wait(2);
        }),
        ("shuffle", static () => Tap(ObjectHolder.instance!.newShuffleButton!)),
        ("other clue", static () => Tap(v2Gameplay.BoardController.instance!.questionController.Node)),
        ("wrong word", static () => LevelRun.Swipe(string.Concat(v2Gameplay.WheelController.instance!.letters.Select(static letter => letter.l)))),
        ("settings of the level", static () =>
        {
            Tap(GameplayComponentHolder.instance!.menuButton.Node);
            Finger.Wait(0.8f);
        }),
        ("solved clues", static () =>
        {
            if (ObjectHolder.instance!.questionViewerButton is not { Active: true } button) return;
            Tap(button);
            Finger.Wait(0.8f);
        }),
        ("home", static () =>
        {
            // Time passes before and after the back key, so the level runs on for a while and the
            // leaving has time to take effect before Act looks again.
            Finger.Wait(3);
            Back();
            Finger.Wait(2);
        }),
        ("other window", static () =>
        {
            Stage.Resize(1080, 1920);
            Finger.Wait(0.5f);
            // Later steps go on at 750 by 1336, not at a size remembered from before the detour.
            Stage.Resize(750, 1336);
        }),
        ("a rest", static () =>
        {
            // Focus goes before the pause and comes back after it. The single frame in between is
            // handed 3600 instead of the usual LevelRun.Step, so the game meets one huge leap in
            // time.
            Stage.Focus(false);
            Stage.Pause(true);
            Stage.Frame(3600);
            Stage.Pause(false);
            Stage.Focus(true);
        }),
    ];

    private void ActAtEnd(EndGameDPController end)
    {
        // A popup over the end screen is answered first, then "Claim" is used, and "Next" only
        // when no "Claim" is shown. While "Next" is missing or its scale is below 1, a frame
        // passes instead.
        if (OpenPopup is { } popup) Answer(popup);
        else if (Shown(end, "Claim") is { } claim)
        {
            // Noted before the tap, which may change both flags. With giftReady true and
            // claimControl false, a tap that turns claimControl true counts one gift; if it stays
            // false nothing is counted, and a later call can try again.
            var gift = end is { giftReady: true, claimControl: false };
            Tap(claim);
            if (gift && end.claimControl) Gifts++;
        }
        else if (Shown(end, "Next") is not { } next || next.Scale.X < 1) Stage.Frame(LevelRun.Step);
        else if (_strayed == GameController.instance || !Stray(EndStrays)) Tap(next);
    }

    /// <summary>
    /// A button that exists but is hidden, by itself or by a parent, counts as missing.
    /// </summary>
    private static Node? Shown(EndGameDPController screen, string button) => screen.Node.Find(button) is { ActiveInHierarchy: true } node ? node : null;

    private static (string, Action)[] EndStrays =>
    [
        ("map after a level", static () =>
        {
            Finger.Wait(1);
            // The next level may have come meanwhile.
            if (LevelEnd?.Node.Find("Links/Explore") is { } explore) Tap(explore);
            // Gives the tap time to work; if the link was gone, it is merely a pause.
            Finger.Wait(2);
        }),
        ("home after a level", static () =>
        {
            Finger.Wait(1);
            Back();
            Finger.Wait(2);
        }),
    ];

    // ---- hands -------------------------------------------------------------------------------------------------

    private bool Stray((string Name, Action Do)[] ways)
    {
        // Next(100) gives 0 to 99, so with strays at 40 the draws 0 to 39 lead to a detour. At 0
        // none is taken, at 100 every chance is.
        if (chance.Next(100) >= strays) return false;
        // Set before the action, which may itself lead into another level. Set afterwards, it
        // could mark that new level as strayed in, though nothing was done there.
        _strayed = GameController.instance;
        var (name, action) = ways[chance.Next(ways.Length)];
        Strays[name] = Strays.GetValueOrDefault(name) + 1;
        action();
        return true;
    }

    private static void Tap(Node node) => Finger.Tap(node);

    private static void Back() => ShellRun.Back();
}
