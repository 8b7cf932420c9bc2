/*
 * Checks what is measured while a level is played: time, hints and accuracy, the difficulty
 * segment worked out from six levels, and the log of tried words. The tests drive
 * LevelPersistentStatusManager and WordLogger as a game would, start, play, end, and let time pass
 * through Stage.Frame. The results are read from the analytics events and from the stored status.
 * An event is reported once and then taken, so each check sees what came after the one before.
 */
using Brio.Tavik.Admin;
using Lumo;
using Xunit;

/// <summary>The counts of a level, the difficulty that follows from them, and the word log.</summary>
public class StatisticsTests
{
    /// <summary>
    /// Five frames of 0.2 seconds make one second of play.
    /// </summary>
    private static void Seconds(int count)
    {
        for (var i = 0; i < count * 5; i++) Stage.Frame(0.2f);
    }

    [Fact]
    public void Counts_survive_a_restart_in_the_middle_of_a_level() => FreshRun.Of(Counts);

    private static void Counts()
    {
        var events = AnalyticsFake.Start();
        PlayerPrefsManager.SetLang("English");
        var status = LevelPersistentStatusManager.instance;
        status.StartLevel(4);
        Seconds(3);
        foreach (var right in new[] { true, true, false, true }) status.FoundWord(right);
        status.HintUsed(false);
        status.HintUsed(true);
        // The pause stores the counts. The wrong word after it is lost when ReloadData reads them
        // back, so accuracy stays at 3 of 4, 0.75.
        Stage.Pause(true);
        status.FoundWord(false);
        status.ReloadData();
        status.StartLevel(4);
        Seconds(2);
        // Time stands still from here on: the duration is 3 + 2 = 5 seconds, without the five that
        // follow.
        status.PauseLevel();
        Seconds(5);
        status.CompleteLevelNormal();
        Assert.Contains("level_advanced mode= id=4 status=1 dur=5 hint=451 accuracy=0.75 language=English", events.Take());
        Assert.StartsWith("""{"levelTime":5,"hintCosts":451,"sessionCount":0,"accuracy":0.75,"type":0,"correctAnswers":3,"wrongAnswers":1,"startingSessionCount":0,"currentPlayingLevel":4,"userDifficultySegmentationData":[-1000""",
            PlayerPrefsManager.GetLevelStatus());
        status.StartLevel(5);
        Assert.Contains("\"levelTime\":0,", PlayerPrefsManager.GetLevelStatus());
        // The new level starts at zero, but the hint costs of the one before stay in the status,
        // as data for the segment.
        Assert.Contains("451", PlayerPrefsManager.GetLevelStatus());

        // A gift code may lead back.
        status.StartLevel(3);
        Seconds(2);
        status.CompleteLevelNormal();
        // No word was tried here; accuracy is then 0 and not the result of dividing by zero.
        Assert.Contains("level_advanced mode= id=3 status=1 dur=2 hint=0 accuracy=0 language=English", events.Take());
    }

    [Theory]
    [InlineData("Turkish", 90, "EASY")]
    [InlineData("Russian", 90, "EASY")]
    [InlineData("Turkish", 8, "HARD")]
    [InlineData("English", 8, "NONE")]
    public void Six_levels_decide_how_hard_the_others_are(string language, int seconds, string segment) => FreshRun.Of(Segments, language, seconds, segment);

    /// <summary>
    /// Slow play is 90 seconds, half of the words wrong and one hint a level; fast play is 8
    /// seconds without a mistake. Level 7 is only started, since the segment is decided from the
    /// six before it.
    /// </summary>
    private static void Segments(string language, int seconds, string segment)
    {
        var slow = seconds == 90;
        PlayerPrefsManager.SetLang(language);
        var status = LevelPersistentStatusManager.instance;
        for (var level = 1; level <= 7; level++)
        {
            status.StartLevel(level);
            status.GetUserDifficultySetting();
            if (level == 7) break;
            Seconds(seconds);
            for (var i = 0; i < 4; i++) status.FoundWord(!slow || i % 2 == 0);
            if (slow) status.HintUsed(false);
            status.CompleteLevelNormal();
        }
        Assert.Equal(Enum.Parse<UserDifficultySegmentation>(segment), status.GetUserDifficultySetting());
        Assert.Equal(segment switch { "EASY" => "slow", "HARD" => "fast", _ => "" }, PlayerPrefsManager.GetUserGamedataVariant());
    }

    [Fact]
    public void Who_skipped_a_first_level_is_not_sorted() => FreshRun.Of(Skipped);

