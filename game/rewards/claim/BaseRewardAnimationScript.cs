using System.Collections;
using System.Globalization;
using System.Numerics;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>
/// Shows rewards that have just been paid, over the darkened scene, and lets the coins fly into the counter. With a box the
/// player takes them out with a tap; without one it closes by itself. It plays once.
/// </summary>
public sealed class BaseRewardAnimationScript : Component, IPointerDown
{
    /// <summary>The counter is drawn over the screen, and the coins over the counter.</summary>
    private const int Lifted = CoinAnimationController.Above - 1;

    /// <summary>Steps in which the counter counts up at most, and game seconds of each.</summary>
    private const int Steps = 8;
    private const float StepTime = 0.08f;

    /// <summary>The box's place in the design, and how far above its middle the cards hang.</summary>
    private static readonly Rect BoxPlace = Rect.OnScreen(203, 691, GiftBox.Shape.X, GiftBox.Shape.Y);
    private const float FanHeight = 378;

    private readonly List<Node> _cards = [];
    private BaseRewardAnimationModel _model = null!;
    private Node fadePanel = null!;
    private Node giftParent = null!;
    private GiftBox _box = null!;
    private Node _light = null!;
    private BrioButton claimButton = null!;
    private BrioButton shopButton = null!;

    /// <summary>The counter's order before it was lifted.</summary>
    private int? baseShopOrder;

    private Animator _animator = null!;

    /// <summary>The counter has faded in.</summary>
    private bool isGemFadeIn;

    /// <summary>Taps do nothing yet.</summary>
    private bool moving = true;

    private bool closing;

    private GemClaimAll? Gems => _cards.Select(static card => card.Get<GemClaimAll>()).FirstOrDefault(static gems => gems is not null);

    /// <summary>Starts the screen.</summary>
    public void Animate(BaseRewardAnimationModel model)
    {
        _model = model;
        shopButton = model.customShopButton ?? model.scene.shopButton!;
        baseShopOrder = shopButton.Node.Layer;
        Node.BlocksTouches = true;
        Node.Add(new Node("Dim", Rect.Fill) { new Backdrop(9), new Shape(Look.Dim.WithAlpha(255).Faded(model.fadePanelValue)) }.Out(out fadePanel));
        fadePanel.Alpha = 0;
        fadePanel.FadeTo(1, 0.5f);
        model.scene.shineSound?.Invoke();
        SetCoinHolderStatus(Lifted, false);
        SetItems();
        if (model.boxColor == BoxColor.CLEAR) StartRoutine(ShowPlain());
        else
        {
            BuildBox();
            StartRoutine(BringTheBox());
        }
    }

    private void SetItems()
    {
        foreach (var (type, amount) in _model.items) _cards.Add(PrizeCard.Make(type, amount));
    }

    /// <summary>Lifts the scene's counter over the screen, or gives it back.</summary>
    private void SetCoinHolderStatus(int? order, bool status)
    {
        if (!isGemFadeIn && !status)
        {
            isGemFadeIn = true;
            shopButton.Node.Alpha = 0.1f;
            shopButton.Node.FadeTo(1, 0.3f);
        }
        shopButton.Node.Layer = order;
        shopButton.interactable = status;
    }

    // ---- without a box -----------------------------------------------------------------------------------------

