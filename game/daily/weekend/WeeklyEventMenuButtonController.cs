/// <summary>The event's button in the menu.</summary>
public sealed class WeeklyEventMenuButtonController() : WeeklyEventButton(inMenu: true)
{
    public override void Refresh()
    {
        base.Refresh();
        gauge.Fill = Gauge.Full * Data.Progress.Ratio;
        // Later than the other buttons: only once the prize has waited for a while.
        Pulses = gauge.Fill >= 1;
    }

    public override void OnButtonClicked()
    {
        SoundManager.instance.Click();
        if (Data.State == WeeklyEventStates.ACTIVE) OpenProgress("menu");
        else if (Data.State is WeeklyEventStates.SOON or WeeklyEventStates.WAIT_FOR_POPUP)
            PopupManager.instance.OpenWeeklyEventPopup(early: Data.State == WeeklyEventStates.SOON);
    }
}
