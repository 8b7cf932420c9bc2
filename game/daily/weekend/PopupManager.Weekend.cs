/// <summary>The weekend event's popups.</summary>
public sealed partial class PopupManager
{
    public void OpenWeeklyEventPopup(bool early) { }
}
