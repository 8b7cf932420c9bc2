/*
 * Picks what opens over the end screen once BringEndScreen has put it up. StandardEndGamePopups
 * goes down a ranked list and takes the first entry that is due; with none due it asks for an
 * interstitial. The ad's answer leads through AfterInterstitial to EndGamePopupControl, a second
 * ranked list. Tutorials go through ExplainButton, which holds back the way to the next level
 * until they are over.
 */
using System.Collections;
using Brio.Tavik.Monetization;
using codesubmodule;
using Lumo;
using static MainTutorialController;

namespace v2Gameplay;

/// <summary>What follows a level, over its end screen: the first tutorial, offer or ad that is due, and after an ad one popup.</summary>
public sealed partial class AnimController
{
    private const float PopupDelay = 0.1f, QuestTutorialDelay = 2;

    private static MainTutorialController Tutorial => MainTutorialController.instance!;

    private static PopupManager Popups => PopupManager.instance;

    private static bool Leaving => GameMenuController.instance!.Leaving;

    private static bool RocketTutorialDue =>
        Done(Tutorials.FreeRocketTutorial) && PlayerPrefsManager.GetRocketValue() == 0 && !Done(Tutorials.ShopRocketTutorial);

    public IEnumerator StandardEndGamePopups(float delay)
    {
        yield return Wait.Seconds(delay);
        // The player may have set off during the delay; then nothing opens over the way out.
        if (Leaving) yield break;
        WeeklyEventGameManager.instance?.InstantiateLevelEndIcon();
        var level = PlayerPrefsManager.GetLevel();
        // With gift at 20, for instance, this holds at level 21; the turn then ends with the ad,
        // as no follow-up is passed.
        var showsGift = GameController.OwnProgress && Holder.endgame is { } screen && (level == screen.bg + 1 || level == screen.gift + 1);
        if (showsGift) ShowInterstitial(afterwards: null);
        else if (RocketTutorialDue && Holder.endgame!.model?.rocketButtonOnClick is not null) ExplainButton(Tutorial.OpenRocketTutorial);
        else if (WeeklyEventGameManager.instance is { IsTutorialDue: true }) ExplainButton(Tutorial.OpenWeeklyEventTutorial);
        else if (AccentPopupControl.LevelEndAccentPopup()) OpenSoon(Popups.OpenAccentPopup);
        else if (StarterPackPopupControl.LevelEndStarterPack()) OpenSoon(Popups.OpenStarterPackPopup);
        else if (!RateUsManager.instance.RateUsPopup()) ShowInterstitial(AfterInterstitial);
    }

    /// <param name="afterwards">Called with whether an ad was shown, unless the scene has ended by then.</param>
    private void ShowInterstitial(Action<bool>? afterwards) => Ads.Interstitial.Show("normal", result =>
    {
        var shown = result == AdAttemptResult.Success;
        if (shown)
        {
            Clock.Scale = 1;
            // Recorded even if the scene has ended meanwhile; a failed attempt leaves the old
            // level standing.
            PlayerPrefsManager.SetLastInterstitialLevel(PlayerPrefsManager.GetLevel());
        }
        if (!Destroyed) afterwards?.Invoke(shown);
    });

    private void AfterInterstitial(bool shown)
    {
        // Without an ad CheckForNoAdsPopup isn't even called; after one it goes first, and the
        // other popups get their turn if it returns false.
        if (!shown || !GameController.instance!.CheckForNoAdsPopup()) EndGamePopupControl();
    }

    /// <returns>Something opens.</returns>
    public bool EndGamePopupControl()
    {
        if (GameController.game!.mode == GameMode.DAILY) return false;
        var hasQuest = DailyQuestUtils.DailyQuestControl(PlayerPrefsManager.GetLevel());
        if (hasQuest && DailyQuestUtils.IsRewardWaiting && StandardPlayerPrefsManager.GetDailyQuestTutorial() == 0)
            ExplainButton(Tutorial.OpenDailyQuestTutorial, QuestTutorialDelay);
        else if (WeeklyEventData.Instance.State == WeeklyEventStates.WAIT_FOR_POPUP) Popups.OpenWeeklyEventPopup(early: false);
        else if (hasQuest && StandardPlayerPrefsManager.GetDailyQuestPopupOpen() == 0) Popups.IntroduceDailyQuest();
        else if (NotificationPopupController.LevelEndNotificationPopup()) OpenSoon(Popups.OpenNotificationPopup);
        else return false;
        // Tutorials and delayed popups open after this returns, so true can mean chosen but not
        // yet on screen.
        return true;
    }

    private static void OpenSoon(Action open) => Movements.instance.executeWithDelay(open, PopupDelay);

    /// <summary>A tutorial points at a button of the end screen, once that stands. The way to the next level comes after it.</summary>
    private void ExplainButton(Action open, float delay = 0)
    {
        if (Holder.endgame is { } screen) StartRoutine(Explain());

        IEnumerator Explain()
        {
            // Set before the waits, or the next level could be started while the tutorial is still
            // pending.
            screen.waitsForTutorial = true;
            yield return Wait.Seconds(delay);
            yield return Wait.Until(() => screen is { ButtonsShown: true, dailyQuestButton.ShowsGain: false } && Popups.TopPopup is null);
            if (Leaving) yield break;
            open();
            // Relies on open having put the tutorial on top already; otherwise the wait ends at
            // once and the flag is cleared too early.
            yield return Wait.Until(static () => Popups.TopPopup is not TutorialPopupScript);
            screen.waitsForTutorial = false;
        }
    }
}
