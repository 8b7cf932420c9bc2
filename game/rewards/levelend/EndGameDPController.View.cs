/*
 * Builds the end-of-level screen from its model and plays its changes as named clips. BuildView
 * creates the parts, mostly hidden or transparent, and fills the fields that the counting and
 * claiming code uses, so it has to run before any clip. Triggers then choose the path: "opening",
 * then "action" for a plain level, "gift" and "afterGift", or "card", "claimCard" and "afterCard",
 * and "closing" at the end. The order of the screen's children decides what lies on top, so later
 * additions are given a SiblingIndex.
 */
using System.Collections;
using Brio.Tavik.Core;
using Boardless;
using Lumo;

namespace codesubmodule;

/// <summary>What the screen looks like, and how its parts come and go.</summary>
public sealed partial class EndGameDPController
{
    /// <summary>
    /// Shared by the sheet's slide, FadeIn and the rests that end the "action" and "afterGift"
    /// clips, so that those clips last until the offers have faded in.
    /// </summary>
    private const float EntranceTime = 0.35f;

    private readonly Particles _confetti = Confetti.Make(90);

    private Node _ground = null!, _rays = null!, _trophy = null!, _title = null!, _sheet = null!, _cardScreen = null!;

    /// <summary>
    /// CountLevel sets and fills these through Share, where 0 is empty and 1 is full.
    /// </summary>
    private Bar giftProg = null!, bgProg = null!;
    private BrioText giftBarText = null!, bgBarText = null!;

    /// <summary>The gift beside its bar, before and after it was opened.</summary>
    private Node closedGift = null!, openGift = null!, giftTick = null!;

    /// <summary>The set's picture beside its bar, and the one that leaves it for the collection.</summary>
    private Node card = null!, cardTarget = null!;
    /// <summary>
    /// Null until ShowCard clones the picture; ClaimButton then ends its shine.
    /// </summary>
    private Node? newCard;

    /// <summary>
    /// Each is created by its own clip, ShowGift or ShowCard, and is null before. ClaimButton uses
    /// them without a check, which holds because the claim button appears only at the end of those
    /// clips.
    /// </summary>
    private EndGameGift? giftController;
    private EndGameCollection? cardController;

    private BrioButton nextLevelButton = null!, claimButton = null!, wordsButton = null!, exploreButton = null!;

    private RandomShine buttonShine = null!, claimButtonShine = null!;

    /// <summary>Leads to more rockets.</summary>
    public BrioButton rocketBrioButton = null!;

    /// <summary>Among the links, hidden until their features show them; null until the level has ended.</summary>
    public DailyQuestEndGameButtonScript? dailyQuestButton;
    public WeeklyEventGameButtonController? weeklyEventBrioButton;

    public readonly Animator animator = new();

    /// <summary>The row of links comes early, so that the quest's gain is seen; the offers beside the next level's button come last.</summary>
    private Node _links = null!, _offers = null!;

    /// <summary>A tutorial is due or open: the next level's button comes after it.</summary>
    public bool waitsForTutorial;

    /// <summary>The links and the offers have come in, and the player has not gone on.</summary>
    public bool ButtonsShown => _offers is { Active: true, Alpha: 1, Parent.TakesTouches: true };

