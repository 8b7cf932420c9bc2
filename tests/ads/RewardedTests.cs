/*
 * Checks what a rewarded ad does to the game around it: the game's clock and sound stand still
 * while the real clock runs, and each Show that takes a callback brings it one answer, Success or
 * Aborted. AdRun plays the viewer who ends the ad, while LevelRun and SdkRun let time pass.
 */
using Brio.Tavik.Monetization;
using Lumo;
using Xunit;

public class RewardedTests : SdkTest
{
    [Fact]
    public void An_ad_pays_once_at_its_end_and_holds_the_game_meanwhile() => FreshRun.Of(WatchAndAbort, Folder);

    [Fact]
    public void The_daily_puzzle_loses_no_second_to_an_ad() => FreshRun.Of(DailyClock, Folder);

    private static void DailyClock(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 40, utc: CalendarRun.March14);
        CalendarRun.Open();
        CalendarRun.TapPlay();
        CalendarRun.Pick();
        LevelRun.Run(3);
        var timer = DailyQuestionTimer.instance!;
        var left = timer.currentLeftTime;
        Ads.RewardedVideo.Show("test");
        LevelRun.Run(6);
        // Nor does a minimised ad run on.
        SdkRun.Away(60);
        Assert.False(AdRun.Showing!.Finished);
        AdRun.Watch();
        LevelRun.Run(1);
        // Six seconds of ad and a minute away have gone by, yet only the one second run after the
        // ad is missing, give or take 0.15.
        Assert.Equal(left - 1, timer.currentLeftTime, 0.15f);
    }

    private static void WatchAndAbort(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 12);
        ShellRun.PlayLevel();
        List<RewardedAttemptResult> answers = [];

        Ads.RewardedVideo.Show("test", answers.Add);
        Assert.Null(AdRun.Showing);
        LevelRun.Frame();
        // Read after the frame that puts the ad up, so that the game's time can be compared
        // exactly.
        var (gameTime, realTime) = (Clock.Time, Clock.Real);
        LevelRun.Run(11);
        // Scale stays 1: the hold doesn't work by slowing the clock.
        Assert.Equal((gameTime, 1, true), (Clock.Time, Clock.Scale, Sound.Mixer.Held));
        Assert.True(Clock.Real > realTime + 10.9);
        Assert.False(AdRun.Showing!.Finished);
        AdRun.Watch();
        LevelRun.Run(2);
        Assert.Equal([RewardedAttemptResult.Success], answers);
        Assert.True(Clock.Time > gameTime + 1.9);
        Assert.False(Sound.Mixer.Held);

        answers.Clear();
        Ads.RewardedVideo.Show("test", answers.Add);
        AdRun.Abort();
        Assert.Equal([RewardedAttemptResult.Aborted], answers);

        // The key that closes the ad doesn't leave the level too.
        answers.Clear();
        Ads.RewardedVideo.Show("test", answers.Add);
        LevelRun.Run(1);
        ShellRun.Back();
        // Leaves time for the level to be left, if the key had reached it.
        LevelRun.Run(3);
        Assert.Equal([RewardedAttemptResult.Aborted], answers);
        Assert.True(Scenes.Active == GameScene.Name && LevelRun.MaySwipe);
    }
}
