using Lumo;

/// <summary>Shows today's quest with its progress until midnight, and opens its popup.</summary>
public abstract class DailyQuestButton(bool inMenu) : GoalButton(inMenu)
{
    private const float PlateTime = 0.15f;

    private readonly TimerController timerController = new() { timeFormat = TimeFormat.WATCH };

    /// <summary>Says that the reward waits.</summary>
    public Node claimTable = null!;

    /// <summary>The counts as of the last opening.</summary>
    protected int previousTypeCount, currentTypeCount;

    /// <summary>The day whose quest a button showed last.</summary>
    public static DayOfWeek dayOfWeek { get; private set; }

    protected override void OnBuild()
    {
        base.OnBuild();
        claimTable = AddPlate("Claim", new(Look.Least, LanguageScript.ClaimText));
        timerController.timerText = text;
        Node.Add(timerController);
    }

    /// <summary>Shows it with today's quest as that stands now.</summary>
    public virtual void OpenIcon()
    {
        iconImage!.Path = "icons/colour/" + DailyQuestUtils.Icon;
        (previousTypeCount, currentTypeCount) = (DailyQuestUtils.GetPreviousCountNumber(), DailyQuestUtils.GetCurrentCountNumber());
        gauge.Fill = FillOf(previousTypeCount);
        ShowCompleted(gauge.Fill >= Gauge.Full);
        dayOfWeek = Clock.Now.DayOfWeek;
        timerController.StartTimer(Clock.Now.Date.AddDays(1), CloseIcon);
        Node.Active = true;
    }

    public void CloseIcon() => Node.Active = false;

    public override void OnButtonClicked()
    {
        PopupManager.instance.OpenDailyQuestPopup();
        SoundManager.instance.Click();
    }

    protected static float FillOf(int count) => (float)count / Math.Max(1, DailyQuestUtils.dailyCount) * Gauge.Full;

    private void ShowCompleted(bool completed) => claimTable.Active = glow.Active = completed;

    /// <summary>The claim plate grows in, if the gauge has just become full.</summary>
    protected void AnimateCompleted()
    {
        if (gauge.Fill < Gauge.Full || claimTable.Active) return;
        ShowCompleted(completed: true);
        (claimTable.Alpha, claimTable.Scale) = (0, new(0.5f));
        new Sequence(Node).At(0, claimTable.FadeTo(1, PlateTime)).At(0, claimTable.ScaleTo(1.1f, PlateTime)).Then(claimTable.ScaleTo(1, PlateTime));
    }
}
