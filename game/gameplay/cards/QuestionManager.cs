/*
 * Runs the stack of clue cards through an ordinary level: deals cards for the unsolved words,
 * takes solved ones out and reorders the rest when another clue is wanted. The shared state is the
 * list questionCards, whose last element is the top card, so card i lies at depth Count - 1 - i.
 * OnStart leads through HandleNewGame to SelectStartingWord, which selects the first word and then
 * lets the player change cards. After that, finds come in through OnWordFound, and requests
 * through OnNextCardUsed or GetQuestionCardFromBack.
 */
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
    protected override void OnStart()
    {
        base.OnStart();
        WordController.instance!.onNotFound += OnWordNotFound;
        StartRoutine(HandleNewGame());
    }

    // ---- the level's start -------------------------------------------------------------------------------------

    private IEnumerator HandleNewGame()
    {
        yield return null;
        // Solved words get no card, so a resumed level has a shorter stack, or an empty one if
        // nothing is left to ask.
        Deal(Order(Game).FindAll(static word => !word.found));
        if (Done(Tutorials.BasicTutorial) || PlayerPrefsManager.GetLevel() > 1) SetDone(Tutorials.BasicTutorial);
        else if (GetCurrentQuestionCardObject() is { } card) card.Node.Layer = DrawOrder.ExplainedClueCard;
        StartRoutine(SelectStartingWord());
        // After the level's own rules, which look at the card on top.
        WordController.instance!.onWordFound += OnWordFound;
    }

    private IEnumerator SelectStartingWord()
    {
        yield return null;
        // A level that was closed at its very end has no clue left; it ends by itself.
        if (GetCurrentQuestionCardObject() is not { } card) yield break;
        // Until this is set, ChangeCard has no clue to hand to SaveLoad and skips that step.
        currentShownQuestion = card.questionData;
        InputModuleInitializer.activeModule!.ChangeContent(GetSelectedWord());
        yield return Wait.Seconds(1);
        // A quick player may have solved the only clue by now.
        if (GetCurrentQuestionCardObject() is not { } first) yield break;
        first.questionData.releatedWord.Select(firstWord: true, isComingFromFound: false);
        first.ShowBigQuestionCells();
        yield return Wait.Seconds(1);
        NextQuestionEnable();
    }

    // ---- after a find ------------------------------------------------------------------------------------------

    private void OnWordFound(Word word, SkiaSharp.SKColor color, bool isMe, bool fromPreview)
    {
        // FoundAnim takes the last card without looking at which word was found, so it must not
        // start on an empty stack.
        if (questionCards.Count == 0) return;
        NextQuestionDisable();
        v2Gameplay.WheelController.instance!.DisableWheelInput(FoundPause);
        StartRoutine(FoundAnim());
    }

    /// <summary>
    /// The next card may be asked for after 0.6 + 1.4 = 2 seconds, shortly after the wheel's pause
    /// of 1.8 ends. The others start to move up at 0.6 + 0.5 = 1.1 seconds, when the found card has
    /// begun to fly off at 0.9.
    /// </summary>
    private IEnumerator FoundAnim()
    {
        var card = questionCards[^1];
        questionCards.Remove(card);
        card.CheckBigCellWord();
        // Leaves the parent that the other cards share, so that reordering siblings there can't
        // touch the card that flies off.
        card.Node.SetParent(Node, true);
        card.AnimateFound();
        foreach (var other in questionCards) other.CheckBigCellWord();
        NextQuestionDisable();
        yield return Wait.Seconds(0.6f);
        // Its letters may have completed others.
        foreach (var solved in questionCards.FindAll(static other => other.questionData.releatedWord.found))
        {
            // FindAll returned a list of its own, so removing from questionCards inside the loop
            // is allowed.
            questionCards.Remove(solved);
            solved.Node.Active = false;
        }
        // Asked again because the stack may have shrunk: the button itself disappears only with
        // fewer than two cards.
        NextQuestionDisable();
        if (questionCards.Count == 0) yield break;
        Restack(0.5f);
        var word = GetSelectedWord();
        word.Select(firstWord: false, isComingFromFound: true);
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

    public override void HintUsed(bool track)
    {
        GetCurrentQuestionCardObject()?.CheckBigCellWord();
        if (track && Game.mode == GameMode.NORMAL) levelTracker?.HintUsed();
    }

    // ---- another card ------------------------------------------------------------------------------------------

    /// <summary>The top card and all solved ones below it go to the back.</summary>
    public override void OnNextCardUsed()
    {
        v2Gameplay.WheelController.instance!.DisableWheelInput(ChangePause);
        useHintAvailable = false;
        Invoke(() => useHintAvailable = true, 2);
        if (Game.mode == GameMode.NORMAL) levelTracker?.NextCardUsed();
        // Needs two cards or more, which nextQuestionAvailable ensures when ChangeCard calls: with
        // one, the search would start at -1 and throw. With five cards, index 3 solved and index 2
        // open, target is 2, and 5 - 1 - 2 = 2 cards go back. If no other clue is open, target is
        // -1 and the stack stays as it is.
        var target = questionCards.FindLastIndex(questionCards.Count - 2, static card => !card.questionData.releatedWord.found);
        if (target >= 0)
        {
            var card = questionCards[target];
            SendToBack(questionCards.Count - 1 - target);
            card.questionData.releatedWord.Select(firstWord: false, isComingFromFound: false);
            InputModuleInitializer.activeModule!.ChangeContent(card.questionData.releatedWord);
            NextQuestionDisable();
            Invoke(NextQuestionEnable, 0.5f);
        }
        Analytics.LogEvent("nextcard_used");
    }

    private void SendToBack(int count)
    {
        GameController.instance!.butterflyController?.LeaveCard();
        for (var i = 0; i < count; i++)
        {
            var card = questionCards[^1];
            questionCards.Remove(card);
            questionCards.Insert(0, card);
            card.HideBigQuestionCells();
            // The first card to lift also turns first, and each later one then slips behind it, so
            // the drawing order ends up like the list: [a, b, c, d, e] with a count of 2 becomes
            // [d, e, a, b, c].
            card.Fly(400, questionCards.Count - 1, 0.015f * i, card.Node.SetAsFirstSibling);
        }
        // ChangeCard reads this after OnNextCardUsed returns, so the new clue is the one it passes
        // on.
        currentShownQuestion = questionCards[^1].questionData;
        questionCards[^1].ShowBigQuestionCells();
        questionCards[^1].Sweep();
        // Starts at count because the flown cards now fill the places before it; SettleAt would
        // stop their flight.
        for (var i = count; i < questionCards.Count; i++) questionCards[i].SettleAt(questionCards.Count - 1 - i, ZeltaConstants.CARD_FLY_PERIOD);
        SoundManager.instance.PlayCardChanging();
    }

    public override void GetQuestionCardFromBack(QuestionData data)
    {
        if (Game.mode == GameMode.NORMAL) levelTracker?.NextCardUsed();
        // The clue is matched by reference and must still have a card in the stack, or BringToTop
        // gets null and fails.
        StartRoutine(BringToTop(questionCards.Find(card => card.questionData == data)!));
    }

    /// <summary>
    /// Unlike OnNextCardUsed, this neither selects the word nor changes the wheel's content.
    /// </summary>
    private IEnumerator BringToTop(QuestionCard card)
    {
        NextQuestionDisable();
        useHintAvailable = false;
        SoundManager.instance.PlayCardChanging();
        questionCards[^1].HideBigQuestionCells();
        questionCards[^1].Sweep();
        currentShownQuestion = card.questionData;
        // After a find this may be the card that lies on top already.
        if (card != questionCards[^1]) GameController.instance!.butterflyController?.LeaveCard();
        var index = questionCards.IndexOf(card);
        var (above, below) = (questionCards[(index + 1)..], questionCards[..index]);
        // With [a, b, c, d] and b wanted, above is [c, d] and below is [a]. The three cases give
        // [c, d, a, b], [d, a, c, b] and [a, c, d, b].
        questionCards = TestMode.ModeType == TestModeTypes.UNCROSSED ? [.. above, .. below, card]
            : RC.cellclick_question_order.GetIntValue() == 1 && above.Count > 0 ? [above[^1], .. below, .. above[..^1], card]
            : [.. below, .. above, card];
        card.ShowBigQuestionCells();
        for (var i = 0; i < questionCards.Count - 1; i++) questionCards[i].SettleAt(questionCards.Count - 1 - i, 0.5f);
        yield return card.Fly(300, 0, 0, () =>
        {
            // Done at the top of the flight, so that the card comes down in front of the others.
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
