/*
 * Animates prizes from a slice or a gift box to their counter. CreateCoinAnims and CreateItemAnims
 * return a tween that tells when the slice is free, while each flying node, and the booster button
 * from Receive, runs a sequence of its own and is destroyed at its end. Launch makes the flying
 * nodes children of this component's node, so they don't turn or fade with the slice.
 */
using System.Globalization;
using System.Numerics;
using Lumo;
using static FortuneWheelSliceType;

/// <summary>Shows prizes of the wheel that have been paid already: they fly from their slice to where they are counted.</summary>
public sealed class PrizeFlights : Component
{
    /// <summary>
    /// A coin prize sends this many nodes whatever its sum; items fly one by one up to this cap.
    /// </summary>
    private const int MostItems = 10;
    private const float CoinSize = 64, ItemSize = 88, ItemFlightTime = 1.3f;

    /// <summary>World units: the way of coins bends towards this point.</summary>
    private static readonly Vector2 CoinTop = new(0, 5);

    private static SoundManager Sounds => SoundManager.instance;

    /// <summary>It ends when the slice may change.</summary>
    public Tween CreateCoinAnims(FortuneWheelSlice slice, int coins, bool golden)
    {
        const float Next = 0.12f;
        Sounds.CoinGained();
        var show = new Sequence(Node);
        for (var i = 1; i <= MostItems; i++) show.At(i * Next, () => FlyCoin(slice.picture, scale: 1));
        // On the golden wheel the counter's animation is called at 1.5 s, after the last launch at
        // 1.2 s; on the standard one at 0.52 s, while coins still leave.
        show.At(golden ? MostItems * Next + 0.3f : Next + 0.4f, () =>
            CoinAnimationController.instance.OnlyShopTextAnimation(coins, MostItems, delay: 0.1f, soundEnable: false));
        // Only the standard wheel's slice empties: its picture fades and its number runs down to
        // 0.
        if (!golden) show.At(0, slice.picture.FadeTo(0, 1.4f)).At(0, slice.picture.ScaleTo(new Vector2(1, 1.2f), 1.1f)).At(Next, slice.CountDown(coins));
        // Pads the sequence to 2.2 s. The last coin leaves at 1.2 s and is gone 0.765 s later, so
        // none is in the air by then.
        return show.Rest(MostItems * Next + 1 - show.Seconds);
    }

    /// <summary>The coins out of a gift box.</summary>
    public void IndependentAnimCoins(Node box, int coins)
    {
        var show = new Sequence(Node);
        // The box's position is read at each launch, so the node must last until the tenth coin
        // leaves at 1 s.
        for (var i = 1; i <= MostItems; i++) show.At(i * 0.1f, () => FlyCoin(box, scale: 0.75f));
        show.At(0.1f, () => ShopHelper.instance.CoinIncreaseAnimation(coins, sourceText: null, time: 0.7f, delay: 0, sourceTextControl: false));
    }

    private void FlyCoin(Node from, float scale)
    {
        var counter = LumoMainMenuComponentHolder.instance!.shopButton.iconImage!.Node;
        var coin = Launch("coin", CoinSize * scale, from);
        // The coin arrives at 0.6 s, just when the counter is hit; sound and fade begin a little
        // earlier, and the end of the fade at 0.765 s ends the sequence.
        new Sequence(coin)
            .At(0, StandartAnims.Fly(coin, 0.6f, counter.Position, CoinTop).Ease(Ease.InSine))
            .At(0, coin.RotateTo(30, 0.6f))
            .At(0.2f, coin.ScaleTo(0.4f, 0.5f).Ease(Ease.InQuad))
            .At(0.565f, coin.FadeTo(0, 0.2f))
            .At(0.565f, Sounds.CoinIncrease)
            .At(0.6f, () => StandartAnims.Hit(counter))
            .Then(coin.Destroy);
    }

