using System.Collections;
using System.Numerics;
using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;
using v2Gameplay;

/// <summary>
/// Explains the game in its own scene: each thing when it is first needed, and once only. A tutorial counts as shown from
/// the moment in which it really opens.
///</summary>
public sealed class MainTutorialController : SceneSingleton<MainTutorialController>
{
    /// <summary>What has been explained is stored by these numbers.</summary>
    public enum Tutorials
    {
        BasicTutorial = 1,
        HintTutorial = 3,
        HammerTutorial = 9,
        ShuffleTutorial = 20,
        EarlyHammerTutorial = 30,
        FreeRocketTutorial = 41,
        ShopRocketTutorial = 42,
        HippoTutorial = 50,
    }

    private const int GivenHints = 2;

    /// <summary>The first word is being explained: the letters stay where they are.</summary>
    public bool wordTutorialOpen => _open == Tutorials.BasicTutorial;

    /// <summary>How the hint is explained: 0 at a level, 1 when the player finds nothing for a while.</summary>
    private int hintTutorialType;

    /// <summary>That while, in game seconds.</summary>
    private int hintTutorialTime;

    private Routine? _hintTimer;

    /// <summary>What is being explained now.</summary>
    private Tutorials? _open;

    /// <summary>It has been explained, or the player knows it without.</summary>
    public static bool Done(Tutorials tutorial) => PlayerPrefsManager.GetTutorialDone((int)tutorial);

    /// <summary>It needs no explanation from now on.</summary>
    public static void SetDone(Tutorials tutorial) => PlayerPrefsManager.SetTutorialDone((int)tutorial);

    protected override void OnCreate()
    {
        instance = this;
        if (!Done(Tutorials.HintTutorial)) SetHintTutorial();
    }

    protected override void OnStart()
    {
        WordController.instance!.onWordFound += (_, _, _, _) =>
        {
            CloseWordTutorial();
            StartHintTimer();
        };
        GameController.instance!.onGameEnd += _ => _hintTimer?.Stop();
    }

    // ---- the first word ----------------------------------------------------------------------------------------

    public void OpenWordTutorial() => Explain(Tutorials.BasicTutorial, static () => v2Gameplay.WheelController.instance!.shuffleEnabled, () =>
    {
        // Who has found a word by then knows how.
        if (GameController.game!.words.Exists(static word => word.found)) return;
        var wheel = v2Gameplay.WheelController.instance!;
        var word = v2Gameplay.BoardController.questionManager!.GetSelectedWord();
        var text = LanguageScript.SwipeFirstWordTutorial.Replace("%@", word.word);
        var model = SetTutorialPopupModel(Tutorials.BasicTutorial, text, () => wheel.shuffleEnabled = false);
        // Only a swipe teaches swiping.
        model.gotItCallback = null;
        model.letterPositions = WayOf(word.word, wheel.letters);
        model.openingCells = [.. word.cells.Select(static cell => cell.Node)];
        PopupManager.instance.OpenWordTutorialPopup(model);
    });

    /// <summary>The places of a word's letters on the wheel; equal letters are taken one after the other.</summary>
    internal static List<Vector2> WayOf(string word, IEnumerable<Letter> wheel)
    {
        List<Letter> left = [.. wheel];
        List<Vector2> way = [];
        foreach (var character in word)
        {
            if (left.Find(letter => letter.l == character.ToString()) is not { } next) continue;
            left.Remove(next);
            way.Add(next.Position);
        }
        return way;
    }

    public void CloseWordTutorial() => Close(Tutorials.BasicTutorial);

    // ---- mixing the letters ------------------------------------------------------------------------------------

    public void OpenShuffleTutorial() => Explain(Tutorials.ShuffleTutorial, static () => v2Gameplay.WheelController.instance!.shuffleEnabled, () =>
        PopupManager.instance.OpenShuffleTutorialPopup(SetTutorialPopupModel(Tutorials.ShuffleTutorial, AutoLanguage.dict["Tutorial2"])));

    public void CloseShuffleTutorial() => Close(Tutorials.ShuffleTutorial);

    // ---- the hint ----------------------------------------------------------------------------------------------

