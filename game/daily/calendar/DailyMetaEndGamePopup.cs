/*
 * Reports a finished daily game and leads back to the calendar or on to the day's second game.
 * OpenPopup sets texts, buttons and the entry clip from the star tier, which later also picks the
 * exit clip. Each button ends in Close, whose clip removes the popup at its end and may then show
 * an ad and the tutorial. Continue also asks DailyMetaController to offer the next games while the
 * exit is playing.
 */
using Brio.Tavik.Monetization;
using Lumo;
using v2Gameplay;

namespace DailyCalendar._Scripts;

/// <summary>Congratulates on a daily game, over the calendar. After the day's first game it offers the second.</summary>
public sealed class DailyMetaEndGamePopup : Popup
{
    /// <summary>
    /// Used both for the end of the exit clip and as the delay passed to OfferGames, so the next
    /// choice is timed to the popup's removal.
    /// </summary>
    private const float ExitTime = 0.4f;

    private readonly BrioText congratzText = new(Look.Title) { MaxLines = 2 }, congratzContentText = new(Look.Body.In(Look.SecondInk));
    private readonly Particles _confetti = Confetti.Make(50);
    private readonly Node[] stars = new Node[CalendarDay.Games];
    private Node _panel = null!;
    private CalendarDay _day = null!;

    public readonly BrioButton continueButton = new(Look.Primary.Flat()), laterButton = new(Look.Secondary), okButton = new(Look.Primary.Flat());

    public int starTier;

    protected override void OnBuild()
    {
        const float Height = 640;
        (continueButton.Text, continueButton.Click) = (LanguageScript.ContinueText, ContinueButtonOnClick);
        (laterButton.Text, laterButton.Click) = (LanguageScript.LaterText, Close);
        (okButton.Text, okButton.Click) = (LanguageScript.OKText, Close);
        // Later and Continue fill the width of 600 as 40 + 220 + 16 + 284 + 40, and OK is centred
        // as 158 + 284 + 158. They overlap, which works because OpenPopup never activates OK
        // together with the other two.
        Node.Add(new Node("Panel", Rect.OnScreen(75, 340, 600, Height))
        {
            new Panel(),
            new Node("Stars", Rect.At(24, 24, 552, 220))
            {
                new Shape(new Surface(new Fill(Look.Set.Tile.Lit(14), Look.Set.Tile, Round: true)), 34),
                CalendarParts.StarHolder(Rect.Centre(160, 160, x: -92), out stars[0]),
                CalendarParts.StarHolder(Rect.Centre(160, 160, x: 92), out stars[1]),
                new Node("Confetti", Rect.Fill) { _confetti },
            },
            new Node("Header", Rect.At(48, 268, 504, 112)) { congratzText },
            new Node("Info", Rect.At(48, 390, 504, 96)) { congratzContentText },
            Button(40, 220, laterButton, Height),
            Button(276, 284, continueButton, Height),
            Button(158, 284, okButton, Height),
        }.Out(out _panel));
        Node.Add(animator
            .Clip("1StarEntry", Entry)
            .Clip("2StarEntry", Entry)
            .Clip("1StarExit", () => Exit(showsAd: false))
            .Clip("2StarExit", () => Exit(showsAd: true)));
    }

    public void OpenPopup(int day, int month, int year, int starTier)
    {
        _day = new(day, month, year);
        // The tier becomes part of the clip names and, less 1, an index into stars, so it has to
        // stay in range: 0 is taken as 1.
        this.starTier = Math.Clamp(starTier, 1, CalendarDay.Games);
        var first = this.starTier == 1;
        congratzText.SetText($"{LanguageScript.ZeltaCongratsText}\n{(first ? LanguageScript.ZeltaDailyWellText : LanguageScript.ZeltaDailyGreatText)}");
        congratzContentText.SetText(first ? LanguageScript.ZeltaDailyStarsText : LanguageScript.DailyCompleted2Text);
        continueButton.Node.Active = laterButton.Node.Active = first;
        // At the second tier the first star is there from the start and the entry pops only the
        // second.
        okButton.Node.Active = stars[0].Active = !first;
        Appear($"{this.starTier}StarEntry", first ? SoundManager.instance.PlayDailyEnd1StarSound : SoundManager.instance.PlayDailyEnd2StarSound);
    }

    /// <summary>
    /// Serves both entry clips by reading starTier, which OpenPopup sets before it plays one. The
    /// burst is 20 for one star and 40 for two.
    /// </summary>
    private Sequence Entry() => new Sequence(Node).At(0, Entrance.Open(_panel)).At(0.4f, () =>
    {
        CalendarParts.Pop(stars[starTier - 1]);
        _confetti.Burst(20 * starTier);
    });

    /// <summary>
    /// The screen is given back whatever ended the clip; the ad and the tutorial follow only while
    /// Live holds.
    /// </summary>
    private Sequence Exit(bool showsAd) => new Sequence(Node).At(0, Entrance.Close(_panel)).At(ExitTime, () =>
    {
        AnimationEnd();
        // A clip also reaches its end when the scene does.
        if (!Live) return;
        if (showsAd) ShowInterstitial();
        ShowCalendarTutorial();
    });

    public void ContinueButtonOnClick()
    {
        // Close doesn't tell whether it began, so without this check a second tap would offer the
        // games again.
        if (Closing) return;
        Close();
        // Only a list of exactly two games is offered; otherwise the popup just closes over the
        // calendar.
        if (GameController.dailyPuzzleDataController.ChooseCategories(_day.Date, starLevel: 1) is [_, _] games)
            DailyMetaController.instance!.OfferGames(_day, games, ExitTime);
    }

    /// <summary>Later, or OK.</summary>
    public override void Close()
    {
        // The screen is kept through the exit clip, and AnimationEnd gives it back.
        if (!BeginClosing(keepsScreen: true)) return;
        SoundManager.instance.Click();
        animator.Play($"{starTier}StarExit");
    }

    public void AnimationEnd()
    {
        GiveBackScreen();
        Node.Destroy();
    }

    public void ShowInterstitial() => Ads.Interstitial.Show("daily", forceShow: true);

    public void ShowCalendarTutorial() => PopupManager.instance.OpenCalendarTutorialIfDue();
}
