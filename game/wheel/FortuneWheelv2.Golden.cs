using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Lumo;

/// <summary>The golden wheel: its spins are bought, and its odds are shown.</summary>
public sealed partial class FortuneWheelv2
{
    /// <summary>What follows the button's word; empty while the store names no price.</summary>
    public static string PriceText(string price) => price.Length == 0 ? ""
        : PlayerPrefsManager.GetLang() == "Hungarian" ? $"{price} {LanguageScript.ForText}" : $"{LanguageScript.ForText} {price}";

    public void BuyGoldenSpinButton()
    {
        if (isAnimating) return;
        SoundManager.instance.Click();
        if (WheelSave.GoldenSpins > 0) Spin(SpinSource.Golden);
        else IAPManager.Buy(Products.GoldenSpin, BuyGoldenSpinCallback);
    }

    private void BuyGoldenSpinCallback(IAPAttemptResult result)
    {
        var bought = result == IAPAttemptResult.Succeeded;
        Analytics.LogEvent(bought ? "golden_wheel_purchased" : "golden_wheel_attempted");
        FortuneWheelHelper.UpdateTexts();
        if (!bought || !Live) return;
        SoundManager.instance.PurchaseComplete();
        // An answer that comes after the player has left the golden wheel waits for the next opening.
        if (GoldenInFront && !isAnimating) UpdateGoldenButton();
    }

    private void UpdateGoldenButton(bool atOnce = false)
    {
        var owned = WheelSave.GoldenSpins > 0;
        goldenSpinButton.ShowCost(ad: false, owned ? "" : PriceText(IAPManager.GetPriceText(Products.GoldenSpin)), atOnce);
        goldenSpinButton.Enable(owned ? Look.Primary : FortuneWheelButton.ForSale);
        if (owned && !atOnce) goldenButtonTrail.Burst(24);
    }

    public void OpenInfoPopup()
    {
        if (isAnimating) return;
        var chances = _odds.GetPossibilityArray(goldenPrizes!, FortuneWheelType.GOLDEN);
        PopupManager.instance.OpenWheelInfoPopup(goldenPrizes!, WheelOdds.Round(chances));
    }

    // ---- from one wheel to the other ---------------------------------------------------------------------------

    private void StartStandardToGoldenAnim()
    {
        Change(FortuneWheelType.GOLDEN);
        golden.SliceRoutine(goldenPrizes!, fortuneWheelParams);
        golden.disc.Rotation = 0;
        foreach (var slice in golden.slices) slice.holder.Alpha = 0;
        UpdateGoldenButton(atOnce: true);
        animator.Play("spin_morf");
    }

    private void StartGoldenToStandardAnim()
    {
        Change(FortuneWheelType.STANDARD);
        UpdateSpinButtonStatus(atOnce: true);
        animator.Play("spin_morf_reverse");
    }

    private void Change(FortuneWheelType type)
    {
        isAnimating = true;
        fortuneWheelType = type;
    }

    private Tween ToGolden()
    {
        var show = Morph(standard, golden, start: 0, seconds: 2)
            .At(0, Hide(_standardParts, 0.5f))
            .At(0, Show(goldenWheelFadePanel, 1));
        SwapPins(show, standard, golden, at: 1 / 3f, direction: -1);
        for (var i = 1; i < golden.slices.Count; i++) show.At(2 + i / 6f, golden.slices[i].holder.FadeTo(1, 0.5f));
        return show
            .At(2.93f, golden.slices[0].GoldenBigRewardSliceAnim)
            .At(3.43f, Show(_goldenParts, 0.5f))
            .Then(Unlock);
    }

    private Tween ToStandard()
    {
        var show = Morph(golden, standard, start: 0.3f, seconds: 3.2f)
            .At(0, Hide(_goldenParts, 0.5f))
            .At(0.6f, SoundManager.instance.FortuneGoldenToStandard)
            .At(2, Hide(goldenWheelFadePanel, 1))
            .At(3.5f, Show(_standardParts, 0.5f));
        SwapPins(show, golden, standard, at: 3.3f, direction: 1);
        return show.Then(() => golden.Node.Active = false).Then(Unlock);
    }

    /// <summary>Both discs whirl, and at their fastest the one becomes the other.</summary>
    private Sequence Morph(WheelFace from, WheelFace to, float start, float seconds)
    {
        const float Blend = 0.5f;
        var middle = start + seconds / 2;
        var whirl = Tweens.Number(Node, 0, -720, seconds, angle => from.whirl.Rotation = to.whirl.Rotation = angle % 360);
        to.Node.Active = true;
        to.pin.Scale = default;
        from.Chase();
        to.Chase();
        // The golden wheel lies on top, so it is the one that fades.
        var show = new Sequence(Node).At(start, whirl.Ease(Ease.InOutCubic)).At(middle, () => _stars.Burst(50));
        if (to == standard) return show.At(middle - Blend / 2, () => standard.body.Active = true).At(middle - Blend / 2, Hide(golden.body, Blend));
        golden.body.Active = false;
        return show.At(middle - Blend / 2, Show(golden.body, Blend)).At(middle + Blend / 2, () => standard.body.Active = false);
    }

    /// <summary>One pin slides away along the rim, and the other one comes to the top.</summary>
    private static void SwapPins(Sequence show, WheelFace from, WheelFace to, float at, int direction)
    {
        to.pinArm.Rotation = -60 * direction;
        show.At(at, from.pin.ScaleTo(0, 0.5f))
            .At(at, from.pinArm.RotateBy(120 * direction, 0.5f))
            .At(at + 0.2f, to.pin.ScaleTo(1, 0.2f))
            .At(at + 0.2f, to.pinArm.RotateTo(0, 0.5f));
    }
}