    /// <summary>"type,longest-shortest,seconds less for each level": the remote rule of when the hint is explained.</summary>
    private void SetHintTutorial()
    {
        var fields = (RC.hint_tutorial_type.GetStringValue() ?? "").Split(',');
        var bounds = fields.ElementAtOrDefault(1)?.Split('-') ?? [];
        hintTutorialType = Field(fields, 0, 0);
        hintTutorialTime = Math.Max(Field(bounds, 0, 30) - PlayerPrefsManager.GetLevel() * Field(fields, 2, 1), Field(bounds, 1, 20));
        StartHintTimer();

        static int Field(string[] from, int index, int otherwise) => ContentJson.Number(from.ElementAtOrDefault(index) ?? "") ?? otherwise;
    }

    /// <summary>The player has found nothing for the time that passes from now on.</summary>
    private void StartHintTimer()
    {
        _hintTimer?.Stop();
        if (hintTutorialType == 1 && !Done(Tutorials.HintTutorial)) _hintTimer = StartRoutine(HintTutorialTimer());
    }

    private IEnumerator HintTutorialTimer()
    {
        yield return Wait.Seconds(hintTutorialTime);
        if (!GameController.instance!.tutorialControl) OpenHintTutorial();
    }

    /// <summary>The hint waits to be explained at a level's start.</summary>
    public bool HintDue => hintTutorialType == 0 && !Done(Tutorials.HintTutorial);

    public void CheckHintTutorial()
    {
        if (HintDue) OpenHintTutorial();
    }

    public void OpenHintTutorial() => Explain(Tutorials.HintTutorial, null, () =>
        PopupManager.instance.OpenHintTutorialPopup(SetTutorialPopupModel(Tutorials.HintTutorial, AutoLanguage.dict["Tutorial3"], static () =>
        {
            PlayerPrefsManager.IncreaseHint("hinttutorial", GivenHints, CoinIncreaseSource.Tutorial, requireLogging: false, onlyLog: false);
            GameMenuController.instance!.updateHintPrice();
        })));

    public void CloseHintTutorial() => Close(Tutorials.HintTutorial);

    // ---- the hammer --------------------------------------------------------------------------------------------

    /// <summary>Comes with the button's first appearance, and with a hammer unless the player has been given one before.</summary>
    public void OpenHammerTutorial() => Explain(Tutorials.HammerTutorial, null, () =>
        PopupManager.instance.OpenHammerTutorialPopup(SetTutorialPopupModel(Tutorials.HammerTutorial, LanguageScript.HammerTutorialText, static () =>
        {
            if (!Done(Tutorials.EarlyHammerTutorial))
                PlayerPrefsManager.IncreaseHammer("hammertutorial", 1, CoinIncreaseSource.Tutorial, requireLogging: false, onlyLog: false);
            GameMenuController.instance!.updateHintPrice();
        })));

    public void CloseHammerTutorial() => Close(Tutorials.HammerTutorial);

    // ---- where there are more rockets --------------------------------------------------------------------------

    public void OpenRocketTutorial()
    {
        if (Done(Tutorials.ShopRocketTutorial)) return;
        PopupManager.instance.OpenRocketFinishTutorialPopup(SetTutorialPopupModel(Tutorials.ShopRocketTutorial, LanguageScript.FireworksEmptyText));
    }

    public void CloseRocketTutorial() => Close(Tutorials.ShopRocketTutorial);

    // ---- the weekend's prize and the quest's reward ------------------------------------------------------------

    // Both wait for the end screen's buttons. The player may have collected by then, or the day be over.

    public void OpenWeeklyEventTutorial()
    {
        if (WeeklyEventGameManager.instance is not { IsTutorialDue: true }) return;
        var model = SetTutorialPopupModel(null, LanguageScript.EventPrizeText, static () => PlayerPrefsManager.SetWeeklyGameTutorialOpened(1));
        model.weeklyEventButton = WeeklyEventGameManager.instance.LevelEndIcon;
        model.gotItCallback = PopupManager.instance.CloseWeeklyEventTutorialPopup;
        model.arrowDirection = ArrowDirection.Down;
        PopupManager.instance.OpenWeeklyEventTutorialPopup(model);
    }

    public void OpenDailyQuestTutorial()
    {
        if (DailyQuestGameManager.dailyQuestInGameButton is not { Live: true } button || !DailyQuestUtils.IsRewardWaiting) return;
        var model = SetTutorialPopupModel(null, LanguageScript.QuestFinishText, static () => StandardPlayerPrefsManager.SetDailyQuestTutorial(1));
        model.dailyQuestButton = button;
        model.gotItCallback = PopupManager.instance.CloseDailyQuestTutorialPopup;
        model.arrowDirection = ArrowDirection.Down;
        PopupManager.instance.OpenDailyQuestTutorialPopup(model);
    }

