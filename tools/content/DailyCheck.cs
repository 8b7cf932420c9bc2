/*
 * Tests the daily games of one language and yields a line of text for each broken rule instead of
 * throwing, so one run can report them all. Run looks at the whole list first, then at each
 * category, and hands Game the words of the entire category, because a rival answer may come from
 * another game. Both are iterators: nothing is tested until the caller enumerates the result.
 */
namespace Lumo.Content;

/// <summary>The rules of a language's daily games. A player sees only the category, the length and the wheel, and one answer must follow from them.</summary>
public static class DailyCheck
{
    public const int LeastGames = 200, LeastCategories = 50, MostGamesOfCategory = 4, WordsOfGame = 6;

    /// <summary>Every rule that the games break.</summary>
    public static IEnumerable<string> Run(IReadOnlyList<DailyFile.Game> games, string alphabet, DailyWheel wheel)
    {
        var categories = games.GroupBy(game => game.Category).ToList();
        if (games.Count < LeastGames) yield return $"only {games.Count} of at least {LeastGames} games";
        if (categories.Count < LeastCategories) yield return $"only {categories.Count} of at least {LeastCategories} categories";
        if (games.DistinctBy(game => game.Id).Count() < games.Count) yield return "two games have the same number";
        foreach (var category in categories)
        {
            if (category.Count() > MostGamesOfCategory) yield return $"{category.Key}: {category.Count()} games instead of at most {MostGamesOfCategory}";
            // Repeats are kept here, so the count below finds a word used twice in one game as
            // well as in two.
            var all = category.SelectMany(game => game.Words.Split(',')).ToList();
            foreach (var twice in all.CountBy(word => word).Where(pair => pair.Value > 1)) yield return $"{category.Key}: {twice.Key} comes twice";
            foreach (var game in category)
                foreach (var problem in Game(game, all, alphabet, wheel))
                    yield return $"game {game.Id}: {problem}";
        }
    }

    private static IEnumerable<string> Game(DailyFile.Game game, List<string> wordsOfCategory, string alphabet, DailyWheel wheel)
    {
        // If the id can't be parsed, it becomes 0 and the word tests still go on with it.
        if (!int.TryParse(game.Id, out var id) || id < DailyFile.FirstId) yield return $"{game.Id} is not a number from {DailyFile.FirstId}";
        var words = game.Words.Split(',');
        if (words.Length != WordsOfGame) yield return $"{words.Length} words instead of {WordsOfGame}";
        if (!DailyFile.Fits(words)) yield return $"{game.Words} don't fit on the board";
        var clue = new Clue(Id: 0, game.Category, Difficulty: 0, Theme: "");
        foreach (var word in words)
        {
            // Both limits are themselves allowed. A word that fails is left out of the clue and
            // wheel tests.
            if (word.Length is < ContentCheck.ShortestWord or > ContentCheck.LongestWord || !word.All(alphabet.Contains))
            {
                yield return $"{word} can't be played";
                continue;
            }
            if (clue.Shows(word)) yield return $"{word}: its category shows the answer";
            var letters = wheel.LettersOf(word, id);
            // Only words of equal length compete, since the player sees the length. An anagram is
            // always caught: the wheel for STEAL holds all its letters and so spells LEAST too.
            foreach (var rival in wordsOfCategory.Where(other => other != word && other.Length == word.Length && DailyWheel.Spells(letters, other)))
                yield return $"{word}: its wheel {letters} also spells {rival}";
        }
    }
}
