using Brio.Tavik.Tools;
using Lumo;
using v2Gameplay;

/// <summary>The weekend event in the menu: its button, and the notifications that announce its next starts.</summary>
public sealed class WeeklyEventManager(WeeklyEventMenuButtonController button) : SceneSingleton<WeeklyEventManager>
{
    private const int Slots = 2;

    /// <summary>The hour at which an event with dates of its own is announced.</summary>
    private const int DatedHour = 10;

    public WeeklyEventMenuButtonController eventButton => button;

    private static WeeklyEventData Data => WeeklyEventData.Instance;

    protected override void OnCreate()
    {
        instance = this;
        Data.Init(fetch: true);
        Data.TimeLeftChanged += TimeChanged;
    }

    protected override void OnStart()
    {
        SetMenuIcon();
        SetNotification();
    }

    protected override void OnDestroy() => Data.TimeLeftChanged -= TimeChanged;

    protected override void OnUpdate() => Data.CalculateTime(isInMenu: true);

    protected override void OnFocus(bool focused)
    {
        if (!focused) return;
        Data.Init(fetch: false);
        SetMenuIcon();
    }

    private void TimeChanged(TimeSpan left, string text) => SetMenuIcon();

    /// <summary>The button is there while the event is announced or has a prize left.</summary>
    public void SetMenuIcon()
    {
        button.Node.Active = Data.State is WeeklyEventStates.SOON or WeeklyEventStates.WAIT_FOR_POPUP or WeeklyEventStates.ACTIVE;
        if (button.Node.Active) button.Refresh();
    }

    private static void SetNotification()
    {
        if (PlayerPrefsManager.GetLevel() < WeeklyEventData.Parameters.minLevel || !Data.IsRemoteActive) return;
        DateTime[] times = Data.IsOnlyWeekend ? [Data.NextFridayStart(), Data.NextFridayStart().AddDays(7)] : [Data.StartDateTime.AddHours(DatedHour)];
        var title = NotificationController.getEmojiByUnicode(LanguageScript.EventGenericNotification);
        var body = NotificationController.getEmojiByUnicode(WeeklyEventTheme.Current.NotificationText);
        // A stored id may be from an earlier run, whose notifications are gone. The SDK knows what this run has set, and sets nothing twice.
        var ids = Array.ConvertAll(times, time => NotificationManager.CreateSingleNotification(title, body, time, reason: ""));
        for (var slot = 1; slot <= Slots; slot++)
        {
            // The second one moves up to the first slot each week.
            if (PlayerPrefsManager.GetWeeklyNotificationId(slot) is not 0 and var old && !ids.Contains(old)) NotificationManager.CancelNotification(old);
            PlayerPrefsManager.SetWeeklyNotificationId(slot, ids.ElementAtOrDefault(slot - 1));
        }
    }
}
