/*
 * Plays the wheel as a visitor would and takes photographs on the way. Prepare makes it a new day
 * with one golden spin in hand; Go then uses the golden spin first and the free one second, checks
 * the counts and returns to the menu. SpinAndCheck compares each payment with the slice that was
 * read at the stop.
 */
using static WheelRun;

/// <summary>On a new day the wheel opens by itself; the player takes the free spin, and then a golden one.</summary>
internal sealed class WheelVisit : Visit
{
    protected override int Level => PlayerLevel;

    protected override void Prepare(string folder)
    {
        // Yesterday as the last day seen is what makes the wheel open by itself.
        PlayerPrefsManager.SetDaily(Time.AddDays(-1).Day);
        WheelSave.GoldenSpins = 1;
        const string Weights = "1,1|-3,1|-4,1";
        Brio.Tavik.Admin.RemoteConfigPanel.ModifiedParametersDict["new_fortunewheel_parameters"] = $$"""{"wheel_percentages_firstspins": "{{Weights}}"}""";
    }

    protected override void Go()
    {
        SpinAndCheck("golden");
        SpinAndCheck("free");
        // The golden spin leaves the day's three alone and the free one takes one of them, which
        // makes two.
        if (Ask(static () => (Spins, WheelSave.GoldenSpins)) != ((2, 0), 0)) throw new InvalidOperationException("The spins are miscounted");
        Tap(static () => Wheel.closeButton, "the close button");
        Until(static () => !Wheel.Live && LumoMainMenuComponentHolder.instance!.fortuneWheelButton is { Live: true, amountText.Text: "2" }, "the menu");
        Photograph("menu");
    }

    private void SpinAndCheck(string name)
    {
        Until(static () => Idle, "the wheel");
        Photograph(name);
        var before = Ask(static () => Owned);
        Tap(static () => SpinButton, "the spin button");
        Until(static () => Wheel.Front.slices.Exists(static slice => slice.glow.Active), "the stop");
        // Read while the slice glows, before the payment is awaited; the goods must then grow by
        // exactly this much.
        var read = Ask(static () => Read(UnderPin()));
        Photograph(name + " stopped");
        Until(() => Owned == before + read, $"the prize {read}");
        Pause(0.6f);
        Photograph(name + " prize");
        Until(static () => Idle, "the prize's end");
    }
}
