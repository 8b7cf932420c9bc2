/*
 * Brings single levels into states where two features meet, and checks what each leaves to the
 * other: a replay beside the player's own level, a reward during a swipe, free rockets, a closed
 * tutorial, the last level. The tests run their static methods through FreshRun.Of. Load opens the
 * game scene again within a run, and Cells gathers the board's cells for counting.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Where a level meets replays, the club, videos and reminders.</summary>
public class LevelEdgeTests : SdkTest
{
    /// <summary>
    /// Words that cross share a cell; Distinct keeps it from being counted twice.
    /// </summary>
    private static IEnumerable<Cell> Cells => GameController.game!.words.SelectMany(static word => word.cells).Distinct();

    /// <summary>
    /// Takes a level number for a replay, or -1 for the level of the player's own progress. The
    /// number has to be set before the scene is loaded, and three seconds pass so that callers find
    /// the board ready.
    /// </summary>
    private static void Load(int levelToOpen)
    {
        GameController.levelToOpen = levelToOpen;
        Scenes.Load(GameScene.Name);
        LevelRun.Run(3);
    }

    [Fact]
    public void A_replay_has_no_club_hints_and_leaves_the_own_level_alone_whose_end_renews_them_and_saves() => FreshRun.Of(ClubMember, Folder);

    private static void ClubMember(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 9);
        UserData.SetPro();
        PlayerPrefsManager.ResetProHint();
        ShellRun.PlayLevel();
        var word = GameController.game!.currentSelectedWord!.word;
        LevelRun.Swipe(word);
        LevelRun.Run(2);
        GameMenuController.instance!.onHintClicked();
        // One hint is left here, and 2 are expected after the own level's end, which shows that
        // they were renewed.
        Assert.Equal(1, PlayerPrefsManager.GetProHint());
        NextClue();
        // The choice made here must outlast the replay, in which NextClue moves on too.
        var chosen = NextClue();

        Load(levelToOpen: 5);
        Assert.False(GameplayComponentHolder.instance!.hintButton.currencyHolder!.Active);
        NextClue();
        LevelRun.Solve();

        Load(levelToOpen: -1);
        // The replay was solved whole, yet level 9 may know only the word that was swiped before
        // it.
        Assert.Equal([word], GameController.game!.words.Where(static one => one.found).Select(static one => one.word));
        Assert.Equal(chosen, GameController.game.currentSelectedWord!.word);
        LevelRun.Solve();
        Assert.Equal(2, PlayerPrefsManager.GetProHint());
        // Level 9 is done, so 10 is saved; a replay of level 5 that counted as progress would have
        // left another number.
        Assert.Contains("\"level\":10", DataFolder.Read("services/cloud/me/" + PlayGamesPlugin.FILE_SAVE_NAME));
    }

    /// <summary>
    /// Moves to the next clue and returns its word. The first wait lets the cards settle before the
    /// tap, the second lets the new selection take effect before it is read.
    /// </summary>
    private static string NextClue()
    {
        LevelRun.Run(2);
        Finger.Tap(v2Gameplay.BoardController.questionManager!.Node.Find("NextButton")!);
        LevelRun.Run(2);
        return GameController.game!.currentSelectedWord!.word;
    }

    [Fact]
    public void The_hint_for_a_video_waits_for_the_next_card() => FreshRun.Of(VideoHint);

    private static void VideoHint()
    {
        LevelRun.Start("English", 9);
        LevelRun.Run(3);
        GameMenuController.instance!.GetRewardedHint();
        // The word is solved 0.85 seconds after the reward, while the hint is still pending, so
        // the hint has to find a cell afterwards.
        LevelRun.Run(0.85f);
        LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
        LevelRun.Run(3);
        Assert.Contains(Cells, static cell => cell.hinted);
    }

    [Fact]
    public void A_reminder_s_rockets_come_only_with_a_volley() => FreshRun.Of(FreeRockets);

    private static void FreeRockets()
    {
        LevelRun.Start("English", 60);
        PlayerPrefsManager.SetFreeRocketEndTime(Clock.UtcNow.AddHours(1));
        PlayerPrefsManager.SetFreeRocketFirstTime(1);
        // With 60 as the last rocket level, level 60 gets no volley, and the stock must stay at 0
        // although free rockets are running.
        PlayerPrefsManager.SetLastRocketLevel(60);
        Load(levelToOpen: -1);
        Assert.Equal(0, PlayerPrefsManager.GetRocketValue());
        // With 59, level 60 is due again: two cells get hints and the stock is still 0, so the
        // free rockets were fired and not kept.
        PlayerPrefsManager.SetLastRocketLevel(59);
        Load(levelToOpen: -1);
        LevelRun.Run(5);
        Assert.Equal((0, 2), (PlayerPrefsManager.GetRocketValue(), Cells.Count(static cell => cell.hinted)));
    }

    [Fact]
    public void The_first_clue_card_sinks_back_when_its_tutorial_is_closed() => FreshRun.Of(FirstCard);

    private static void FirstCard()
    {
        LevelRun.Start("English", 1, newcomer: true);
        LevelRun.Run(4);
        var card = v2Gameplay.BoardController.questionManager!.GetCurrentQuestionCardObject()!.Node;
        Assert.True(card.Layer > DrawOrder.Dim);
        ShellRun.Back();
        // The tutorial had lifted the card above the dim by a layer of its own; null means that it
        // is drawn in its usual place again.
        Assert.Null(card.Layer);
    }

    [Fact]
    public void An_arrow_stands_on_the_side_that_has_room_and_pooled_cells_are_switched_on() => FreshRun.Of(Leftovers);

    private static void Leftovers()
    {
        LevelRun.Start("Arabic", 9);
        LevelRun.Run(3);
        var arrow = TutorialArrow.Add(ObjectHolder.instance!.newShuffleButton!, ArrowDirection.Right, delay: 0);
        // An arrow to the right was asked for, but it must stay at least 46 pixels from either
        // edge.
        Assert.InRange(Pointer.ToPixels(arrow.Position).X, 46, Stage.Pixels.X - 46);
        // All cells are switched off first, so whichever one GetCell hands out, it must have
        // switched it on.
        foreach (var cell in CellPooler.instance.cells) cell.Active = false;
        Assert.True(CellPooler.instance.GetCell().Active);
    }

    [Fact]
    public void The_last_level_is_reported_and_link_gifts_are_capped() => FreshRun.Of(LastLevel, Folder);

    private static void LastLevel(string folder)
    {
        RemoteConfigPanel.ModifiedParametersDict["available_campaign_numbers"] = "1";
        ShellRun.StartAtMenu(folder, level: 280);
        PlayerPrefsManager.SetOwnedCampaign(1);
        MenuController.instance!.DeeplinkPopupControl(new() { ["campaign_id"] = "new", ["coin"] = "5" });
        // The link offers 5 coins for a new campaign while the one available campaign is owned
        // already, so no popup may open.
        Assert.Null(PopupManager.instance.TopPopup);
        ShellRun.PlayLevel();
        LevelRun.Solve(rest: 2);
        // Single fails on a second report as well as on none.
        Assert.Single(SdkRun.Events(folder), static line => line.StartsWith("last_level_played"));
    }
}
