using Lumo;
using static RewardRun;

/// <summary>Catches the butterfly of level 13, waits for its package and opens it.</summary>
internal sealed class ButterflyVisit : Visit
{
    protected override int Level => 13;

    // It comes by the clock, and sits for as long as any machine needs.
    protected override void Prepare(string folder) =>
        Remote("butterfly_parameters", """{"creationTimeTreshold":1,"waitingTime":120,"firstTimeT2":5,"minReward":30,"maxReward":35}""");

    protected override void Go()
    {
        Play();
        Until(static () => Scenes.Active == GameScene.Name && Butterflies.isButterflyWaitingOnCard, "the butterfly");
        Photograph("card");
        SwipeAnswer();
        Until(static () => Package.Area.Active && Stage.Find<ButterflyAnimationController>() is null, "the package");
        Photograph("package");
        Until(static () => Package.rewardReady, "the countdown's end");
        var coins = Ask(static () => Coins);
        Tap(static () => Package.Area, "the ready package");
        Until(static () => Stage.Find<Floating>() is not null || Counter == BrioUtils.SeperateThausand(Coins) && !Package.rewardReady, "the prize");
        Photograph("box");
        Until(() => Counter == BrioUtils.SeperateThausand(coins + 30) && Stage.Find<GiftBoxPopup>() is null, "the coins on the counter");
    }
}
