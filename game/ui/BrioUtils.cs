using System.Globalization;
using System.Text;
using Lumo;

/// <summary>The game's toolbox. This part of it knows languages and writes numbers and texts.</summary>
public static partial class BrioUtils
{
    private const char NoBreakSpace = '\u00A0';

    /// <summary>The chosen language is read from the right.</summary>
    public static bool IsItWeirdLanguage() => PlayerPrefsManager.GetLang() is "Arabic" or "Hebrew";

    public static bool IsItArabic() => PlayerPrefsManager.GetLang() == "Arabic";

    /// <summary>The chosen language writes without spaces.</summary>
    public static bool IsItJaponic()
    {
        var language = PlayerPrefsManager.GetLang().ToLowerInvariant();
        return language.Contains("japan") || language == "chinese";
    }

    /// <summary>The rules by which a language of the list writes capitals; English ones if it is not there.</summary>
    public static CultureInfo GetCultureInfo(string langName)
    {
        var id = LanguageSelectScript.languages?.LastOrDefault(language => language.name == langName)?.id;
        return Culture(id) ?? CultureInfo.GetCultureInfo("en");
    }

    /// <summary>A text in capitals, as the chosen language writes them.</summary>
    public static string Upper(string text) => text.ToUpper(GetCultureInfo(PlayerPrefsManager.GetLang()));

    /// <summary>The chosen language's culture; the device's for one without any.</summary>
    public static CultureInfo GetCultureInfo() => Culture(PlayerPrefsManager.GetLang().ToLowerInvariant() switch
    {
        "afrikaans" => "af-ZA",
        "albanian" => "sq-AL",
        "arabic" => "ar-SA",
        "azerbaijani" => "az-Latn-AZ",
        "bulgarian" => "bg-BG",
        "czech" => "cs-CZ",
        "danish" => "da-DK",
        "dutch" => "nl-NL",
        "english" => "en-US",
        "finnish" => "fi-FI",
        "french" => "fr-FR",
        "german" => "de-DE",
        "greek" => "el-GR",
        "hebrew" => "he-IL",
        "hungarian" => "hu-HU",
        "icelandic" => "is-IS",
        "indonesian" => "id-ID",
        "italian" => "it-IT",
        "japanase" => "ja-JP",
        "kazakh" => "kk-KZ",
        "latvian" => "lv-LV",
        "lithuanian" => "lt-LT",
        "malay" => "ms-MY",
        "norwegian" => "nb-NO",
        "polish" => "pl-PL",
        "portuguese" => "pt-BR",
        "portugueseportugual" => "pt-PT",
        "romanian" => "ro-RO",
        "russian" => "ru-RU",
        "serbocroatian" => "hr-HR",
        "slovak" => "sk-SK",
        "slovenian" => "sl-SI",
        "spanish" => "es-ES",
        "swedish" => "sv-SE",
        "turkish" => "tr-TR",
        "ukrainian" => "uk-UA",
        _ => null,
    }) ?? Culture(Services.Device.Locale.Replace('_', '-')) ?? CultureInfo.InvariantCulture;

    private static CultureInfo? Culture(string? name)
    {
        try
        {
            return name is null ? null : CultureInfo.GetCultureInfo(name, predefinedOnly: true);
        }
        catch (CultureNotFoundException)
        {
            return null;
        }
    }

    /// <summary>Sets a text's letters apart; tags in angle brackets stay whole.</summary>
    public static string AddSpaces(string str)
    {
        var spaced = str.AddSpaces();
        return spaced.Length > str.Length && spaced[^1] == NoBreakSpace ? spaced[..^1] : spaced;
    }

    /// <summary>Gives Japanese and Chinese texts places to break, never inside a tag.</summary>
    public static string PutNoWidthSpaces(string str)
    {
        if (!IsItJaponic()) return str;
        var result = new StringBuilder(str.Length + str.Length / 10 + 5);
        var (tag, lastTag) = (-1, (Start: 0, End: 0));
        for (var i = 0; i < str.Length; i++)
        {
            if (str[i] == '<') tag = result.Length;
            result.Append(str[i]);
            // Earlier spaces push the next one a letter forward each: it may meet the tag before it.
            if (str[i] == '>') (tag, lastTag) = (-1, (tag, result.Length));
            else if (tag < 0 && i > 0 && i % 10 == 0 && str[i] is not ('%' or '@'))
                result.Insert(i + 1 > lastTag.Start && i + 1 < lastTag.End ? lastTag.End : i + 1, ' ');
        }
        return result.ToString();
    }

    /// <summary>Plain digits, without separators in every language.</summary>
    public static string SeperateThausand(int val) => val.ToString(CultureInfo.InvariantCulture);

    /// <summary>The text for use within a link.</summary>
    public static string MyEscapeURL(string url)
    {
        const string reserved = "@&;:<>=?'/\\!#%+$,{}|^[]\"`";
        var result = new StringBuilder(url.Length * 2);
        foreach (var one in Encoding.UTF8.GetBytes(url))
            if (one is <= 0x20 or > 0x7E || reserved.Contains((char)one)) result.Append(CultureInfo.InvariantCulture, $"%{one:x2}");
            else result.Append((char)one);
        return result.ToString();
    }

    /// <summary>A random number from the minimum up to the maximum, cut to a multiple of the step.</summary>
    public static int GetRandomByStep(int min, int max, int step) => step == 0 ? 0 : Dice.Range(min, max) / step * step;

    /// <summary>Rounded up to a multiple of the factor.</summary>
    public static int RoundIntegerToDecimalFactor(int baseAmount, float factor) =>
        (int)MathF.Round((int)MathF.Ceiling(baseAmount / factor) * factor);

    public static void ShuffleArray<T>(T[] arr) => arr.Shuffle();

    /// <summary>Shuffles in the order that belongs to the seed; the generator is random again afterwards.</summary>
    public static void ShuffleList<T>(List<T> arr, int seed)
    {
        Dice.Seed(seed);
        arr.Shuffle();
        Dice.Unseed();
    }
}