    /// <summary>Hints, hammers or rockets. It ends when the slice may change.</summary>
    public Tween CreateItemAnims(FortuneWheelSlice slice, bool golden)
    {
        // At least one item flies and at most ten: an amount of 0 gives 1, 25 gives 10.
        var (kind, count) = (slice.Prize.Kind, Math.Clamp(slice.Prize.Amount, 1, MostItems));
        var menu = MenuController.instance!;
        // Mirrors the bend of the flight path for right-to-left layouts.
        var side = Look.RightToLeft ? -1 : 1;
        var (target, top, balance) = kind switch
        {
            HAMMER => (menu.hammerDestinationHolder, new Vector2(-3 * side, 8), PlayerPrefsManager.GetHammerValue()),
            HINT => (menu.hintDestinationHolder, new Vector2(3 * side, 8), PlayerPrefsManager.GetHintValue()),
            _ => (menu.rocketDestinationHolder, new Vector2(-5 * side, 10), PlayerPrefsManager.GetRocketValue()),
        };
        var show = new Sequence(Node);
        if (!golden) show.At(0, slice.picture.FadeTo(0, (count + 4) * 0.1f));
        if (!golden && kind != ROCKET) show.At(0, slice.picture.ScaleTo(new Vector2(1, 1.2f), (count + 1) * 0.1f));
        for (var i = 1; i <= count; i++)
        {
            show.At(i * 0.1f, () => FlyItem(kind, slice.picture, target, top));
            // Hammers and hints sound for each item, rockets once for the whole group.
            if (kind != ROCKET || i == 1) show.At(i * 0.1f + 0.2f, () => PlayFlightSound(kind, golden));
        }
        Receive(target, slice.Prize, count, balance);
        var wait = count > 1 ? 0.8f : kind == ROCKET ? 1.8f : 2;
        // Three hints give 2 * 3 * 0.1 + 0.8 = 1.4 s. Each launch has read slice.picture by then,
        // though the last item lands only at 1.6 s, so the slice may change while items are still
        // in the air.
        return show.Rest(2 * count * 0.1f + wait - show.Seconds);
    }

    private void FlyItem(FortuneWheelSliceType kind, Node from, Node target, Vector2 top)
    {
        var item = Launch(FortuneWheelSlice.IconOf(kind)!, ItemSize, from);
        new Sequence(item)
            .At(0, StandartAnims.Fly(item, ItemFlightTime, target.Position, top).Ease(Ease.InOutSine))
            .At(0.21f, item.RotateBy(kind == ROCKET ? 230 : 0, 0.7f))
            .At(0.8f, item.ScaleTo(0.6f, 0.5f))
            .At(1.165f, item.FadeTo(0, 0.2f))
            .Then(item.Destroy);
    }

    private static void PlayFlightSound(FortuneWheelSliceType kind, bool golden)
    {
        // Only hammers and hints differ between the wheels; rockets ignore golden.
        Action play = kind switch
        {
            HAMMER => golden ? Sounds.FortuneGoldenHammerLoop : Sounds.FortuneStandardHammerLoop,
            HINT => golden ? Sounds.FortuneGoldenHintLoop : Sounds.FortuneStandardHintLoop,
            _ => Sounds.FortuneStandardRocketLoop,
        };
        play();
    }

    /// <summary>The menu has no booster buttons, so one appears for a moment and counts what lands on it.</summary>
    private static void Receive(Node target, WheelPrize prize, int count, int balance)
    {
        var badge = Badge.Count("");
        var button = new Node("Booster", Rect.Fill)
        {
            new Shape(Look.Paper, 34),
            Inline.Icon(FortuneWheelSlice.IconOf(prize.Kind)!, 64).Out(out var icon),
            new Node("Count", Rect.Centre(40, 40, 32, 40)) { badge },
        };
        target.Add(button);
        button.Scale = default;
        ShowLanded(0);
        var show = new Sequence(button).At(0.3f, button.ScaleTo(1, 0.3f).Ease(Ease.OutBack));
        // Each bump starts 0.05 s before its item lands and takes 0.1 s, so the next begins as it
        // ends. The foreach gives each callback its own landed; the counter of a for loop would be
        // shared and read after the loop.
        foreach (var landed in Enumerable.Range(1, count))
            show.At(ItemFlightTime + landed * 0.1f - 0.05f, () => ShowLanded(landed)).Then(button.ScaleTo(1.1f, 0.05f)).Then(button.ScaleTo(1, 0.05f));
        // Taken once, so that the rocket's exit and the button's fade start together, 0.55 s after
        // the last bump.
        var leaving = show.Rest(0.55f).Seconds;
        if (prize.Kind == ROCKET) show.At(leaving, icon.MoveAnchoredTo(new(500, 500), 0.4f).Ease(Ease.InQuad));
        show.At(leaving, button.FadeTo(0, 0.4f)).Then(button.Destroy);

        void ShowLanded(int landed)
        {
            // The balance already includes the prize, so the share still in the air is taken off.
            // A balance of 30 with 25 won in ten items shows 5, then 30 - 225 / 10 = 8, and
            // exactly 30 at the last. Dividing before multiplying would lose the remainder.
            badge.Text = (balance - prize.Amount * (count - landed) / count).ToString(CultureInfo.InvariantCulture);
            if (landed > 0 && prize.Kind == ROCKET) Sounds.FortuneRocketEnd();
        }
    }

    private Node Launch(string icon, float size, Node from)
    {
        var item = Inline.Icon(icon, size);
        Node.Add(item);
        (item.Position, item.Alpha) = (from.Position, 0);
        item.FadeTo(1, 0.1f);
        return item;
    }
}
