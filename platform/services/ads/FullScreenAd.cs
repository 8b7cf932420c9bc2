/*
 * Builds an ad's view, counts the seconds in which it is seen, and reports taps, the reward and
 * the close through the given callback. OnBuild lays out the nodes for the wait and for the end
 * together, and ShowProgress switches between them by one value, the seconds in _seen. OnUpdate
 * adds to that value until the ad is finished. The close button, the continue button and the back
 * key lead to Close, which releases the stage that OnCreate held, removes the node and then
 * reports.
 */
using System.Globalization;

namespace Lumo;

/// <summary>
/// An interstitial or a rewarded ad over the whole window. While it shows, game time and sound stand still and it gets all
/// input. Only the time in which it is seen counts.
/// </summary>
/// <param name="report">Told of a tap, the earned reward and the close.</param>
public sealed class FullScreenAd(HouseAd ad, bool rewarded, Action<IAds.EventKind> report) : Component, IPointerClick
{
    /// <summary>Until an interstitial can be closed.</summary>
    public const float InterstitialSeconds = 5;

    /// <summary>Until a reward is earned.</summary>
    public const float RewardedSeconds = 12;

    /// <summary>A frame that lasts longer was a stall, in which nobody saw anything.</summary>
    private const float LongestFrame = 0.5f;

    private Node _wait = null!;
    private Node _continue = null!;
    private Node _earned = null!;
    private Node _icon = null!;
    private Label _countdown = null!;
    private Bar? _bar;
    private float _seen;
    /// <summary>
    /// Starts at 0, which differs from the first 5 or 12, so the first ShowProgress writes the
    /// text.
    /// </summary>
    private int _secondsShown;
    private bool _closed;

    /// <summary>Its time is over: the reward is earned, or the interstitial can be closed.</summary>
    public bool Finished => _seen >= Seconds;

    public Node CloseButton { get; private set; } = null!;

    private float Seconds => rewarded ? RewardedSeconds : InterstitialSeconds;

    void IPointerClick.OnPointerClick(Touch touch) => report(IAds.EventKind.Clicked);

    protected override void OnBuild()
    {
        var white = Look.White;
        var glass = Look.Umber.Faded(0.35f);
        var corner = Rect.OnScreenTop(632, 30, 88, 88);
        Node.Scale = new(Look.RightToLeft ? -1 : 1, 1);
        Node.Covers = true;
        Node.Add(new BackKeyCatcher(Close));
        Node.Add(new Shape(new Surface(ad.Ground)));
        Node.Add(HouseAd.Mark(Rect.OnScreenTop(30, 48, 104, 52), glass, Look.Small.In(white)));
        Node.Add(new Node("Halo", Rect.OnScreen(95, 220, 560, 560)) { new Shape(white.Faded(0.07f), Shape.Pill) });
        Node.Add(new Node("Disc", Rect.OnScreen(165, 290, 420, 420)) { new Shape(Look.Paper, Shape.Pill) });
        Node.Add(new Node("Icon", Rect.OnScreen(245, 370, 260, 260)) { new Picture("icons/colour/" + ad.Icon) }.Out(out _icon));
        Node.Add(new Node("Sparkles", Rect.OnScreen(510, 250, 120, 120)) { new Picture("icons/colour/sparkles") });
        Node.Add(new Node("Title", Rect.OnScreen(40, 810, 670, 84)) { new Label(Look.ScreenTitle.In(white), ad.Title) });
        Node.Add(new Node("Line", Rect.OnScreen(40, 896, 670, 56)) { new Label(Look.Body.At(36).In(white.Faded(0.9f)), ad.Line) });
        // An interstitial's countdown sits in this same corner, so ShowProgress must show just one
        // of the two. A rewarded ad counts at the bottom instead.
        Node.Add(CloseButton = new Node("Close", corner) { new Button(Look.Close, Close) { LineIcon = "close", Radius = Shape.Pill } });
        Node.Add(new Node("Continue", Rect.OnScreenBottom(125, 1150, 500, 112))
        {
            new Button(Look.Primary, Close) { Text = HouseAd.Text("continue") },
        }.Out(out _continue));
        Node.Add(new Node("Earned", Rect.OnScreenBottom(75, 1066, 600, 56))
        {
            new Label(Look.Heading.In(Look.Gold.Top), HouseAd.Text("reward_earned")),
        }.Out(out _earned));
        _countdown = new Label(Look.Heading.In(white));
        Node.Add(_wait = rewarded ? RewardBar(glass) : new Node("Wait", corner)
        {
            new Shape(glass, Shape.Pill), new Node("Seconds", Rect.Fill) { _countdown },
        });
        ShowProgress();
    }

    protected override void OnCreate() => Stage.Held = true;

    protected override void OnUpdate()
    {
        if (Finished) return;
        // Real time, because game time stands still while the stage is held. A stall of 3 seconds
        // adds only 0.5.
        _seen += Math.Min(Clock.RealDelta, LongestFrame);
        ShowProgress();
        // True only in the frame that crosses the limit, as later frames return above: the reward
        // is reported once, and an ad closed early reports none.
        if (Finished && rewarded) report(IAds.EventKind.Rewarded);
    }

    private Node RewardBar(SkiaSharp.SKColor groove) => new("Wait", Rect.OnScreenBottom(75, 1066, 600, 180))
    {
        new Node("Seconds", Rect.At(0, 0, 600, 56)) { _countdown },
        new Node("Bar", Rect.At(0, 74, 600, 28)) { (_bar = new Bar(honey: true, groove: new Surface(groove))) },
        new Node("Warning", Rect.At(0, 120, 600, 44)) { new Label(Look.Small.In(Look.White.Faded(0.85f)), HouseAd.Text("reward_lost")) },
    };

    private void ShowProgress()
    {
        _wait.Active = !Finished;
        _continue.Active = Finished;
        _earned.Active = Finished && rewarded;
        // A rewarded ad can be given up early, at the cost of the reward. Close checks this flag
        // too, so the back key can't cut an interstitial's wait short.
        CloseButton.Active = Finished || rewarded;
        _bar?.Share = _seen / Seconds;
        _icon.Rotation = Finished ? 0 : 5 * MathF.Sin(_seen * MathF.PI);
        // Rounded up: 4.6 seconds left show as 5, and the last number seen is 1, since the wait
        // node is hidden at 0.
        var left = (int)MathF.Ceiling(Seconds - _seen);
        if (left == _secondsShown) return;
        _secondsShown = left;
        _countdown.Text = string.Format(CultureInfo.InvariantCulture, rewarded ? HouseAd.Text("reward_in") : "{0}", left);
    }

    private void Close()
    {
        // Without _closed, a second press could report Hidden twice.
        if (_closed || !CloseButton.Active) return;
        _closed = true;
        Stage.Held = false;
        Node.Active = false;
        Node.Destroy();
        report(IAds.EventKind.Hidden);
    }
}
