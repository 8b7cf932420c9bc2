/// <summary>The note about accents.</summary>
public sealed partial class PopupManager
{
    private AccentPopup? accentPopup;

    public void OpenAccentPopup() => View(ref accentPopup).Open();
}