    private IEnumerator ShowPlain()
    {
        var row = new Node("Rewards", Rect.Fill) { new Node("Row", Rect.Fill).Out(out var holder) };
        holder.Scale = new(PrizeCard.Shown);
        Node.Add(row);
        var places = PrizeCard.Fan(_cards.Count);
        for (var i = 0; i < _cards.Count; i++)
        {
            var card = _cards[i];
            holder.Add(card);
            (card.AnchoredPosition, card.Rotation) = (places[i].Place / PrizeCard.Shown, places[i].Angle);
            card.Scale = default;
        }
        if (Gems is { } gems)
        {
            new Sequence(gems.Node).Then(gems.Node.ScaleTo(1.1f, 0.3f)).Then(gems.Node.ScaleTo(1, 0.2f));
            yield return Wait.Seconds(0.51f);
            yield return SendGemsNew(gems, _model.scene.gemDiffuseSound);
        }
        else yield return Wait.Seconds(0.25f);
        var others = _cards.Where(static card => card.Get<GemClaimAll>() is null).ToArray();
        foreach (var card in others)
        {
            card.Add(new StandardTileItemClaim { textTransform = card.Get<PrizeCard>()!.text.Node });
            yield return Wait.Seconds(0.2f);
            _model.scene.currencyShownSound?.Invoke();
        }
        if (others.Length > 0) yield return Wait.Seconds(1.5f);
        _model.scene.updateCurrencyContainer.SafeInvoke();
        Close();
    }

    // ---- with a box --------------------------------------------------------------------------------------------

    private void BuildBox()
    {
        Node.Add(new Node("Light", Rect.OnScreen(-225, 190, 1200, 1200)) { new Rays(0.5f), Confetti.Make(60) }.Out(out _light));
        Node.Add(new Node("Box", BoxPlace) { new GiftBox(BoxMaterialSet.Of(_model.boxColor)).Out(out _box) }.Out(out giftParent));
        Node.Add(new Node("Cards", BoxPlace).Out(out var holder));
        foreach (var card in _cards) holder.Add(card.Hidden());
        Node.Add(new Node("Claim", Rect.OnScreen(145, 1100, 460, 128)) { new BrioButton(Look.Primary, ClaimGifts) { TextSize = 54 }.Out(out claimButton) });
        _light.Alpha = 0;
        claimButton.Node.Active = false;
        Node.Add(new Animator().Out(out _animator)
            .Clip("GiftBoxOpen", () => new Sequence(Node).At(0, _box.Open()).At(0.2f, _light.FadeTo(1, 0.5f)).At(0.2f, () => _light.Get<Particles>()!.Burst(50)))
            .Clip("ClaimButtonEntry", () => Entrance.Open(claimButton.Node.With(static node => node.Active = true))));
    }

    private IEnumerator BringTheBox()
    {
        giftParent.Active = false;
        yield return Wait.EndOfFrame;
        giftParent.Active = true;
        if (_model.startRT is { } start)
        {
            var rest = giftParent.Position;
            var from = start.ToWorld(start.Size * (new Vector2(0.5f) - start.Pivot));
            start.Active = false;
            giftParent.Position = from;
            giftParent.Scale = new(start.Size.X * MathF.Abs(start.ScreenMatrix.M11) / (giftParent.Size.X * MathF.Abs(giftParent.ScreenMatrix.M11)));
            giftParent.MoveAlong(StandartAnims.CubicBezierPath(20, from, from - new Vector2(0, 0.5f), rest + new Vector2(0, 3), rest)[1..], 0.75f).Ease(Ease.InCubic);
        }
        else giftParent.Scale = default;
        giftParent.ScaleTo(1, 0.75f).Ease(Ease.InQuart);
        yield return Wait.Seconds(0.75f);
        yield return OpenGiftBox();
    }

    private IEnumerator OpenGiftBox()
    {
        _model.scene.boxOpenSound?.Invoke();
        claimButton.text.SetText(_model.scene.claimText);
        _animator.Play("GiftBoxOpen");
        yield return Wait.Seconds(0.5f);
        _animator.Play("ClaimButtonEntry");
        yield return Wait.Seconds(0.65f);
        var coins = Gems is not null;
        var places = PrizeCard.Fan(_cards.Count);
        var flight = coins ? 0.75f : 1.5f;
        for (var i = 0; i < _cards.Count; i++)
        {
            yield return Wait.Seconds(i * (coins ? 0.05f : 0.25f));
            TakeOut(_cards[i], places[i], flight);
        }
        yield return Wait.Seconds(flight);
        foreach (var card in _cards) card.GetOrAdd<Floating>();
        moving = false;
    }

