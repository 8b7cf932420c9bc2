using System.Numerics;
using Brio.Tavik.Admin;
using Lumo;
using Xunit;

/// <summary>Rewards are paid once, before anything moves, and the counter ends on the balance.</summary>
public class RewardTests
{
    private static BrioButton Counter => GameplayComponentHolder.instance!.shopButton;

    private static string Coins => BrioUtils.SeperateThausand(PlayerPrefsManager.GetCoin());

    private static void Start()
    {
        LevelRun.Start("English", 3);
        LevelRun.Run(2);
    }

    // ---- flights -----------------------------------------------------------------------------------------------

    [Fact]
    public void Coins_fly_and_are_counted() => FreshRun.Of(Flight);

    private static void Flight()
    {
        Start();
        var before = Coins;
        var controller = CoinAnimationController.instance;
        var place = new Node("Place");
        Scenes.Root!.Add(place);
        controller.CreateCoinAnim(place, 8, 5, "test", CoinIncreaseSource.Redeem, new Vector2(0, 4), 30, Ease.Linear);
        Assert.Equal((int.Parse(before) + 5, before, true), (PlayerPrefsManager.GetCoin(), Counter.text.Text, controller.isAnimActive));
        List<string> shown = [];
        var most = 0;
        Assert.True(LevelRun.Until(() =>
        {
            most = Math.Max(most, place.Children.Count);
            if (controller.animationText.Node.Active && shown.LastOrDefault() != controller.animationText.Text) shown.Add(controller.animationText.Text);
            return !controller.isAnimActive;
        }));
        Assert.Equal(["+1", "+2", "+3", "+4", "+5"], shown);
        Assert.Equal((5, 0, Coins, 0), (most, place.Children.Count, Counter.text.Text, Journal.Errors));
    }

    // ---- the claim screen --------------------------------------------------------------------------------------

    [Theory]
    [InlineData("CLEAR")]
    [InlineData("GREEN")]
    public void A_claim_screen_pays_first_and_goes_by_itself(string colour) => FreshRun.Of(Claim, colour);

    private static void Claim(string colour)
    {
        Start();
        var (coins, hints, spins, shown) = (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetHintValue(), PlayerPrefsManager.GetFreeSpinCount(), Counter.text.Text);
        var box = Enum.Parse<BoxColor>(colour);
        var done = 0;
        var from = new Node("From", Rect.Centre(60, 60, -200, 300));
        Scenes.Root!.Add(from);
        List<(ItemType, int)> items = [(ItemType.HINT, 2), (ItemType.SPIN, 3), (ItemType.GEM, 50), (ItemType.NOAD, 1)];
        RewardAnimationController.instance.Animate(items, "Monday", CoinIncreaseSource.DailyQuest, null, true, box, from, () => done++, 0.9f);
        Assert.Equal([(ItemType.GEM, 50), (ItemType.SPIN, 3), (ItemType.HINT, 2), (ItemType.NOAD, 1)], items);
        Assert.Equal((coins + 50, hints + 2, spins + 3, shown),
            (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetHintValue(), PlayerPrefsManager.GetFreeSpinCount(), Counter.text.Text));
        if (box != BoxColor.CLEAR)
        {
            // A tap before everything lies there does nothing; the screen waits for one.
            LevelRun.Run(1.5f);
            Finger.Tap(Scenes.Root);
            LevelRun.Run(8);
            Assert.Equal((0, shown), (done, Counter.text.Text));
            Finger.Tap(Scenes.Root);
            Finger.Tap(Scenes.Root);
        }
        Assert.True(LevelRun.Until(() => done > 0));
        LevelRun.Run(3);
        Assert.Equal((1, Coins, coins + 50, true), (done, Counter.text.Text, PlayerPrefsManager.GetCoin(), Counter.interactable));
        Assert.Empty(PopupManager.instance.scaleHelper!.Children);
        Assert.Equal(0, Journal.Errors);
    }

    // ---- players with many coins -------------------------------------------------------------------------------

    [Fact]
    public void Rich_players_win_more() => FreshRun.Of(Segments);

    private static void Segments()
    {
        RemoteConfigPanel.ModifiedParametersDict["coin_segmentation_parameter"] = """{"isActive":1,"minLevel":10,"lowerTier":100,"upperTier":1000,"moreRewardPercentages":30}""";
        foreach (var (level, coins, expected, prize) in new[] { (9, 2000, "EMPTY", 15), (10, 99, "POOR", 15), (10, 100, "NORMAL", 15), (10, 1000, "NORMAL", 15), (10, 1001, "RICH", 20) })
        {
            PlayerPrefsManager.SetLevel(level, level);
            PlayerPrefsManager.IncreaseCoin("test", coins - PlayerPrefsManager.GetCoin(), CoinIncreaseSource.Redeem, requireLogging: false, onlyLog: false);
            Assert.Equal((expected, prize), (GemSegmentationController.segmentationType.ToString(), GemSegmentationController.GetRichMoreRewardIntValue(15)));
        }
        Assert.Equal(130, GemSegmentationController.GetRichMoreRewardIntValue(100));
    }

    // ---- free rockets ------------------------------------------------------------------------------------------

    [Fact]
    public void Free_rockets_count_down_and_go() => FreshRun.Of(Rockets);

    private static void Rockets()
    {
        Clock.Set(new(2027, 1, 2, 12, 0, 0, DateTimeKind.Utc));
        RemoteConfigPanel.ModifiedParametersDict["active_user_notification"] = """{"enabled":1,"freeRocketTime":15}""";
        PlayerPrefsManager.SetFreeRocketEndTime(Clock.UtcNow.AddHours(2));
        var badge = new InfiniteRockets();
        Finger.Open(new Node("Badge") { badge });
        Assert.InRange(badge.time, 899, 900);
        LevelRun.Run(10);
        Assert.InRange(badge.time, 889, 890);
        Assert.Equal("15:05", badge.FreeRocketsTimer(905));
        PlayerPrefsManager.SetFreeRocketEndTime(Clock.UtcNow.AddSeconds(2));
        LevelRun.Run(4);
        Assert.False(badge.Node.Active);
        // Shown again with a new period, it counts again.
        PlayerPrefsManager.SetFreeRocketEndTime(Clock.UtcNow.AddSeconds(30));
        badge.Node.Active = true;
        LevelRun.Run(1);
        Assert.InRange(badge.time, 28, 30);
    }
}
