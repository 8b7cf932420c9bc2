using Lumo;

/// <summary>The back key of the game scene.</summary>
public sealed class BackButtonController : SceneSingleton<BackButtonController>
{
    /// <summary>What the key does next; afterwards it goes back again.</summary>
    public Action? onBackClicked;

    /// <summary>The key does nothing.</summary>
    public bool blockBackButton;

    protected override void OnCreate() => instance = this;

    protected override void OnStart() => setDefaultAction();

    protected override void OnUpdate()
    {
        if (!blockBackButton && Keyboard.BackReleased) backClicked();
    }

    public void setDefaultAction() => onBackClicked = GameMenuController.instance!.onBackClicked;

    public void backClicked()
    {
        onBackClicked?.Invoke();
        setDefaultAction();
    }
}
