using static MainTutorialController;

/// <summary>What the event's prizes hold.</summary>
public static class WeeklyEventBox
{
    private const int MostGoods = 3, FallbackCoins = 100;

    /// <summary>The goods of a prize, from a remote text such as "c:30|h:0|r:6". Rich players get more coins.</summary>
    public static List<(ItemType Type, int Amount)> GoodsOf(int prize)
    {
        var remote = WeeklyEventData.Parameters;
        var text = prize switch { 0 => remote.box1, 1 => remote.box2, 2 => remote.box3, _ => remote.box4 };
        List<(ItemType, int)> goods = [];
        foreach (var piece in (text ?? "").Split('|'))
        {
            if (piece.Split(':') is not [var letter, var number, ..] || !EndGameGift.Types.TryGetValue(letter, out var type))
                return [Good(ItemType.GEM, FallbackCoins)];
            if (ContentJson.Whole(number) is > 0 and var amount && goods.Count < MostGoods) goods.Add(Good(type, amount));
        }
        return goods;

        static (ItemType, int) Good(ItemType type, int amount) =>
            (type, type == ItemType.GEM ? GemSegmentationController.GetRichMoreRewardIntValue(amount) : amount);
    }

    /// <summary>Pays a prize and marks it as taken; an empty box stays where it is.</summary>
    public static void Grant(int eventId, int prize)
    {
        foreach (var (type, amount) in GoodsOf(prize))
        {
            RewardAnimationHelper.GiveRewards(type, amount, "weeklyEvent", CoinIncreaseSource.WeeklyEvent);
            if (type == ItemType.HAMMER) SetDone(Tutorials.EarlyHammerTutorial);
            if (type == ItemType.ROCKET) SetDone(Tutorials.FreeRocketTutorial);
            PlayerPrefsManager.SetWeeklyEventPrizeOpened(1, eventId, prize);
        }
    }
}
