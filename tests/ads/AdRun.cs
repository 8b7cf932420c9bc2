using Brio.Tavik.Core;
using Brio.Tavik.Monetization;
using Lumo;
using Xunit;

/// <summary>Gets a test through the full-screen ads of the local service, in virtual time. The SDK must have started (<see cref="ShellRun"/>).</summary>
internal static class AdRun
{
    /// <summary>"services.json" of a player for whom no ad ever loads.</summary>
    public const string Failing = """{"faults": {"ads": {"fail": true}}}""";

    public const string Offline = """{"online": false}""";

    /// <summary>The ad that covers the screen; null without one.</summary>
    public static FullScreenAd? Showing => Stage.Held ? Stage.Find<FullScreenAd>() : null;

    /// <summary>Watches the ad that the game has just asked for to its end and closes it. The caller has its answer afterwards.</summary>
    public static void Watch()
    {
        var ad = Await();
        while (!ad.Finished) Stage.Frame(0.25f);
        Close(ad);
    }

    /// <summary>Closes the rewarded ad that the game has just asked for before its end. The caller has its answer afterwards.</summary>
    public static void Abort()
    {
        Close(Await());
        LevelRun.Run(1.1f);
    }

    /// <summary>Goes offline or online, and waits until the SDK has noticed and an ad could load.</summary>
    public static void SetOnline(bool online)
    {
        ServiceSettings.Use(online ? "{}" : Offline);
        Assert.True(LevelRun.Until(() => ConnectionListener.Reachable == online && Ads.RewardedVideo.IsReady == online), "The change isn't noticed");
    }

    /// <summary>The first session has no interstitials: stays away for an hour, and has one loaded if the player's level allows it.</summary>
    public static void BeginSecondSession()
    {
        SdkRun.Away(3600);
        LevelRun.Run(1.5f);
    }

    private static FullScreenAd Await()
    {
        Assert.True(LevelRun.Until(static () => Showing is not null, 5), "No ad shows");
        return Showing!;
    }

    private static void Close(FullScreenAd ad)
    {
        Finger.Tap(ad.CloseButton);
        Assert.True(ad.Destroyed, "The ad doesn't close");
        LevelRun.Frame();
    }
}
