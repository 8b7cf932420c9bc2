using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Remote values change at any moment. The price or prize on the screen is the one that is taken or paid.</summary>
public class ShownPriceTests : SdkTest
{
    private static GameplayComponentHolder Level => GameplayComponentHolder.instance!;

    [Theory]
    [InlineData("hint")]
    [InlineData("hammer")]
    [InlineData("missed day")]
    [InlineData("weekend prize")]
    [InlineData("free gift")]
    public void What_is_shown_is_what_is_taken(string what) => FreshRun.Of(Take, Folder, what);

    private static void Take(string folder, string what)
    {
        ShellRun.StartAtMenu(folder, level: what == "free gift" ? 18 : 45, utc: GoalRun.Saturday);
        PlayerPrefsManager.SetHintValue(0);
        PlayerPrefsManager.SetHammerValue(0);
        CalendarRun.SetCoins(5000);
        switch (what)
        {
            case "hint":
                Play();
                Check(Level.hintButton.text, static () => Finger.Tap(Level.hintButton.Node));
                break;
            case "hammer":
                Play();
                Finger.Tap(Level.hammerButton.Node);
                Check(Level.hammerButton.text, static () => Finger.Tap(GameController.game!.words[^1].cells[^1].bg));
                break;
            case "missed day":
                CalendarRun.Open();
                CalendarRun.Select(new(GoalRun.Friday.Day, GoalRun.Friday.Month, GoalRun.Friday.Year));
                LevelRun.Run(1);
                Check(CalendarRun.Calendar.lowerPartArea.coinPlayButton.All<Label>().Single(), CalendarRun.TapPlay);
                break;
            case "weekend prize":
                GoalRun.SetClovers(20);
                GoalRun.Tap(GoalRun.EventButton);
                var popup = GoalRun.Opened<WeeklyEventProgressPopup>();
                LevelRun.Run(2);
                Check(popup.bubble.Node.All<Label>().First(), () => GoalRun.Tap(popup.claimButton));
                break;
            case "free gift":
                PlayerPrefsManager.SetInGameRewardedNormalLevelChance(60);
                ShellRun.PlayLevel();
                RewardRun.TapOffer();
                var watch = RewardRun.WatchButton(ItemType.GEM);
                Check(watch.Parent!.All<Label>().First(static label => int.TryParse(label.Text, out _)), () =>
                {
                    Finger.Tap(watch);
                    AdRun.Watch();
                });
                break;
        }
    }

    private static void Play()
    {
        ShellRun.PlayLevel();
        Assert.True(LevelRun.Until(static () => LevelRun.MaySwipe && Player.OnTop(Level.hintButton.Node) && Player.OnTop(Level.hammerButton.Node)));
        LevelRun.Run(1);
    }

    private static void Check(Label shown, Action take)
    {
        var (coins, price) = (PlayerPrefsManager.GetCoin(), int.Parse(shown.Text));
        Hub.Remote("hint_price", "7");
        Hub.Remote("hammerhint_price", "7");
        Hub.Remote("dailymeta_parameters_v2", """{"price":7}""");
        Hub.Remote("weekly_parameters_v2", """{"isActive":1,"box1":"c:7"}""");
        Hub.Remote("ingame_rewarded_params_v5", """{"coinAmount":7}""");
        RemoteClasses.instance.UpdateValues();
        take();
        LevelRun.Run(2);
        Assert.NotEqual(7, price);
        Assert.Equal(price, Math.Abs(PlayerPrefsManager.GetCoin() - coins));
    }

    [Fact]
    public void The_wheels_hint_sale_halves_the_price_for_an_hour() => FreshRun.Of(Sale, Folder);

    private static void Sale(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 45);
        PlayerPrefsManager.SetHintValue(0);
        CalendarRun.SetCoins(5000);
        var price = RC.hint_price.GetIntValue();
        WheelPayout.Pay(new(SpinSource.Daily, Slice: 0, new(FortuneWheelSliceType.DISCOUNT, 1), Worth: 1, UsedToday: 0), new());
        Play();
        Hint(price / 2);
        Clock.Set(Clock.UtcNow.AddMinutes(55));
        Hint(price / 2);
        Clock.Set(Clock.UtcNow.AddMinutes(5));
        LevelRun.Run(0.1f);
        Hint(price);

        static void Hint(int price)
        {
            var coins = PlayerPrefsManager.GetCoin();
            Assert.Equal($"{price}", Level.hintButton.text.Text);
            Finger.Tap(Level.hintButton.Node);
            Assert.Equal(coins - price, PlayerPrefsManager.GetCoin());
            LevelRun.Run(2);
        }
    }
}
