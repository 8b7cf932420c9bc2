using System.Collections;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Lumo;
using v2Gameplay;

/// <summary>A daily game's time is up: an ad gives the whole time again, and anything else leads back to the calendar.</summary>
public sealed class DailyTimeIsUpPanel : Popup
{
    private DailyQuestionTimer questionTimer = null!;

    /// <summary>Turns while no ad is ready.</summary>
    private Node loadingImage = null!, _spinner = null!;

    private bool _adAsked;

    public readonly BrioButton continueButton = new(Look.Primary.Flat()) { LineIcon = "video" }, noThanksButton = new(Look.Secondary);

    protected override void OnBuild()
    {
        (continueButton.Text, continueButton.Click) = (LanguageScript.ContinueText, ContinueClicked);
        (noThanksButton.Text, noThanksButton.Click) = (LanguageScript.WheelNoThanksText, NoThanksClicked);
        var header = GameController.game!.words.Exists(static word => word.found) ? LanguageScript.SorryText : LanguageScript.ZeltaDailyTrickyText;
        var panel = Make("alarm-clock", new(Look.Title, header), new(Look.Body.In(Look.SecondInk), LanguageScript.ZeltaDailyContinueText),
            "TimesUpPopUpOpen", "TimesUpPopUpClose");
        panel.Add(Button(40, 232, noThanksButton));
        panel.Add(Button(288, 272, continueButton));
        continueButton.Node.Add(new Node("Loading", Rect.Centre(48, 48, 118, 38))
        {
            new Shape(new Surface(Look.Set.Header) { Rim = new(Look.Paper.Fill.Top, 4) }, Shape.Pill),
            new Node("Ring", Rect.Fill.Inset(9)) { new Ring(Look.White, 5, 0.7f) }.Out(out _spinner),
        }.Out(out loadingImage));
    }

    public void Open(DailyQuestionTimer timer)
    {
        questionTimer = timer;
        Appear("TimesUpPopUpOpen", SoundManager.instance.SlideIn);
        StartRoutine(WaitForAd());
    }

    private IEnumerator WaitForAd()
    {
        continueButton.Usable = false;
        var turning = _spinner.RotateBy(-360, 3.6f).Ease(Ease.Linear).LoopForEyes();
        while (!Ads.RewardedVideo.IsReady) yield return Wait.Seconds(1);
        turning.Stop();
        (loadingImage.Active, continueButton.Usable) = (false, true);
    }

    protected override void OnUpdate()
    {
        // The finger was on its way through the last word when the time ran out.
        if (GameController.instance!.levelFinished) Dismiss();
    }

    public void ContinueClicked()
    {
        if (_adAsked) return;
        _adAsked = true;
        Ads.RewardedInter.Show("daily_timesup", result =>
        {
            if (!Live) return;
            if (result != RewardedAttemptResult.Success) Close();
            else if (Dismiss()) questionTimer.ResetTimer();
        });
    }

    public void NoThanksClicked()
    {
        SoundManager.instance.Click();
        Close();
    }

    /// <summary>Gives the game up: without the panel there would be a board without a clock.</summary>
    public override void Close()
    {
        if (!Dismiss()) return;
        Analytics.LogEvent("daily_failed");
        GameMenuController.instance!.BackToMenu();
    }

    /// <returns>False if it was closing already.</returns>
    private bool Dismiss()
    {
        if (!BeginClosing()) return false;
        StartRoutine(Vanish("TimesUpPopUpClose", seconds: 2));
        return true;
    }
}
