/// <summary>The popup that greets the player in the menu.</summary>
public sealed partial class MenuController
{
    public void MenuPopupControl() { }
}