    // ---- the bank of extra words -------------------------------------------------------------------------------

    public void OpenHippoTutorial()
    {
        if (Done(Tutorials.HippoTutorial)) return;
        PlayerPrefsManager.OnFirstExtraFound();
        PopupManager.instance.OpenHippoTutorialPopup(SetTutorialPopupModel(Tutorials.HippoTutorial, LanguageScript.ExtraWords));
    }

    public void CloseHippoTutorial() => Close(Tutorials.HippoTutorial);

    // ---- what all have in common -------------------------------------------------------------------------------

    /// <summary>A word is being spelled, or has just been found: nothing may darken that.</summary>
    private static bool Busy => Writer.instance!.letters.Count > 0 || v2Gameplay.WheelController.instance!.shuffling;

    /// <summary>A popup, or the dim of the last one, has the screen.</summary>
    private static bool Covered => GameController.instance!.tutorialControl || PopupManager.instance.fadePanel is { Active: true };

    /// <summary>Opens a tutorial of the running level, once, as soon as the screen is free and what it explains is there.</summary>
    private void Explain(Tutorials tutorial, Func<bool>? ready, Action open)
    {
        StartRoutine(Wait());

        IEnumerator Wait()
        {
            while (Busy || Covered || ready?.Invoke() == false) yield return null;
            if (GameController.instance!.levelFinished || GameMenuController.instance!.Leaving) yield break;
            if (!Done(tutorial)) open();
        }
    }

    /// <param name="tutorial">Null for one that keeps its own mark and closes itself.</param>
    /// <param name="opened">Runs when it really opens, after it is marked as shown.</param>
    private TutorialPopupModel SetTutorialPopupModel(Tutorials? tutorial, string text, Action? opened = null)
    {
        var (holder, objects, sounds) = (GameplayComponentHolder.instance!, ObjectHolder.instance!, SoundManager.instance);
        return new()
        {
            wheel = objects.wheel,
            preview = PreviewController.instance?.Node,
            shuffleButton = objects.newShuffleButton,
            shuffleButtonShine = objects.newShuffleButton?.Find("Shine"),
            hintButton = holder.hintButton,
            hammerButton = holder.hammerButton,
            hippoButton = holder.hippoButton,
            rocketButton = holder.endgame?.rocketBrioButton,
            tutorialOpenCallback = () =>
            {
                _open = tutorial;
                global::WheelController.running = false;
                if (tutorial is { } shown) SetDone(shown);
                opened?.Invoke();
            },
            afterCloseCallback = TutorialsCloseCallback,
            gotItCallback = () => Close(tutorial),
            popupOpenSound = sounds.SlideIn,
            popupCloseSound = sounds.SlideOut,
            // The boosters stand at the far side, the arrow before them.
            arrowDirection = ArrowDirection.Right,
            objectOrder = DrawOrder.AboveDim,
            descriptionText = text,
            gotItText = LanguageScript.GotIt,
        };
    }

    private void TutorialsCloseCallback()
    {
        if (wordTutorialOpen)
        {
            v2Gameplay.WheelController.instance!.shuffleEnabled = true;
            foreach (var card in v2Gameplay.BoardController.questionManager!.questionCards) card.Node.Layer = null;
        }
        _open = null;
        global::WheelController.running = true;
    }

    /// <summary>Ends a tutorial if it is the one that is open.</summary>
    private void Close(Tutorials? tutorial)
    {
        if (_open != tutorial) return;
        var popups = PopupManager.instance;
        switch (tutorial)
        {
            case Tutorials.BasicTutorial:
                popups.CloseWordTutorialPopup();
                break;
            case Tutorials.ShuffleTutorial:
                popups.CloseShuffleTutorialPopup();
                break;
            case Tutorials.HintTutorial:
                popups.CloseHintTutorialPopup();
                break;
            case Tutorials.HammerTutorial:
                popups.CloseHammerTutorialPopup();
                break;
            case Tutorials.ShopRocketTutorial:
                popups.CloseRocketFinishTutorialPopup();
                break;
            case Tutorials.HippoTutorial:
                popups.CloseHippoTutorialPopup();
                break;
        }
    }
}
