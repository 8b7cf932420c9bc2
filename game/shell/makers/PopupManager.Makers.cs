/// <summary>The makers' tools.</summary>
public sealed partial class PopupManager
{
    private HiddenMenuScript? hiddenMenu;

    /// <summary>
    /// Passed by ref, so that View can set the field.
    /// </summary>
    public void OpenHiddenMenu() => View(ref hiddenMenu).Open();
}
