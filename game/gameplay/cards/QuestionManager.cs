using System.Collections;
using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;
using static MainTutorialController;

namespace Zelta;

/// <summary>
/// The clue cards of ordinary levels: decides in which order the words are asked, keeps the stack, and tells the wheel and
/// the board which word the top card asks for.
/// </summary>
public sealed partial class QuestionManager : BaseQuestionManager
{
    /// <summary>Up to this level there are no buttons for the next card yet.</summary>
    private const int LastLevelWithoutNext = 3;

    /// <summary>How far the cards move down on a wide screen.</summary>
    private const float WideShift = 24;

    /// <summary>How long the wheel rests after a find, and after a change of card.</summary>
    private const float FoundPause = 1.8f;
    private const float ChangePause = 0.8f;

    private float _lowered;
    private Node _area = null!;
    private Node _next = null!;

    private static Level Game => GameController.game!;

    protected override void OnBuild()
    {
        Node.Add(new Node("Tap", Rect.Fill) { new BrioButton(ClickQuestionArea) { disableEventTrigger = true, avoidMulticlickTime = 0.3f } });
        Node.Add(new Node("Cards", Rect.Fill) { TakesTouches = false }.Out(out _area));
        var face = new ButtonStyle(new Surface(Look.Set.Tile.Mix(Look.White, 0.88f)), Look.Set.Tile);
        Node.Add(new Node("NextButton", Rect.At(618, 40, 56, 56)) { new Button(face, ClickNextCardButton) { LineIcon = "next", IconSize = 32, Radius = 20 } }.Hidden().Out(out _next));
    }

    protected override void OnCreate() => NextQuestionDisable();

    protected override void OnStart()
    {
        WordController.instance!.onNotFound += OnWordNotFound;
        Stage.Resized += Stand;
        StartRoutine(HandleNewGame());
    }

    protected override void OnDestroy() => Stage.Resized -= Stand;

    /// <summary>On wide screens the cards stand lower, like the board.</summary>
    private void Stand()
    {
        var lowered = StandardNarrowScreenScript.GetScreenType() == ScreenType.WIDE ? WideShift : 0;
        Node.AnchoredPosition += new System.Numerics.Vector2(0, _lowered - lowered);
        _lowered = lowered;
    }

    // ---- the level's start -------------------------------------------------------------------------------------

    private IEnumerator HandleNewGame()
    {
        yield return null;
        Stand();
        Prepare(Game);
        if (Done(Tutorials.BasicTutorial) || PlayerPrefsManager.GetLevel() > 1) SetDone(Tutorials.BasicTutorial);
        else if (GetCurrentQuestionCardObject() is { } card) card.Node.Layer = DrawOrder.ExplainedClueCard;
        StartRoutine(SelectStartingWord());
        // After the level's own rules, which look at the card on top.
        WordController.instance!.onWordFound += OnWordFound;
    }

    /// <summary>Makes a card for each word that is not found, the first clue's on top.</summary>
    private void Prepare(Level level)
    {
        questionCards = [];
        var open = Order(level).FindAll(static word => !word.found);
        for (var i = open.Count - 1; i >= 0; i--)
        {
            var node = QuestionCard.Create();
            _area.Add(node);
            var card = node.Get<QuestionCard>()!;
            card.SetData(open[i].GetQuestion());
            card.InitializeBigCardMode();
            card.AnimateCreation(0.1f * questionCards.Count, i);
            questionCards.Add(card);
        }
        SoundManager.instance.PlayCardsOpening();
    }

    private IEnumerator SelectStartingWord()
    {
        yield return null;
        // A level that was closed at its very end has no clue left; it ends by itself.
        if (GetCurrentQuestionCardObject() is not { } card) yield break;
        currentShownQuestion = card.questionData;
        InputModuleInitializer.activeModule!.ChangeContent(GetSelectedWord());
        yield return Wait.Seconds(1);
        // A quick player may have solved the only clue by now.
        if (GetCurrentQuestionCardObject() is not { } first) yield break;
        first.questionData.releatedWord.Select(true, false);
        first.ShowBigQuestionCells();
        yield return Wait.Seconds(1);
        NextQuestionEnable();
    }

    // ---- after a find ------------------------------------------------------------------------------------------

    private void OnWordFound(Word word, SkiaSharp.SKColor color, bool isMe, bool fromPreview)
    {
        if (questionCards.Count == 0) return;
        NextQuestionDisable();
        v2Gameplay.WheelController.instance!.DisableWheelInput(FoundPause);
        StartRoutine(FoundAnim());
    }

    private IEnumerator FoundAnim()
    {
        var card = questionCards[^1];
        questionCards.Remove(card);
        card.CheckBigCellWord();
        card.Node.SetParent(Node, true);
        card.AnimateFound();
        foreach (var other in questionCards) other.CheckBigCellWord();
        NextQuestionDisable();
        yield return Wait.Seconds(0.6f);
        // Its letters may have completed others.
        foreach (var solved in questionCards.FindAll(static other => other.questionData.releatedWord.found))
        {
            questionCards.Remove(solved);
            solved.Node.Active = false;
        }
        if (questionCards.Count == 0) yield break;
        Restack(0.5f);
        var word = GetSelectedWord();
        word.Select(false, true);
        questionCards[^1].ShowBigQuestionCells();
        InputModuleInitializer.activeModule!.ChangeContent(word);
        yield return Wait.Seconds(1.4f);
        NextQuestionEnable();
    }

