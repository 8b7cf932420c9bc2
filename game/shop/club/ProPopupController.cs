/// <summary>When the club is offered, and its daily reward.</summary>
public static class ProPopupController
{
    public static bool SessionStartProPopup() => false;

    public static bool MenuStartProPopup() => false;

    public static bool LevelStartProPopup() => false;

    public static bool ProPopupClaimControl() => false;
}
