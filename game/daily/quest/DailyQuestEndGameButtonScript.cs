using Lumo;

/// <summary>The quest's button on the end-of-level screen: what the level has added flies into its gauge.</summary>
public sealed class DailyQuestEndGameButtonScript() : DailyQuestButton(inMenu: false)
{
    private const float FillTime = 0.5f;

    public readonly DailyQuestEndGameEarned collectedController = new();

    /// <summary>The animation waits until the screen's links are seen.</summary>
    private bool _gainWaits;

    private Tween? _progress;

    /// <summary>The gain is on its way into the gauge: no tutorial's text may cover it.</summary>
    public bool ShowsGain => Live && (_gainWaits || _progress is { Done: false });

    protected override void OnBuild()
    {
        base.OnBuild();
        collectedController.target = iconImage!;
        Node.Add(new Node("Earned", Rect.Centre(0, 0, 0, 250)) { collectedController });
    }

    public override void OpenIcon()
    {
        _progress?.Stop();
        base.OpenIcon();
        _gainWaits = DailyQuestUtils.HasUnseenGain;
        DailyQuestUtils.StorePreviousCounts();
    }

    protected override void OnUpdate()
    {
        if (!_gainWaits) return;
        _gainWaits = false;
        var delay = collectedController.DailyCollectedAnim(currentTypeCount - previousTypeCount, SoundManager.instance.DailyQuestEndGameAnim);
        _progress = new Sequence(Node)
            .At(delay, () => gauge.Flash(Look.White))
            .At(delay, gauge.FillTo(FillOf(currentTypeCount), FillTime))
            .Then(AnimateCompleted);
    }
}