    /// <summary>One card jumps out of the box to its place.</summary>
    private void TakeOut(Node card, (Vector2 Place, float Angle) place, float flight)
    {
        var prize = card.Get<PrizeCard>()!;
        (prize.gems is null ? _model.scene.boxCurrencyShownSound : _model.scene.boxGemShownSound)?.Invoke();
        var alone = _cards.Count == 1 && prize.gems is not null && SectionController.ratio < 1;
        (card.Active, card.Scale, card.Rotation) = (true, new(0.1f), place.Angle);
        card.ScaleTo(alone ? 1 : PrizeCard.Shown, 0.5f);
        card.JumpTo(place.Place + new Vector2(0, FanHeight), Stage.UnitsPerWorld, 1, flight).Ease(Ease.InOutCubic);
        BrioUtils.ChangeAlpha(prize.text, 0);
        prize.text.FadeTo(1, 0.75f).Delay(prize.gems is null ? 0.25f : 0.5f);
    }

    public void OnPointerDown(Touch touch) => ClaimGifts();

    /// <summary>The player takes everything out of the box, once.</summary>
    public void ClaimGifts()
    {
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
        _light.FadeTo(0, 0.5f);
        if (Gems is { } gems) StartRoutine(SendGemsNew(gems, _model.scene.boxGemDiffuseSound));
        foreach (var card in _cards)
        {
            if (card.Get<GemClaimAll>() is not null) continue;
            new Sequence(card).Then(card.ScaleTo(card.Scale * 1.1f, 0.5f)).Then(card.ScaleTo(0, 0.5f));
            card.FadeTo(0, 0.5f).Delay(0.5f);
            card.Get<PrizeCard>()!.text.FadeTo(0, 0.25f);
        }
        giftParent.FadeTo(0, 0.5f).Delay(0.75f);
        yield return Wait.Seconds(0.75f);
        _model.scene.updateCurrencyContainer.SafeInvoke();
        Close();
    }

    // ---- coins -------------------------------------------------------------------------------------------------

    private IEnumerator SendGemsNew(GemClaimAll gems, Action? sound)
    {
        gems.target = shopButton.iconImage!.Node;
        yield return null;
        SetCoinHolderStatus(Lifted, false);
        StartRoutine(CountUp(Number(gems.gemAmount.Text)));
        gems.SendGems(sound, null);
        yield return Wait.Seconds(0.75f);
    }

    /// <summary>The counter goes from the old balance to the new one.</summary>
    private IEnumerator CountUp(int amount)
    {
        yield return Wait.Seconds(1.1f);
        var (start, steps) = (Number(shopButton.text.Text), Math.Min(Steps, amount));
        for (var i = 1; i <= steps; i++)
        {
            SoundManager.instance.CoinIncrease();
            shopButton.text.Text = BrioUtils.SeperateThausand(start + (i == steps ? amount : amount / steps * i));
            yield return Wait.Seconds(StepTime);
        }
    }

    private static int Number(string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0;

    // ---- the end -----------------------------------------------------------------------------------------------

    private void Close()
    {
        const float Time = 0.5f, Pause = 0.5f;
        closing = true;
        var end = new Sequence(Node);
        if (_model.isInGameScene) end.At(Time + Pause, GiveBack).At(Time + Pause + 0.4f, fadePanel.FadeTo(0, Time).Ease(Ease.Linear));
        else end.At(Pause, fadePanel.FadeTo(0, Time)).Then(GiveBack);
        end.Then(() =>
        {
            Clock.Scale = 1;
            Node.TakesTouches = false;
            _model.scene.baseOnComplete.SafeInvoke();
            _model.onComplete.SafeInvoke();
        }).Rest(2).Then(Node.Destroy);
    }

    private void GiveBack() => SetCoinHolderStatus(baseShopOrder, true);
}