    /// <summary>
    /// Called by Init with the model; OnStart plays "opening" only when a model has been set.
    /// </summary>
    private void BuildView(EndGameModel model)
    {
        Node.BlocksTouches = true;
        // Until it opens.
        Node.Alpha = 0;
        var set = Look.Set;
        // The middle colour ends one gradient and begins the other, so the two halves meet in the
        // same tone. They also overlap by a hundredth of the height, from 0.54 to 0.55, which
        // leaves no gap between them.
        var (upper, middle) = (set.Top.Mix(set.Header, 0.22f), set.Top.Mix(set.Header, 0.62f));
        Node.Add(new Node("Ground", Rect.Fill)
        {
            new Node("Lower", Rect.Between(0, 0, 1, 0.55f)) { new Shape(new Fill(middle, set.Bottom)) },
            new Node("Upper", Rect.Between(0, 0.54f, 1, 1)) { new Shape(new Fill(upper, middle)) },
            new Node("Landscape", Rect.Fill) { new Backdrop(14, model.backgroundSprite) { Colour = Look.White.Faded(0.12f) } },
        }.Out(out _ground));
        _ground.Covers = true;
        Node.Add(new Node("Rays", Rect.OnScreen(-85, -168, 920, 920)) { new Rays() }.Out(out _rays));
        Node.Add(new Node("Trophy", Rect.OnScreen(259, 176, 232, 232)) { new Picture("icons/colour/trophy") }.Out(out _trophy));
        Node.Add(new Node("Confetti", Rect.OnScreen(225, 142, 300, 300)) { _confetti });
        Node.Add(new Node("Title", Rect.OnScreen(40, 480, 670, 150))
        {
            new Node("Congratulations", Rect.Top(96).Inset(20).Moved(0, 20))
            {
                new BrioText(Look.Hero.In(Look.White), model.congratulationsText) { MaxLines = 1, Drop = new(set.Bottom.Faded(0.5f), 4) },
            },
            new Node("Completed", Rect.Bottom(50)) { new BrioText(new(34, false, Look.White), model.levelCompletedText) { MaxLines = 1 } },
        }.Out(out _title));
        Node.Add(MakeSheet(model));
        Node.Add(_cardScreen = MakeCardScreen(model));
        // The buttons come after the sheet and the card screen so that they lie above both;
        // otherwise the collection's dimmed, touch-blocking layer would cover the claim button.
        AddButtons(model);
        // Clips are passed as functions, so registering them moves nothing yet. In "action" the
        // next level's button and the offers come together. After a gift or a card, "afterGift" or
        // "afterCard" brings only the offers, while the button follows from ClaimButton once the
        // claim button has faded.
        Node.Add(animator
            .Clip("opening", Open)
            .Clip("action", () => new Sequence(Node)
                .At(0, ShowNextButton).At(0, () => model.openSettingsAction?.Invoke()).At(0.1f, ShowOffers).Rest(EntranceTime))
            .Clip("gift", ShowGift)
            .Clip("afterGift", () => new Sequence(Node).At(0, ShowOffers).Rest(EntranceTime))
            .Clip("card", ShowCard)
            .Clip("claimCard", () => _cardScreen.Find("Texts")!.FadeTo(0, 0.4f))
            .Clip("afterCard", () => new Sequence(Node)
                .At(0, () => card.Alpha = 1).At(0, _cardScreen.FadeTo(0, 0.4f)).Then(() => _cardScreen.Active = false).Then(ShowOffers))
            .Clip("closing", Leave));
    }

    /// <summary>
    /// Fills the fields for both bars, their texts and the gift's pictures as it builds the sheet.
    /// The two texts are created first because the tree below places them. The names inside count
    /// too: ShowCard looks up "SetTick" and hands it to the collection, which shows it once the
    /// card has arrived.
    /// </summary>
    private Node MakeSheet(EndGameModel model)
    {
        var tile = Look.Set.Tile;
        giftBarText = new(Look.Heading.In(tile)) { Align = Align.End };
        bgBarText = new(Look.Heading.In(tile)) { Align = Align.End };
        return new Node("Sheet", Rect.OnScreen(30, 652, 690, 360))
        {
            new Shape(Look.Paper, 48),
            new Node("Gift", Rect.At(40, 36, 104, 104))
            {
                new Node("Closed", Rect.Fill) { new Picture("icons/colour/wrapped-gift") }.Out(out closedGift),
                new Node("Open", Rect.Fill.Inset(-8)) { new Picture("icons/colour/gift-open") }.Hidden().Out(out openGift),
                new Node("Tick", Rect.Centre(40, 40, 42, -40)) { Badge.Done() }.Out(out giftTick),
            },
            new Node("GiftTitle", Rect.At(170, 44, 300, 44)) { new LanguageText(Look.Heading, "NextGiftText") { Align = Align.Start, MaxLines = 1 } },
            new Node("GiftCount", Rect.At(480, 44, 170, 44)) { giftBarText },
            new Node("GiftBar", Rect.At(170, 102, 480, 26)) { new Bar().Out(out giftProg) },
            new Node("Line", Rect.At(40, 170, 610, 3)) { new Shape(Look.Line, Shape.Pill) },
            new Node("Card", Rect.At(40, 201, 104, 104)) { new EndGameCard(model.countedSetSprite) }.Out(out card),
            new Node("SetTitle", Rect.At(170, 209, 340, 44)) { new BrioText(Look.Heading, model.setName) { Align = Align.Start, MaxLines = 1 } },
            new Node("SetCount", Rect.At(520, 209, 130, 44)) { bgBarText },
            new Node("SetBar", Rect.At(170, 267, 480, 26)) { new Bar().Out(out bgProg) },
            new Node("SetTick", Rect.At(116, 277, 40, 40)) { Badge.Done() }.Hidden(),
        }.Out(out _sheet).With(_ => giftTick.Alpha = 0);
    }

