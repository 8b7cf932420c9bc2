/*
 * Shows the question about reminders and follows the answer through to the prize. Open fills the
 * texts from a model, and a tap on the button asks the system, then leaves the result to
 * CheckPermission, which also runs when the game regains focus. A refusal closes the popup; a yes
 * hands the coin icon to the model's reward action, waits, and then closes.
 */
using System.Collections;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Asks whether the game may send reminders, and pays a prize for a yes.</summary>
public sealed class NotificationPopupScript : Popup
{
    private const float Height = 610;

    public readonly BrioText headerText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));
    public readonly BrioText prizeText = new(Look.Title) { Align = Align.Start };

    private readonly BrioButton _notify = new(Look.Primary);
    private NotificationPopupModel model = new();
    private Node gemTransform = null!, closeButton = null!;
    /// <summary>
    /// _awaitsAnswer blocks Close from the tap until a check has run. _granted lets one check pay
    /// when the tap and a return of focus have both started one.
    /// </summary>
    private bool _awaitsAnswer, _granted;

    protected override void OnBuild()
    {
        var panel = Make("bell", headerText, infoText, "NotificationPermissionPopupOpening", "NotificationPermissionPopupClosing", Height);
        panel.Add(new Node("Prize", Rect.At(180, 332, 240, 116))
        {
            new Shape(Look.Row, Look.CardRadius),
            new Node("Coins", Rect.At(40, 22, 72, 72)) { new Picture("icons/colour/coin") }.Out(out gemTransform),
            new Node("Amount", Rect.At(128, 0, 100, 116)) { prizeText },
        });
        panel.Add(Button(138, 324, _notify, Height));
        panel.Add(CloseButton.Make(Close).Out(out closeButton));
        _notify.Click = NotifyButtonClicked;
    }

    public void Open(NotificationPopupModel model)
    {
        this.model = model;
        Appear("NotificationPermissionPopupOpening", model.popupOpenSound);
        headerText.SetText(model.headerText);
        infoText.SetText(model.infoText);
        _notify.text.SetText(model.notifiyText);
        prizeText.SetText(BrioUtils.SeperateThausand(model.prizeAmount));
    }

    public void NotifyButtonClicked()
    {
        _awaitsAnswer = true;
        _notify.Usable = closeButton.Active = false;
        model.clickSound?.Invoke();
        // No callback is passed: CheckPermission reads the permission itself later.
        NotificationManager.RequestPermission(callback: null);
        StartRoutine(CheckPermission());
    }

    // Where the system asks in a window of its own, the answer is there when the player comes back.
    protected override void OnFocus(bool focused)
    {
        if (focused) StartRoutine(CheckPermission());
    }

    private IEnumerator CheckPermission()
    {
        yield return Wait.Seconds(0.5f);
        // Cleared before the permission is read, because Close does nothing while it is set.
        _awaitsAnswer = false;
        if (_granted || Closing) yield break;
        if (!NotificationPopupController.IsAllowed)
        {
            Close();
            yield break;
        }
        // Set before the reward and the long wait, so that an overlapping check stops at the test
        // above.
        _granted = true;
        model.rewardAction.SafeInvoke(gemTransform);
        Analytics.LogEvent("notification_enabled");
        yield return Wait.Seconds(3.5f);
        // Leave is called directly, so a granted popup goes without the closing sound that Close
        // would play.
        Leave(sound: null);
    }

    /// <summary>Between the yes and its prize it stays.</summary>
    public override void Close()
    {
        if (!_awaitsAnswer) Leave(model.popupCloseSound);
    }

    private void Leave(Action? sound)
    {
        if (!BeginClosing()) return;
        sound?.Invoke();
        StartRoutine(Vanish("NotificationPermissionPopupClosing"));
    }
}
