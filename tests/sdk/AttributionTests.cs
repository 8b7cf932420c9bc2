using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;
using Xunit;

/// <summary>Where an install came from, and logging in with the social network.</summary>
public class AttributionTests : SdkTest
{
    [Fact]
    public void The_campaign_is_told_once_to_everybody()
    {
        Directory.CreateDirectory(Path.Combine(Folder, "services"));
        File.WriteAllText(Path.Combine(Folder, "services", "attribution.json"),
            "{\"installId\":\"abc\",\"conversion\":{\"campaign\":\"x_purchase\",\"media_source\":\"friends\"}}");
        FreshRun.Of(Campaign, Folder);
        Assert.Contains("af_id_set id=abc", SdkRun.Events(Folder));
        Assert.Contains("store store=unknown", SdkRun.Attributed(Folder));
        Assert.Contains("af_purchase af_revenue=2.5 af_currency=EUR af_content_id=coins af_quantity=1 af_receipt_id=t1 af_order_id=t1", SdkRun.Attributed(Folder));

        static void Campaign(string folder)
        {
            var told = new List<ConversionData>();
            Attribution.AddConversionListener(told.Add);
            SdkRun.Begin(folder, FreshRun.Monday);
            Attribution.SetConversionData(new() { ["campaign"] = "second" });
            Attribution.AddConversionListener(told.Add);
            Assert.Equal(2, told.Count);
            Assert.All(told, data => Assert.Equal(new ConversionData(null, "x_purchase", "friends", null), data));
            Assert.Equal(EarlyUserClass.Potential, UserClassification.EarlyClass);
            Attribution.LogPurchaseEvent("t1", "coins", 2.5f, "EUR");
        }
    }

    [Fact]
    public void An_install_keeps_its_id_when_the_file_or_the_preferences_are_lost()
    {
        foreach (var lost in (string[])["nothing", "services/attribution.json", "preferences*", "services/attribution.json"])
        {
            foreach (var file in Directory.GetFiles(Folder, lost)) File.Delete(file);
            FreshRun.Of(Start, Folder);
        }
        Assert.Single(File.ReadAllLines(Path.Combine(Folder, "ids")).Distinct());

        static void Start(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday);
            File.AppendAllLines(Path.Combine(folder, "ids"), [Attribution.GetInstallID()]);
            SdkRun.End();
        }
    }

    [Fact]
    public void Logging_in_asks_the_network_only_once()
    {
        Directory.CreateDirectory(Path.Combine(Folder, "services"));
        File.WriteAllText(Path.Combine(Folder, "services", "social.json"), "{\"id\":\"me\",\"name\":\"Me\"}");
        FreshRun.Of(Login, Folder);
        Assert.Equal(["social_login status=1 id=me", "social_login status=0 id=me", "social_logout id=me", "social_login status=-1 id="],
            SdkRun.Events(Folder).Where(name => name.StartsWith("social")));

        static void Login(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday);
            var ids = new List<string>();
            SocialNetwork.Login(ids.Add);
            SdkRun.Wait(0.5f);
            SocialNetwork.Login(ids.Add);
            Assert.Equal("me", UserData.GetFBID());
            SocialNetwork.Logout(null);
            ServiceSettings.Use("{\"faults\":{\"social\":{\"fail\":true}}}");
            SocialNetwork.Login(ids.Add);
            SdkRun.Wait(0.5f);
            Assert.Equal(["me", "me", ""], ids);
        }
    }
}
