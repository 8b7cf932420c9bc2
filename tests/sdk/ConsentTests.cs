using Brio.Tavik.Core.Internal;
using Brio.Tavik.Privacy;
using Brio.Tavik.Privacy.Internal;
using Brio.Tavik.Tools;
using Lumo;
using Xunit;

/// <summary>Who is asked for consent, what the answers store, and that nothing runs before them.</summary>
public class ConsentTests : SdkTest
{
    private const string Germany = "{\"country\":{\"code\":\"DE\"}}";

    [Theory]
    [InlineData("DE", "", true)]
    [InlineData("BR", "", true)]
    [InlineData("US", "CA", true)]
    [InlineData("US", "NY", false)]
    [InlineData("CA", "", false)]
    [InlineData("TR", "", false)]
    public void Places_with_rules(string country, string region, bool applies) =>
        Assert.Equal(applies, new PrivacyManagerDesktop().IsGDPRApplicable(new(country, region, true)));

    [Fact]
    public void The_first_start_asks_and_a_consent_is_remembered()
    {
        FreshRun.Of(Ask, Folder);
        FreshRun.Of(AskedBefore, Folder);
        FreshRun.Of(AnotherDevice, Folder);
        Assert.Equal(["gdpr_status status=0", "gdpr_status status=1", "gdpr_status status=0"], SdkRun.Events(Folder).Where(name => name.StartsWith("gdpr")));

        static void Ask(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday, Germany);
            var (first, second) = (PrivacyManager.AskConsentAsync(), PrivacyManager.AskConsentAsync());
            SdkRun.Wait(1);
            var popup = BasePrivacyManager.PrivacyPanel;
            Assert.True(popup.Alive());
            Assert.False(first.Done || Initializer.PostPrivacySystemsInitialized || Services.Social.IsInitialized);

            var rows = popup.All<Tick>().ToArray();
            Assert.DoesNotContain(rows, row => row.On);
            SdkRun.Press(rows[0].Node);
            Assert.All(rows, row => Assert.True(row.On));
            SdkRun.Press(Button(popup, "Play"));
            Assert.True(first.Done && second.Done && Services.Social.IsInitialized);
            Assert.False(popup.Alive());
            Assert.Equal(ConsentStatus.Consented, PrivacyManager.GetStatus());
            Assert.Equal(("1", "1", "1YNN", 1), (Preferences.GetString("IABConsent_SubjectToGDPR"), Preferences.GetString("IABConsent_ConsentString"),
                PrivacyManager.GetCCPAString(), Preferences.GetInt("MedvaraGDPR")));
            Assert.Equal(PrivacyManager.GetIDFA(), PrivacyManager.GetConsentedIDFA());
            SdkRun.End();
        }

        static void AskedBefore(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday.AddDays(1), Germany);
            Assert.True(PrivacyManager.AskConsentAsync().Done);
            Assert.True(Initializer.PostPrivacySystemsInitialized);
            SdkRun.End();
        }

        static void AnotherDevice(string folder)
        {
            File.Delete(Path.Combine(folder, "services", "adid.json"));
            SdkRun.Begin(folder, FreshRun.Monday.AddDays(2), Germany);
            PrivacyManager.AskConsentAsync();
            SdkRun.Wait(1);
            Assert.DoesNotContain(BasePrivacyManager.PrivacyPanel!.All<Tick>(), row => row.On);
        }
    }

    [Fact]
    public void One_tick_of_two_is_no_consent() => FreshRun.Of(Decline, Folder);

    private static void Decline(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday, Germany);
        var asking = PrivacyManager.AskConsentAsync();
        SdkRun.Wait(1);
        var popup = BasePrivacyManager.PrivacyPanel!;
        var clicks = 0;
        UIElements.ClickSound = () => clicks++;
        SdkRun.Press(Button(popup, "Settings"));
        var choices = popup.All<Tick>().Where(row => row.Node.ActiveInHierarchy).ToArray();
        SdkRun.Press(choices[1].Node);
        SdkRun.Press(Button(popup, "Back"));
        Assert.False(popup.All<Tick>().First().On);
        SdkRun.Press(Button(popup, "Play"));
        Assert.Equal((true, 4), (asking.Done, clicks));
        Assert.Equal((ConsentStatus.Denied, "1NYN", ""), (PrivacyManager.GetStatus(), PrivacyManager.GetCCPAString(), PrivacyManager.GetConsentedIDFA()));

        // A "no" is an answer: the next start does not ask again.
        Assert.False(PrivacyManager.ConsentShouldBeRequested());

        // Later in the game the choices can be looked at and left alone.
        Scenes.Load("Menu");
        SdkRun.Wait(0.1f);
        for (var i = 0; i < 2; i++)
        {
            PrivacyManager.OpenPopup();
            SdkRun.Wait(1);
            SdkRun.Press(Button(BasePrivacyManager.PrivacyPanel!, "Back"));
            Assert.False(BasePrivacyManager.PrivacyPanel.Alive());
        }
        Assert.Equal(ConsentStatus.Denied, PrivacyManager.GetStatus());
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void Elsewhere_nobody_is_asked() => FreshRun.Of(Elsewhere, Folder);

    private static void Elsewhere(string folder)
    {
        Services.Device = new Desktop(new System.Globalization.CultureInfo("en-US"));
        SdkRun.Begin(folder, FreshRun.Monday);
        Assert.Equal(new LocationData("US", "", false), PrivacyManager.LocationData);
        Assert.True(PrivacyManager.AskConsentAsync().Done);
        Assert.Equal("0", Preferences.GetString("IABConsent_SubjectToGDPR"));
        Assert.Null(BasePrivacyManager.PrivacyPanel);
    }

    private static Node Button(Node popup, string text) => popup.All<Button>().First(button => button.Text == text && button.Node.ActiveInHierarchy).Node;
}
