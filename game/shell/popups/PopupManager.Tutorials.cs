/*
 * Sends the tutorials of a level through one shared popup. Opening goes through View, which makes
 * the popup if needed, closes the shop and the settings and brings the dim. Closing goes through
 * the private Close, which makes nothing. Each tutorial has its own pair of methods, and its
 * closing must match the one that was opened.
 */
using codesubmodule;
using Lumo;

/// <summary>The tutorials of a level: one view for all of them, over the dim.</summary>
public sealed partial class PopupManager
{
    private TutorialPopupScript? tutorialPopup;

    public bool IsTutorialActive() => tutorialPopup is { Live: true };

    /// <summary>
    /// While the view is alive and not closing, the next tutorial gets the same one and does not
    /// stack a second on top.
    /// </summary>
    public void OpenWordTutorialPopup(TutorialPopupModel model) => View(ref tutorialPopup).OpenWordTutorial(model);

    public void OpenShuffleTutorialPopup(TutorialPopupModel model) => View(ref tutorialPopup).OpenShuffleTutorial(model);

    public void OpenHintTutorialPopup(TutorialPopupModel model) => View(ref tutorialPopup).OpenHintTutorial(model);

    public void OpenHammerTutorialPopup(TutorialPopupModel model) => View(ref tutorialPopup).OpenHammerTutorial(model);

    public void OpenHippoTutorialPopup(TutorialPopupModel model) => View(ref tutorialPopup).OpenHippoTutorial(model);

    public void OpenRocketFinishTutorialPopup(TutorialPopupModel model) => View(ref tutorialPopup).OpenRocketTutorial(model);

    public void OpenWeeklyEventTutorialPopup(TutorialPopupModel model) => View(ref tutorialPopup).OpenWeeklyEventTutorial(model);

    public void OpenDailyQuestTutorialPopup(TutorialPopupModel model) => View(ref tutorialPopup).OpenDailyQuestTutorial(model);

    public void CloseWordTutorialPopup() => Close(static tutorial => tutorial.CloseWordTutorial());

    public void CloseShuffleTutorialPopup() => Close(static tutorial => tutorial.CloseShuffleTutorial());

    public void CloseHintTutorialPopup() => Close(static tutorial => tutorial.CloseHintTutorial());

    public void CloseHammerTutorialPopup() => Close(static tutorial => tutorial.CloseHammerTutorial());

    public void CloseHippoTutorialPopup() => Close(static tutorial => tutorial.CloseHippoTutorial());

    public void CloseRocketFinishTutorialPopup() => Close(static tutorial => tutorial.CloseRocketTutorial());

    public void CloseWeeklyEventTutorialPopup() => Close(static tutorial => tutorial.CloseWeeklyEventTutorial());

    public void CloseDailyQuestTutorialPopup() => Close(static tutorial => tutorial.CloseDailyQuestTutorial());

    /// <summary>
    /// Does nothing when no tutorial was opened or its view is gone, so callers need not ask first.
    /// The view is handed in as an argument, which lets the lambdas above be static and capture
    /// nothing.
    /// </summary>
    private void Close(Action<TutorialPopupScript> close)
    {
        if (tutorialPopup.Alive()) close(tutorialPopup);
    }
}
