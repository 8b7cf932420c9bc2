using System.Collections;
using System.Numerics;
using Lumo;

/// <summary>Coins that were won fly to the counter of the running scene, which then counts up.</summary>
public sealed class CoinAnimationController : PerScene<CoinAnimationController>
{
    private const float CoinSize = 56;

    /// <summary>Layout units below the counter in which the won coins are counted.</summary>
    private const float LabelDrop = 50;

    private Routine? _counting;

    /// <summary>Coins are on their way: neither the shop nor another popup may cover the counter.</summary>
    public bool isAnimActive;

    /// <summary>The counter's coin, where all land.</summary>
    public Node shopCoinImageTransform = null!;

    /// <summary>Shows "+" and the coins counted so far.</summary>
    public BrioRichText animationText = null!;

    /// <summary>Pays coins and shows it.</summary>
    /// <param name="parent">Where they were won.</param>
    /// <param name="amount">How many fly at most.</param>
    /// <param name="eventMode">The place in the game, for the statistics.</param>
    /// <param name="top">The world point towards which their way bends.</param>
    /// <param name="angle">Degrees to which they turn.</param>
    public void CreateCoinAnim(Node parent, int amount, int coinIncreaseAmount, string eventMode, CoinIncreaseSource eventSource,
        Vector2 top, float angle, Func<float, float> ease)
    {
        PlayerPrefsManager.IncreaseCoin(eventMode, coinIncreaseAmount, eventSource, requireLogging: true, onlyLog: false);
        CreateDummyCoinAnim(parent, amount, coinIncreaseAmount, eventMode, eventSource, top, angle, ease);
    }

    /// <summary>Shows coins that have been paid already.</summary>
    public void CreateDummyCoinAnim(Node parent, int amount, int coinIncreaseAmount, string eventMode, CoinIncreaseSource eventSource,
        Vector2 top, float angle, Func<float, float> ease)
    {
        TakeCounter();
        isAnimActive = true;
        StartRoutine(eventSource == CoinIncreaseSource.IngameRewarded ? ShowGroup() : ShowFlight());

        IEnumerator ShowGroup()
        {
            SoundManager.instance.CoinGained();
            var screen = new ClaimTemplateControllerScript();
            PopupManager.instance.scaleHelper!.Add(new Node("CoinsWon", Rect.Fill) { screen });
            screen.Animate(coinIncreaseAmount, shopCoinImageTransform);
            yield return Wait.Seconds(2);
            Count(coinIncreaseAmount, amount, 0.1f, false);
        }

        IEnumerator ShowFlight()
        {
            StartRoutine(SendCoins(parent, Math.Min(amount, coinIncreaseAmount), top, angle, ease));
            yield return Wait.Seconds(1);
            Count(coinIncreaseAmount, amount, 0.1f, false);
        }
    }

    private IEnumerator SendCoins(Node parent, int count, Vector2 top, float angle, Func<float, float> ease)
    {
        SoundManager.instance.CoinGained();
        for (; count > 0 && parent.Alive(); count--)
        {
            var coin = Inline.Icon("coin", CoinSize);
            coin.Layer = DrawOrder.FlyingReward;
            parent.Add(coin);
            StandartAnims.BezierMoveWithRotation(coin, 1, shopCoinImageTransform, top, angle, ease);
            new Sequence(coin)
                .At(0, coin.ScaleTo(1.3f, 0.5f))
                .At(0.5f, coin.ScaleTo(0.7f, 0.3f))
                .At(0.6f, coin.ScaleTo(0.3f, 0.4f))
                .At(0.6f, coin.FadeTo(0, 0.4f))
                .At(1, () =>
                {
                    SoundManager.instance.CoinIncrease();
                    coin.Destroy();
                });
            yield return Wait.Seconds(0.1f);
        }
    }

    // ---- the counter -------------------------------------------------------------------------------------------

    /// <summary>Counts coins up that have been paid already.</summary>
    /// <param name="animAmount">Steps at most.</param>
    /// <param name="delay">Game seconds of a step.</param>
    public void OnlyShopTextAnimation(int coinIncreaseAmount, int animAmount, float delay, bool soundEnable)
    {
        TakeCounter();
        Count(coinIncreaseAmount, animAmount, delay, soundEnable);
    }

    /// <summary>A routine: the counter's coin gives way so many times, as if coins fell on it.</summary>
    public IEnumerator BlinkGemImage(int amount)
    {
        TakeCounter();
        for (; amount > 0; amount--)
        {
            StandartAnims.Hit(shopCoinImageTransform, 0.03f);
            yield return Wait.Seconds(0.06f);
        }
    }

    private void TakeCounter()
    {
        var button = RewardAnimationHelper.GetShopHolder()!;
        shopCoinImageTransform = button.iconImage!.Node;
        if (button.Node.GetInChildren<BrioRichText>() is { } there)
        {
            animationText = there;
            return;
        }
        animationText = new(Look.Heading.In(Look.White)) { Wrap = false, Outline = new(Look.Set.Header, 6) };
        button.Node.Add(new Node("Won", Rect.Centre(200, 50)) { new Free(), animationText }.Hidden());
    }

    private void Count(int coins, int most, float delay, bool sound)
    {
        _counting?.Stop();
        _counting = StartRoutine(CountUp(coins, Math.Min(most, coins), delay, sound));
    }

    private IEnumerator CountUp(int coins, int steps, float delay, bool sound)
    {
        var label = animationText.Node;
        (label.Active, label.Alpha, label.AnchoredPosition) = (true, 1, new(0, -LabelDrop));
        animationText.SetText("0");
        for (var i = 1; i <= steps; i++)
        {
            if (sound) SoundManager.instance.CoinIncrease();
            animationText.SetText("+" + BrioUtils.SeperateThausand(i == steps ? coins : coins / steps * i));
            yield return Wait.Seconds(delay);
        }
        yield return Wait.Seconds(0.25f);
        label.MoveAnchoredTo(default, 0.5f);
        label.FadeTo(0, 0.5f);
        var counter = label.Parent!;
        new Sequence(counter).Rest(0.3f).Then(counter.ScaleTo(1.05f, 0.2f)).Then(counter.ScaleTo(1, 0.2f));
        yield return Wait.Seconds(0.5f);
        RewardAnimationHelper.UpdateShopContainer();
        yield return Wait.Seconds(0.3f);
        label.Active = false;
        yield return Wait.Seconds(0.3f);
        isAnimActive = false;
    }
}
