/*
 * Puts the admin panel into states worth looking at, one for each method marked as a view. Each
 * view starts a game at the menu at level 40 with a development build's services, and all but the
 * bare button then open the panel and tap or wait from there.
 */
using Brio.Tavik.Admin;

public static class AdminViews
{
    [View]
    public static void AdminButton() => Start();

    [View]
    public static void AdminMain() => Open(tab: null);

    [View]
    public static void AdminRemote()
    {
        Open("Remote");
        // The overrides are added with the panel already open, and the tap on a key comes after
        // both.
        RemoteConfigPanel.AddUpdatedParameter("hint_price", "10");
        RemoteConfigPanel.AddUpdatedParameter("QEL_penalty", """{"session_limit":1,"minimum_progress":0,"thresholds":[80,60,40,20]}""");
        AdminRun.Choose("Key", "new_fortunewheel_parameters");
    }

    [View]
    public static void AdminKeys()
    {
        Open("Remote");
        AdminRun.Tap("SDK keys", "Key");
    }

    [View]
    public static void AdminAds() => Open("Ads");

    [View]
    public static void AdminAdService()
    {
        Open("Ads");
        AdminRun.Tap("Test suite");
    }

    [View]
    public static void AdminConsole()
    {
        Open("Console");
        Finger.Wait(0.1f);
    }

    private static void Start() => Gallery.StartAtMenu(level: 40, services: AdminRun.DevelopmentBuild);

    private static void Open(string? tab)
    {
        Start();
        AdminRun.Open(tab);
    }
}
