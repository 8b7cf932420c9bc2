using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;
using Zelta;

/// <summary>
/// What every letter wheel needs to know: it holds the letters of the word that is asked for, and some that are not in it.
/// The same word always gets the same ones.
/// </summary>
public abstract class InputModule : Component
{
    private const int SeedBase = 3452;

    private WheelExtraLetterPackage? _extraLetterPackage;

    /// <summary>The alphabet, each letter as often as it may be drawn.</summary>
    private List<char> _weightedLetterArray = [];

    protected static Level game => GameController.game!;

    /// <summary>A word is asked for: the wheel is built for it.</summary>
    public void ChangeContent(Word word)
    {
        game.letters = word.word;
        game.currentSelectedWord = word;
        OnInputWordsChange(word);
    }

    protected abstract void OnInputWordsChange(Word word);

    /// <summary>Adds letters that are not in the word to those of the level.</summary>
    protected void AddOtherLetters(Word word)
    {
        Dice.Seed(SeedOf(word.word));
        if (_weightedLetterArray.Count == 0 && LanguageSelectScript.GetCurrentLang() is { } language)
            _weightedLetterArray = WeightedLetters(language, RC.letterweight_expcoeff.GetFloatValue());
        game.letters += OtherLetters(word.word, CountFor(word), _weightedLetterArray, Dice.Range);
    }

    /// <summary>The seed from which a word's other letters are drawn.</summary>
    public static int SeedOf(string word) => SeedBase + word.Sum(static letter => letter) + word.Length;

    /// <summary>Draws so many letters that are not in the word.</summary>
    /// <param name="range">A random number from its first argument up to, but not, its second.</param>
    public static string OtherLetters(string word, int count, List<char> weightedLetters, Func<int, int, int> range)
    {
        var letters = weightedLetters.FindAll(letter => !word.Contains(letter));
        var drawn = "";
        while (letters.Count > 0 && drawn.Length < count) drawn += letters[range(0, letters.Count)];
        return drawn;
    }

    private int CountFor(Word word)
    {
        if (RC.additional_letter_v2.GetBoolValue() && word.questionDifficulty != -1) return word.questionDifficulty;
        _extraLetterPackage ??= WheelExtraLetterController.instance.GetPackage(GameController.NumberOf(game));
        return _extraLetterPackage?.CountFor(word.length) ?? 0;
    }

    /// <summary>Each letter as often as its weight says, raised to an exponent from 1 to 2 and rounded up.</summary>
    public static List<char> WeightedLetters(Language language, float exponent)
    {
        List<char> letters = [];
        foreach (var (letter, weight) in language.letters.Zip(language.letterWeights))
            letters.AddRange(Enumerable.Repeat(letter, (int)MathF.Ceiling(MathF.Pow(weight - '0', Math.Clamp(exponent, 1, 2)))));
        return letters;
    }
}
