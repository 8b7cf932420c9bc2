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
        server.Publish("/android/pack/one", "old", 'a');
        var argument = Folder + "|" + server.Address;
        FreshRun.Of(Use, argument);
        Assert.Equal(["/android/pack/one.manifest", "/android/pack/one"], server.Asked);

        server.Publish("/android/pack/one", "new", 'b');
        FreshRun.Of(NextWeek, argument);
        Assert.Equal(4, server.Asked.Count);
        server.Publish("/android/two", "second", 'c');
        FreshRun.Of(AtOnce, argument);
        FreshRun.Of(FromTheCache, argument);
        Assert.Equal(["/android/two.manifest", "/android/two", "/android/none.manifest"], server.Asked[4..]);
        FreshRun.Of(MuchLater, argument);
        Assert.Equal(7, server.Asked.Count);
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
            Assert.Equal("old", SdkBundles.GetAsset<string>("text", "one", "pack"));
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

        static void AtOnce(string argument)
        {
            Begin(argument, 8);
            Assert.Null(SdkBundles.GetAsset<string>("text", "two", onlyFromCache: true));
            Assert.Equal("second", SdkBundles.LoadSync("two")!.Text("text"));
            Assert.Null(SdkBundles.LoadSync("none"));
            SdkRun.End();
        }

        static void FromTheCache(string argument)
        {
            Begin(argument, 9);
            Assert.Equal("second", SdkBundles.GetAsset<string>("text", "two", onlyFromCache: true));
            Assert.Null(SdkBundles.GetAsset<string>("picture", "two"));
            SdkBundles.ClearCachedBundle("two");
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
