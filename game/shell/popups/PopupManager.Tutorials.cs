using codesubmodule;
using Lumo;

/// <summary>The tutorials of a level: one view for all of them, over the dim.</summary>
public sealed partial class PopupManager
{
    private TutorialPopupScript? tutorialPopup;

    public bool IsTutorialActive() => tutorialPopup is { Live: true };

    public void OpenWordTutorialPopup(TutorialPopupModel model) => Tutorial().OpenWordTutorial(model);

    public void OpenShuffleTutorialPopup(TutorialPopupModel model) => Tutorial().OpenShuffleTutorial(model);

    public void OpenHintTutorialPopup(TutorialPopupModel model) => Tutorial().OpenHintTutorial(model);

    public void OpenHammerTutorialPopup(TutorialPopupModel model) => Tutorial().OpenHammerTutorial(model);

    public void OpenHippoTutorialPopup(TutorialPopupModel model) => Tutorial().OpenHippoTutorial(model);

    public void OpenRocketFinishTutorialPopup(TutorialPopupModel model) => Tutorial().OpenRocketTutorial(model);

    public void OpenWeeklyEventTutorialPopup(TutorialPopupModel model) => Tutorial().OpenWeeklyEventTutorial(model);

    public void OpenDailyQuestTutorialPopup(TutorialPopupModel model) => Tutorial().OpenDailyQuestTutorial(model);

    public void CloseWordTutorialPopup() => Close(static tutorial => tutorial.CloseWordTutorial());

    public void CloseShuffleTutorialPopup() => Close(static tutorial => tutorial.CloseShuffleTutorial());

    public void CloseHintTutorialPopup() => Close(static tutorial => tutorial.CloseHintTutorial());

    public void CloseHammerTutorialPopup() => Close(static tutorial => tutorial.CloseHammerTutorial());

    public void CloseHippoTutorialPopup() => Close(static tutorial => tutorial.CloseHippoTutorial());

    public void CloseRocketFinishTutorialPopup() => Close(static tutorial => tutorial.CloseRocketTutorial());

    public void CloseWeeklyEventTutorialPopup() => Close(static tutorial => tutorial.CloseWeeklyEventTutorial());

    public void CloseDailyQuestTutorialPopup() => Close(static tutorial => tutorial.CloseDailyQuestTutorial());

    private TutorialPopupScript Tutorial()
    {
        var view = View(ref tutorialPopup);
        OpenFadePanel(0);
        return view;
    }

    private void Close(Action<TutorialPopupScript> close)
    {
        if (!tutorialPopup.Alive()) return;
        close(tutorialPopup);
        CloseFadePanel();
    }
}
