/*
 * Decides at the start whether this level may offer a hint for a video, then waits until the delay
 * is over and a video is ready before it lights a small button. A tap shows the video, and only
 * its success puts the offer out and hands over the hint. The flag videoHintAvailable joins these
 * steps: it is set on lighting, cleared on use, and checked both before and after the video.
 */
using System.Collections;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Lumo;

/// <summary>Offers a hint for watching a video, once a level: the offer lights up on the hint button when a video is ready.</summary>
public sealed class VideoHintController : Component
{
    private const string Lit = "Hintmorph_ad", Unlit = "default";

    private readonly Animator animator = new();
    private Node hintFrame = null!;

    /// <summary>The offer is lit.</summary>
    public bool videoHintAvailable;

    protected override void OnBuild()
    {
        Node.Add(new Node("HintFrame", new(new(0, 1), new(0, 1), new(0.5f), new(6, -6), new(64)))
        {
            new BrioButton(Look.Primary, Watch) { LineIcon = "video", Radius = Shape.Pill }, animator,
        }.Hidden().Out(out hintFrame));
        animator.Clip(Lit, () => new Sequence(hintFrame).Then(hintFrame.ScaleTo(1.25f, 0.25f)).Then(hintFrame.ScaleTo(1, 0.2f)));
        // The frame goes inactive only once it has shrunk, or the shrinking would not be seen.
        animator.Clip(Unlit, () => hintFrame.ScaleTo(0, 0.2f).OnDone(() => hintFrame.Active = false));
    }

    protected override void OnStart()
    {
        if (MayOffer(RemoteClasses.instance.rewardedHintParametes)) StartRoutine(CheckVideoRewarded());
    }

    /// <summary>
    /// The draw comes after the cheaper conditions and runs from 0 to 100, so a chanceRatio of 100
    /// lets every draw pass. A maxRewardedLifetime of 0 means no limit.
    /// </summary>
    private static bool MayOffer(RewardedHintParameters rules) =>
        rules.isActive == 1 && PlayerPrefsManager.GetLevel() >= rules.minLevel
        && (rules.onlyNonPaidUser != 1 || RevenueTracker.GetTotalPurchased() <= 0)
        && Dice.Range(0, 101) <= rules.chanceRatio
        && (rules.maxRewardedLifetime == 0 || Analytics.GetImpressionCount(AdType.Rewarded) < rules.maxRewardedLifetime);

    private IEnumerator CheckVideoRewarded()
    {
        yield return Wait.Seconds(RemoteClasses.instance.rewardedHintParametes.duration);
        while (!Ads.RewardedVideo.IsReady) yield return Wait.Seconds(2);
        activateVideoHint();
    }

    public void activateVideoHint()
    {
        hintFrame.Active = true;
        SoundManager.instance.PlayRewardedHint();
        videoHintAvailable = true;
        animator.Play(Lit);
    }

    private void Watch()
    {
        // The button stays for a moment after the last word.
        if (!videoHintAvailable || v2Gameplay.GameController.instance!.levelFinished) return;
        Ads.RewardedVideo.Show("hint", result =>
        {
            // The result arrives later, when the scene may be gone or the offer already used.
            if (result != RewardedAttemptResult.Success || Destroyed || !videoHintAvailable) return;
            UseRewardedHint();
            GameMenuController.instance!.GetRewardedHint();
        });
    }

    /// <summary>The offer has been taken.</summary>
    public void UseRewardedHint()
    {
        videoHintAvailable = false;
        animator.Play(Unlit);
    }
}
