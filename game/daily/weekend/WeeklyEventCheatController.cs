using static PlayerPrefsManager;

/// <summary>Lets a tester set the event's count, or meet the event as for the first time.</summary>
public sealed class WeeklyEventCheatController() : CheatPanel("four-leaf-clover", "Weekend event", "Clovers")
{
    private const int LeastIds = 10, Prizes = 4;

    protected override void SetCount(int count) => SetWeeklyEventCurrentCloverCount(count, WeeklyEventData.Instance.EventId);

    protected override void ResetAll()
    {
        SetDaily(-1);
        // Ids are handed out from 1 again, so none may have anything left.
        for (var id = Math.Max(LeastIds - 1, GetWeeklyEventId()); id >= 0; id--)
        {
            SetWeeklyEventEndPopupOpen(0, id);
            SetWeeklyEventPopupOpenLevel(0, id);
            SetWeeklyEventPopupOpen(0, id);
            SetWeeklyEventCurrentCloverCount(0, id);
            for (var prize = 0; prize < Prizes; prize++) SetWeeklyEventPrizeOpened(0, id, prize);
        }
        SetLastCloverPlaceNumber(0);
        SetLastCloverLevel(0);
        SetWeeklyEventStartDate("");
        SetWeeklyEventEndDate("");
        WeeklyEventData.SetLastWeeklyEventActiveDay(new(2021, 4, 1));
        SetWeeklyEventId(0);
        SetWeeklyGameTutorialOpened(0);
    }
}
