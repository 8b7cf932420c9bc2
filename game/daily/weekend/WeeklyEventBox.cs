/// <summary>What the event's prizes hold.</summary>
public static class WeeklyEventBox
{
    /// <summary>Stands for a text that can't be read.</summary>
    private const string Fallback = "c:100";

    /// <summary>The goods of a prize, from a remote text such as "c:30|h:0|r:6". Rich players get more coins.</summary>
    public static List<(ItemType Type, int Amount)> GoodsOf(int prize)
    {
        var remote = WeeklyEventData.Parameters;
        var text = prize switch { 0 => remote.box1, 1 => remote.box2, 2 => remote.box3, _ => remote.box4 };
        return PrizeList.Read(PrizeList.IsReadable(text) ? text : Fallback, GemSegmentationController.GetRichMoreRewardIntValue);
    }

    /// <summary>Pays a prize and marks it as taken; an empty box stays where it is.</summary>
    public static void Grant(int eventId, int prize, List<(ItemType Type, int Amount)> goods)
    {
        foreach (var (type, amount) in goods)
        {
            RewardAnimationHelper.GivePrize(type, amount, "weeklyEvent", CoinIncreaseSource.WeeklyEvent);
            PlayerPrefsManager.SetWeeklyEventPrizeOpened(1, eventId, prize);
        }
    }
}
