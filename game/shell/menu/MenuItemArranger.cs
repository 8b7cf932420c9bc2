using Lumo;

/// <summary>Gives the menu's buttons their places.</summary>
public sealed class MenuItemArranger : Component
{
    public static MenuItemArranger? instance;

    protected override void OnCreate() => instance = this;

    public void Arrange() { }
}
