/*
 * Checks the banner in two ways. Blockers drives the SDK against AdsFake and compares the exact
 * calls that each change of state causes. Room plays through the real screens and measures in
 * pixels that the strip lies at the bottom and covers no control or text. A small theory covers
 * the parsing of the background colour.
 */
using System.Numerics;
using Brio.Tavik.Core;
using Brio.Tavik.Monetization;
using Brio.Tavik.Monetization.Internal;
using codesubmodule;
using Lumo;
using SkiaSharp;
using Xunit;
using static Lumo.IAds;
using static Lumo.IAds.EventKind;

public class BannerTests : SdkTest
{
    [Fact]
    public void Every_blocker_takes_the_banner_away_and_gives_it_back() => FreshRun.Of(Blockers, Folder);

    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void It_covers_nothing_of_a_level_in_any_window(string language) => FreshRun.Of(Room, Folder, language);

    /// <summary>
    /// Six digits get full opacity, eight digits start with the alpha value, names work too, and
    /// text that can't be read gives white.
    /// </summary>
    [Theory]
    [InlineData("#102030", 0xFF102030)]
    [InlineData("#10203040", 0x40102030)]
    [InlineData("navy", 0xFF000080)]
    [InlineData("nonsense", 0xFFFFFFFF)]
    public void Its_background_has_the_remote_colour(string text, uint colour) => Assert.Equal(new SKColor(colour), BannerArea.ParseColour(text));

    private static void Blockers(string folder)
    {
        var service = AdsFake.Start(folder, progress: 24);
        List<float> heights = [];
        // The height arrives as a share of the screen, so it is multiplied by the window's height
        // to get pixels.
        BottomArea.AddPersistentListener((safe, _) => heights.Add(MathF.Round(safe * Stage.Pixels.Y, 1)));
        Expect("", Ads.Banner.Show);
        // Show at level 24 asked for nothing but is remembered: reaching 25 loads without a second
        // Show.
        Expect("load", static () => UserData.SetProgress(25));
        Expect("show", () => service.Raise(Format.Banner, Loaded));
        Assert.Equal("30", service.Parameters["Banner ad_refresh_seconds"]);

        service.Raise(Format.Rewarded, Loaded);
        // A full-screen ad hides the banner and does not destroy it, so it comes back without a
        // new load.
        Expect("hide show", () => service.Raise(Format.Rewarded, Displayed, Hidden));
        Expect("destroy load", static () =>
        {
            Stage.Resize(1600, 900);
            Stage.Resize(1080, 2340);
        });
        Expect("destroy", Ads.Banner.Hide);
        Expect("load", Ads.Banner.Show);
        Expect("show", () => service.Raise(Format.Banner, Loaded));
        Expect("destroy", static () => Connect(AdRun.Offline));
        Expect("load", static () => Connect("{}"));

        // After a failed refresh the old ad still stands there.
        Expect("show", () => service.Raise(Format.Banner, Loaded, LoadFailed));
        Expect("destroy", UserData.SetNoAds);
        // No retry follows the failed load above while no-ads holds.
        Expect("", static () => SdkRun.Wait(8));
        Ads.Banner.Hide();
        // The banner was hidden during no-ads. Revoking that loads an ad, but it isn't shown until
        // Show is called.
        Expect("load", UserData.RevokeNoAds);
        Expect("", () => service.Raise(Format.Banner, Loaded));
        Expect("show", Ads.Banner.Show);
        Expect("destroy", Ads.Banner.Destroy);
        // Zero means the strip takes no room. At a width of 1080 its height is 1080 × 48 / 320 =
        // 162; the first value dates from before the resize.
        Assert.Equal([112.5f, 0, 162, 0, 162, 0], heights);

        void Expect(string calls, Action action)
        {
            // Take empties the log, so each expectation covers just the calls since the one
            // before, made by this action.
            action();
            Assert.Equal(calls, service.Take(Format.Banner));
        }

        static void Connect(string services)
        {
            ServiceSettings.Use(services);
            // The SDK needs some seconds to notice that the connection has changed.
            SdkRun.Wait(6);
        }
    }

