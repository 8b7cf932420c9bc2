/*
 * Lets makers overwrite stored player values and reach debug panels, the level browser and the
 * screenshot run. OnBuild lays out the popup and registers two clips, which Open and Close play by
 * name. The typed values, the gift reset and the gallery filling are written to PlayerPrefsManager
 * first, and the menu scene is loaded only after that. Blue mode stores its setting and changes
 * its button's text, without loading a scene.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>The makers' cheats, and the way to their other tools. Its texts are English in every language.</summary>
public sealed class HiddenMenuScript : Popup
{
    public const string Title = "Makers' tools";

    private const int GalleryCards = 24;
    /// <summary>
    /// One column: two of 305 and the gap of 16 make 626, the width of both grids.
    /// </summary>
    private const float Width = 305;

    public readonly TextField gold = Input(), level = Input(), dailyLevel = Input(), rocketCount = Input(), spinCount = Input(), bonusCount = Input();

    /// <summary>
    /// Kept in a field because its text changes with the mode after the popup has been built.
    /// </summary>
    private readonly BrioButton _blue = new(Look.Secondary) { TextSize = 28, disableAvoidMulticlick = true };

    /// <summary>
    /// With the stored flag alone the popup is available, but "Uncrossed, then quit" stays
    /// unusable, as that button asks for SuperUser itself.
    /// </summary>
    public static bool IsAvailable => SuperUser.IsActive() || PlayerPrefsManager.GetHiddenMenu();

    private static PopupManager Popups => PopupManager.instance;

    /// <summary>
    /// Nine digits make at most 999999999, which still fits in an int.
    /// </summary>
    private static TextField Input() => new() { MaxLength = 9 };

    protected override void OnBuild()
    {
        // Assigned here because a field's initializer can't refer to an instance method.
        _blue.Click = SetBlueMode;
        // The ten tools fill five rows: 5 * 80 + 4 * 20 = 480 of the 484 units that their node is
        // high. An eleventh would begin a sixth row and needs more room.
        var panel = new Node("Panel", Rect.OnScreen(30, 70, 690, 1196))
        {
            new Panel(),
            new Node("Header", Rect.At(110, 30, 470, 72)) { new BrioText(Look.Title, Title) },
            CloseButton.Make(Close),
            new Node("Values", Rect.At(32, 120, 626, 400))
            {
                new Grid { Cell = new(Width, 124), Gap = new(16, 12), Columns = 2 },
                Value("Coins", gold), Value("Level", level), Value("Daily level", dailyLevel),
                Value("Rockets", rocketCount), Value("Free spins", spinCount), Value("Bonus word progress", bonusCount),
            },
            new Node("Note", Rect.At(44, 544, 250, 88)) { new BrioText(Look.Small, "Empty fields change nothing") { Align = Align.Start } },
            new Node("Done", Rect.At(353, 544, Width, 88)) { new BrioButton(Look.Primary, DoneButtonOnClick) { Text = "Set these values" } },
            new Node("Tools", Rect.At(32, 672, 626, 484))
            {
                new Grid { Cell = new(Width, 80), Gap = new(16, 20), Columns = 2 },
                Tool("Reset daily gift", ResetDailyGift),
                Tool("Fill daily gallery", FillDailyGallery),
                Tool("Calendar", OpenDailyMetaPanelClicked),
                Tool("Daily quest", OpenDailyQuestPanel),
                Tool("Weekend event", OpenWeeklyEventPanel),
                new Node("Blue mode") { _blue },
                Tool("Level browser", static () => Scenes.Load(LevelEditorScript.SceneName)),
                Tool("Screenshots", BGScreenShooterOnClick, usable: !BGScreenshooter.started),
                Tool("Uncrossed, then quit", ABTest, usable: SuperUser.IsActive()),
                Tool("Reset everything", ResetAllButton),
            },
        };
        Node.Add(panel);
        // The clip names must match those given to Appear and Vanish.
        Node.Add(animator.Clip("PopupOpen", () => Entrance.Open(panel)).Clip("PopupClose", () => Entrance.Close(panel)));
    }

    private static Node Value(string name, TextField field) => new(name)
    {
        new Node("Name", Rect.At(12, 0, Width - 24, 34)) { new BrioText(Look.Small, name) { Align = Align.Start } },
        new Node("Input", Rect.Bottom(88)) { field },
    };

    /// <summary>
    /// Whether a tool is usable is decided once, when the popup is built. If the screenshots have
    /// begun since then, Run's own check of started turns a second press away.
    /// </summary>
    private static Node Tool(string name, Action click, bool usable = true) =>
        new(name) { new BrioButton(Look.Secondary, click) { Text = name, TextSize = 28, Usable = usable } };

    public void Open()
    {
        Appear("PopupOpen", SoundManager.instance.SlideIn);
        // Read anew at each opening, as the mode may have changed since the last one.
        SetBlueStatus();
    }

    public override void Close()
    {
        // If closing can't begin, neither the sound nor the routine starts.
        if (!BeginClosing()) return;
        SoundManager.instance.SlideOut();
        StartRoutine(Vanish("PopupClose"));
    }

    // ---- cheats: the menu starts anew from what they have stored -----------------------------------------------

    /// <summary>Stores what has been typed; a field that is empty or holds no number changes nothing.</summary>
    public void DoneButtonOnClick()
    {
        // IncreaseCoin takes a difference, not a total: with 300 coins stored and 1000 typed it
        // gets 700, and with 1000 stored and 300 typed it gets -700.
        if (Number(gold) is { } coins)
            PlayerPrefsManager.IncreaseCoin("cheat", coins - PlayerPrefsManager.GetCoin(), CoinIncreaseSource.Hidden,
                requireLogging: false, onlyLog: false);
        // Number only checks the field here; what is stored is the trimmed text itself.
        if (Number(dailyLevel) is not null) PlayerPrefsManager.SetCheatDailyLevel(dailyLevel.Text.Trim());
        if (Number(rocketCount) is { } rockets) PlayerPrefsManager.SetRocketValue(rockets);
        if (Number(spinCount) is { } spins) PlayerPrefsManager.SetFreeSpinCount(spins);
        if (Number(bonusCount) is { } bonus) PlayerPrefsManager.SetCurrentBonusProgress(bonus);
        // Unlike the other fields, 0 changes nothing here: a level has to be 1 or more.
        if (Number(level) is > 0 and var number)
        {
            LevelJump.To(number);
            PlayerPrefsManager.SetLastRocketLevel(0);
            // The level is read back after the jump; before it, GetLevel would still give the old
            // one.
            UserData.SetProgress(PlayerPrefsManager.GetLevel());
        }
        Scenes.Load(MenuScene.Name);
    }

    /// <summary>
    /// Null stands for "leave it alone": text without a number and numbers below 0 both give it,
    /// while 0 is a value like others. So "-5" changes nothing, but "0" in the coins field takes
    /// all coins away.
    /// </summary>
    private static int? Number(TextField field) => ContentJson.Number(field.Text.Trim()) is >= 0 and var number ? number : null;

    /// <summary>Begins anew, at the level that has been typed.</summary>
    public void ResetAllButton() => NewPlayer.Begin(Number(level) is > 1 and var number ? () => LevelJump.To(number) : null);

    public static void ResetDailyGift()
    {
        // The count comes from the remote settings, so it returns to the configured number and not
        // to a fixed one.
        PlayerPrefsManager.SetInGameRewardedLDailyCount(RemoteClasses.instance.inGameRewardedVideoParams.dailyCount);
        PlayerPrefsManager.ResetContinueDaily();
        PlayerPrefsManager.SetDaily(-1);
        PlayerPrefsManager.SetDailyPuzzleDay(-1);
        PlayerPrefsManager.SetInGameRewardedDailyProgressCount(0);
        PlayerPrefsManager.SetInGameRewardedDailyReward(0);
        Scenes.Load(MenuScene.Name);
    }

    public static void FillDailyGallery()
    {
        // Cards are numbered from 1, so this stores "1" to "24", each with a call of its own.
        for (var card = 1; card <= GalleryCards; card++) PlayerPrefsManager.SetGalleryString($"{card}");
        Scenes.Load(MenuScene.Name);
    }

    public void SetBlueMode()
    {
        // The mode is read as a yes or no but stored as a number, 1 for on and 0 for off.
        PlayerPrefsManager.SetBlueMode(PlayerPrefsManager.IsBlueMode() ? 0 : 1);
        SetBlueStatus();
    }

    /// <summary>
    /// Takes the state from the stored setting, so there is no second copy that could differ from
    /// it.
    /// </summary>
    private void SetBlueStatus() => _blue.Text = PlayerPrefsManager.IsBlueMode() ? "Blue mode: on" : "Blue mode: off";

    /// <summary>From the next start on, boards are laid out without crossings.</summary>
    public static void ABTest()
    {
        // The key is the member's own name, so renaming that member in RC changes the key too. The
        // value has to be stored before the window closes.
        RemoteConfigPanel.AddUpdatedParameter(nameof(RC.uncrossed_parameter_v3), """{"isActive":1,"extraHintCount":0}""");
        Window.Current?.Close();
    }

    // ---- other tools -------------------------------------------------------------------------------------------

    public static void OpenDailyMetaPanelClicked() => Popups.OpenDailyMetaDebugPanel();

    public static void OpenWeeklyEventPanel() => Popups.OpenWeeklyEventDebugPanel();

    public static void OpenDailyQuestPanel() => Popups.OpenDailyQuestDebugPanel();

    public void BGScreenShooterOnClick()
    {
        // The popup closes first: Run's routine waits three seconds before it turns to the first
        // set, which leaves time for the closing animation.
        Close();
        BGScreenshooter.instance.Run();
    }
}
