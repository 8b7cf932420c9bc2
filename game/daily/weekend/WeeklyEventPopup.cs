/// <summary>A popup of the weekend event: it shows the countdown, and closes when what it tells of is over.</summary>
public abstract class WeeklyEventPopup : GoalPopup
{
    private int _eventId;

    protected static WeeklyEventData Data => WeeklyEventData.Instance;

    protected virtual bool IsInTime => Data.IsRunning;

    protected override void OnEnable()
    {
        _eventId = Data.EventId;
        timerText.Text = Data.TimeText;
        headerText.SetText(BrioUtils.Upper(LanguageScript.EventPopUp));
        Data.TimeLeftChanged += TimeChanged;
    }

    protected override void OnDisable() => Data.TimeLeftChanged -= TimeChanged;

    private void TimeChanged(TimeSpan left, string text)
    {
        if (IsInTime && Data.EventId == _eventId) timerText.Text = text;
        else Close();
    }
}