    private void OnWordNotFound()
    {
        if (Game.mode == GameMode.NORMAL) levelTracker?.WordFail();
    }

    // ---- what others ask ---------------------------------------------------------------------------------------

    public override Word GetSelectedWord() => questionCards[^1].questionData.releatedWord;

    public override QuestionCard? GetCurrentQuestionCardObject() => questionCards.LastOrDefault();

    public override void HintUsed(bool track)
    {
        GetCurrentQuestionCardObject()?.CheckBigCellWord();
        if (track && Game.mode == GameMode.NORMAL) levelTracker?.HintUsed();
    }

    public override IEnumerator RocketUsed()
    {
        yield return Wait.Seconds(2);
        foreach (var card in questionCards) card.CheckBigCellWord();
    }

    public override void NextQuestionEnable()
    {
        nextQuestionAvailable = GameController.NumberOf(Game) > LastLevelWithoutNext && questionCards.Count > 1;
        _next.Active = nextQuestionAvailable;
    }

    public override void NextQuestionDisable()
    {
        nextQuestionAvailable = false;
        if (questionCards.Count < 2) _next.Active = false;
    }

    public override void BackButtonClicked()
    {
        for (var i = 0; i < questionCards.Count; i++) questionCards[^(i + 1)].AnimateQuit(0.02f * i, 0.1f);
    }

    // ---- another card ------------------------------------------------------------------------------------------

    private void ClickNextCardButton()
    {
        if (ChangeCard()) Analytics.LogEvent("next_cardbutton_clicked");
    }

    private void ClickQuestionArea() => ChangeCard();

    private bool ChangeCard()
    {
        var mayChange = PlayerPrefsManager.GetLevel() > LastLevelWithoutNext;
        if (mayChange && !nextQuestionAvailable) return false;
        if (mayChange) OnNextCardUsed();
        if (currentShownQuestion is { } shown) SaveLoad.instance!.HandleNextCardUsed(shown.releatedWord);
        return mayChange;
    }

    /// <summary>The top card and all solved ones below it go to the back.</summary>
    public void OnNextCardUsed()
    {
        v2Gameplay.WheelController.instance!.DisableWheelInput(ChangePause);
        useHintAvailable = false;
        Invoke(() => useHintAvailable = true, 2);
        if (Game.mode == GameMode.NORMAL) levelTracker?.NextCardUsed();
        var target = questionCards.FindLastIndex(questionCards.Count - 2, static card => !card.questionData.releatedWord.found);
        if (target >= 0)
        {
            var card = questionCards[target];
            SendToBack(questionCards.Count - 1 - target);
            card.questionData.releatedWord.Select(false, false);
            InputModuleInitializer.activeModule!.ChangeContent(card.questionData.releatedWord);
            NextQuestionDisable();
            Invoke(NextQuestionEnable, 0.5f);
        }
        Analytics.LogEvent("nextcard_used");
    }

    private void SendToBack(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var card = questionCards[^1];
            questionCards.Remove(card);
            questionCards.Insert(0, card);
            card.HideBigQuestionCells();
            card.Fly(400, questionCards.Count - 1, 0.015f * i, card.Node.SetAsFirstSibling);
        }
        currentShownQuestion = questionCards[^1].questionData;
        questionCards[^1].ShowBigQuestionCells();
        questionCards[^1].Sweep();
        for (var i = count; i < questionCards.Count; i++) questionCards[i].SettleAt(questionCards.Count - 1 - i, ZeltaConstants.CARD_FLY_PERIOD);
        SoundManager.instance.PlayCardChanging();
    }

    public override void GetQuestionCardFromBack(QuestionData data)
    {
        if (Game.mode == GameMode.NORMAL) levelTracker?.NextCardUsed();
        StartRoutine(BringToTop(questionCards.Find(card => card.questionData == data)!));
    }

    private IEnumerator BringToTop(QuestionCard card)
    {
        NextQuestionDisable();
        useHintAvailable = false;
        SoundManager.instance.PlayCardChanging();
        questionCards[^1].HideBigQuestionCells();
        questionCards[^1].Sweep();
        currentShownQuestion = card.questionData;
        var index = questionCards.IndexOf(card);
        var (above, below) = (questionCards[(index + 1)..], questionCards[..index]);
        questionCards = TestMode.ModeType == TestModeTypes.UNCROSSED ? [.. above, .. below, card]
            : RC.cellclick_question_order.GetIntValue() == 1 && above.Count > 0 ? [above[^1], .. below, .. above[..^1], card]
            : [.. below, .. above, card];
        card.ShowBigQuestionCells();
        for (var i = 0; i < questionCards.Count - 1; i++) questionCards[i].SettleAt(questionCards.Count - 1 - i, 0.5f);
        yield return card.Fly(300, 0, 0, () =>
        {
            for (var i = 0; i < questionCards.Count; i++) questionCards[i].Node.SiblingIndex = i;
        });
        NextQuestionEnable();
        useHintAvailable = true;
    }

    /// <summary>Every card moves to its place.</summary>
    private void Restack(float delay)
    {
        for (var i = 0; i < questionCards.Count; i++) questionCards[i].SettleAt(questionCards.Count - 1 - i, delay);
    }
}
