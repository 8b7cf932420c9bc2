/*
 * Runs the stack of clue cards from the deal until the last word is found. The top card is the
 * last entry of questionCards, and currentShownQuestion is set along with it whenever another card
 * comes up. HandleNewGame deals the open words and asks the first question; after that each find
 * starts FoundAnim, which takes out the solved cards and asks the next. A card change only
 * reorders the list. Restack must follow a change of the list, since it brings the nodes into the
 * same order.
 */
using System.Collections;
using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

namespace Zelta;

/// <summary>The clue cards of a daily game: in the order of its words, each with the time bar. They change places at once.</summary>
public sealed class DailyQuestionManager : BaseQuestionManager
{
    protected override void OnStart()
    {
        base.OnStart();
        StartRoutine(HandleNewGame());
    }

    private IEnumerator HandleNewGame()
    {
        yield return null;
        Prepare(Game);
        WordController.instance!.onWordFound += OnWordFound;
        if (GetCurrentQuestionCardObject() is not { } first) yield break;
        currentShownQuestion = first.questionData;
        InputModuleInitializer.activeModule!.ChangeContent(GetSelectedWord());
        yield return Wait.Seconds(1);
        // A quick player may have solved it by now.
        if (GetCurrentQuestionCardObject() == first)
        {
            GetSelectedWord().Select(firstWord: true, isComingFromFound: false);
            first.ShowBigQuestionCells();
        }
        yield return Wait.Seconds(1);
        NextQuestionEnable();
    }

    public void Prepare(Level level)
    {
        // Words already found get no card: a level of eight words with three found starts with
        // five cards.
        Deal(level.words.FindAll(static word => !word.found));
        // Without a timer instance the argument isn't evaluated either, so the cards then get no
        // time bar at all.
        foreach (var card in questionCards) DailyQuestionTimer.instance?.dailyQuestionTimerImages.Add(card.AddTimeBar());
    }

    // ---- after a find ------------------------------------------------------------------------------------------

    private void OnWordFound(Word word, SkiaSharp.SKColor color, bool isMe, bool fromPreview)
    {
        NextQuestionDisable();
        v2Gameplay.WheelController.instance!.DisableWheelInput(FoundPause);
        StartRoutine(FoundAnim());
    }

    private IEnumerator FoundAnim()
    {
        GetCurrentQuestionCardObject()?.CheckBigCellWord();
        // The last card stays until the level has gone.
        if (questionCards.Count == 1) yield return Wait.Seconds(2);
        // FindAll returns a list of its own, so removing from questionCards inside the loop is
        // allowed. It takes out every solved card, wherever it lies in the stack.
        foreach (var solved in questionCards.FindAll(static card => card.questionData.releatedWord.found))
        {
            questionCards.Remove(solved);
            solved.Node.Active = false;
        }
        Restack();
        // Repeated because the two seconds given to a last card leave time for a pending
        // NextQuestionEnable to run.
        NextQuestionDisable();
        yield return Wait.Seconds(0.6f);
        // AskTopCard indexes the last card and would throw on an empty list. Ending here also
        // leaves the next card disabled.
        if (questionCards.Count == 0) yield break;
        AskTopCard(afterFind: true);
        yield return Wait.Seconds(1.4f);
        NextQuestionEnable();
    }

    /// <summary>
    /// Needs at least one card; both callers check the count first.
    /// </summary>
    private void AskTopCard(bool afterFind)
    {
        currentShownQuestion = questionCards[^1].questionData;
        GetSelectedWord().Select(firstWord: false, afterFind);
        InputModuleInitializer.activeModule!.ChangeContent(GetSelectedWord());
    }

    // ---- another card ------------------------------------------------------------------------------------------

    /// <summary>The top card goes to the back.</summary>
    public override void OnNextCardUsed()
    {
        v2Gameplay.WheelController.instance!.DisableWheelInput(ChangePause);
        useHintAvailable = false;
        Invoke(() => useHintAvailable = true, 2);
        if (questionCards.Count > 1)
        {
            // [A, B, C] with C on top becomes [C, A, B]: B is asked next, then A, then C again.
            Reorder([questionCards[^1], .. questionCards[..^1]]);
            AskTopCard(afterFind: false);
            NextQuestionDisable();
            Invoke(NextQuestionEnable, 0.5f);
        }
        Analytics.LogEvent("nextcard_used");
    }

    /// <summary>
    /// Brings the card of the given question to the top while the others keep their order: asking
    /// for A turns [A, B, C] into [B, C, A]. The question must belong to a card still in the stack.
    /// Unlike AskTopCard, this selects no word.
    /// </summary>
    public override void GetQuestionCardFromBack(QuestionData data)
    {
        var target = questionCards.Find(card => card.questionData == data)!;
        Reorder([.. questionCards.Where(card => card != target), target]);
        currentShownQuestion = data;
    }

    private void Reorder(List<QuestionCard> cards)
    {
        questionCards = cards;
        Restack();
        SoundManager.instance.PlayCardChanging();
    }

    private void Restack()
    {
        foreach (var (i, card) in questionCards.Index())
        {
            // Going from back to top, each card becomes the last sibling in turn, so the top card
            // ends up last. Of three cards the first jumps to place 2 and the top one to place 0.
            card.Node.SetAsLastSibling();
            card.JumpTo(questionCards.Count - 1 - i);
        }
        GetCurrentQuestionCardObject()?.ShowBigQuestionCells();
    }

    // ---- what others ask ---------------------------------------------------------------------------------------

    public override void HintUsed(bool track)
    {
        GetCurrentQuestionCardObject()?.CheckBigCellWord();
        Analytics.LogEvent("daily_hint_used");
    }
}
