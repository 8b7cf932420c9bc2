/*
 * Runs the downloading of levels and backgrounds against a file server inside the test. Each test
 * body goes through FreshRun.Of with a data folder, puts its own resources in place and sets the
 * server's address as a remote value before it asks for anything. The level test follows a
 * language from absent to downloaded, parsed and cached by version; the background test walks
 * through the three sources of a picture.
 */
using Brio.Tavik.Admin;
using Lumo;
using Xunit;

/// <summary>Levels and backgrounds that the program doesn't bring along.</summary>
public class DownloadTests : SdkTest
{
    [Fact]
    public void A_language_without_files_is_downloaded_and_played() => FreshRun.Of(Download, Folder);

    private static void Download(string folder)
    {
        const string Levels = """{"Sections":[{"Sets":[{"Levels":[{"l":1,"r":1,"c":3,"t":0,"w":"0|0|EIS|Kalt|H|1"}]}]}]}""";
        const string Place = "/android/SPGamedata/german";
        using var server = new FileServer();
        DataFolder.Use(folder);
        using var files = new OwnResources(("gamedata/gamedatagerman",
            """{"Sections":[{"SectionID":"1","Title":"Hafen","TotalLevelCount":1,"Sets":[{"SetID":"1","SetName":"Tag","TotalLevelCount":1}]}]}"""));
        RemoteConfigPanel.ModifiedParametersDict["assetbundle_server"] = server.Address;
        RemoteConfigPanel.ModifiedParametersDict["spgamedata_versions"] = """{"german":3}""";
        PlayerPrefsManager.SetLang("German");
        Assert.False(AssetBundleHelper.SPGameDataExistsInResources());
        Assert.False(AssetBundleHelper.SPGameDataExistsInCache());

        // It is asked for again until it is there, and said once.
        var done = 0;
        AssetBundleHelper.DownloadSPGamedata(() => done++, null);
        // The server has no file yet, so two requests fail first. The bundle is put there only
        // then, which makes the third request the one that succeeds.
        Until(() => server.Asked.Count == 2);
        server.Files[Place] = FileServer.Bundle("section_1.json", Levels);
        Until(() => done > 0);
        Assert.Equal([Place, Place, Place], server.Asked);
        Assert.True(AssetBundleHelper.SPGameDataExistsInCache());

        Games.ParseGameThread();
        Games.ParseSectionLevels(0);
        Assert.Equal("EIS", Games.sections![0].sets[0].levels[0].words[0].word);
        // Parsing reads the cached copy: neither a fourth request nor a second callback may
        // follow.
        Assert.Equal((1, 3), (done, server.Asked.Count));

        RemoteConfigPanel.ModifiedParametersDict["spgamedata_versions"] = """{"german":4}""";
        // The cache goes by version, so what was stored as 3 doesn't count as 4.
        Assert.False(AssetBundleManager.instance.IsCached("german", "SPGamedata", 4));
    }

    [Fact]
    public void Backgrounds_come_from_the_resources_the_server_or_a_stand_in() => FreshRun.Of(Backgrounds, Folder);

    private static void Backgrounds(string folder)
    {
        using var server = new FileServer();
        server.Files["/android/Backgrounds/paris"] = FileServer.Bundle("paris_03.png", "a picture");
        DataFolder.Use(folder);
        using var files = new OwnResources(("BGImages/harbour_01", "here"));
        RemoteConfigPanel.ModifiedParametersDict["assetbundle_server"] = server.Address;
        var events = AnalyticsFake.Start();
        Assert.Equal("BGImages/harbour_01", AssetBundleHelper.GetBackground("harbour_01", true));
        // The bundle is named by the part before the underscore: paris_03 comes out of "paris".
        Assert.Equal("BGImages/paris_03", AssetBundleHelper.GetBackground("paris_03", true));
        Assert.Equal("a picture", Resource.Text("BGImages/paris_03"));
        for (var i = 0; i < 3; i++) Assert.Equal("BGImages/dominicanrepublic_02", AssetBundleHelper.GetBackground("rome_01", true));
        Assert.Single(events.Take(), "fallback_image_used");
    }

    private static void Until(Func<bool> condition) => RealTime.Until(condition, step: 0.3f);
}
