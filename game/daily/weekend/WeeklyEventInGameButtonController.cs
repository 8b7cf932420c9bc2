using Lumo;

/// <summary>The event's ring beside the letter wheel, to which found clovers fly.</summary>
public sealed class WeeklyEventInGameButtonController : BrioButton
{
    public readonly ProgressRing ring = new("four-leaf-clover");

    private readonly Particles shineParticle = new(16) { Life = new(0.3f, 0.6f), Size = new(6, 12), Speed = new(90, 220), ShapeScale = new(0.4f) };
    private readonly Breath _breath = new() { Enabled = false };
    private Node _glow = null!;
    private Tween? _fill;

    protected override void OnBuild()
    {
        Click = OnButtonClicked;
        Node.Add(_glow = new Node("Glow", Rect.Fill.Inset(-50)) { new Rays(1, soft: true) }.Hidden());
        Node.Add(new Node("Ring", Rect.Fill) { ring, _breath });
        Node.Add(new Node("Shine", Rect.Fill) { shineParticle });
        iconImage = ring.Node.GetInChildren<Picture>();
    }

    protected override void OnEnable()
    {
        var theme = WeeklyEventTheme.Current;
        (iconImage!.Path, shineParticle.StartColour) = (theme.Path, theme.Shine);
        SetProgressBar();
    }

    public void SetProgressBar()
    {
        var ratio = WeeklyEventData.Instance.Progress.Ratio;
        _fill?.Stop();
        _fill = ring.FillTo(Math.Min(ratio, 1));
        _breath.Enabled = _glow.Active = ratio >= 1;
    }

    /// <summary>A clover has landed.</summary>
    public void Blink()
    {
        StandartAnims.Hit(iconImage!.Node, 0.1f);
        shineParticle.Burst(12);
        SetProgressBar();
    }

    private static void OnButtonClicked()
    {
        SoundManager.instance.Click();
        // Once the level is solved, the ring is about to leave and the end screen has its own button.
        if (!v2Gameplay.GameController.instance!.levelFinished) WeeklyEventButton.OpenProgress("ingame", inGameOpen: true);
    }
}
