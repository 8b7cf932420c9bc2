/// <summary>The makers' tools.</summary>
public sealed partial class PopupManager
{
    private HiddenMenuScript? hiddenMenu;

    public void OpenHiddenMenu()
    {
        var popup = View(ref hiddenMenu);
        OpenFadePanel(0);
        popup.Open();
    }
}
