using Lumo;

/// <summary>The way to the wheel in use, for whatever changes the word that is asked for.</summary>
public sealed class InputModuleInitializer : SceneSingleton<InputModuleInitializer>
{
    public static v2Gameplay.WheelController? activeModule;

    public v2Gameplay.WheelController wheelController = null!;

    protected override void OnCreate()
    {
        instance = this;
        activeModule = wheelController;
    }
}
