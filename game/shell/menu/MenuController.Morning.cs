using System.Collections;
using Lumo;

/// <summary>The window may stay open for days. What a new day brings, and what could not open when it was due, comes once the menu is free.</summary>
public sealed partial class MenuController
{
    /// <summary>The day that the menu's texts were written for.</summary>
    private DateTime _dayShown = Clock.Now.Date;

    /// <summary>The menu waits for the player: nothing is open, on its way, still closing or being pressed.</summary>
    private bool IsFree => IsInFront && !animating && !_firstRun && !animBG.Node.Active && !Pointer.Held && !Wheel.Live && PlayCanBeTouched;

    private static bool PlayCanBeTouched => TouchMap.Topmost(Widgets.playButton.Position) == Widgets.playButton.Node;

    /// <summary>Looks whenever the clock shows another second, and so at midnight itself.</summary>
    private IEnumerator LookEachSecond()
    {
        while (true)
        {
            var second = Clock.Now.Second;
            yield return Wait.Until(() => Clock.Now.Second != second);
            CatchUp();
        }
    }

    private void CatchUp()
    {
        if (_dayShown != Clock.Now.Date && PlayerPrefsManager.TriedLanguage is null)
        {
            _dayShown = Clock.Now.Date;
            TextController.instance!.SetDate();
        }
        if (FortuneWheelHelper.DayIsOwed)
        {
            if (IsFree) FortuneWheelHelper.instance!.CheckDailyGift(control: false);
            // Who has watched the countdown run out gets the new day's wheel.
            else if (Wheel.WaitsForTomorrow) CloseYesterdaysWheel();
        }
        if (_greetedOn != Clock.Now.Date && IsFree) MenuPopupControl();
    }

    protected override void OnFocus(bool focused)
    {
        if (PlayerPrefsManager.GetDaily() != Clock.Now.Day) CloseYesterdaysWheel();
        if (focused) FortuneWheelHelper.instance!.CheckDailyGift(control: true);
    }

    /// <summary>A new day has a new wheel, which opens when this one has closed.</summary>
    private void CloseYesterdaysWheel()
    {
        if (!HoldsWheelBack) Wheel.CloseButtonOnClick();
    }
}
