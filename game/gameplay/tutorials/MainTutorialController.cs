using Lumo;

/// <summary>Explains the game in its own scene, each thing when it is first needed and once only.</summary>
public sealed class MainTutorialController : Component
{
    /// <summary>What has been explained is stored by these numbers.</summary>
    public enum Tutorials
    {
        BasicTutorial = 1,
        HintTutorial = 3,
        HammerTutorial = 9,
        ShuffleTutorial = 20,
        EarlyHammerTutorial = 30,
        FreeRocketTutorial = 41,
        ShopRocketTutorial = 42,
        HippoTutorial = 50,
    }

    public static MainTutorialController? instance;

    /// <summary>The first word is being explained: the wheel stays as it is.</summary>
    public bool wordTutorialOpen;

    protected override void OnCreate() => instance = this;

    public void OpenWordTutorial() { }

    public void CloseWordTutorial() { }

    public void OpenShuffleTutorial() { }

    public void CloseShuffleTutorial() { }

    public void CheckHintTutorial() { }

    public void OpenHintTutorial() { }

    public void CloseHintTutorial() { }

    public void OpenHippoTutorial() { }

    public void OpenRocketTutorial() { }

    public void CloseRocketTutorial() { }

    public void OpenWeeklyEventTutorial() { }

    public void OpenDailyQuestTutorial() { }

    public void CloseDailyQuestTutorial() { }
}
