using System.Collections;
using System.Numerics;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using codesubmodule;
using Lumo;

/// <summary>The gift that waits in the middle of each set: what is in it, how it opens, and how the player takes it.</summary>
public sealed class EndGameGift : Component
{
    private const int Most = 3;

    /// <summary>World units above the box towards which the cards' way bends.</summary>
    private const float TopOfWay = 5;

    /// <summary>Letters by which the remote values call prizes.</summary>
    internal static readonly Dictionary<string, ItemType> Types = new()
    {
        ["c"] = ItemType.GEM, ["h"] = ItemType.HINT, ["m"] = ItemType.HAMMER, ["r"] = ItemType.ROCKET, ["s"] = ItemType.SPIN,
    };

    private readonly List<Node> gifts = [];
    private GiftView _view = null!;

    /// <summary>The gift's picture on the bar, from which the box comes and to which it returns.</summary>
    private Node? _origin;

    /// <summary>Prizes in the box.</summary>
    public int giftCount;

    /// <summary>Their letters and amounts, in order.</summary>
    public string[] rewardType = new string[Most];
    public int[] rewardAmounts = new int[Most];

    /// <summary>The coins among them.</summary>
    public int coinAmount;

    /// <summary>Pays a prize by its letter and amount.</summary>
    public Action<string, int>? currencyIncreaseAction;

    /// <summary>Adapts the coins to the player.</summary>
    public Func<int, int>? coinSegmentationAction;

    /// <summary>The counter's coin.</summary>
    public Node? gemTarget;

    /// <summary>The screen that it is a part of.</summary>
    public required EndGameDPController screen;

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        Node.Add(EndGameDPController.MakeDim());
        Node.Add(new Node("Gift", Rect.Fill) { new GiftView(BoxColor.GOLD).Out(out _view) });
    }

    /// <summary>The box flies from the progress bar to its place.</summary>
    /// <param name="origin">The gift's picture there.</param>
    public Tween Arrive(Node origin)
    {
        var box = _view.Box;
        var rest = box.Position;
        _origin = origin;
        (box.Position, box.Scale) = (origin.Position, SmallBox);
        Node.Alpha = 0;
        return new Sequence(Node)
            .At(0, Node.FadeTo(1, 0.25f))
            .At(0, box.MoveAlong([(origin.Position + rest) / 2 + new Vector2(0.5f, 1.6f), rest], 0.55f).Ease(Ease.InOutSine))
            .At(0, box.ScaleTo(1, 0.55f).Ease(Ease.InOutSine));
    }

    /// <summary>The box as large as the gift on the bar.</summary>
    private Vector2 SmallBox => new(_origin!.Size.X / _view.Box.Size.X);

    /// <summary>The lid flies off; <see cref="SetGift"/> follows.</summary>
    public void OpenBox() => _view.Open();

    // ---- opening -----------------------------------------------------------------------------------------------

    /// <summary>Looks what is in the box, and takes it out.</summary>
    public void SetGift()
    {
        ReadPrizes(RC.endgame_prize.GetStringValue() ?? "", RC.endgame_prizepool.GetStringValue() ?? "");
        for (var i = 0; i < giftCount; i++) gifts.Add(_view.Put(Types[rewardType[i]], rewardAmounts[i], static text => new EndGameGem(text)));
        StartRoutine(OpeningAnim());
    }

    /// <summary>Takes up to three prizes from a list such as "c:1|r:2"; how many coins there are is drawn from the pool.</summary>
    private void ReadPrizes(string prizes, string pool)
    {
        foreach (var entry in prizes.Split('|'))
        {
            if (giftCount == Most) return;
            if (entry.Split(':') is not [var type, var number, ..] || !Types.ContainsKey(type) || ContentJson.Whole(number) is not (> 0 and var amount)) continue;
            if (type == "c")
            {
                if (ContentJson.Whole(pool.Split(',').GetRandomItem()) is not (> 0 and var coins)) continue;
                coinAmount = amount = coinSegmentationAction?.Invoke(coins) ?? coins;
            }
            (rewardType[giftCount], rewardAmounts[giftCount]) = (type, amount);
            giftCount++;
        }
    }

    private IEnumerator OpeningAnim()
    {
        yield return Wait.EndOfFrame;
        var places = PrizeCard.Dealt(giftCount);
        for (var i = 0; i < giftCount; i++)
        {
            yield return Wait.Seconds(i * 0.25f);
            TakeOut(gifts[i], places[i]);
        }
        yield return Wait.Seconds(0.75f);
        foreach (var card in gifts) card.GetOrAdd<Floating>();
    }

    private void TakeOut(Node card, (Vector2 Place, float Angle) place)
    {
        (card.Active, card.Alpha, card.Scale, card.Rotation) = (true, 0, new(0.1f), place.Angle);
        card.FadeTo(1, 0.15f).Delay(0.1f);
        card.ScaleTo(PrizeCard.Shown, 0.5f).Delay(0.25f);
        var goal = _view.Cards.ToWorld(place.Place);
        StandartAnims.Fly(card, 0.75f, goal, _view.Box.Position + new Vector2(0, TopOfWay)).Ease(Ease.InOutCubic);
        card.Get<PrizeCard>()!.text.FadeTo(1, 0.5f).Delay(0.25f);
    }

    // ---- taking ------------------------------------------------------------------------------------------------

    /// <summary>Pays everything at once; what is seen comes after.</summary>
    /// <param name="openSettings">Brings the settings' button back.</param>
    /// <param name="coinSoundFunc">Heard whenever a coin lands.</param>
    public void ClaimGifts(Action? openSettings, Action? coinSoundFunc)
    {
        for (var i = 0; i < giftCount; i++) currencyIncreaseAction.SafeInvoke(rewardType[i], rewardAmounts[i]);
        Node.TakesTouches = false;
        _view.Dim();
        foreach (var card in gifts) Leave(card, coinSoundFunc);
        if (_origin is not null)
        {
            _view.Box.MoveTo(_origin.Position, 0.7f).Ease(Ease.InOutSine).Delay(1);
            _view.Box.ScaleTo(SmallBox, 0.7f).Ease(Ease.InOutSine).Delay(1);
        }
        Node.FadeTo(0, 1).Delay(1);
        // Not if the player has gone on by then.
        screen.Invoke(() => CoinAnimationController.instance.OnlyShopTextAnimation(coinAmount, 5, 0.15f, false), 1.2f);
        screen.Invoke(() =>
        {
            openSettings.SafeInvoke();
            screen.animator.SetTrigger("afterGift");
            screen.ChangeGiftImage();
            Node.Destroy();
        }, 2);
    }

    private void Leave(Node card, Action? coinSoundFunc)
    {
        if (card.Get<Floating>() is { } floating) floating.Enabled = false;
        var prize = card.Get<PrizeCard>()!;
        if (prize.gems is { } gems)
        {
            gems.target = gemTarget;
            gems.SendGems(null, coinSoundFunc);
            return;
        }
        prize.Leave();
    }
}
