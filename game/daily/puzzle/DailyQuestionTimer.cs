using System.Collections;
using Lumo;
using v2Gameplay;

/// <summary>The clock of a daily game. When it has run out, it offers to go on for an ad.</summary>
public sealed class DailyQuestionTimer : SceneSingleton<DailyQuestionTimer>
{
    /// <summary>The time is up below so many seconds.</summary>
    private const float timeThreshold = 0.05f;

    /// <summary>Each card's bar.</summary>
    public readonly List<TimeBar> dailyQuestionTimerImages = [];

    /// <summary>The whole time and what is left of it, in game seconds.</summary>
    public float dailyQuestionTime, currentLeftTime;

    public bool timerStarted, freezeTime;

    /// <summary>The time has run out and was not given anew.</summary>
    public bool failed;

    protected override void OnCreate() => instance = this;

    protected override void OnStart() => StartRoutine(InitDailyQuestionTimer());

    private IEnumerator InitDailyQuestionTimer()
    {
        yield return Wait.Seconds(2);
        var remote = RemoteClasses.instance.dailyMetaParameters;
        dailyQuestionTime = Math.Max(1, remote.baseTime + GameController.game!.words.Count * remote.wordTime);
        timerStarted = true;
        ResetTimer();
    }

    protected override void OnUpdate()
    {
        if (timerStarted && !failed && !GameController.instance!.levelFinished) MoveTime();
    }

    private void MoveTime()
    {
        if (!freezeTime) currentLeftTime -= Clock.Delta;
        foreach (var bar in dailyQuestionTimerImages) bar.Show(currentLeftTime / dailyQuestionTime, freezeTime);
        if (currentLeftTime >= timeThreshold || PlayerIsBusy) return;
        failed = true;
        PopupManager.instance.OpenDailyTimeIsUpPanel(this);
    }

    /// <summary>What is open over the board is finished first.</summary>
    private static bool PlayerIsBusy =>
        PopupManager.instance.TopPopup is not null || PopupManager.instance.isTimesUpPanelActive || PopupManager.instance.LoadingPanelActive()
        || ObjectHolder.instance!.hintFadePanel!.Active || ShopScript.instance!.isShopPanelOpen;

    public void ResetTimer() => (failed, currentLeftTime) = (false, dailyQuestionTime);

    public void FreezeTime() => freezeTime = true;

    public void UnfreezeTime() => freezeTime = false;
}
