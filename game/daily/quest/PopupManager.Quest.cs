/// <summary>The daily quest's popup.</summary>
public sealed partial class PopupManager
{
    public void OpenDailyQuestPopup() { }
}
