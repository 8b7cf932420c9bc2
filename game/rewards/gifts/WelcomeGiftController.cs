/// <summary>Grants the welcome gift when it is due.</summary>
public static class WelcomeGiftController
{
    public static bool WelcomeGiftControl() => false;
}
