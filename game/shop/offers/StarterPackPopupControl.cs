/// <summary>When the starter pack is offered.</summary>
public static class StarterPackPopupControl
{
    public static bool SessionStartStarterPack() => false;

    public static bool LevelStartStarterPack() => false;

    public static bool LevelEndStarterPack() => false;

    public static bool SetEndStarterPack() => false;
}
