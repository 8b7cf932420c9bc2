using Lumo;

/// <summary>The bar above the board.</summary>
public sealed class GameMenuController : Component
{
    public static GameMenuController? instance;

    protected override void OnCreate() => instance = this;

    public void updateHintPrice() { }

    public void updateCoin(bool animating) { }
}
