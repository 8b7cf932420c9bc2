/*
 * Shows how far a month's stars have come and plays the arrival of new ones. SetInitialProgress
 * draws the state at ShownStars, the count the player last saw; SetProgress compares it with Stars
 * and, if there are more, starts StarsAnimations. That routine flies the new stars to the bar or
 * to the coins, saves the new count, pays for the surplus and then lets bar and card grow together
 * through Share. SetInitialProgress has to come first, as it loads progSteps, on which ShareOf and
 * ShowBoxes rely.
 */
using System.Collections;
using System.Numerics;
using Lumo;

/// <summary>A month's stars: the bar with its four boxes, and the card that gets its colours as the bar fills.</summary>
public sealed class CalendarGroup(MonthPanel panel) : Component
{
    private const float BarX = 32, BarWidth = 456, BarTime = 1, FlightTime = 1, CardWidth = 132, CardHeight = 128;

    /// <summary>Sparks a second on the card while the bar grows.</summary>
    private const float SparkRate = 24;

    /// <summary>Keeps them above the card's title.</summary>
    private const float SparkRise = 18;

    /// <summary>Coins for each star beyond the last box.</summary>
    private const int StarCoins = 5;

    private readonly Bar _bar = new();
    /// <summary>
    /// The same card twice: the grey one lies below, and the coloured one above it is uncovered by
    /// Share.
    /// </summary>
    private readonly Picture collectionCard = CollectionCards.Thumbnail(20), collectionCardGray = CollectionCards.Thumbnail(20);
    private readonly BrioText collectionText = new(Look.Heading.At(21).In(Look.White)) { MaxLines = 1 };
    private readonly BrioText starAnimNumberText = new(Look.Title.In(Look.White));
    private Node collectionCardStamp = null!, mainStarHolder = null!, starAnimTransform = null!;
    /// <summary>
    /// Kept so that SetInitialProgress can cut a growth that is still running.
    /// </summary>
    private Tween? _fill;

    /// <summary>Glitters along the edge of the card's colours while they spread.</summary>
    private readonly Particles progressParticle = new(40)
    {
        Picture = CalendarParts.StarIcon, Size = new(10, 22), Speed = new(10, 50), Life = new(0.4f, 0.8f), Spin = 90,
    };

    /// <summary>The stars that each box needs.</summary>
    public int[] progSteps = [];

    public readonly MonthBox[] progGifts = new MonthBox[DailyMetaMonthClass.Boxes];

    private DailyMetaMonthClass Month => panel.monthClass!;

