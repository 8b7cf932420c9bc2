using Lumo;
using SkiaSharp;

/// <summary>What the wheel's screen is made of. It is built when it first opens.</summary>
public sealed partial class FortuneWheelv2
{
    public readonly WheelFace standard = new(FortuneWheelType.STANDARD), golden = new(FortuneWheelType.GOLDEN);
    public readonly CarouselController StandardWheelCarousel = new();
    public readonly LoadingCircle loadingCircle = new();
    public readonly BrioText freeSpinCount = new(Look.Heading.At(30).In(Look.White)) { Wrap = false };
    public readonly BrioRichText timeText = new(Look.Heading.At(30).In(Look.White)) { Wrap = false };
    public FortuneWheelButton spinButton = null!, goldenSpinButton = null!;
    public Node closeButton = null!, infoButton = null!, discountPopup = null!;

    private readonly Animator animator = new();
    private readonly ScreenNeeds _needs = new() { Coins = DrawOrder.AboveDim, Enabled = false };
    private readonly PrizeFlights _flights = new();
    private readonly Particles spinFinishConfetti = Confetti.Make(120), goldenButtonTrail = Stars(30, speed: 260), _stars = Stars(60, speed: 620);
    private Node? _stage;
    private Node _wheels = null!, _standardParts = null!, _goldenParts = null!, _sideButtons = null!, _clock = null!, goldenWheelFadePanel = null!;
    private Tween? _discount, _sideFade;

    /// <summary>The hidden screen, for the menu's canvas.</summary>
    public static Node Make(out FortuneWheelv2 wheel)
    {
        var node = new Node("FortuneWheelPopup", Rect.Fill) { new FortuneWheelv2().Out(out wheel) };
        (node.Layer, node.BlocksTouches, node.Covers) = (DrawOrder.Wheel, true, true);
        return node.Hidden();
    }

    private void BuildView()
    {
        var wheelPlace = Rect.OnScreen(375 - WheelArt.Radius, 640 - WheelArt.Radius, 2 * WheelArt.Radius, 2 * WheelArt.Radius);
        var buttonPlace = Rect.OnScreen(145, 1040, 460, 128);
        Node.Add(_needs);
        Node.Add(Ground(wheelPlace));
        Node.Add(new Node("Stage", Rect.Fill)
        {
            new Node("Standard", Rect.Fill)
            {
                Titles(LanguageScript.WheelTitleText, LanguageScript.WheelHintText),
                new Node("Spin", buttonPlace) { new FortuneWheelButton(WatchButtonOnClick).Out(out spinButton) },
                new Node("Loading", buttonPlace) { new Shape(Look.Set.Glass, Shape.Pill), loadingCircle }.Hidden(),
                SpinsLeft(),
            }.Out(out _standardParts),
            new Node("Golden", Rect.Fill)
            {
                Titles(LanguageScript.GoldenWheelText, LanguageScript.GoldenWheelHintText),
                new Node("Trail", buttonPlace) { goldenButtonTrail },
                new Node("GoldenSpin", buttonPlace) { new FortuneWheelButton(BuyGoldenSpinButton).Out(out goldenSpinButton) },
            }.Out(out _goldenParts).Hidden(),
            new Node("Wheels", wheelPlace)
            {
                new Node("StandardWheel", Rect.Fill) { standard },
                new Node("GoldenWheel", Rect.Fill) { golden }.Hidden(),
                new Node("Swipe", Rect.Centre(500, 500)) { new SwipeArea(HandSpin) },
                new Node("Stars", Rect.Centre(300, 300)) { _stars },
            }.Out(out _wheels),
            new Node("SideButtons", Rect.Fill)
            {
                new Node("Close") { new BrioButton(Look.OnScene, CloseButtonOnClick) { LineIcon = "close", IconSize = 36 } }.Out(out closeButton),
                new Node("Info", Rect.OnScreenBottom(24, 1240, 72, 72))
                {
                    new BrioButton(Look.Glass, OpenInfoPopup) { LineIcon = "info" },
                }.Out(out infoButton),
            }.Out(out _sideButtons),
            new Node("Confetti", Rect.OnScreen(75, 420, 600, 200)) { spinFinishConfetti },
            Discount().Out(out discountPopup).Hidden(),
            new Node("Flights", Rect.Fill) { _flights }.With(static flights => flights.Layer = DrawOrder.WheelPrize),
        }.Out(out _stage));
        _wheels.Upright = true;
        Node.Add(animator.Clip("spin_opening", Opening).Clip("spin_closing", Closing).Clip("spin_morf", ToGolden).Clip("spin_morf_reverse", ToStandard));
    }

