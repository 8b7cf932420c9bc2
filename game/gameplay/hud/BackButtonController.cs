using Lumo;

/// <summary>The back key of the game scene.</summary>
public sealed class BackButtonController : Component
{
    public static BackButtonController? instance;

    /// <summary>The key does nothing.</summary>
    public bool blockBackButton;

    protected override void OnCreate() => instance = this;
}