    /// <summary>How full the bar is, from 0 to 1.</summary>
    public float Share { get => _bar.Share; private set => _bar.Share = collectionCard.Share = value; }

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Paper, 46));
        Node.Add(new Node("Bar", Rect.At(BarX, 88, BarWidth, 24)) { _bar });
        foreach (var box in Enumerable.Range(0, progGifts.Length))
        {
            // With four boxes the centres come to 134, 248, 362 and 476: the end of each quarter
            // of the bar, moved 12 to the left.
            var x = BarX + BarWidth * (box + 1) / progGifts.Length - 12;
            progGifts[box] = new(box, () => panel.OpenBox(box));
            Node.Add(new Node("Box", Rect.At(x - MonthBox.Width / 2, 6, MonthBox.Width, MonthBox.Height)) { progGifts[box] });
        }
        collectionCardGray.Grey = true;
        Node.Add(new Node("Card", Rect.At(534, 18, CardWidth, CardHeight))
        {
            new Shape(new Surface(Look.Track) { Rim = new(Look.White, 4), Lip = new(Look.PaperLip, 3) }, 20),
            collectionCardGray,
            collectionCard,
            new Node("Title", Rect.Bottom(34))
            {
                new Shape(Look.Set.Header.Faded(0.85f)) { Corners = new(0, 0, 20, 20) },
                new Node("Text", Rect.Centre(114, 30)) { collectionText },
            },
            new Node("Edge", Rect.Centre(0, CardHeight - 3 * SparkRise)) { progressParticle },
            new Node("Stamp", Rect.Centre(40, 40, 52, 50)) { Badge.Done() }.Out(out collectionCardStamp),
        });
        Node.Add(new Node("NewStars", Rect.Centre(220, 84, y: 144))
        {
            new Shape(Look.Set.Glass, Shape.Pill),
            new Node("Star", Rect.Centre(60, 60, x: -50)) { new Picture(CalendarParts.StarIcon) }.Out(out starAnimTransform),
            new Node("Count", Rect.Centre(100, 60, x: 38)) { starAnimNumberText },
        }.Out(out mainStarHolder));
    }

    /// <summary>Shows the month as the player saw it last.</summary>
    public void SetInitialProgress()
    {
        // A flight that is cut here hasn't saved ShownStars yet, so the next SetProgress plays it
        // again. The sparks, the counter and the title's alpha are put back by hand below, since
        // the steps that would have done it may have been cut too.
        StopAllRoutines();
        _fill?.Stop();
        progressParticle.Rate = 0;
        // Has to precede ShareOf and ShowBoxes, which would otherwise measure by the steps of the
        // month shown before.
        progSteps = Month.Thresholds();
        collectionCard.ShowCard(Month.collectionCardSectionOrder);
        collectionCardGray.ShowCard(Month.collectionCardSectionOrder);
        collectionText.SetText(CollectionCards.Title(Month.collectionCardSectionOrder));
        (mainStarHolder.Active, panel.titleHolder.Alpha) = (false, 1);
        Share = ShareOf(Month.ShownStars);
        ShowBoxes();
    }

    /// <summary>The month has come on screen: stars that are new fly into the bar.</summary>
    public void SetProgress()
    {
        if (Month.ShownStars < Month.Stars) StartRoutine(StarsAnimations());
        else if (Month.ShownStars > Month.Stars)
        {
            // The saved count has shrunk, so the shown one is lowered to match and everything is
            // drawn again without a flight. Equal counts need nothing.
            Month.ShownStars = Month.Stars;
            SetInitialProgress();
        }
    }

    /// <summary>Shows the boxes and the card's stamp as they are saved.</summary>
    public void ShowBoxes()
    {
        // Reads one step for each box, so progSteps must not be shorter than progGifts. A box
        // counts as reached by the stars shown, not by those just earned.
        foreach (var (i, box) in progGifts.Index()) box.Show(progSteps[i], reached: Month.ShownStars >= progSteps[i], Month.IsBoxOpened(i));
        collectionCardStamp.Active = Month.IsBoxOpened(progGifts.Length - 1);
    }

    public void ChangeGiftImageToTick(int order) => progGifts[order].ChangeToTick();

    /// <summary>Each box ends a quarter of the bar, however many stars lie between two.</summary>
    private float ShareOf(int stars)
    {
        // With steps 10, 20, 40 and 60, 30 stars lie halfway through the third segment: (2 + 10 /
        // 20) / 4 = 0.625. A count below zero gives 0; one at or beyond the last step gives 1, as
        // does an empty list of steps.
        var before = 0;
        foreach (var (segment, threshold) in progSteps.Index())
        {
            if (stars < threshold) return (segment + (float)Math.Max(0, stars - before) / Math.Max(1, threshold - before)) / progSteps.Length;
            before = threshold;
        }
        return 1;
    }

    private IEnumerator StarsAnimations()
    {
        var (shown, stars) = (Month.ShownStars, Month.Stars);
        // Only new stars beyond the last step are paid in coins. With a last step of 60, going
        // from 55 to 68 gives 8 for coins and 5 for the bar; going from 62 to 68 gives 6 and 0, as
        // the first two were paid before. Clamp needs shown to be no more than stars, which
        // SetProgress has checked.
        var forShop = Math.Clamp(stars - progSteps[^1], 0, stars - shown);
        var forBar = stars - shown - forShop;
        // They stay disabled until ShowBoxes, the last step of the growth, sets them from the
        // saved state.
        foreach (var box in progGifts) box.Disable();
        starAnimNumberText.SetText(BrioUtils.SeperateThausand(stars - shown));
        (mainStarHolder.Active, mainStarHolder.Alpha, panel.titleHolder.Alpha) = (true, 1, 0);
        yield return Wait.Until(() => panel.IsSeen);
        SoundManager.instance.DailyMetaStarAnim();
        // Up to six stars leave 0.15 seconds apart; from seven on they share one second, so 20
        // stars leave 0.05 apart.
        var pause = Math.Min(0.15f, 1f / (forBar + forShop));
        for (var i = 0; i < forBar + forShop; i++)
        {
            if (i < forBar) Fly(PlaceOnBar(shown + i + 1), new(-1.75f, 0), () => StandartAnims.Hit(_bar.Node));
            else Fly(panel.Calendar.Coin.Position, new(0, -3), LandInShop);
            yield return Wait.Seconds(pause);
        }
        // The loop has already waited one pause after the last start, so this is the rest of that
        // star's flight.
        yield return Wait.Seconds(FlightTime - pause);
        // In one frame, so that no star is paid twice.
        Month.ShownStars = stars;
        if (forShop > 0) RewardAnimationHelper.GiveRewards(ItemType.GEM, forShop * StarCoins, "dailyMeta", CoinIncreaseSource.DailyPuzzleStar);
        Balances.ShowCoins();
        progressParticle.Rate = SparkRate;
        // ShownStars is already the new count here, so the closing ShowBoxes opens up the boxes
        // just reached. The title returns as the counter goes, because they take turns on screen.
        _fill = new Sequence(Node)
            .At(0, Tweens.Number(Node, Share, ShareOf(stars), BarTime, Grow).Ease(Ease.OutCubic))
            .At(0, mainStarHolder.FadeTo(0, 0.5f))
            .At(0.5f, () => mainStarHolder.Active = false)
            .At(0.5f, panel.titleHolder.FadeTo(1, 0.25f))
            .Then(() => progressParticle.Rate = 0)
            .Then(ShowBoxes);
    }

    private void Grow(float share)
    {
        Share = share;
        // The edge is measured from the card's middle: a share of 0 puts it at -66, 0.5 at 0 and 1
        // at 66.
        progressParticle.Node.AnchoredPosition = new((share - 0.5f) * CardWidth, SparkRise);
    }

    /// <summary>
    /// Local x runs from the bar's middle, so a share of 0.625 lies 57 to its right before ToWorld.
    /// </summary>
    private Vector2 PlaceOnBar(int stars) => _bar.Node.ToWorld(new((ShareOf(stars) - 0.5f) * BarWidth, 0));

    /// <summary>
    /// Sound and bounce only; the coins themselves are paid in one sum by StarsAnimations after the
    /// last landing.
    /// </summary>
    private void LandInShop()
    {
        SoundManager.instance.CoinIncrease();
        StandartAnims.Hit(panel.Calendar.Coin);
    }

    /// <param name="bend">World units by which the way is drawn aside.</param>
    private void Fly(Vector2 goal, Vector2 bend, Action landed)
    {
        var star = Inline.Icon("star", starAnimTransform.Size.X);
        Node.Add(star);
        var start = star.Position = starAnimTransform.Position;
        // A quadratic curve passes its control point at half the distance, so a bend of 3 units
        // draws the middle of the way 1.5 units aside.
        var control = (start + goal) / 2 + bend;
        new Sequence(star)
            .At(0, Tweens.Number(star, 0, 1, FlightTime, way => star.Position = Curve.Quadratic(start, control, goal, way)).Ease(Ease.InOutSine))
            .At(0, star.ScaleTo(0.5f, FlightTime))
            .Then(landed)
            .Then(star.FadeTo(0, 0.1f))
            .Then(star.Destroy);
    }
}