    private static void Skipped()
    {
        PlayerPrefsManager.SetLang("Turkish");
        var status = LevelPersistentStatusManager.instance;
        status.StartLevel(1);
        status.GetUserDifficultySetting();
        // Levels 2 to 6 were never measured, so there is nothing to sort by.
        status.StartLevel(7);
        Assert.Equal(UserDifficultySegmentation.INVALID, status.GetUserDifficultySetting());
    }

    [Fact]
    public void A_damaged_copy_from_the_cloud_counts_as_none() => FreshRun.Of(Damaged);

    private static void Damaged()
    {
        // The text breaks off before its closing brace. The level has to start all the same,
        // without an error in the journal.
        PlayerPrefsManager.SetLevelStatus("{\"levelTime\":5");
        LevelPersistentStatusManager.instance.StartLevel(1);
        Assert.Equal(0, Journal.Errors);
    }

    // ---- word log ----------------------------------------------------------------------------------------------

    private static WordLogger Logger(string parameters)
    {
        // The parameters must be in place before the logger starts, and the frame gives it the
        // chance to do so.
        RemoteConfigPanel.ModifiedParametersDict["word_log_parameters"] = parameters;
        var logger = new WordLogger();
        Stage.Keep(new Node { logger });
        Stage.Frame(0.1f);
        return logger;
    }

    [Fact]
    public void What_players_try_is_reported_with_the_level() => FreshRun.Of(WordLog);

    private static void WordLog()
    {
        var events = AnalyticsFake.Start();
        PlayerPrefsManager.SetLang("English");
        var game = v2Gameplay.GameController.game = new Level { words = [new() { word = "ANT" }, new() { word = "TEN" }] };
        const string Parameters = """{"isActive":1,"invalidInput":1,"extraWord":0,"inputLength":"4,5","maxWordCount":0}""";
        var logger = Logger(Parameters);
        // CAT is too short for the lengths 4 and 5, and the second TIGER is not listed again. Of
        // the rest, BEAR is dropped because extraWord is 0, XXXX is kept because invalidInput is
        // 1, and HORSE falls into a daily game. The hammer leaves a star.
        foreach (var word in new[] { "CAT", "TIGER", "TIGER", "LION" }) logger.WordSubmitted(word);
        logger.ExtraWordSubmitted("BEAR");
        logger.InvalidInputSubmitted("XXXX");
        logger.HammerUsed();
        game.mode = GameMode.DAILY;
        logger.WordSubmitted("HORSE");
        game.mode = GameMode.NORMAL;

        // A restart in a later session leaves its mark.
        Preferences.SetInt("word_logger_session_count", 77);
        logger = Logger(Parameters);
        logger.LogWordList(game);
        Assert.Equal(["word_log lang=English level=1 seed=ANTE words=TIGER,LION,XXXX,*,S"], events.Take());
        // The report has emptied the stored list, so a new logger has nothing to send.
        Logger(Parameters).LogWordList(game);
        Assert.Empty(events.Take());

        logger = Logger(Parameters);
        for (var i = 0; i < 60; i++) logger.WordSubmitted($"{10000 + i}");
        logger.LogWordList(game);
        var parts = events.Take().Single().Split("words=")[1].Split(" words2=");
        // 33 words of five characters with 32 commas make 197, and a 34th would make 203. The text
        // is cut after 100 characters, which leaves 97 for the second field.
        Assert.Equal((100, 97), (parts[0].Length, parts[1].Length));
    }

    [Fact]
    public void Each_install_sends_its_share_of_the_logs() => FreshRun.Of(Shares);

    private static void Shares()
    {
        Preferences.SetInt("lograte_random", 1234);
        var share = LogRateCalculator.instance;
        // The install's number 1234 falls outside a share of 34. A share that is no number leaves
        // wheel logged, *_level covers last_level, and shop, which isn't listed, is logged.
        share.InitLogRates("word_log,34|butterfly*,35|wheel,many|*_level,0");
        Assert.Equal("False True True False True", string.Join(' ', new[] { "word_log", "new_butterfly", "wheel", "last_level", "shop" }.Select(share.ShouldLog)));
    }

    /// <summary>
    /// A letter comes as often as the word that needs it most: T twice for TACT, A and C once, not
    /// once for each word.
    /// </summary>
    [Fact]
    public void The_seed_has_the_levels_letters() =>
        Assert.Equal("TACT", WordLogger.Seed(new() { words = [new() { word = "CAT" }, new() { word = "ACT" }, new() { word = "TACT" }] }));
}
