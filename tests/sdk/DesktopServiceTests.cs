using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;
using Xunit;

/// <summary>What a phone's system would do: push messages, rotation, dialogs, ratings and updates.</summary>
public class DesktopServiceTests : SdkTest
{
    private const string Page = "https://example.org/game";

    [Fact]
    public void A_push_message_is_taken_once_and_topics_wait_for_the_service() => FreshRun.Of(Push, Folder);

    private static void Push(string folder)
    {
        var inbox = Directory.CreateDirectory(Path.Combine(folder, "inbox")).FullName;
        File.WriteAllText(Path.Combine(inbox, "1.json"), """{"opened":true,"data":{"intent":"gift"}}""");
        File.WriteAllText(Path.Combine(inbox, "2.json"), """{"opened":false,"data":{"intent":"gift"}}""");
        File.WriteAllText(Path.Combine(inbox, "3.json"), """{"opened":true}""");
        File.WriteAllText(Path.Combine(inbox, "4.json"), "{");
        List<string> opened = [];
        foreach (var intent in new[] { "gift", "default" }) NotificationManager.AddIntentListener(intent, () => opened.Add(intent));
        PushNotificationManager.SubscribeToTopic("news");
        SdkRun.Begin(folder, FreshRun.Monday);
        PushNotificationManager.Instance.Activate();
        SdkRun.Wait(3);
        Assert.Equal((false, 0), (BasePushNotificationManager.Activated, opened.Count));

        ServiceSettings.Use("""{"push":"inbox"}""");
        PushNotificationManager.Instance.Activate();
        PushNotificationManager.SubscribeToTopic("gifts");
        SdkRun.Wait(5);
        Assert.Equal(["gift", "default"], opened);
        Assert.Equal(["news", "gifts"], SdkRun.ReadLines(Path.Combine(inbox, "topics.txt")));
    }

    [Fact]
    public void Push_starts_when_the_player_allows_notifications() => FreshRun.Of(PushLater, Folder);

    private static void PushLater(string folder)
    {
        var inbox = Directory.CreateDirectory(Path.Combine(folder, "inbox")).FullName;
        SdkRun.Begin(folder, FreshRun.Monday, """{"push":"inbox"}""");
        PushNotificationManager.SubscribeToTopic("news");
        SdkRun.Away(5);
        Assert.Equal((true, false), (BasePushNotificationManager.Initialized, BasePushNotificationManager.Activated));

        List<NotificationStatus> changes = [];
        NotificationManager.AddPermissionListener(changes.Add);
        NotificationManager.RequestPermission(callback: null);
        Assert.Equal(["news"], SdkRun.ReadLines(Path.Combine(inbox, "topics.txt")));

        ServiceSettings.Use("""{"faults":{"notifications":{"fail":true}}}""");
        SdkRun.Away(5);
        Assert.Equal([NotificationStatus.Accepted, NotificationStatus.Declined], changes);
    }

    [Fact]
    public void The_rotation_lock_is_followed_also_across_scenes() => FreshRun.Of(Rotation, Folder);

    private static void Rotation(string folder)
    {
        const Orientations Both = Orientations.Portrait | Orientations.LandscapeLeft;
        var device = Services.Device;
        device.AllowedOrientations = Both;
        SdkRun.Begin(folder, FreshRun.Monday);
        ServiceSettings.Use("""{"autoRotate":false}""");
        SdkRun.Wait(1.2f);
        Assert.Equal(Orientations.Portrait, device.AllowedOrientations);
        Scenes.Load("Menu");
        SdkRun.Wait(1);
        ServiceSettings.Use("{}");
        SdkRun.Wait(1.2f);
        Assert.Equal(Both, device.AllowedOrientations);
        OrientationManager.SetAutoRotation(active: false);
        SdkRun.Wait(1.2f);
        Assert.Equal(Orientations.Portrait, device.AllowedOrientations);
    }

    [Fact]
    public void Progress_revenue_and_a_purchase_add_up_to_the_conversion_value() => FreshRun.Of(Conversion, Folder);

    private static void Conversion(string folder)
    {
        TavikData.Instance.IsSKANActive = true;
        SdkRun.Begin(folder, FreshRun.Monday);
        UserData.SetProgress(19);
        UserData.SetProgress(20);
        RevenueTracker.AddIAPRevenue(6);
        RevenueTracker.AddIAPRevenue(1);
        SdkRun.Wait(1);
        Assert.Equal(["1", "5", "9", "11"], SdkRun.ReadLines(Path.Combine(folder, "services", "conversion-value.txt")));
    }

    [Fact]
    public void A_dialog_runs_the_pressed_button_s_callback_which_may_open_the_next() => FreshRun.Of(Dialogs, Folder);

    private static void Dialogs(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        var pressed = "";
        NativePopup.Prompt("Title", "Text", "Yes", "Later", "No", () => pressed += "yes ", () =>
        {
            pressed += "later ";
            NativePopup.Prompt("Title", "Text", "OK", () => pressed += "ok");
        }, () => pressed += "no ");
        foreach (var text in new[] { "Later", "OK" })
        {
            Finger.Wait(1);
            SdkRun.Press(UIElements.CanvasTransform.All<Button>().Single(button => button.Text == text).Node);
        }
        Assert.Equal("later ok", pressed);
        Assert.Empty(UIElements.CanvasTransform.All<Button>());
    }

    [Theory]
    [InlineData(Page, true)]
    [InlineData("", false)]
    [InlineData("file:///etc/passwd", false)]
    public void Rating_and_update_lead_to_the_store_page_if_there_is_one(string page, bool exists) => FreshRun.Of(ToTheStore, Folder, page, exists);

    private static void ToTheStore(string folder, string page, bool exists)
    {
        FreshRun.ExpectErrors("NoStorePage");
        ShellRun.StartAtMenu(folder, services: $$"""{"storePage":"{{page}}"}""");
        List<string> opened = [];
        ((Desktop)Services.Device).Browser = opened.Add;
        bool? rated = null;
        InAppRating.Request(ran => rated = ran);
        Updater.StartUpdateImmediate();
        Finger.Wait(1);
        ShellRun.Back();
        Finger.Wait(1);
        Assert.Null(PopupManager.instance.TopPopup);
        foreach (var button in Updater.UpdatePopup!.All<Button>()) Finger.Tap(button.Node);
        Services.Device.OpenLink("file:///etc/passwd");
        Assert.Equal(exists, rated);
        Assert.Equal(exists ? [Page, Page] : [], opened);
    }

    [Fact]
    public void A_killed_run_is_reported_at_the_next_start()
    {
        FreshRun.Of(Run, Folder, 0);
        Assert.DoesNotContain(SdkRun.Events(Folder), static line => line.StartsWith("user_force_quit"));
        FreshRun.Of(Run, Folder, 1);
        Assert.Single(SdkRun.Events(Folder), "user_force_quit screen=Menu");

        static void Run(string folder, int day)
        {
            SdkRun.Begin(folder, FreshRun.Monday.AddDays(day));
            Scenes.Load("Menu");
            SdkRun.Wait(1);
            Preferences.Close();
        }
    }

    [Theory]
    [InlineData("en", "English")]
    [InlineData("ar-EG", "Arabic")]
    // Where the system names none.
    [InlineData("", "German")]
    public void Another_language_leaves_the_region_alone(string language, string name)
    {
        var device = new Desktop(new CultureInfo("de-DE"), new CultureInfo(language));
        Assert.Equal((name, "DE"), (device.LanguageName, device.Region));
    }
}
