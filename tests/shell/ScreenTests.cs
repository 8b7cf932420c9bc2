/*
 * Drives the whole program with taps, keys, pointer and device tilt, and checks what the menu and
 * the screens over it do. Each test but the last hands a static method to FreshRun.Of, which runs
 * it on the test's folder; the method starts the menu through ShellRun, acts, waits and then reads
 * the live controllers. The waits are part of the checks, since screens open and close over time.
 * The last test only compares the results of one function.
 */
using Lumo;
using Xunit;

/// <summary>How the menu leads to the calendar and the shop, and how they lead back.</summary>
public class ScreenTests : SdkTest
{
    private static MenuController Menu => MenuController.instance!;

    private static LumoMainMenuComponentHolder Widgets => LumoMainMenuComponentHolder.instance!;

    [Theory]
    [InlineData("puzzle")]
    [InlineData("settings")]
    [InlineData("reminder")]
    public void Whoever_comes_for_the_calendar_gets_there(string from) => FreshRun.Of(TheCalendar, Folder, from);

    private static void TheCalendar(string folder, string from)
    {
        ShellRun.StartAtMenu(folder, 40);
        (MenuController.fromDailyMeta, MenuController.fromSettingtoDaily, MenuController.fromDailyReminderToDaily) = (from == "puzzle", from == "settings", from == "reminder");
        // The flags are static and the first menu is already there, so the scene is loaded again
        // to start with them set. Just one of the three is true in each case.
        Scenes.Load("Menu");
        Finger.Wait(0.2f);
        // After 0.2 the calendar is already live for those from the puzzle or the reminder, but
        // not yet from the settings. After 3 more it is uncovered for all three.
        Assert.Equal(from != "settings", DailyMetaController.instance!.Live);
        Finger.Wait(3);
        Assert.True(DailyMetaController.instance.IsUncovered);
        // Who has not come for the calendar alone finds the menu below it.
        Assert.Equal(from == "reminder" ? 1 : 0, Widgets.heightCanvasGroup.Alpha);
        ShellRun.Back();
        Finger.Wait(2);
        Assert.False(DailyMetaController.instance.Live);
        // Whatever the way in, leaving must show the menu in full and clear these two flags, or
        // the next menu would open the calendar again.
        Assert.Equal((1, false, false), (Widgets.heightCanvasGroup.Alpha, MenuController.fromSettingtoDaily, MenuController.fromDailyReminderToDaily));
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void A_popup_closes_the_shop_and_so_does_the_back_key() => FreshRun.Of(TheShop, Folder);

    private static void TheShop(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        var shop = ShopHelper.instance;
        Finger.Tap(Widgets.shopButton.Node);
        Assert.True(ShopScript.instance!.isShopPanelOpen);
        ShellRun.Back();
        // CloseShop tells whether it had anything to close. False here means that the back key has
        // already closed the shop.
        Assert.False(shop.CloseShop() || Menu.isPopupOpened);
        shop.OpenShop();
        PopupManager.instance.OpenAndroidExitPopup();
        // Again there is nothing left to close, this time because opening the popup has closed the
        // shop.
        Assert.False(shop.CloseShop());
    }

    [Fact]
    public void The_menu_knows_what_stands_over_it_and_the_back_key_takes_it_from_the_top() => FreshRun.Of(WhoHasTheMenu, Folder);

    private static void WhoHasTheMenu(string folder)
    {
        ShellRun.StartAtMenu(folder, 45);
        var hub = PopupManager.instance;
        // Each entry pairs the flag that Menu.Up should gain with the action that opens the
        // screen, so that stacks can be put together from them.
        var settings = (MenuScreens.Settings, (Action)Menu.SettingsButtonClicked);
        var calendar = (MenuScreens.Calendar, (Action)CalendarRun.Open);
        var map = (MenuScreens.Map, (Action)Menu.LevelsButtonClicked);
        var wheel = (MenuScreens.Wheel, (Action)(static () => Menu.OpenWheelPopup(fromButton: true)));
        var shop = (MenuScreens.Shop, (Action)ShopHelper.instance.OpenShop);
        var club = (MenuScreens.Popup, (Action)(() => hub.OpenProPopup(ProPopupOpenScene.MenuStart)));
        (MenuScreens Screen, Action Open)[][] stacks =
        [
            [settings, (MenuScreens.Language, static () => Menu.OpenLanguagePopup(fromMenu: true))],
            [settings, club],
            [calendar, (MenuScreens.Choice, CalendarRun.TapPlay), (MenuScreens.Popup, hub.OpenAndroidExitPopup)],
            [calendar, shop, (MenuScreens.Popup, hub.OpenInviteFriendPanel)],
            [map, (MenuScreens.Popup, hub.OpenAndroidExitPopup)],
            [wheel, (MenuScreens.Popup, hub.OpenAndroidExitPopup)],
            [shop, club],
        ];
        foreach (var stack in stacks)
        {
            var up = MenuScreens.None;
            foreach (var (screen, open) in stack)
            {
                open();
                // The expected flags grow with the stack. For the third one they are Calendar,
                // then Calendar and Choice, then those two and Popup. A screen may stand only once
                // in a stack, since its flag is a single bit.
                Look(up |= screen);
            }
            foreach (var (screen, _) in stack.Reverse())
            {
                ShellRun.Back();
                // Going back must take away just the flag of the topmost screen. At the bottom the
                // flags are None again, which is where the next stack begins.
                Look(up &= ~screen);
            }
        }
        // With nothing left over the menu, the back key asks whether to leave the game.
        ShellRun.Back();
        Hub.Await<AndroidExitPopupScript>();

        static void Look(MenuScreens expected)
        {
            Finger.Wait(2);
            Assert.Equal((expected, expected == MenuScreens.None), (Menu.Up, Menu.IsInFront));
        }
    }

    [Fact]
    public void The_mouse_lights_up_the_button_under_it() => FreshRun.Of(Mouse, Folder);

    private static void Mouse(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        var button = Widgets.exploreButtonHolder.exploreButton.button.Node;
        // The pointer takes pixels, while a node's position is in units of the stage.
        var place = Pointer.ToPixels(button.Position);
        // The values are read from left to right: first on the button, then near the left edge at
        // the same height. So the second one also shows that the light goes out again.
        Assert.Equal((0.6f, 0), (LightAt(place.X), LightAt(5)));

        float LightAt(float x)
        {
            Pointer.Move(x, place.Y);
            Finger.Wait(0.3f);
            return button.Find("Frame")!.Alpha;
        }
    }

    [Fact]
    public void A_turned_device_moves_the_landscape_and_no_edge_is_seen() => FreshRun.Of(Tilt, Folder);

    private static void Tilt(string folder)
    {
        var rate = 0f;
        // The function reads the local variable at each call, so setting rate later turns the
        // device while the game runs.
        BackgroundTilt.RotationRate = () => rate;
        ShellRun.StartAtMenu(folder, 40);
        Assert.Equal(0, Widgets.normalBgBack.AnchoredPosition.X);
        rate = -1;
        Finger.Wait(0.5f);
        Assert.InRange(Widgets.normalBgBack.AnchoredPosition.X, 20, 100);
        Finger.Wait(5);
        // However long the device turns, the landscape stops where its edge meets the edge of the
        // stage. A picture 1400 wide on a stage of 1000 could move by 200.
        Assert.Equal((Widgets.normalBgBack.Size.X - Stage.Size.X) / 2, Widgets.normalBgBack.AnchoredPosition.X, 1f);
    }

    [Fact]
    public void A_splash_keeps_the_menu_waiting_once() => FreshRun.Of(Splash, Folder);

    private static void Splash(string folder)
    {
        // Marked as not shown, so that this start has a splash to wait for. Afterwards the flag
        // must be set and the splash's node gone.
        SplashScript.splashShown = false;
        ShellRun.StartAtMenu(folder, 40);
        Assert.True(SplashScript.splashShown);
        Finger.Wait(0.1f);
        Assert.Null(Scenes.Root!.Find("Canvas/SplashHolder/Splash"));
    }

    [Theory]
    [InlineData("1.12.3", 11203)]
    [InlineData("2.0.15b4", 200154)]
    [InlineData("10.1.2.9", 100102)]
    [InlineData("1.2", 0)]
    [InlineData("1.x.3", 0)]
    [InlineData("1.2.beta", 0)]
    public void Versions_can_be_compared_as_numbers(string version, int number) => Assert.Equal(number, Preloader.GetVersionNumber(version));
}
