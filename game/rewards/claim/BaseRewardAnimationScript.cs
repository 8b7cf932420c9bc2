/*
 * Plays one claim screen from a BaseRewardAnimationModel, starting with Animate, which stores the
 * model that all later steps read. The box colour picks the route. CLEAR runs ShowPlain, which
 * goes on to Leave by itself; other colours run BuildBox, BringTheBox and OpenGiftBox, then wait
 * for ClaimGifts, which starts TakeAll and so Leave. Both routes send coins through SendGemsNew,
 * while CountUp changes the counter's text beside it.
 */
using System.Collections;
using System.Numerics;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>
/// Shows rewards that have just been paid, over the darkened scene, and lets the coins fly into the counter. With a box the
/// player takes them out with a tap; without one it closes by itself. It plays once.
/// </summary>
public sealed class BaseRewardAnimationScript : Popup, IPointerDown
{
    /// <summary>Steps in which the counter counts up at most, and game seconds of each.</summary>
    private const int Steps = 8;
    private const float StepTime = 0.08f;

    /// <summary>
    /// In the order of the model's items, so that an index also finds the card's place in the fan.
    /// </summary>
    private Node[] _cards = [];
    private BaseRewardAnimationModel _model = null!;
    private Node fadePanel = null!;
    /// <summary>
    /// Set only by BuildBox, like claimButton. Without a box both stay null, and moving stays true
    /// so that no tap gets as far as using them.
    /// </summary>
    private GiftView giftParent = null!;
    private BrioButton claimButton = null!;
    private BrioButton shopButton = null!;

    /// <summary>Taps do nothing yet.</summary>
    private bool moving = true;

    /// <summary>
    /// Never reset, so the gifts can be taken only once.
    /// </summary>
    private bool closing;

    /// <summary>
    /// Searched anew at each read; null when no card holds coins, and then nothing flies to the
    /// counter.
    /// </summary>
    private GemClaimAll? Gems => _cards.Select(static card => card.Get<GemClaimAll>()).FirstOrDefault(static gems => gems is not null);

    /// <summary>Starts the screen.</summary>
    public void Animate(BaseRewardAnimationModel model)
    {
        _model = model;
        shopButton = model.customShopButton ?? model.scene.shopButton!;
        Node.BlocksTouches = true;
        Node.Add(new Node("Dim", Rect.Fill) { new Backdrop(9), new Shape(Look.Dim.WithAlpha(255).Faded(model.fadePanelValue)) }.Out(out fadePanel));
        fadePanel.Alpha = 0;
        fadePanel.FadeTo(1, 0.5f);
        // Holds until GiveBackCoins sets it to 0 in Leave.
        Needs.Coins = DrawOrder.CounterAbovePopup;
        shopButton.Node.Alpha = 0.1f;
        shopButton.Node.FadeTo(1, 0.3f);
        if (model.boxColor == BoxColor.CLEAR) StartRoutine(ShowPlain());
        else
        {
            BuildBox();
            StartRoutine(BringTheBox());
        }
    }

    // ---- without a box -----------------------------------------------------------------------------------------

    private IEnumerator ShowPlain()
    {
        Node.Add(new Node("Rewards", Rect.Fill).Out(out var row));
        row.Scale = new(PrizeCard.Shown);
        var places = PrizeCard.Fan(_model.items.Count);
        // The row is already scaled by PrizeCard.Shown, so the places are divided by it to land
        // where Fan put them. Cards start at scale zero and are unseen at first.
        _cards = [.. _model.items.Select((item, i) => PrizeCard.Make(item.Type, item.Amount).With(card =>
        {
            (card.AnchoredPosition, card.Rotation, card.Scale) = (places[i].Place / PrizeCard.Shown, places[i].Angle, default);
            row.Add(card);
        }))];
        if (Gems is { } gems)
        {
            new Sequence(gems.Node).Then(gems.Node.ScaleTo(1.1f, 0.3f)).Then(gems.Node.ScaleTo(1, 0.2f));
            // Just longer than the 0.3 and 0.2 seconds of the pulse, so the coins leave after it.
            yield return Wait.Seconds(0.51f);
            yield return SendGemsNew(gems, _model.scene.gemDiffuseSound);
        }
        else yield return Wait.Seconds(0.25f);
        var others = _cards.Where(static card => card.Get<GemClaimAll>() is null).ToArray();
        foreach (var card in others)
        {
            // Added only at the card's turn, so the cards start 0.2 seconds apart.
            card.Add(new StandardTileItemClaim { textTransform = card.Get<PrizeCard>()!.text.Node });
            yield return Wait.Seconds(0.2f);
            _model.scene.currencyShownSound?.Invoke();
        }
        if (others.Length > 0) yield return Wait.Seconds(1.5f);
        _model.scene.updateCurrencyContainer.SafeInvoke();
        Leave();
    }

