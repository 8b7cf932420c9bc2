using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using codesubmodule;
using Lumo;

/// <summary>The gift that waits in the middle of each set. It is paid with the level that reaches it; this shows it, and lets the player take it.</summary>
public sealed class EndGameGift : Component
{
    private GiftView _view = null!;

    /// <summary>What is in the box, in order.</summary>
    public required List<(ItemType Type, int Amount)> prizes;

    /// <summary>The counter's coin.</summary>
    public Node? gemTarget;

    /// <summary>The screen that it is a part of.</summary>
    public required EndGameDPController screen;

    /// <summary>Takes up to three prizes from the remote list, such as "c:1|r:2"; how many coins there are is drawn from the pool.</summary>
    /// <param name="adaptCoins">Adapts the coins to the player.</param>
    public static List<(ItemType Type, int Amount)> DrawPrizes(Func<int, int> adaptCoins) => PrizeList.Read(RC.endgame_prize.GetStringValue(), _ =>
    {
        var pool = (RC.endgame_prizepool.GetStringValue() ?? "").Split(',');
        return ContentJson.Whole(pool.GetRandomItem()) is > 0 and var coins ? adaptCoins(coins) : 0;
    });

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        Node.Add(GiftView.MakeDim());
        Node.Add(new Node("Gift", Rect.Fill) { new GiftView(BoxColor.GOLD).Out(out _view) });
    }

    /// <summary>The box flies from the progress bar to its place.</summary>
    /// <param name="origin">The gift's picture there.</param>
    public Tween Arrive(Node origin)
    {
        Node.Alpha = 0;
        return new Sequence(Node).At(0, Node.FadeTo(1, 0.25f)).At(0, _view.FlyFrom(origin));
    }

    /// <summary>The lid flies off; <see cref="SetGift"/> follows.</summary>
    public void OpenBox() => _view.Open();

    /// <summary>Takes the prizes out of the box.</summary>
    public void SetGift() => StartRoutine(_view.Deal(prizes.ConvertAll(prize => _view.Put(prize.Type, prize.Amount, static text => new EndGameGem(text)))));

    /// <summary>The prizes leave, and the counter catches up with the coins.</summary>
    /// <param name="openSettings">Brings the settings' button back.</param>
    /// <param name="coinSoundFunc">Heard whenever a coin lands.</param>
    public void ClaimGifts(Action? openSettings, Action? coinSoundFunc)
    {
        Node.TakesTouches = false;
        StopAllRoutines();
        _view.HandOver(gemTarget, coinSoundFunc);
        _view.FlyBack(delay: 1);
        Node.FadeTo(0, 1).Delay(1);
        if (GameMenuController.instance is { } bar) bar.coinsHeldBack = 0;
        // Not if the player has gone on by then.
        screen.Invoke(() => CoinAnimationController.instance.OnlyShopTextAnimation(PrizeCard.CoinsIn(prizes), 5, 0.15f, soundEnable: false), 1.2f);
        screen.Invoke(() =>
        {
            openSettings.SafeInvoke();
            screen.animator.SetTrigger("afterGift");
            screen.ChangeGiftImage();
            Node.Destroy();
        }, 2);
    }
}
