/// <summary>The note about accents.</summary>
public sealed partial class PopupManager
{
    private AccentPopup? accentPopup;

    public void OpenAccentPopup()
    {
        var popup = View(ref accentPopup);
        OpenFadePanel(0);
        popup.Open();
    }
}
