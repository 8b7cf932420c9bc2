/*
 * Sets up the screens with ads that the gallery draws: banners in a level, full-screen ads and the
 * penalties. Each view brings the game to a moment and leaves it there for its picture, so the
 * seconds it runs at the end decide what is seen. Most go through StartLevel, which enters a level
 * from the menu.
 */
using Brio.Tavik.Monetization;
using Brio.Tavik.Tools;
using codesubmodule;

public static class AdViews
{
    [View(AllSizes = true)]
    public static void AdBanner()
    {
        StartLevel();
        LevelRun.Swipe(v2Gameplay.GameController.game!.currentSelectedWord!.word);
        LevelRun.Run(2);
    }

    [View]
    public static void AdBannerAtLevelEnd()
    {
        StartLevel();
        LevelRun.Solve();
        LevelRun.Until(static () => EndGameDPController.instance!.ButtonsShown);
        LevelRun.Run(1);
    }

    [View]
    public static void AdBannerUnderPopup()
    {
        StartLevel();
        Finger.Tap(GameplayComponentHolder.instance!.shopButton.Node);
        LevelRun.Run(2);
    }

    [View]
    public static void AdRoomWhileLeaving()
    {
        StartLevel();
        LevelRun.Run(3);
        ShellRun.Back();
        LevelRun.Run(1.2f);
    }

    [View]
    public static void AdRoomDuringFilm()
    {
        // This view needs its own level, as the player must come to a film there; the loop acts
        // until the film is what the game waits for.
        StartLevel(level: 134);
        var player = new Wanderer(new Random(1), strays: 0);
        while (Player.Waiting() != "Film") player.Act();
        LevelRun.Run(1.5f);
    }

    [View]
    public static void AdRewarded() => ShowRewarded(seconds: 4.5f);

    /// <summary>
    /// The same ad as in the view before, but late enough for the reward to be earned.
    /// </summary>
    [View]
    public static void AdRewardEarned() => ShowRewarded(seconds: 13);

    [View]
    public static void AdInterstitial()
    {
        // The rewarded ad is closed early and an hour passes before the interstitial is asked for,
        // because the first session shows none.
        ShowRewarded(seconds: 1);
        AdRun.Abort();
        AdRun.BeginSecondSession();
        Ads.Interstitial.Show("gallery");
        LevelRun.Run(2.5f);
    }

    [View]
    public static void AdBannerOffline()
    {
        Gallery.StartAtMenu(128);
        // Goes offline before the level starts, unlike the penalty views, so the level begins
        // without a connection.
        AdRun.SetOnline(false);
        PlayerPrefsManager.OnFirstExtraFound();
        ShellRun.PlayLevel();
        LevelRun.Run(3);
    }

    [View]
    public static void AdPenaltySoft() => ShowPenalty(Penalty.Yellow);

    [View]
    public static void AdPenaltyHard() => ShowPenalty(Penalty.Red);

    private static void StartLevel(int level = 128)
    {
        Gallery.StartAtMenu(level);
        PlayerPrefsManager.OnFirstExtraFound();
        ShellRun.PlayLevel();
        LevelRun.Run(1);
    }

    private static void ShowRewarded(float seconds)
    {
        StartLevel();
        Ads.RewardedVideo.Show("gallery");
        LevelRun.Run(seconds);
    }

    private static void ShowPenalty(Penalty penalty)
    {
        StartLevel();
        // SetOnline returns only when the SDK has noticed the loss, so the penalty is forced after
        // that.
        AdRun.SetOnline(false);
        PenaltyManager.ForcePenaltyStatus(penalty);
        LevelRun.Run(0.5f);
    }
}
