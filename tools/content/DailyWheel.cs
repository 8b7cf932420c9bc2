using System.Globalization;
using System.Text.Json;
using Zelta;

namespace Lumo.Content;

/// <summary>The letters that the game, with its remote defaults, puts on the wheel for the words of daily games.</summary>
public sealed class DailyWheel
{
    private static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true };

    private readonly List<char> _weightedLetters;
    private readonly WheelExtraLetterPackages _packages;
    private readonly string? _schedule;

    public DailyWheel(string resources, string alphabet, string weights)
    {
        var exponent = float.Parse(ContentCheck.RemoteDefault(resources, "letterweight_expcoeff") ?? "1", CultureInfo.InvariantCulture);
        _weightedLetters = InputModule.WeightedLetters(new() { letters = alphabet, letterWeights = weights }, exponent);
        _packages = JsonSerializer.Deserialize<WheelExtraLetterPackages>(ContentCheck.RemoteDefault(resources, "wheel_extra_letter_packs") ?? "{}", WithFields) ?? new();
        _schedule = ContentCheck.RemoteDefault(resources, "wheel_extra_letters_daily");
    }

    /// <summary>The word's own letters, followed by the extra ones.</summary>
    public string LettersOf(string word, int gameId)
    {
        var count = _packages.For(gameId, _schedule)?.CountFor(word.Length) ?? 0;
        return word + InputModule.OtherLetters(word, count, _weightedLetters, new Random(InputModule.SeedOf(word)).Next);
    }

    /// <summary>Whether a word can be spelled on a wheel, where each letter can be taken once.</summary>
    public static bool Spells(string letters, string word) => word.All(letter => word.Count(letter) <= letters.Count(letter));
}