    /// <summary>
    /// Creates the buttons, the links and the offers, with all of their places hidden except the
    /// container that holds links and offers. SetButtonStatus uses the quest and event buttons
    /// without a check, so both are created here even if their places stay hidden.
    /// </summary>
    private void AddButtons(EndGameModel model)
    {
        nextLevelButton = new(Look.Primary, NextLevelButtonOnClick) { LineIcon = "next", IconLast = true, TextSize = 50 };
        claimButton = new(Look.Primary, ClaimButton) { Text = model.claimText, TextSize = 54 };
        wordsButton = new(Look.Glass, static () => v2Gameplay.GameController.instance!.questionViewerController!.InitQuestionViewer())
        {
            Icon = "open-book", IconSize = 52,
        };
        exploreButton = new(Look.Glass, static () => GameMenuController.instance!.openSections())
        {
            Icon = UserData.HasPro() ? "crown" : "world-map", Text = model.voyageText, TextSize = 25, IconSize = 46,
        };
        rocketBrioButton = new(Look.Glass, RocketButtonOnClick) { Icon = "rocket", IconSize = 60 };
        Node.Add(new Node("Next", Rect.OnScreen(145, 1044, 460, 124)) { nextLevelButton }.Hidden());
        Node.Add(new Node("Claim", Rect.OnScreen(145, 1100, 460, 128)) { claimButton }.Hidden());
        // The light and its animator are hung on the button's node, so they are shown and hidden
        // along with the button.
        buttonShine = AddShine(nextLevelButton.Node, model.endGameButtonShineSound);
        claimButtonShine = AddShine(claimButton.Node, model.endGameButtonShineSound);
        _links = new Node("Links", EndScreenPlaces.Links)
        {
            new Row { Gap = EndScreenPlaces.LinkGap, Along = 0.5f },
            new Node("Words", EndScreenPlaces.WordsLink) { wordsButton },
            new Node("Quest", EndScreenPlaces.QuestLink) { (dailyQuestButton = new()) }.Hidden(),
            new Node("Event", EndScreenPlaces.EventLink) { (weeklyEventBrioButton = new()) }.Hidden(),
            new Node("Explore", EndScreenPlaces.ExploreLink)
            {
                exploreButton,
                new Node("Count", new(new(1), new(1), new(0.5f), new(-8, -6), new(40))) { Badge.Count(model.allProgressCountText) },
            },
        }.Hidden();
        // Whether the rocket is offered is settled here once: it needs both the model's flag and a
        // handler for the click.
        _offers = new Node("Offers", Rect.Fill)
        {
            new Node("Rocket", EndScreenPlaces.RocketOffer)
            {
                rocketBrioButton,
                new Node("Plus", new(new(1), new(1), new(0.5f), new(-8, -6), new(40))) { Badge.Buy() },
            }.With(node => node.Active = model.rocketHolderControl && model.rocketButtonOnClick is not null),
            new Node("NoAds", EndScreenPlaces.NoAdsOffer) { new EndGameNoAdButtonScript() },
        }.Hidden();
        // Links and offers share this direct child of the screen for a reason: Leave takes touches
        // from it, and ButtonsShown reads that from the offers' parent to tell that the player has
        // gone on.
        Node.Add(new Node("Buttons", Rect.Fill) { _links, _offers });
    }

