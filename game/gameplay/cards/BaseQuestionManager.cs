using System.Collections;
using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

namespace Zelta;

/// <summary>The stack of clue cards: what ordinary levels and daily puzzles have in common.</summary>
public abstract class BaseQuestionManager : Component
{
    /// <summary>Up to this level there are no buttons for the next card yet.</summary>
    private const int LastLevelWithoutNext = 3;

    /// <summary>How far the cards move down on a wide screen.</summary>
    private const float WideShift = 24;

    /// <summary>How long the wheel rests after a find, and after a change of card.</summary>
    protected const float FoundPause = 1.8f;
    protected const float ChangePause = 0.8f;

    private float _lowered;
    private Node _area = null!;
    private Node _next = null!;

    /// <summary>The word whose cells are lit up.</summary>
    public Word? lastSelectedWord;

    /// <summary>The player may ask for another card.</summary>
    public bool nextQuestionAvailable;

    public ZeltaLevelTracker? levelTracker;

    /// <summary>The clue that the start, the player or a tap on the board has brought to the top last; a find leaves it.</summary>
    public QuestionData? currentShownQuestion;

    /// <summary>The stack, its top card last.</summary>
    public List<QuestionCard> questionCards = [];

    /// <summary>The board may give hints.</summary>
    public bool useHintAvailable = true;

    protected static Level Game => GameController.game!;

    protected override void OnBuild()
    {
        Node.Add(new Node("Tap", Rect.Fill) { new BrioButton(ClickQuestionArea) { disableEventTrigger = true, avoidMulticlickTime = 0.3f } });
        Node.Add(new Node("Cards", Rect.Fill) { TakesTouches = false }.Out(out _area));
        var face = new ButtonStyle(new Surface(Look.Set.Tile.Mix(Look.White, 0.88f)), Look.Set.Tile);
        Node.Add(new Node("NextButton", Rect.At(618, 40, 56, 56))
        {
            new Button(face, ClickNextCardButton) { LineIcon = "next", IconSize = 32, Radius = 20 },
        }.Hidden().Out(out _next));
    }

    protected override void OnCreate() => NextQuestionDisable();

    protected override void OnStart()
    {
        Stage.Resized += Stand;
        Stand();
    }

    protected override void OnDestroy() => Stage.Resized -= Stand;

    /// <summary>On wide screens the cards stand lower, like the board.</summary>
    private void Stand()
    {
        var lowered = StandardNarrowScreenScript.GetScreenType() == ScreenType.WIDE ? WideShift : 0;
        Node.AnchoredPosition += new System.Numerics.Vector2(0, _lowered - lowered);
        _lowered = lowered;
    }

    /// <summary>Makes a card for each word, the first one's on top.</summary>
    protected void Deal(List<Word> open)
    {
        questionCards = [];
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

    // ---- what others ask ---------------------------------------------------------------------------------------

    /// <summary>A letter has been shown.</summary>
    /// <param name="track">By a hint that the player asked for.</param>
    public abstract void HintUsed(bool track);

    /// <summary>The top card; null when the stack is empty.</summary>
    public QuestionCard? GetCurrentQuestionCardObject() => questionCards.LastOrDefault();

    /// <summary>The top card's word.</summary>
    public Word GetSelectedWord() => questionCards[^1].questionData.releatedWord;

    /// <summary>A routine: rockets have shown letters.</summary>
    public IEnumerator RocketUsed()
    {
        yield return Wait.Seconds(2);
        foreach (var card in questionCards) card.CheckBigCellWord();
    }

    public void NextQuestionEnable()
    {
        nextQuestionAvailable = GameController.NumberOf(Game) > LastLevelWithoutNext && questionCards.Count > 1;
        _next.Active = nextQuestionAvailable;
    }

    public void NextQuestionDisable()
    {
        nextQuestionAvailable = false;
        if (questionCards.Count < 2) _next.Active = false;
    }

    /// <summary>The player leaves: the cards slide out.</summary>
    public void BackButtonClicked()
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

    /// <summary>The player asks for the next card.</summary>
    public abstract void OnNextCardUsed();

    /// <summary>Brings a clue's card to the top.</summary>
    public abstract void GetQuestionCardFromBack(QuestionData data);
}
