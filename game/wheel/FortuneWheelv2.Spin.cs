using System.Collections;
using Brio.Tavik.Core;
using Lumo;
using static FortuneWheelSliceType;

/// <summary>A spin of the wheel in front, from the draw to the end of its prize's show.</summary>
public sealed partial class FortuneWheelv2
{
    /// <summary>Game seconds from the stop to the prize, and for each strike of a lightning.</summary>
    private const float PrizeDelay = 1.6f, StrikeTime = 1.3f;

    /// <summary>A spin has started and has not paid yet.</summary>
    private bool _turning;

    /// <param name="isFree">The day's free spin from the button turns longer and faster.</param>
    private void Spin(SpinSource source, bool isFree = false)
    {
        _turning = isAnimating = true;
        StopWaitingForAd();
        (GoldenInFront ? goldenSpinButton : spinButton).Disable();
        // A purchase may have made the player a rich one since the slices were built.
        foreach (var slice in Front.slices) slice.ShowAmount();

        WheelPayout.Spend(source);
        var onWheel = GoldenInFront ? goldenPrizes! : prizes!;
        var index = _odds.GetGift(onWheel, fortuneWheelType);
        var turning = fortuneWheelParams.RotationType;
        var turn = WheelTurn.Plan(fortuneWheelParams, fortuneWheelType, turning, index, Front.Turning(turning).Rotation, isFree);
        var spin = new WheelSpin(source, index, onWheel[index], onWheel[index].Worth(), adSpinCount);
        WheelSave.UnpaidSpin = spin;
        WheelSave.State = FortuneWheelStateData.Of(prizes!, turn.End);
        StartRoutine(Rotator(spin, turn, turning));
    }

    private IEnumerator Rotator(WheelSpin spin, WheelTurn turn, FortuneWheelRotationType turning)
    {
        Front.Chase();
        for (var seconds = 0f; seconds < turn.Seconds; seconds += Clock.Delta)
        {
            Front.TurnTo(turning, turn.AngleAfter(seconds));
            yield return null;
        }
        Front.TurnTo(turning, turn.End);
        Front.Celebrate(turning);
        WheelSoundManager(spin.Prize.Kind);
        yield return Wait.Seconds(PrizeDelay);
        yield return SpinComplete(spin);
    }

    private void WheelSoundManager(FortuneWheelSliceType kind)
    {
        var sounds = SoundManager.instance;
        Action? play = kind switch
        {
            COIN => sounds.FortuneGoldenGemWon,
            HAMMER => GoldenInFront ? sounds.FortuneGoldenHammerWon : sounds.FortuneStandardHammerWon,
            HINT => GoldenInFront ? sounds.FortuneGoldenHintWon : sounds.FortuneStandardHintWon,
            ROCKET => GoldenInFront ? sounds.FortuneGoldenRocketWon : sounds.FortuneStandardRocketWon,
            GOLDENSPIN when !GoldenInFront => sounds.FortuneStandardToGolden,
            _ => null,
        };
        play?.Invoke();
    }

    /// <summary>Pays and saves everything at once; the rest is show.</summary>
    private IEnumerator SpinComplete(WheelSpin spin)
    {
        var changes = WheelPayout.Pay(spin, fortuneWheelParams);
        foreach (var (index, prize) in changes) prizes![index] = prize;
        _turning = false;
        ShowSpinsLeft();
        spinFinishConfetti.Burst(90);

        var (slice, kind) = (Front.slices[spin.Slice], spin.Prize.Kind);
        switch (kind)
        {
            case COIN:
                yield return _flights.CreateCoinAnims(slice, spin.Worth, GoldenInFront);
                break;
            case HINT or HAMMER or ROCKET:
                yield return _flights.CreateItemAnims(slice, GoldenInFront);
                break;
            case GIFT:
                yield return ShowGift(slice, spin.Worth);
                break;
            case DISCOUNT:
                ShowDiscount();
                break;
            case GOLDENSPIN:
                yield return Wait.Seconds(1);
                if (GoldenInFront) Unlock();
                else StartStandardToGoldenAnim();
                yield break;
        }
        foreach (var (index, prize) in changes)
        {
            if (kind == LIGHTNING)
            {
                standard.Strike(spin.Slice, index, prize, StrikeTime);
                yield return Wait.Seconds(StrikeTime);
            }
            else yield return slice.SliceTransformAnim(prize);
        }
        if (GoldenInFront) StartGoldenToStandardAnim();
        else Unlock();
    }

    private IEnumerator ShowGift(FortuneWheelSlice slice, int coins)
    {
        yield return Wait.Seconds(0.5f);
        slice.OpenGift();
        SoundManager.instance.FortuneStandardGiftWon();
        yield return Wait.Seconds(0.5f);
        _flights.IndependentAnimCoins(slice.picture, coins);
        yield return Wait.Seconds(2);
        if (!UserData.HasPro()) PopupManager.instance.OpenProPopup(ProPopupOpenScene.FortuneWheel);
    }

    private void ShowDiscount()
    {
        _discount?.Finish();
        (discountPopup.Active, discountPopup.Scale) = (true, default);
        _discount = new Sequence(discountPopup)
            .At(0, discountPopup.ScaleTo(1, 0.3f).Ease(Ease.OutBack))
            .At(3, discountPopup.ScaleTo(0, 0.3f))
            .Then(() => discountPopup.Active = false);
    }
}
