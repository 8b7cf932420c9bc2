using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;
using v2Gameplay;

/// <summary>Notes which words the player tries in a normal level and reports them at its end. The notes survive a restart.</summary>
public sealed class WordLogger : SceneSingleton<WordLogger>
{
    private const string DataKey = "word_logger_last_data";
    private const string SessionKey = "word_logger_session_count";

    /// <summary>Marks that the player went on in a later session.</summary>
    private const string NewSession = "S";

    /// <summary>How long the words of an event may be together, and each of its two parts.</summary>
    private const int LongestText = 200;
    private const int LongestPart = 100;

    private readonly List<string> _words = [];
    private Parameters _parameters = new();
    private int[] _lengths = [];

    /// <summary>Its remote values. Without them nothing is noted.</summary>
    [JsonSerializable]
    public sealed class Parameters
    {
        public int isActive;
        public int invalidInput;
        public int extraWord;
        public string inputLength = "";
        public int maxWordCount;
    }

    protected override void OnStart()
    {
        instance = this;
        _parameters = RemoteConfigManager.GetJsonClass(RC.word_log_parameters, _parameters);
        _lengths = [.. _parameters.inputLength.Split(',').Select(text => ContentJson.Whole(text))];
        _words.AddRange(Preferences.GetString(DataKey).Split(',', StringSplitOptions.RemoveEmptyEntries));
        if (_words.Count > 0 && SessionTracker.GetSessionCount() != Preferences.GetInt(SessionKey)) _words.Add(NewSession);
    }

    public void WordSubmitted(string input) => Add(input, wanted: true);

    public void ExtraWordSubmitted(string input) => Add(input, _parameters.extraWord != 0);

    public void InvalidInputSubmitted(string input) => Add(input, _parameters.invalidInput != 0);

    /// <summary>Marks between the words where the player took a hint.</summary>
    public void HintUsed() => Note("?");

    /// <summary>Marks between the words where the player took the hammer.</summary>
    public void HammerUsed() => Note("*");

    private void Add(string input, bool wanted)
    {
        if (wanted && _lengths.Contains(input.Length) && !_words.Contains(input)) Note(input);
    }

    private void Note(string entry)
    {
        if (_parameters.isActive == 0 || GameController.game?.mode != GameMode.NORMAL) return;
        _words.Add(entry);
        Preferences.SetString(DataKey, string.Join(',', _words));
        Preferences.SetInt(SessionKey, SessionTracker.GetSessionCount());
    }

    /// <summary>Reports what was tried in a finished level.</summary>
    public void LogWordList(Level game)
    {
        if (_parameters.isActive == 0 || _words.Count == 0) return;
        var words = JoinWords();
        List<EventParam> parameters =
            [new("lang", PlayerPrefsManager.GetLang()), new("level", PlayerPrefsManager.GetLevel()), new("seed", Seed(game))];
        parameters.Add(new("words", words[..Math.Min(words.Length, LongestPart)]));
        if (words.Length > LongestPart) parameters.Add(new("words2", words[LongestPart..]));
        Analytics.LogEvent("word_log", [.. parameters]);
        Preferences.SetString(DataKey, "");
    }

    private string JoinWords()
    {
        var length = 0;
        var most = _parameters.maxWordCount == 0 ? 1000 : _parameters.maxWordCount;
        return string.Join(',', _words.Take(most).TakeWhile(word => (length += word.Length + 1) <= LongestText));
    }

    /// <summary>The level's letters: its longest word, then what the others need beyond that.</summary>
    internal static string Seed(Level game)
    {
        var words = game.words.Select(word => word.word).ToArray();
        var longest = words.MaxBy(word => word.Length) ?? "";
        return longest + string.Concat(string.Concat(words).Distinct()
            .Select(letter => new string(letter, words.Max(word => Count(word, letter)) - Count(longest, letter))));

        static int Count(string word, char letter) => word.Count(other => other == letter);
    }
}
