/*
 * Checks when a hint is offered in return for a video and what watching the video gives. Start
 * writes the offer's settings, opens the game at its menu and enters the level; AdRun then
 * switches the connection, breaks off a video or watches it to its end. The swipe test goes
 * without ads and calls GetRewardedHint itself, to have the reward arrive at a chosen moment.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Monetization;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>The offer of a hint for a video, with the local service's ads.</summary>
public class VideoHintTests : SdkTest
{
    /// <summary>
    /// It is looked up at each use, because loading the scene again brings another controller.
    /// </summary>
    private static VideoHintController Offer => Stage.Find<VideoHintController>()!;

    private static Node Frame => Offer.Node.Find("HintFrame")!;

    private static int Hinted => GameController.game!.words.SelectMany(static word => word.cells).Distinct().Count(static cell => cell.hinted);

    private static void Start(string folder, int level)
    {
        // The settings must be in place before the game starts. The tests rely on their minimum
        // level by playing 19 and 20.
        RemoteConfigPanel.ModifiedParametersDict["rewarded_hint"] = """{"isActive": 1, "minLevel": 20, "duration": 10, "chanceRatio": 100}""";
        ShellRun.StartAtMenu(folder, level);
        ShellRun.PlayLevel();
    }

    [Fact]
    public void The_offer_lights_up_when_an_ad_is_ready_and_only_a_whole_ad_gives_its_one_letter() => FreshRun.Of(Watched, Folder);

    private static void Watched(string folder)
    {
        Start(folder, level: 20);
        Assert.False(Frame.Active);
        AdRun.SetOnline(false);
        // Twelve seconds offline bring no offer, and it shows within three once online, so it was
        // the missing ad that held it back.
        LevelRun.Run(12);
        Assert.False(Frame.Active);
        AdRun.SetOnline(true);
        Assert.True(LevelRun.Until(static () => Frame.Active, 3));
        LevelRun.Run(1);

        var coins = PlayerPrefsManager.GetCoin();
        Finger.Tap(Frame);
        AdRun.Abort();
        LevelRun.Run(2);
        // Breaking off the video gives no letter but leaves the offer standing for another try.
        Assert.Equal((true, 0), (Frame.Active, Hinted));

        // The next video has to load before a tap can show it.
        Assert.True(LevelRun.Until(static () => Ads.RewardedVideo.IsReady, 30));
        Finger.Tap(Frame);
        AdRun.Watch();
        LevelRun.Run(3);
        Assert.True(GameController.game!.currentSelectedWord!.cells[0].TextShown);
        Assert.Equal((1, coins), (Hinted, PlayerPrefsManager.GetCoin()));
        LevelRun.Run(15);
        Assert.False(Frame.Active);
    }

    [Fact]
    public void There_is_no_offer_below_its_level_and_no_ad_for_a_solved_board() => FreshRun.Of(Refused, Folder);

    private static void Refused(string folder)
    {
        Start(folder, level: 19);
        LevelRun.Run(14);
        // Since an ad is ready, only the level can be keeping the offer away.
        Assert.True(Ads.RewardedVideo.IsReady && !Frame.Active);

        PlayerPrefsManager.SetLevel(20, 19);
        Scenes.Load(GameScene.Name);
        LevelRun.Run(14);
        Assert.True(Frame.Active);
        LevelRun.Solve(rest: 0);
        Finger.Tap(Frame);
        // Until returns false when its time runs out, so no video has begun within the second.
        Assert.False(LevelRun.Until(static () => AdRun.Showing is not null, 1));
    }

    [Fact]
    public void Its_letter_waits_for_the_end_of_a_swipe() => FreshRun.Of(DuringSwipe);

    private static void DuringSwipe()
    {
        RewardRun.Remote("found_word_byhint", "1");
        LevelRun.Start("English", 20);
        LevelRun.Run(4);
        var word = GameController.game!.currentSelectedWord!;
        while (word.cells.Count(static cell => cell.isItHintable()) > 1) v2Gameplay.BoardController.instance!.getHint(isFree: true);
        // A wrong word, with a long look at the wheel in its middle.
        var way = LevelRun.Way(word.word)[1..];
        // One hidden letter is left, so this reward completes the word. It is asked for just
        // before the press, and must neither open the letter nor end the word while the finger is
        // down.
        GameMenuController.instance!.GetRewardedHint();
        Pointer.Down(way[0].X, way[0].Y);
        LevelRun.Run(3);
        Assert.False(word.found);
        foreach (var place in way[1..])
        {
            Pointer.Move(place.X, place.Y);
            LevelRun.Run(0.2f);
        }
        // The waiting reward hasn't disturbed the swipe: the writer holds all letters but the
        // word's first.
        Assert.Equal(word.word[1..], Writer.instance!.word);
        Pointer.Up(way[^1].X, way[^1].Y);
        LevelRun.Run(0.1f);
        Assert.True(word.found);
    }

    [Fact]
    public void An_ad_that_ends_after_its_level_harms_nothing() => FreshRun.Of(Late, Folder);

    private static void Late(string folder)
    {
        Start(folder, level: 20);
        LevelRun.Run(14);
        Finger.Tap(Frame);
        // As a restored cloud save does.
        Scenes.Load(MenuScene.Name);
        // The video ends when its level has already gone. The reward must find nothing to act on
        // and leave the menu open.
        AdRun.Watch();
        LevelRun.Run(3);
        Assert.Equal(MenuScene.Name, Scenes.Active);
    }
}