    // ---- with a box --------------------------------------------------------------------------------------------

    private void BuildBox()
    {
        Node.Add(new Node("Gift", Rect.Fill) { new GiftView(_model.boxColor).Out(out giftParent) });
        _cards = [.. _model.items.Select(item => giftParent.Put(item.Type, item.Amount))];
        claimButton = new(Look.Primary, ClaimGifts) { TextSize = 54 };
        Node.Add(new Node("Claim", Rect.OnScreen(145, 1100, 460, 128)) { claimButton }.Hidden());
        // Only registers the clips; OpenGiftBox plays them by these same names.
        Node.Add(animator.Clip("GiftBoxOpen", giftParent.Open).Clip("ClaimButtonEntry", () =>
        {
            claimButton.Node.Active = true;
            _model.scene.shineSound?.Invoke();
            return Entrance.Open(claimButton.Node);
        }));
    }

    private IEnumerator BringTheBox()
    {
        var box = giftParent.Box;
        // Without a start node the box grows from nothing at its resting place.
        var size = 0f;
        if (_model.startRT is { } start)
        {
            // The centre of the start node whatever its pivot: with size 100 by 40 and pivot (0,
            // 0) the offset is (50, 20). The resting place must be read before the box is moved.
            var (from, rest) = (start.ToWorld(start.Size * (new Vector2(0.5f) - start.Pivot)), box.Position);
            // Makes the box look as wide as the start node: 40 wide against 400, at equal screen
            // scales, gives 0.1.
            size = start.Size.X * WidthScale(start) / (box.Size.X * WidthScale(box));
            start.Active = false;
            box.Position = from;
            // The first point is left out of the move, as the box has just been put there.
            var path = StandartAnims.CubicBezierPath(20, from, from - new Vector2(0, 0.5f), rest + new Vector2(0, 3), rest);
            box.MoveAlong(path[1..], 0.75f).Ease(Ease.InCubic);
        }
        box.Scale = new(size);
        box.ScaleTo(1, 0.75f).Ease(Ease.InQuart);
        yield return Wait.Seconds(0.75f);
        yield return OpenGiftBox();

        // Length of the transformed x axis, so a rotated node still gives its true scale.
        static float WidthScale(Node node) => new Vector2(node.ScreenMatrix.M11, node.ScreenMatrix.M12).Length();
    }

    private IEnumerator OpenGiftBox()
    {
        _model.scene.boxOpenSound?.Invoke();
        claimButton.text.SetText(_model.scene.claimText);
        animator.Play("GiftBoxOpen");
        yield return Wait.Seconds(0.5f);
        animator.Play("ClaimButtonEntry");
        yield return Wait.Seconds(0.65f);
        var coins = Gems is not null;
        var places = PrizeCard.Dealt(_cards.Length);
        var flight = coins ? 0.75f : 1.5f;
        for (var i = 0; i < _cards.Length; i++)
        {
            // The waits add up: without coins the gaps are 0.25 and then 0.5 seconds, so the third
            // card starts 0.75 seconds after the first.
            yield return Wait.Seconds(i * (coins ? 0.05f : 0.25f));
            TakeOut(_cards[i], places[i], flight);
        }
        // What comes out after coins settles a little longer.
        yield return Wait.Seconds(coins && _cards.Length > 1 ? 1 : flight);
        // TakeAll expects a Floating on every card, so taps are let through only after this.
        foreach (var card in _cards) card.GetOrAdd<Floating>();
        moving = false;
    }

    /// <summary>One card jumps out of the box to its place.</summary>
    private void TakeOut(Node card, (Vector2 Place, float Angle) place, float flight)
    {
        var prize = card.Get<PrizeCard>()!;
        (prize.gems is null ? _model.scene.boxCurrencyShownSound : _model.scene.boxGemShownSound)?.Invoke();
        // A single card of coins grows to full size where the ratio is below 1; other cards stop
        // at PrizeCard.Shown.
        var alone = _cards.Length == 1 && prize.gems is not null && SectionController.ratio < 1;
        (card.Active, card.Scale, card.Rotation) = (true, new(0.1f), place.Angle);
        card.ScaleTo(alone ? 1 : PrizeCard.Shown, 0.5f);
        card.JumpTo(place.Place, Stage.UnitsPerWorld, 1, flight).Ease(Ease.InOutCubic);
        // A flight of 1.5 seconds gives a fade of 1.25; one of 0.75 would give 0.5 and is raised
        // to 0.75.
        prize.text.FadeTo(1, Math.Max(0.75f, flight - 0.25f)).Delay(prize.gems is null ? 0.25f : 0.5f);
    }

