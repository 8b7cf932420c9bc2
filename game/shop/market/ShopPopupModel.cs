/// <summary>What the shop shows around its rows; made anew for each opening.</summary>
public sealed class ShopPopupModel
{
    /// <summary>Counts bought coins up at the coin button: amount, steps, seconds of a step, with sound.</summary>
    public Action<int, int, float, bool>? shopTextAnimation;

    /// <summary>The scene's coin button, where bought coins fly.</summary>
    public BrioButton? shopButton;

    public string titleText = "", gemRibbonText = "", rocketRibbonText = "", extrasRibbonText = "";

    /// <summary>The scene has a banner, which gives way to the shop.</summary>
    public bool bannerStatus;
}
