using System.Collections;
using System.Numerics;
using Brio.Tavik.GameData;
using DailyCalendar._Scripts;
using Lumo;

/// <summary>A month's prize box: it flies out of the bar, shows what it holds and pays when the player collects it.</summary>
public sealed class GiftPop : Popup
{
    private const float animTime = 0.75f, CardFlight = 1.25f;

    private readonly List<Node> _prizes = [];
    private List<(ItemType Type, int Amount)> _rewards = [];
    private MonthPanel _panel = null!;
    private DailyMetaMonthClass _month = null!;
    private GiftView _gift = null!;
    private Node backGround = null!;
    private int boxNumber;

    /// <summary>The month's card; null in the first three boxes.</summary>
    private Node? collectionCard;

    public readonly BrioButton collectButton = new(Look.Primary);

    /// <summary>The back key does nothing: the prizes are to be collected.</summary>
    public override void Close() { }

    public void BringOn(MonthPanel panel, int boxNo)
    {
        (_panel, _month, boxNumber) = (panel, panel.monthClass!, boxNo);
        var remote = RemoteClasses.instance.dailyMetaParameters;
        string[] boxes = [remote.box1, remote.box2, remote.box3, remote.box4];
        _rewards = PrizeList.Read(boxes[boxNo], GemSegmentationController.GetRichMoreRewardIntValue);
        Node.BlocksTouches = true;
        Node.Add(backGround = GiftView.MakeDim());
        Node.Add(new Node("Gift", Rect.Fill) { new GiftView(MonthBox.ColourOf(boxNo)).Out(out _gift) });
        Node.Add(new Node("Collect", Rect.OnScreen(145, 1140, 460, 128)) { collectButton }.Hidden());
        (collectButton.Text, collectButton.Click) = (LanguageScript.CollectText, CollectButtonOnClick);
        foreach (var (type, amount) in _rewards) _prizes.Add(_gift.Put(type, amount));
        if (boxNo == DailyMetaMonthClass.Boxes - 1 && _rewards is not [(ItemType.GEM, _)]) AddCard();
        Node.Active = true;
        StartRoutine(FlyAndOpen(panel.calendarGroup.progGifts[boxNo].Gift));
    }

    private void AddCard()
    {
        var card = new CollectionCardController();
        var place = Rect.OnScreen(220, 720, CollectionCardController.Width, CollectionCardController.Height);
        Node.Add(collectionCard = new Node("Card", place) { card }.Hidden());
        card.SetCollectionCard(_month.collectionCardSectionOrder - 1);
    }

    private IEnumerator FlyAndOpen(Node onBar)
    {
        var box = _gift.Box;
        var rest = box.Position;
        (box.Position, box.Scale, backGround.Alpha) = (onBar.Position, new(onBar.Size.X / box.Size.X), 0);
        SoundManager.instance.PlayDailyGiftOpen();
        yield return new Sequence(Node)
            .At(0, backGround.FadeTo(1, animTime))
            .At(0, Curved(box, rest, animTime))
            .At(0, box.ScaleTo(1, animTime).Ease(Ease.InOutCubic));
        SoundManager.instance.ClaimOpenBoxSound();
        _gift.Open();
        yield return Wait.Seconds(0.4f);
        foreach (var (prize, (place, angle)) in _prizes.Zip(PrizeCard.Fan(_prizes.Count)))
        {
            SoundManager.instance.ClaimBoxCurrencyShownSound();
            (prize.Active, prize.Scale, prize.Rotation) = (true, new(0.1f), angle);
            prize.ScaleTo(PrizeCard.Shown, 0.5f);
            prize.MoveAnchoredTo(place, 0.5f).Ease(Ease.OutBack);
            prize.Get<PrizeCard>()!.text.FadeTo(1, 0.5f);
            yield return Wait.Seconds(0.2f);
        }
        if (collectionCard is not null)
        {
            SoundManager.instance.EndGameBGClaim();
            collectionCard.Active = true;
            box.FadeTo(0, 0.5f);
            Entrance.Open(collectionCard);
        }
        yield return Wait.Seconds(0.4f);
        collectButton.Node.Active = true;
        Entrance.Open(collectButton.Node);
    }

    /// <summary>To a place on a bow that leans to the side by a fifth of the way.</summary>
    private static Tween Curved(Node node, Vector2 goal, float seconds)
    {
        var start = node.Position;
        var control = (start + goal) / 2 + 0.2f * new Vector2(start.Y - goal.Y, goal.X - start.X);
        return Tweens.Number(node, 0, 1, seconds, way => node.Position = Curve.Quadratic(start, control, goal, way)).Ease(Ease.InOutCubic);
    }

    public void CollectButtonOnClick()
    {
        if (!BeginClosing()) return;
        SoundManager.instance.Click();
        SoundManager.instance.DailyMetaGiftCollect();
        Pay();
        _panel.calendarGroup.ShowBoxes();
        Balances.ShowCoins();
        Leave();
    }

    private void Pay()
    {
        if (collectionCard is not null) CollectionCards.Award(_month.collectionCardSectionOrder);
        foreach (var (type, amount) in _rewards)
        {
            RewardAnimationHelper.GivePrize(type, amount, "dailyMeta", CoinIncreaseSource.DailyMeta);
            PlayerPrefsManager.SetDailyMetaMonthStatus(_month.month, _month.year, boxNumber, 1);
        }
        var paid = _rewards.Select(static reward => new EventParam(PrizeList.LetterOf(reward.Type), reward.Amount));
        Analytics.LogEvent("dailymeta_reward", [new("boxNumber", boxNumber + 1), .. paid]);
    }

    /// <summary>Coins fly to the counter and the card to the collection, while the calendar comes back.</summary>
    private void Leave()
    {
        _gift.HandOver(_panel.Calendar.Coin, SoundManager.instance.CoinIncrease);
        var leaving = new Sequence(Node)
            .At(0, collectButton.Node.FadeTo(0, 0.25f))
            .At(0, _gift.Box.FadeTo(0, 0.4f))
            .At(0.2f, backGround.FadeTo(0, 0.5f));
        if (collectionCard is { } card)
        {
            var collection = _panel.Calendar.collectionButton.Node;
            card.Add(new Node("Trail", Rect.Centre(0, 0)) { new Trail(Look.Gold.Top, 60, seconds: 0.3f) });
            card.Find("Trail")!.SiblingIndex = 0;
            leaving.At(0, Curved(card, collection.Position, CardFlight))
                .At(0, card.RotateTo(-30, 1))
                .At(0.25f, card.ScaleTo(0.16f, 1))
                .At(0.9f, card.FadeTo(0, 0.4f))
                .At(CardFlight, () => Sparkle.On(collection));
        }
        leaving.At(2, Node.Destroy);
    }
}
