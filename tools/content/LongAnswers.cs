namespace Lumo.Content;

/// <summary>The journey's second half asks for longer words.</summary>
/// <param name="Letters">An answer of at least so many letters is long.</param>
/// <param name="Percent">The least share of long answers in each section.</param>
public sealed record LongAnswers(int Letters, int Percent)
{
    public const int FirstLevel = 161;

    /// <summary>How many each board gets. Three can run across a board of five rows; more would shrink its cells.</summary>
    public const int OnBoard = 3;

    /// <summary>Arabic writes no short vowels, so its words have fewer letters.</summary>
    public static LongAnswers Of(string language) => language == "arabic" ? new(Letters: 5, Percent: 30) : new(Letters: 6, Percent: 40);

    public bool IsLong(string word) => word.Length >= Letters;
}