    private static void Room(string folder, string language)
    {
        ShellRun.StartAtMenu(folder, level: 26, language);
        ShellRun.PlayLevel();
        // The strip's height follows the width: 162, 135 and 81 pixels for these windows.
        foreach (var (width, height) in new[] { (1080, 2400), (900, 1200), (540, 960) })
        {
            Stage.Resize(width, height);
            AssertClear();
        }
        var first = Stage.Find<BannerAd>()!.Ad;
        // Thirty seconds is the refresh time that Blockers finds in the parameters, so another ad
        // must stand there afterwards.
        SdkRun.Wait(30, step: 0.25f);
        Assert.NotEqual(first, Stage.Find<BannerAd>()!.Ad);

        Ads.RewardedVideo.Show("test");
        LevelRun.Run(0.1f);
        Assert.Null(Stage.Find<BannerAd>());
        AdRun.Abort();
        Finger.Tap(GameplayComponentHolder.instance!.menuButton.Node);
        AssertClear();
        ShellRun.Back();
        LevelRun.Run(1);
        LevelRun.Solve();
        Assert.True(LevelRun.Until(static () => EndGameDPController.instance!.ButtonsShown));
        AssertClear();

        UserData.SetPro();
        LevelRun.Frame();
        Assert.Null(Stage.Find<BannerAd>());
        // Without a banner the stage fills the window's full height again.
        Assert.Equal(Stage.Pixels.Y, Stage.Size.Y * Stage.PixelScale, 0.01f);
        Assert.True(Ads.RewardedVideo.IsReady);

        // The menu has the whole screen, and the strip takes none of its touches.
        UserData.RevokePro();
        AssertClear();
        ShellRun.Back();
        Assert.True(LevelRun.Until(static () => ShellRun.MenuReady && !PopupManager.instance.LoadingPanelActive()));
        Assert.Equal((0, null), (Stage.BottomRoom, Stage.Find<BannerAd>()));
        Finger.Wait(0);
        Assert.True(Player.OnTop(LumoMainMenuComponentHolder.instance!.exploreButtonHolder.exploreButton.Node));
    }

    private static void AssertClear()
    {
        // Leaves time for the banner to load and the layout to settle; the banner must exist after
        // that.
        Finger.Wait(1.5f);
        var banner = Stage.Find<BannerAd>()!.Node;
        // Pixels count downwards from the top, so a window of 1080 × 2400 has the strip's upper
        // edge at 2400 − 162 = 2238.
        var top = Stage.Pixels.Y - Stage.Pixels.X * 48 / 320;
        // In a right-to-left language the layout is mirrored, so the banner's local left corner
        // lands on the window's right edge.
        Assert.True(Vector2.Distance(new(Look.RightToLeft ? Stage.Pixels.X : 0, top), Corner(banner, new(0, 1))) < 1, "The banner is out of place");
        var seen = Scenes.Root!.All<Component>().Where(static part => part is Button or Letter or Cell or Label && part.Live).ToList();
        // Without this the loop would pass on an empty screen.
        Assert.NotEmpty(seen);
        // A share of zero is the part's lower edge, which may reach the strip's upper edge with
        // one pixel to spare.
        foreach (var part in seen) Assert.True(Corner(part.Node, Vector2.Zero).Y <= top + 1, $"The banner covers {part.Node}");
    }

    /// <summary>
    /// The share runs from 0 to 1 across the node, and (0, 1) is the upper left. With size (100,
    /// 40) and a pivot in the middle, that corner is (−50, 20) from the node's origin.
    /// </summary>
    private static Vector2 Corner(Node node, Vector2 share) => Pointer.ToPixels(node.ToWorld(node.Size * (share - node.Pivot)));
}
