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
        Dice.Seed(SeedBase + word.word.Sum(static letter => letter) + word.word.Length);
        if (_weightedLetterArray.Count == 0 && LanguageSelectScript.GetCurrentLang() is { } language) _weightedLetterArray = WeightedLetters(language, RC.letterweight_expcoeff.GetFloatValue());
        var letters = _weightedLetterArray.FindAll(letter => !word.word.Contains(letter));
        if (letters.Count == 0) return;
        for (var count = CountFor(word); count > 0; count--) game.letters += letters.GetRandomItem();
    }

    private int CountFor(Word word)
    {
        if (RC.additional_letter_v2.GetBoolValue() && word.questionDifficulty != -1) return word.questionDifficulty;
        if ((_extraLetterPackage ??= WheelExtraLetterController.instance.GetPackage(GameController.NumberOf(game))) is not { } package) return 0;
        return word.length switch
        {
            2 => package.x2,
            3 => package.x3,
            4 => package.x4,
            5 => package.x5,
            6 => package.x6,
            7 => package.x7,
            8 => package.x8,
            _ => 0,
        };
    }

    /// <summary>Each letter as often as its weight says, raised to an exponent from 1 to 2 and rounded up.</summary>
    internal static List<char> WeightedLetters(Language language, float exponent)
    {
        List<char> letters = [];
        foreach (var (letter, weight) in language.letters.Zip(language.letterWeights))
            letters.AddRange(Enumerable.Repeat(letter, (int)MathF.Ceiling(MathF.Pow(weight - '0', Math.Clamp(exponent, 1, 2)))));
        return letters;
    }
}