    /// <summary>A light that sweeps over a button once, a moment after it has come.</summary>
    private static RandomShine AddShine(Node button, Action? sound)
    {
        var light = ShineEffect.Over(Shape.Pill).Hidden();
        var sweep = light.GetInChildren<ShineEffect>()!;
        sweep.loopTime = 0;
        // The animator is made with the shine because the clip below is registered on it. That
        // clip switches the light on together with the sound and off after the sweep's moveTime.
        var shine = new RandomShine { myAnimator = new(), min = 0.5f, max = 0.9f, withSound = true, soundFunction = sound };
        button.Add(light);
        button.Add(shine);
        button.Add(shine.myAnimator.Clip("shine", () => new Sequence(light)
            .At(0, shine.SoundEffect).At(0, () => light.Active = true).At(sweep.moveTime, () => light.Active = false)));
        return shine;
    }

    // ---- its clips ---------------------------------------------------------------------------------------------

    private Tween Open()
    {
        _title.Alpha = _rays.Alpha = 0;
        _trophy.Scale = new(0.2f);
        // The goal is read before the sheet is moved. It starts 260 units lower and slides back to
        // this place; read afterwards, the goal would be the lowered position.
        var sheet = _sheet.AnchoredPosition;
        _sheet.AnchoredPosition = sheet - new System.Numerics.Vector2(0, 260);
        return new Sequence(Node)
            .At(0, Node.FadeTo(1, 0.2f))
            .At(0, _sheet.MoveAnchoredTo(sheet, EntranceTime).Ease(Ease.OutCubic))
            .At(0.05f, _trophy.ScaleTo(1, 0.45f).Ease(Ease.OutBack))
            .At(0.15f, _rays.FadeTo(1, 0.5f))
            .At(0.15f, _title.FadeTo(1, 0.3f))
            .At(0.2f, () => _confetti.Burst(80));
    }

    /// <summary>Everything goes at once, and the sky more slowly: behind it the next level is on its way.</summary>
    private Tween Leave()
    {
        foreach (var part in Node.Children)
        {
            // The ground is a child like the others and would otherwise vanish with them in 0.3
            // seconds.
            if (part == _ground) continue;
            part.TakesTouches = false;
            // Switched off, for what was still on its way to be seen.
            part.FadeTo(0, 0.3f).OnDone(() => part.Active = false);
        }
        // The ground's tween is the one returned, so the clip lasts its full second, 0.2 of delay
        // and 0.8 of fading, and outlasts the other parts.
        return _ground.FadeTo(0, 0.8f).Delay(0.2f).Ease(Ease.InOutSine);
    }

    /// <summary>
    /// A routine is needed because the button may have to wait for a tutorial.
    /// NextLevelButtonOnClick stops all routines, so a button still waiting does not appear on a
    /// closing screen.
    /// </summary>
    private void ShowNextButton() => StartRoutine(BringNextButton());

    /// <summary>The way to the next level appears, once, and never before the links.</summary>
    private IEnumerator BringNextButton()
    {
        FadeIn(_links);
        while (waitsForTutorial) yield return null;
        var button = nextLevelButton.Node;
        // A second call, or a second routine that was waiting too, ends here and repeats neither
        // sound nor entrance.
        if (button.Active) yield break;
        button.Active = true;
        // The label held the number written by CountLevel until now. The call also runs the
        // model's butterfly and music volume actions, which the check above keeps from happening
        // twice.
        UpdateLevelButtonText();
        ButtonEntrySound();
        Entrance.Open(button);
        buttonShine.Shine();
    }

    private void ShowOffers() => FadeIn(_offers);

    /// <summary>
    /// A part that is already active is left alone. After a plain level CountLevel brings the links
    /// early and BringNextButton asks for them again; without the check they would drop to
    /// transparent and fade in a second time.
    /// </summary>
    private static void FadeIn(Node part)
    {
        if (part.Active) return;
        part.Active = true;
        part.Alpha = 0;
        part.FadeTo(1, EntranceTime);
    }