    public void OnPointerDown(Touch touch) => ClaimGifts();

    /// <summary>The back key takes the gifts as a tap does.</summary>
    public override void Close() => ClaimGifts();

    /// <summary>The player takes everything out of the box, once.</summary>
    public void ClaimGifts()
    {
        // Ignores taps while the cards are still coming out, and repeated ones afterwards.
        if (moving || closing) return;
        moving = closing = true;
        StartRoutine(TakeAll());
    }

    private IEnumerator TakeAll()
    {
        _model.scene.clickSound?.Invoke();
        claimButton.interactable = false;
        foreach (var card in _cards) card.Get<Floating>()!.Enabled = false;
        claimButton.Node.FadeTo(0, 0.25f);
        giftParent.Dim();
        // Not waited for, so the coins fly while the other cards leave and the box fades.
        if (Gems is { } gems) StartRoutine(SendGemsNew(gems, _model.scene.boxGemDiffuseSound));
        foreach (var card in _cards)
            if (card.Get<PrizeCard>() is { gems: null } prize) prize.Leave();
        giftParent.Box.FadeTo(0, 0.5f).Delay(0.75f);
        yield return Wait.Seconds(0.75f);
        _model.scene.updateCurrencyContainer.SafeInvoke();
        Leave();
    }

    // ---- coins -------------------------------------------------------------------------------------------------

    private IEnumerator SendGemsNew(GemClaimAll gems, Action? sound)
    {
        gems.target = shopButton.iconImage!.Node;
        // The target is set a frame before the coins are sent.
        yield return null;
        // The amount is read from the card's text here, before SendGems runs.
        StartRoutine(CountUp(ContentJson.Whole(gems.gemAmount.Text)));
        gems.SendGems(sound, null);
        // Returns while CountUp is still in its first wait, so the counter goes on counting during
        // the caller's next steps.
        yield return Wait.Seconds(0.75f);
    }

    /// <summary>The counter goes from the old balance to the new one.</summary>
    private IEnumerator CountUp(int amount)
    {
        yield return Wait.Seconds(1.1f);
        // For 50 coins there are 8 steps of 6, showing 6 to 42 more, and the last one jumps to the
        // full 50. For 3 coins there are 3 steps of 1; for 0 only the final update runs.
        var (start, steps) = (ContentJson.Whole(shopButton.text.Text), Math.Min(Steps, amount));
        for (var i = 1; i <= steps; i++)
        {
            SoundManager.instance.CoinIncrease();
            shopButton.text.Text = BrioUtils.SeperateThausand(start + (i == steps ? amount : amount / steps * i));
            yield return Wait.Seconds(StepTime);
        }
        // Whatever else has happened to the coins meanwhile.
        _model.scene.updateShopContainer.SafeInvoke();
    }

    // ---- the end -----------------------------------------------------------------------------------------------

    private void Leave()
    {
        const float Time = 0.5f, Pause = 0.5f;
        // ShowPlain arrives here without ClaimGifts, so it is set here too.
        closing = true;
        var end = new Sequence(Node);
        // In the game the counter is given back at 1 second and the dimming fades from 1.4 to 1.9.
        // Elsewhere the dimming fades from 0.5 to 1, and the counter follows.
        if (_model.isInGameScene) end.At(Time + Pause, GiveBackCoins).At(Time + Pause + 0.4f, fadePanel.FadeTo(0, Time).Ease(Ease.Linear));
        else end.At(Pause, fadePanel.FadeTo(0, Time)).Then(GiveBackCoins);
        // Time runs at normal speed and closing has begun before onComplete is called; the node
        // itself lives 2 seconds longer.
        end.Then(() =>
        {
            Clock.Scale = 1;
            BeginClosing();
            _model.onComplete.SafeInvoke();
        }).Rest(2).Then(Node.Destroy);
    }

    private void GiveBackCoins() => Needs.Coins = 0;
}
