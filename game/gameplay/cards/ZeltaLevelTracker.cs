using System.Collections;
using System.Globalization;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;
using v2Gameplay;

/// <summary>
/// Notes for each clue how long the player looked at it, and how many hints, changes of card and wrong words it took. The
/// notes outlive a level that is left, and are reported when it is solved.
/// </summary>
public sealed class ZeltaLevelTracker : Component
{
    private const string LevelIdKey = "zelta_level_tracker_levelid";
    private const string LevelDataKey = "zelta_level_tracker_leveldata";
    private const int NoLevel = -1000;

    /// <summary>The longest parameter that a report may have.</summary>
    private const int LongestLine = 100;

    /// <summary>The notes of one clue.</summary>
    [JsonSerializable]
    public sealed class WordData
    {
        /// <summary>The clue's id.</summary>
        public int q;

        /// <summary>Game seconds.</summary>
        public int d;

        /// <summary>Hints.</summary>
        public int h;

        /// <summary>Changes to another card.</summary>
        public int n;

        /// <summary>Wrong words.</summary>
        public int f;
    }

    private List<WordData> _wordsData = [];
    private Word? _currentWord;

    /// <summary>Null before the level starts and after its end.</summary>
    private Level? _game;

    protected override void OnStart()
    {
        if (GameController.game is not { mode: not GameMode.DAILY } level)
        {
            Destroy();
            return;
        }
        _game = level;
        GameController.instance!.onGameEnd += OnGameEnd;
        Load();
        StartRoutine(UpdateRoutine());
    }

    private IEnumerator UpdateRoutine()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            Count(static data => data.d++);
        }
    }

    public void ChangeCurrentWord(Word word) => _currentWord = word;

    public void HintUsed() => Count(static data => data.h++);

    public void NextCardUsed() => Count(static data => data.n++);

    public void WordFail() => Count(static data => data.f++);

    private void Count(Action<WordData> raise)
    {
        if (_currentWord is not { questionId: var id }) return;
        var data = _wordsData.Find(data => data.q == id);
        if (data is null) _wordsData.Add(data = new() { q = id });
        raise(data);
    }

    // ---- between two visits ------------------------------------------------------------------------------------

    private void Load()
    {
        if (Preferences.GetInt(LevelIdKey, NoLevel) != GameController.NumberOf(_game!)) return;
        try
        {
            _wordsData = TavikJson.Deserialize<List<WordData>>(Preferences.GetString(LevelDataKey)) ?? [];
        }
        catch (FormatException error)
        {
            Journal.Warning($"The notes on this level can't be read: {error.Message}");
        }
    }

    // Also called before the program closes.
    protected override void OnPause(bool paused)
    {
        if (paused) Save();
    }

    protected override void OnDestroy() => Save();

    private void Save()
    {
        if (_game is null) return;
        Preferences.SetInt(LevelIdKey, GameController.NumberOf(_game));
        Preferences.SetString(LevelDataKey, TavikJson.Serialize(_wordsData));
    }

    // ---- the report --------------------------------------------------------------------------------------------

    private void OnGameEnd(Level level)
    {
        List<EventParam> parameters =
        [
            new("language", PlayerPrefsManager.GetLang()), new("gameid", level.id),
            new("level", PlayerPrefsManager.GetTotalPlayedLevelCount().ToString(CultureInfo.InvariantCulture)),
        ];
        foreach (var line in Lines(_wordsData)) parameters.Add(new($"line{parameters.Count - 3}", line));
        Analytics.LogEvent("question_logs", [.. parameters]);
        _game = null;
        Preferences.Delete(LevelIdKey);
        Preferences.Delete(LevelDataKey);
    }

    /// <summary>Whole entries, as many in a line as fit.</summary>
    internal static List<string> Lines(List<WordData> notes)
    {
        List<string> lines = [];
        foreach (var data in notes)
        {
            var entry = string.Create(CultureInfo.InvariantCulture, $"{data.q},{data.d},{data.h},{data.n},{data.f}");
            // Each entry once had a mark behind it, which counts.
            if (lines.Count > 0 && lines[^1].Length + entry.Length + 2 <= LongestLine) lines[^1] += "#" + entry;
            else lines.Add(entry);
        }
        return lines;
    }
}
