using Brio.Tavik.GameData;

/// <summary>The event's button with the countdown and the way to the next prize.</summary>
public abstract class WeeklyEventButton(bool inMenu) : GoalButton(inMenu)
{
    private readonly Breath _breath = new() { Enabled = false };

    /// <summary>It breathes and glows: a prize waits.</summary>
    public bool Pulses
    {
        get => _breath.Enabled;
        protected set => _breath.Enabled = glow.Active = value;
    }

    protected static WeeklyEventData Data => WeeklyEventData.Instance;

    protected override void OnBuild()
    {
        base.OnBuild();
        sign.Parent!.Add(_breath);
    }

    /// <summary>Shows theme, time and progress as they are now.</summary>
    public virtual void Refresh()
    {
        iconImage!.Path = WeeklyEventTheme.Current.Path;
        text.Text = Data.State == WeeklyEventStates.SOON ? LanguageScript.SoonText : Data.TimeText;
    }

    /// <param name="screen">Where the button stands, for the statistics.</param>
    internal static void OpenProgress(string screen, bool inGameOpen = false)
    {
        PopupManager.instance.OpenWeeklyEventProgressPopup(inGameOpen);
        Analytics.LogEvent("weekly_event_progress_popup_open", new EventParam("screen", screen));
    }
}
