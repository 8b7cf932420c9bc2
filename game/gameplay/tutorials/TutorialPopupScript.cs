using Lumo;

namespace codesubmodule;

/// <summary>Explains one thing of a level: a text beside it, and the thing itself above the dim.</summary>
public sealed class TutorialPopupScript : Component
{
    public void OpenWordTutorial(TutorialPopupModel model) { }

    public void CloseWordTutorial() { }

    public void OpenShuffleTutorial(TutorialPopupModel model) { }

    public void CloseShuffleTutorial() { }

    public void OpenHintTutorial(TutorialPopupModel model) { }

    public void CloseHintTutorial() { }

    public void OpenHammerTutorial(TutorialPopupModel model) { }

    public void CloseHammerTutorial() { }

    public void OpenHippoTutorial(TutorialPopupModel model) { }

    public void CloseHippoTutorial() { }

    public void OpenRocketTutorial(TutorialPopupModel model) { }

    public void CloseRocketTutorial() { }

    public void OpenWeeklyEventTutorial(TutorialPopupModel model) { }

    public void CloseWeeklyEventTutorial() { }

    public void OpenDailyQuestTutorial(TutorialPopupModel model) { }

    public void CloseDailyQuestTutorial() { }

    public void OpenDailyTutorial(TutorialPopupModel model) { }

    public void CloseDailyTutorial() { }

    public void Close() { }
}
