/// <summary>The calendar's popups.</summary>
public sealed partial class PopupManager
{
    public void OpenDailyMenuTutorialPopup() { }
}
