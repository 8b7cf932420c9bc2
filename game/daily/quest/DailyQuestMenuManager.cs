using Lumo;

/// <summary>The daily quest in the menu.</summary>
public sealed class DailyQuestMenuManager(DailyQuestMenuButtonScript button) : SceneSingleton<DailyQuestMenuManager>
{
    public DailyQuestMenuButtonScript dailyQuestEventButton => button;

    protected override void OnCreate()
    {
        instance = this;
        // Before the menu chooses its greeting.
        DailyQuestUtils.ResetDailyQuest();
    }

    protected override void OnStart()
    {
        if (DailyQuestUtils.IsUnderWay() && StandardPlayerPrefsManager.GetFirstDailyPopupShown()) button.OpenIcon();
    }
}
