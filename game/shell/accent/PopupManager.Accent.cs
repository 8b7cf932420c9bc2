/// <summary>The note about accents.</summary>
public sealed partial class PopupManager
{
    public void OpenAccentPopup() { }
}
