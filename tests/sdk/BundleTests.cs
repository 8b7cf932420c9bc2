using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;
using Xunit;
using SdkBundles = Brio.Tavik.Tools.AssetBundleManager;

/// <summary>Content bundles are fetched once, kept, refreshed and at last let go.</summary>
public class BundleTests : SdkTest
{
    [Fact]
    public void Bundles_from_their_first_use_to_their_end()
    {
        using var server = new FileServer();
        server.Publish("/desktop/pack/one", "old", 'a');
        var argument = Folder + "|" + server.Address;
        FreshRun.Of(Use, argument);
        Assert.Equal(["/desktop/pack/one.manifest", "/desktop/pack/one"], server.Asked);

        server.Publish("/desktop/pack/one", "new", 'b');
        FreshRun.Of(NextWeek, argument);
        Assert.Equal(4, server.Asked.Count);
        FreshRun.Of(MuchLater, argument);
        Assert.Equal(4, server.Asked.Count);
        Assert.Empty(Directory.EnumerateFiles(Path.Combine(Folder, "bundles")));

        static void Use(string argument)
        {
            Begin(argument, 0);
            var told = new List<string?>();
            SdkBundles.LoadAsync("one", "pack", bundle => told.Add(bundle.Text("text")));
            SdkBundles.LoadAsync("one", "pack", bundle => told.Add(bundle.Text("text")));
            Until(() => told.Count == 2);
            SdkBundles.LoadAsync("one", "pack", bundle => told.Add("again"));
            Assert.Equal(["old", "old", "again"], told);
            SdkRun.End();
        }

        static void NextWeek(string argument)
        {
            Begin(argument, 8);
            Until(() => AssetBundleTable().Contains("bbbb"));
            string? text = null;
            SdkBundles.LoadAsync("one", "pack", bundle => text = bundle.Text("text"));
            Until(() => text is not null);
            Assert.Equal("new", text);
            SdkRun.End();
        }

        static void MuchLater(string argument)
        {
            Begin(argument, 50);
            Assert.Equal("{}", AssetBundleTable());
        }

        static void Begin(string argument, int day)
        {
            DeveloperData.Instance.AssetBundleManagerActive = true;
            Preferences.SetString(RemoteConfigManager.LAST_FETCHED_KEY, "QEL_asset_bundle∫{\"server_url\":\"" + argument.Split('|')[1]
                + "\",\"refresh_interval\":7,\"refresh_limit\":14,\"expiration_time\":30,\"force_refresh_hash\":0}");
            var settings = Preferences.GetString(RemoteConfigManager.LAST_FETCHED_KEY);
            File.WriteAllText(Path.Combine(argument.Split('|')[0], "remote.json"), "{\"QEL_asset_bundle\":" + settings.Split('∫')[1] + "}");
            SdkRun.Begin(argument.Split('|')[0], SdkRun.Monday.AddDays(day), "{\"remoteConfig\":\"remote.json\"}");
        }

        static string AssetBundleTable()
        {
            Stage.Pause(true);
            Stage.Pause(false);
            return Preferences.GetString("QEL.AssetBundle.Hashtable");
        }
    }

    private static void Until(Func<bool> condition)
    {
        for (var i = 0; i < 500 && !condition(); i++)
        {
            Thread.Sleep(10);
            Stage.Frame(0.01f);
        }
        Assert.True(condition());
    }
}
