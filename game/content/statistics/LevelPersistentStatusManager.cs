using System.Collections;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>
/// Counts what happens in the level that the player is at: time, hints and answers. The counts survive a restart, go with
/// the event at the level's end, and the first six levels decide how hard the others are in two languages.
/// </summary>
public sealed class LevelPersistentStatusManager : Kept<LevelPersistentStatusManager>
{
    private const int HintCost = 100;
    private const int MegaHintCost = 351;

    /// <summary>So many first levels are looked at.</summary>
    private const int LevelsSorted = 6;

    private LevelPersistentStatus _status = new();
    private Routine? _timer;

    protected override void OnCreate() => ReloadData();

    protected override void OnPause(bool paused)
    {
        if (paused) SaveData();
    }

    protected override void OnQuit() => SaveData();

    public void SaveData() => PlayerPrefsManager.SetLevelStatus(TavikJson.Serialize(_status));

    public void ReloadData()
    {
        if (PlayerPrefsManager.GetLevelStatus() == "") SaveData();
        var stored = TavikJson.ConvertTo<LevelPersistentStatus>(TavikJson.DeserializeOrNone(PlayerPrefsManager.GetLevelStatus()));
        // A copy from the cloud may hold anything.
        if (stored?.userDifficultySegmentationData.Length == _status.userDifficultySegmentationData.Length) _status = stored;
    }

    public void BeginAnew()
    {
        StopTimer();
        _status = new();
    }

    // ---- during a level ----------------------------------------------------------------------------------------

    /// <summary>A level of the player's own progress begins, or goes on after a restart. The number counts all levels ever played.</summary>
    public void StartLevel(int level)
    {
        if (level != _status.currentPlayingLevel)
        {
            _status = new() { currentPlayingLevel = level, userDifficultySegmentationData = _status.userDifficultySegmentationData };
            SaveData();
        }
        ResumeLevel();
    }

    public void PauseLevel() => StopTimer();

    public void ResumeLevel()
    {
        StopTimer();
        _timer = StartRoutine(CountSeconds());
    }

    public void StopTimer()
    {
        _timer?.Stop();
        _timer = null;
    }

    public void FoundWord(bool isCorrect)
    {
        if (isCorrect) _status.correctAnswers++;
        else _status.wrongAnswers++;
        _status.accuracy = _status.correctAnswers / (_status.correctAnswers + _status.wrongAnswers);
    }

    public void HintUsed(bool isMegahint) => _status.hintCosts += isMegahint ? MegaHintCost : HintCost;

    private IEnumerator CountSeconds()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            _status.levelTime++;
        }
    }

    // ---- at its end --------------------------------------------------------------------------------------------

    public void CompleteLevelNormal()
    {
        var level = _status.currentPlayingLevel;
        if (level is >= 1 and <= LevelsSorted)
        {
            var features = _status.userDifficultySegmentationData;
            features[level - 1] = _status.levelTime;
            features[level - 1 + LevelsSorted] = _status.hintCosts;
            features[level - 1 + 2 * LevelsSorted] = _status.accuracy;
        }
        StopTimer();
        SaveData();
        Analytics.LogLevelEndEvent(Mode, level, true, _status.levelTime,
            [new("hint", _status.hintCosts), new("accuracy", _status.accuracy), new("language", PlayerPrefsManager.GetLang())]);
    }

    public void CompleteLevelDaily()
    {
        var day = MenuController.dailyCurrentPlayingDate;
        var first = PlayerPrefsManager.GetCurrentDailyMetaStar(day.Day, day.Month, day.Year) == -1;
        Analytics.LogLevelEndEvent(Mode, first ? 1 : 2, true, 0, [new("language", PlayerPrefsManager.GetLang())]);
    }

    private static string Mode => $"{v2Gameplay.BoardController.instance?.game?.mode}".ToLowerInvariant();

    // ---- how hard the levels shall be --------------------------------------------------------------------------

    /// <summary>Decides, once the first levels are finished, whether the player gets slower or faster levels.</summary>
    public UserDifficultySegmentation GetUserDifficultySetting()
    {
        if (DifficultyClassifier.Of(PlayerPrefsManager.GetLang()) is not { } classifier) return UserDifficultySegmentation.NONE;
        var level = _status.currentPlayingLevel;
        switch (PlayerPrefsManager.GetUserDifficultySegmentation())
        {
            case UserDifficultySegmentation.NONE when level >= 2:
                PlayerPrefsManager.SetUserDifficultySegmentation(UserDifficultySegmentation.INVALID);
                break;
            case UserDifficultySegmentation.NONE when level == 1:
                PlayerPrefsManager.SetUserDifficultySegmentation(UserDifficultySegmentation.INPROGRESS);
                break;
            case UserDifficultySegmentation.INPROGRESS when level > LevelsSorted:
                PlayerPrefsManager.SetUserDifficultySegmentation(Classify(classifier));
                break;
        }
        return PlayerPrefsManager.GetUserDifficultySegmentation();
    }

    private UserDifficultySegmentation Classify(DifficultyClassifier classifier)
    {
        var features = _status.userDifficultySegmentationData;
        if (features.Contains(LevelPersistentStatus.Missing)) return UserDifficultySegmentation.INVALID;
        var slow = classifier.IsSlow(features);
        Analytics.LogEvent(slow ? "slow_segment" : "fast_segment");
        return slow ? UserDifficultySegmentation.EASY : UserDifficultySegmentation.HARD;
    }
}
