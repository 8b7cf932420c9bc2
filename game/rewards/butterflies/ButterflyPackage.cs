/*
 * Draws the button that stands for a caught butterfly's package and switches it from countdown to
 * ready. It keeps no time itself: ButterflyRewardController calls ShowTime as the seconds change,
 * ShowReady when they reach zero and Hide once the package is opened or lost. Taps go to the click
 * action passed in, and that controller decides what they do.
 */
using System.Globalization;
using Lumo;

/// <summary>The package in the bar above the board: on glass while it counts down, on honey when it can be opened.</summary>
public sealed class ButterflyPackage(Action click) : Component
{
    public const float Width = 216, Height = 68;

    private readonly BrioText timeText = new(Look.Heading.In(Look.White)) { MaxLines = 1 };
    private readonly Picture _butterfly = new();
    private Tween? _calling;

    public readonly BrioButton collectButton = new(Look.Glass, click) { disableAvoidMulticlick = true };

    public Node packageImage = null!;

    protected override void OnBuild() => Node.Add(new Node("BgImage", Rect.Fill)
    {
        collectButton,
        new Node("Disc", Rect.At(6, 6, 56, 56)) { new Shape(Look.Paper.Fill, Shape.Pill) },
        new Node("Package", Rect.At(14, 13, 40, 40))
        {
            new Picture("icons/colour/wrapped-gift"),
            new Node("Butterfly", Rect.Centre(32, 32, 22, 19)) { _butterfly }.With(static node => node.Rotation = -20),
        }.Out(out packageImage),
        new Node("Time", Rect.At(78, 10, 124, 48)) { timeText },
    });

    /// <summary>
    /// Read at each enabling rather than at build, so the picture follows the kind of butterfly
    /// that is current then.
    /// </summary>
    protected override void OnEnable() => _butterfly.Path = ButterflyKind.Current.Picture;

    /// <summary>
    /// Minutes aren't wrapped into hours: 65 gives 01:05 and 3700 gives 61:40.
    /// </summary>
    public void ShowTime(int seconds) => timeText.SetText(string.Create(CultureInfo.InvariantCulture, $"{seconds / 60:D2}:{seconds % 60:D2}"));

    /// <param name="celebrate">The player has seen the countdown end.</param>
    public void ShowReady(bool celebrate)
    {
        collectButton.Style = Look.Primary.Flat();
        timeText.Style = Look.Heading.At(30).In(Look.HoneyInk);
        timeText.SetText(LanguageScript.CollectText);
        // Kept because it loops until Hide stops it.
        _calling = Wiggle.Play(packageImage, pause: 2.4f).LoopForEyes();
        if (!celebrate || !Live) return;
        SoundManager.instance.ButterflyTimeComplete();
        Sparkle.On(packageImage);
        Node.PunchScale(new(0.15f), 0.5f, 2);
    }

    /// <summary>It isn't ready yet.</summary>
    public void Refuse() => Wiggle.Play(packageImage);

    public void Hide()
    {
        _calling?.Stop();
        Node.Active = false;
    }
}