    /// <summary>The menu's landscape, blurred, with light behind the wheel; the golden wheel turns it to amber.</summary>
    private Node Ground(Rect wheelPlace)
    {
        var set = Look.Set;
        return new("Ground", Rect.Fill)
        {
            new Shape(set.Header),
            new Node("Landscape", Rect.Fill) { new Backdrop(14, MenuScene.CurrentLandscape ?? TitlePicture.Path) },
            new Node("Tint", Rect.Fill) { new Shape(new Fill(set.Header.Faded(0.9f), set.Bottom.Faded(0.8f)) { Middle = set.Header.Faded(0.4f) }) },
            new Node("GoldenWheelFadePanel", Rect.Fill)
            {
                new Shape(new Fill(new SKColor(0xF24A1F12), new SKColor(0xF22B1220))),
                new Node("Rays", wheelPlace with { SizeDelta = new(1300) }) { new Rays(0.8f, soft: true) },
            }.Out(out goldenWheelFadePanel).Hidden(),
            new Node("Halo", wheelPlace with { SizeDelta = new(1040) }) { new Painted(WheelArt.Halo, detail: 0.25f) },
        };
    }

    private static Node Titles(string title, string hint) => new("Titles", Rect.OnScreen(30, 130, 690, 120))
    {
        new Node("Title", Rect.Top(76)) { new BrioText(Look.ScreenTitle.In(Look.White), title) { MaxLines = 1 } },
        new Node("Hint", Rect.Bottom(44)) { new BrioText(Look.Body.In(Look.White), hint) { MaxLines = 1 } },
    };

    private Node SpinsLeft() => new("SpinsLeft", Rect.OnScreen(175, 1206, 400, 60))
    {
        new Shape(Look.Set.Glass, Shape.Pill),
        new Row { Gap = 14, Padding = new(22, 0) },
        new SizeToContent { Height = false },
        new Node("Markers", Rect.Centre(100, 40)) { StandardWheelCarousel },
        new Node("Free") { freeSpinCount, new SizeToContent { Most = new(240, 60) } },
        Inline.LineIcon("clock", 32, Look.White).Out(out _clock),
        new Node("Time", Rect.Centre(140, 50)) { timeText },
    };

    private static Node Discount() => new("Discount", Rect.OnScreen(125, 560, 500, 290))
    {
        new Panel("light-bulb"),
        new Node("Header", Rect.At(30, 124, 440, 56)) { new BrioText(Look.Title, LanguageScript.DiscountText) },
        new Node("Info", Rect.At(30, 184, 440, 70)) { new BrioText(Look.Body.In(Look.SecondInk), LanguageScript.WheelDiscountText) },
    };

    private static Particles Stars(int most, float speed) => new(most)
    {
        Picture = "icons/colour/star", Size = new(20, 44), Speed = new(speed / 3, speed), Life = new(0.6f, 1.2f), Spin = 120,
    };

    private void SetTexts()
    {
        spinButton.SetTexts();
        goldenSpinButton.SetTexts();
        SetFreeSpinCount();
        setSpinTimeText();
    }

    // ---- movements ---------------------------------------------------------------------------------------------

    private Tween Opening()
    {
        closeButton.Rect = LumoMainMenuComponentHolder.instance!.settingsButton.Node.Rect;
        spinFinishConfetti.Clear();
        _discount?.Finish();
        Node.Alpha = _standardParts.Alpha = 0;
        _wheels.Scale = standard.pin.Scale = default;
        standard.whirl.Rotation = 200;
        return new Sequence(Node)
            .At(0, Node.FadeTo(1, 0.3f))
            .At(0.15f, _wheels.ScaleTo(1, 0.55f).Ease(Ease.OutBack))
            .At(0.15f, standard.whirl.RotateTo(0, 0.8f, shortest: false).Ease(Ease.OutCubic))
            .At(0.65f, standard.pin.ScaleTo(1, 0.3f).Ease(Ease.OutBack))
            .At(0.6f, _standardParts.FadeTo(1, 0.4f));
    }

    private Tween Closing() => new Sequence(Node)
        .At(0, _standardParts.FadeTo(0, 0.25f))
        .At(0, _wheels.ScaleTo(0, 0.35f).Ease(Ease.InBack))
        .At(0.3f, Node.FadeTo(0, 0.3f));

    private void DimSideButtons(bool dimmed)
    {
        _sideFade?.Stop();
        _sideFade = _sideButtons.FadeTo(dimmed ? 0.3f : 1, 0.3f);
    }

    private static Tween Show(Node node, float seconds) =>
        new Sequence(node).Then(() => (node.Active, node.Alpha) = (true, 0)).Then(node.FadeTo(1, seconds));

    private static Tween Hide(Node node, float seconds) => new Sequence(node).Then(node.FadeTo(0, seconds)).Then(() => node.Active = false);
}
