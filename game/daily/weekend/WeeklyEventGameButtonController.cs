using Lumo;

/// <summary>The event's button on the end-of-level screen, with what the level has added.</summary>
public sealed class WeeklyEventGameButtonController() : WeeklyEventButton(inMenu: false)
{
    public readonly BrioText cloverNumberText = new();

    private Node _plate = null!;
    private Tween? _fill;

    protected override void OnBuild()
    {
        base.OnBuild();
        _plate = AddPlate("Clovers", cloverNumberText);
    }

    // The gauge fills when the screen's links are seen.
    protected override void OnEnable() => SetProgressBar();

    public void SetCloverNumber(int clovers)
    {
        cloverNumberText.SetText("+" + BrioUtils.SeperateThausand(clovers));
        _plate.Active = clovers > 0;
    }

    public void SetProgressBar()
    {
        _fill?.Stop();
        _fill = gauge.FillTo(Gauge.Full * Data.Progress.Ratio, 0.5f);
        Pulses = Data.Progress.Ratio >= 1;
    }

    public override void OnButtonClicked()
    {
        SoundManager.instance.Click();
        OpenProgress("endgame");
    }
}
