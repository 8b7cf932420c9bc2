using Brio.Tavik.GameData;
using v2Gameplay;

namespace Zelta;

/// <summary>In which order the words of a level are asked.</summary>
public sealed partial class QuestionManager
{
    private const int FewWords = 6;

    private static List<Word> Order(Level level)
    {
        if (TestMode.ModeType == TestModeTypes.UNCROSSED) return Interleaved(level.words);
        var order = RC.next_word_behaviour.GetIntValue() switch
        {
            1 => Chain(level.words, crossing: true),
            2 => Chain(level.words, crossing: false),
            _ => level.words,
        };
        // What is found goes behind, so that the first one is a clue to ask.
        var found = order.TakeWhile(static word => word.found).ToList();
        if (found.Count == order.Count) return order;
        order.RemoveRange(0, found.Count);
        order.AddRange(found);
        return order;
    }

    /// <summary>By turns from the first and the second half, which stand in two columns.</summary>
    private static List<Word> Interleaved(List<Word> words)
    {
        if (words.Count < FewWords) return words;
        var half = (words.Count + 1) / 2;
        return [.. Enumerable.Range(0, words.Count).Select(i => words[i / 2 + (i % 2 == 0 ? 0 : half)])];
    }

    /// <summary>Each word is followed by one that crosses it, or by one that doesn't.</summary>
    private static List<Word> Chain(List<Word> words, bool crossing)
    {
        List<Word> order = [GetTopLeftWord(words)];
        while (order.Count < words.Count)
        {
            var left = words.FindAll(word => !order.Contains(word));
            order.Add(left.Find(word => IsCrossword(order[^1], word) == crossing) ?? left[^1]);
        }
        return order;
    }

    private static bool IsCrossword(Word one, Word other) => one.cells.Intersect(other.cells).Any();

    /// <summary>The highest of the words that begin in the first column.</summary>
    private static Word GetTopLeftWord(List<Word> words) => words.Where(static word => word.X == 0).MinBy(static word => word.Y) ?? words[0];
}
