/*
 * Opens the question about reminders with its texts, sounds and prize, and pays that prize at most
 * once through the stored claim.
 */
using System.Numerics;
using Lumo;

/// <summary>The question about reminders.</summary>
public sealed partial class PopupManager
{
    private NotificationPopupScript? notificationPopup;

    public void OpenNotificationPopup()
    {
        // Read once, so the amount shown, the amount in the text and the amount paid agree: with
        // 50, all three are 50.
        var prize = NotificationPopupController.Prize;
        View(ref notificationPopup, coins: DrawOrder.AboveDim).Open(new()
        {
            prizeAmount = prize,
            headerText = BrioUtils.Upper(LanguageScript.AllowNotificationsText),
            infoText = LanguageScript.EnableNotificationsText.Replace("%@", $"{prize}"),
            notifiyText = LanguageScript.NotifyText,
            popupOpenSound = SoundManager.instance.NotificationPopupOpen,
            popupCloseSound = SoundManager.instance.SlideOut,
            clickSound = SoundManager.instance.Click,
            rewardAction = icon => PayNotificationPrize(icon, prize),
        });
    }

    private static void PayNotificationPrize(Node icon, int prize)
    {
        // NotificationReward may have paid already. The claim is stored before the coins start, so
        // a second call ends here.
        if (PlayerPrefsManager.GetNotificationPopupClaim() == 1) return;
        PlayerPrefsManager.SetNotificationPopupClaim(1);
        CoinAnimationController.instance.CreateCoinAnim(icon, amount: 8, prize, NotificationPopupController.Mode, CoinIncreaseSource.NotificationPopup,
            top: icon.Position + new Vector2(0, 4), angle: 30, Ease.Linear);
    }
}
