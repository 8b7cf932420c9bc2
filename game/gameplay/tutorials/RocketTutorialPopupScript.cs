/*
 * Shows the popup that hands over rockets and sees it off the screen. Open keeps the model that
 * the later steps read, fills in the texts and schedules the callback that gives the rockets. Two
 * ways lead out, the claim button and Close: both go on only if BeginClosing agrees, then a
 * coroutine runs the model's closing callbacks and destroys the node last.
 */
using System.Collections;
using System.Numerics;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Gives the first rockets and explains them. They are the player's as soon as it is open; claiming only shows them fly.</summary>
public sealed class RocketTutorialPopupScript : Popup
{
    private const string Opening = "FireworksPopupOpening", Leaving = "FireworksPopupClosing";

    /// <summary>Game seconds of a rocket's way to its button, and from one to the next.</summary>
    private const float FlightTime = 0.8f, NextFlight = 0.15f;

    /// <summary>
    /// Limits the pictures only: with an amount of 12, five rockets fly, while the gift is left to
    /// rocketIncreaseCallback.
    /// </summary>
    private const int MostSeen = 5;

    private readonly BrioText headerText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));
    private readonly BrioRichText badgeText = new();
    private readonly BrioButton _claim = new(Look.Primary);
    private RocketTutorialPopupModel _model = new();

    protected override void OnBuild()
    {
        var panel = Make("rocket", headerText, infoText, Opening, Leaving);
        panel.Add(new Node("Badge", Rect.At(370, -76, 64, 64)) { Badge.Count("", badgeText) });
        panel.Add(Button(158, 284, _claim));
        _claim.Click = ClaimButtonOnClick;
    }

    public void Open(RocketTutorialPopupModel model)
    {
        _model = model;
        Appear(Opening, model.popupOpenSound);
        SetTexts();
        Invoke(() => model.rocketIncreaseCallback.SafeInvoke(), 0.3f);
    }

    private void SetTexts()
    {
        headerText.SetText(_model.headerText);
        infoText.SetText(_model.infoText);
        _claim.text.SetText(_model.claimText);
        badgeText.SetText(_model.badgeText);
    }

    public void ClaimButtonOnClick()
    {
        if (!BeginClosing(keepsScreen: true)) return;
        animator.Play(Leaving);
        StartRoutine(Claim());
    }

    private IEnumerator Claim()
    {
        for (var i = 0; i < Math.Min(_model.amount, MostSeen); i++) Fly(i * NextFlight);
        // Outlasts the flights: the fifth rocket starts at 4 × 0.15 = 0.6 s and lands at 1.4 s.
        // Raising MostSeen or the flight times may call for a longer wait.
        yield return Wait.Seconds(2);
        GiveBackScreen();
        _model.afterCloseCallback.SafeInvoke();
        _model.rocketHolderOpenCallback.SafeInvoke(false);
        yield return Wait.Seconds(0.6f);
        Node.Destroy();
    }

    /// <summary>A rocket leaves the panel for the place of the rockets' button.</summary>
    private void Fly(float delay)
    {
        var goal = GameplayComponentHolder.instance!.rocketButton.slideAnimator!.GetTargetPos();
        var rocket = new Node("Rocket", Rect.Centre(120, 120)) { new Picture("icons/colour/rocket") };
        Node.Add(rocket);
        // Comes before the curve, whose first bend is reckoned from it: (0, 1.6) + (-1.5, 1.5) =
        // (-1.5, 3.1).
        rocket.Position = new(0, 1.6f);
        StandartAnims.BezierMoveCubic(rocket, FlightTime, goal, rocket.Position + new Vector2(-1.5f, 1.5f), new(0, goal.Y), delay);
        rocket.ScaleTo(0.5f, FlightTime).Delay(delay).OnDone(rocket.Destroy);
    }

    public override void Close()
    {
        if (BeginClosing()) StartRoutine(Leave());
    }

    /// <summary>
    /// No rockets fly here, so afterCloseCallback runs at once instead of after two seconds, and
    /// the node goes after 0.7 s.
    /// </summary>
    private IEnumerator Leave()
    {
        _model.popupCloseSound?.Invoke();
        animator.Play(Leaving);
        _model.afterCloseCallback.SafeInvoke();
        yield return Wait.Seconds(0.1f);
        _model.rocketHolderOpenCallback.SafeInvoke(false);
        yield return Wait.Seconds(0.6f);
        Node.Destroy();
    }
}
