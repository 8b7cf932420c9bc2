/// <summary>The panel of the level map.</summary>
public static class SectionController
{
    /// <summary>A finished set is being celebrated: the map still shows it as open.</summary>
    public static bool setCompleted;
}
