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
        FreshRun.Of(Use, Folder, server.Address);
        Assert.Equal(["/android/pack/one.manifest", "/android/pack/one"], server.Asked);

        server.Publish("/android/pack/one", "new", 'b');
        FreshRun.Of(NextWeek, Folder, server.Address);
        Assert.Equal(4, server.Asked.Count);
        server.Publish("/android/two", "second", 'c');
        FreshRun.Of(AtOnce, Folder, server.Address);
        FreshRun.Of(FromTheCache, Folder, server.Address);
        Assert.Equal(["/android/two.manifest", "/android/two", "/android/none.manifest"], server.Asked[4..]);
        FreshRun.Of(MuchLater, Folder, server.Address);
        Assert.Equal(7, server.Asked.Count);
        Assert.Empty(Directory.EnumerateFiles(Path.Combine(Folder, "bundles")));

        static void Use(string folder, string server)
        {
            Begin(folder, server, 0);
            var told = new List<string?>();
            SdkBundles.LoadAsync("one", "pack", bundle => told.Add(bundle.Text("text")));
            SdkBundles.LoadAsync("one", "pack", bundle => told.Add(bundle.Text("text")));
            RealTime.Until(() => told.Count == 2);
            SdkBundles.LoadAsync("one", "pack", bundle => told.Add("again"));
            Assert.Equal(["old", "old", "again"], told);
            Assert.Equal("old", SdkBundles.GetAsset<string>("text", "one", "pack"));
            SdkRun.End();
        }

        static void NextWeek(string folder, string server)
        {
            Begin(folder, server, 8);
            RealTime.Until(() => AssetBundleTable().Contains("bbbb"));
            string? text = null;
            SdkBundles.LoadAsync("one", "pack", bundle => text = bundle.Text("text"));
            RealTime.Until(() => text is not null);
            Assert.Equal("new", text);
            SdkRun.End();
        }

        static void AtOnce(string folder, string server)
        {
            Begin(folder, server, 8);
            Assert.Null(SdkBundles.GetAsset<string>("text", "two", onlyFromCache: true));
            Assert.Equal("second", SdkBundles.LoadSync("two")!.Text("text"));
            Assert.Null(SdkBundles.LoadSync("none"));
            SdkRun.End();
        }

        static void FromTheCache(string folder, string server)
        {
            Begin(folder, server, 9);
            Assert.Equal("second", SdkBundles.GetAsset<string>("text", "two", onlyFromCache: true));
            Assert.Null(SdkBundles.GetAsset<string>("picture", "two"));
            SdkBundles.ClearCachedBundle("two");
            SdkRun.End();
        }

        static void MuchLater(string folder, string server)
        {
            Begin(folder, server, 50);
            Assert.Equal("{}", AssetBundleTable());
        }

        static void Begin(string folder, string server, int day)
        {
            DeveloperData.Instance.AssetBundleManagerActive = true;
            Preferences.SetString(RemoteConfigManager.LAST_FETCHED_KEY, "QEL_asset_bundle∫{\"server_url\":\"" + server
                + "\",\"refresh_interval\":7,\"refresh_limit\":14,\"expiration_time\":30,\"force_refresh_hash\":0}");
            var settings = Preferences.GetString(RemoteConfigManager.LAST_FETCHED_KEY);
            File.WriteAllText(Path.Combine(folder, "remote.json"), "{\"QEL_asset_bundle\":" + settings.Split('∫')[1] + "}");
            SdkRun.Begin(folder, FreshRun.Monday.AddDays(day), "{\"remoteConfig\":\"remote.json\"}");
        }

        static string AssetBundleTable()
        {
            Stage.Pause(true);
            Stage.Pause(false);
            return Preferences.GetString("QEL.AssetBundle.Hashtable");
        }
    }
}
