namespace Zelta;

/// <summary>A clue as the cards know it; each word has one.</summary>
public sealed class QuestionData
{
    public string questionString = "";

    /// <summary>The word that it asks for.</summary>
    public Word releatedWord = null!;
}
