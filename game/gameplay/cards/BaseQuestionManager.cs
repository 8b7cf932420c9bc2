using System.Collections;
using Lumo;

namespace Zelta;

/// <summary>The stack of clue cards: what ordinary levels and daily puzzles have in common.</summary>
public abstract class BaseQuestionManager : Component
{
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

    /// <summary>A letter has been shown.</summary>
    /// <param name="track">By a hint that the player asked for.</param>
    public abstract void HintUsed(bool track);

    public abstract void NextQuestionDisable();

    public abstract void NextQuestionEnable();

    /// <summary>The top card; none when the stack is empty.</summary>
    public virtual QuestionCard? GetCurrentQuestionCardObject() => null;

    /// <summary>The top card's word.</summary>
    public abstract Word GetSelectedWord();

    /// <summary>Brings a clue's card to the top.</summary>
    public abstract void GetQuestionCardFromBack(QuestionData data);

    /// <summary>The player leaves: the cards slide out.</summary>
    public abstract void BackButtonClicked();

    /// <summary>A routine: rockets have shown letters.</summary>
    public abstract IEnumerator RocketUsed();
}