    /// <summary>
    /// Last step of both ShowGift and ShowCard; the button stays until ClaimButton fades it out and
    /// switches it off.
    /// </summary>
    private void ShowClaimButton()
    {
        claimButton.Node.Active = true;
        Entrance.Open(claimButton.Node);
        claimButtonShine.Shine();
    }

    private Tween ShowGift()
    {
        giftController = new() { screen = this, prizes = model!.giftPrizes, gemTarget = model.gemTarget };
        var screen = new Node("Gift", Rect.Fill) { giftController };
        Node.Add(screen);
        // Takes the next level's button's place among the children, which puts the gift above the
        // sheet but below the buttons. Left at the end, its dimmed layer would cover the claim
        // button and keep touches from it.
        screen.SiblingIndex = nextLevelButton.Node.SiblingIndex;
        // Arrive runs while the sequence is being put together and uses the view made in the
        // gift's OnBuild, so the gift is added to the screen first. The opening and dealing are
        // passed as functions and run in their turn.
        return new Sequence(Node).At(0, giftController.Arrive(closedGift))
            .Then(giftController.OpenBox).Rest(0.3f)
            .Then(giftController.SetGift).Rest(0.9f)
            .Then(ShowClaimButton);
    }

    // ---- the card of a finished set ----------------------------------------------------------------------------

    private Node MakeCardScreen(EndGameModel model) => new Node("Collection", Rect.Fill)
    {
        GiftView.MakeDim(),
        new Node("Section", Rect.OnScreen(40, 120, 670, 60)) { new BrioText(Look.Title.In(Look.White), model.collectionHederText) { MaxLines = 1 } },
        new Node("Slots", Rect.OnScreen(30, 200, 690, 120)),
        new Node("CardPlace", Rect.OnScreen(167, 392, 416, 416)).Out(out cardTarget),
        new Node("Texts", Rect.OnScreen(55, 850, 640, 210))
        {
            new Node("Set", Rect.Top(60)) { new BrioText(Look.Title.In(Look.White), model.bgTitleText) { MaxLines = 1 } },
            new Node("Place", Rect.Top(40).Moved(0, -60)) { new BrioText(Look.Small.In(Look.Honey.Top), model.bgTitleLocationText) { MaxLines = 1 } },
            new Node("Story", Rect.Bottom(96)) { new BrioText(Look.Body.In(Look.White), model.bgTitleInfoText) },
        },
    }.With(static screen => screen.BlocksTouches = true).Hidden();

    /// <summary>
    /// Runs when the level finishes the set and brings no gift. The collection opens transparent
    /// and fades in while a copy of the card flies from the sheet to the middle.
    /// </summary>
    private Tween ShowCard()
    {
        cardController = new()
        {
            screen = this, cardImages = model!.cardImages, totalSection = model.totalSection, active = model.currentSetIndex,
            tick = _sheet.Find("SetTick")!,
        };
        _cardScreen.Find("Slots")!.Add(cardController);
        _cardScreen.Active = true;
        _cardScreen.Alpha = 0;
        newCard = cardController.card = card.Clone();
        Node.Add(newCard);
        newCard.SiblingIndex = nextLevelButton.Node.SiblingIndex;
        // The card was placed by offsets within the sheet, and its copy now belongs to the whole
        // screen. It therefore gets a centred rectangle of the same size and then the original's
        // position, so that it starts exactly over it.
        newCard.Rect = Rect.Centre(card.Size.X, card.Size.Y);
        newCard.Position = card.Position;
        // Hidden only after the copy has been taken, so the picture seems to leave the sheet;
        // "afterCard" makes it visible again.
        card.Alpha = 0;
        return new Sequence(Node)
            .At(0, _cardScreen.FadeTo(1, 0.4f))
            .At(0, () =>
            {
                StandartAnims.GemMove(newCard, cardTarget, 30, 0.9f, false, 1);
                newCard.RotateTo(0, 0.9f);
                // Four times the card's 104 units gives 416, the side of the place it flies to.
                // Growth and flight both take 0.9 seconds, and the claim button follows at 1.1.
                newCard.SizeTo(newCard.Size * 4, 0.9f);
                newCard.Get<EndGameCard>()!.StartAnim();
            })
            .At(1.1f, ShowClaimButton);
    }
}
