/*
 * Opens one popup after another through PopupManager and closes each with the back key, once over
 * the menu and once over a level. Both runs hand their list of openers to OpenAndClose, which
 * holds the checks. The popups share one dim and one PopupManager, so each has to be gone entirely
 * before the next one opens. A new popup belongs in the list of the scene from which it can be
 * opened.
 */
using Xunit;

/// <summary>Every popup that the hub builds by itself opens, closes with the back key, and leaves no dim behind.</summary>
public class HubTests : SdkTest
{
    private static PopupManager Popups => PopupManager.instance;

    [Fact]
    public void Over_the_menu() => FreshRun.Of(InMenu, Folder);

    private static void InMenu(string folder)
    {
        // Monday plus five days is a Saturday, so the popups of the weekly event open while it is
        // the weekend.
        ShellRun.StartAtMenu(folder, 45, utc: FreshRun.Monday.AddDays(5));
        OpenAndClose(
            Popups.OpenAndroidExitPopup, Popups.OpenCrossPromotionPopup, Popups.OpenStarterPackPopup, Popups.OpenProPopupClaim, Popups.OpenProInfoPopup,
            static () => Popups.OpenProPopup(ProPopupOpenScene.MenuStart), static () => Popups.OpenProTrialPopup(ProPopupOpenScene.MenuStart),
            static () => Popups.OpenDeeplinkPopup(new() { ["campaign_id"] = "1", ["coin"] = "5" }),
            Popups.OpenDailyMenuTutorialPopup, Popups.OpenDailyQuestPopup, Popups.OpenEventEndPopup,
            static () => Popups.OpenWeeklyEventPopup(early: false), static () => Popups.OpenWeeklyEventProgressPopup(inGameOpen: false),
            Popups.OpenInviteFriendPopup, Popups.OpenInviteFriendPanel, Popups.OpenClubInformation, Popups.OpenRedeemPopup, Popups.OpenDeleteAccountPopup);

        // The link's gift can be put away with the mouse too, and nothing is taken then.
        Popups.OpenDeeplinkPopup(new() { ["campaign_id"] = "1", ["coin"] = "5" });
        Hub.Await<DeeplinkPopupScript>();
        Hub.Tap("Close");
        Hub.AssertAllClosed();
        // The list above has opened the same campaign and closed it with the back key, so the 0
        // holds for both ways of putting the gift away.
        Assert.Equal((0, false), (PlayerPrefsManager.GetOwnedCampaign(), MenuController.instance!.isPopupOpened));
    }

    [Fact]
    public void Over_a_level() => FreshRun.Of(InLevel, Folder);

    private static void InLevel(string folder)
    {
        ShellRun.StartAtMenu(folder, 45, utc: FreshRun.Monday.AddDays(5));
        ShellRun.PlayLevel();
        LevelRun.Run(3);
        OpenAndClose(
            Popups.OpenAccentPopup, Popups.OpenThreeWordPopup, Popups.OpenNotificationPopup, static () => Popups.OpenRateUsPopup(RateUsManager.SetLanguageDict()),
            Popups.OpenStarterPackPopup, Popups.OpenNoadPopup, Popups.OpenDiscountedNoadPopup, Popups.OpenMultipleNoadPopup, Popups.OpenRocketBuyPopup,
            Popups.OpenCoinRefillPopup, Popups.OpenWelcomeGiftPopup, Popups.OpenIngamePopup, Popups.OpenBonusWordPopup, Popups.OpenRocketTutorialPopup,
            Popups.OpenDailyQuestPopup, static () => Popups.OpenWeeklyEventProgressPopup(inGameOpen: true), Popups.OpenInviteFriendPanel);
        // Checked after the whole list, the tutorial for the rocket included: a flag left standing
        // would mean that the level still takes itself to be in a tutorial.
        Assert.False(v2Gameplay.GameController.instance!.tutorialControl);
    }

    private static void OpenAndClose(params Action[] entries)
    {
        foreach (var open in entries)
        {
            open();
            LevelRun.Run(2);
            var popup = Hub.Top;
            Assert.True(popup is not null, $"{open.Method.Name} opens nothing");
            ShellRun.Back();
            // The popup can be gone while its dim still fades or coins still fly. Waiting for all
            // three keeps the rest of one popup from being blamed on the next.
            var gone = LevelRun.Until(static () => Hub.Top is null && !Popups.fadePanel!.Active && !CoinAnimationController.instance.isAnimActive);
            Assert.True(gone, $"{popup.GetType().Name} or its dim stays");
        }
    }
}
