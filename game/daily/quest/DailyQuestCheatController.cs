/// <summary>Lets a tester set today's count, or meet the quest as for the first time.</summary>
public sealed class DailyQuestCheatController() : CheatPanel("scroll", "Daily quest", "Today's count")
{
    protected override void SetCount(int count)
    {
        if (DailyQuestUtils.Counters is { } counters) counters.Count.Value = counters.PopupCount.Value = count;
    }

    protected override void ResetAll()
    {
        StandardPlayerPrefsManager.SetFirstDailyPopupShown(0);
        StandardPlayerPrefsManager.DailyQuestDay.Clear();
    }
}
