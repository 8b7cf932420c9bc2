using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;
using static PlayerPrefsManager;

/// <summary>
/// The package that a caught butterfly leaves in the title's place. It counts down in every level, then waits to be opened,
/// and is lost if the player stays away too long. All of it is stored: the next level, or the next start, goes on with it.
/// </summary>
public sealed class ButterflyRewardController : Component
{
    /// <summary>Seconds added to every countdown for the butterfly's flight.</summary>
    private const int butterflyFlyingTime = 3;

    /// <summary>The countdown is stored at each multiple of these seconds.</summary>
    private const int SaveInterval = 3;

    private const int TimeStep = 5;

    /// <summary>Seconds that a ready package has waited when that is reported.</summary>
    private const int ShortWait = 120, LongWait = 300;

    /// <summary>A package has been opened since the last level's end.</summary>
    public static bool rewardCollectedForRateUs;

    private ButterflyPackage _package = null!;

    /// <summary>Seconds left on the countdown, and those that the ready package has waited.</summary>
    private float _remainingTime, _rewardEventTime;

    /// <summary>The countdown has run in this level, and so ends with a sound.</summary>
    private bool playEndAudio;

    private bool _paused;

    /// <summary>The seconds shown.</summary>
    public int remainingTime;

    public bool timerActive, rewardReady;

    /// <summary>This level has, or has had, a package: no further butterfly comes.</summary>
    public bool waitingForRewardTimer;

    /// <summary>What the player sees of it.</summary>
    public Node Area => _package.Node;

    /// <summary>Where a caught butterfly flies.</summary>
    public Node SetPoint => _package.packageImage;

    private static ButterflyParameters Normal => RemoteClasses.instance.butterflyParameters;

    private static LevelTitle Title => GameplayComponentHolder.instance!.levelTitle;

    private static bool WasAwayTooLong => Normal.backgroundTime > 0 && (Clock.UtcNow - GetLastActiveTime()).TotalSeconds > Normal.backgroundTime;

    protected override void OnBuild() =>
        Node.Add(new Node("ButterflyReward", Rect.Centre(ButterflyPackage.Width, ButterflyPackage.Height)) { (_package = new(OnClickRewardUI)) }.Hidden());

    // ---- coming and going --------------------------------------------------------------------------------------

    protected override void OnCreate()
    {
        if (WasAwayTooLong) Expire();
        else if (GetButterflyRewardTime() > 0 || ButterflyRewardReady.On) StartCountdown(GetButterflyRewardTime());
    }

    protected override void OnPause(bool paused)
    {
        if (paused) NoteActivity();
        _paused = paused;
        if (paused || !WasAwayTooLong) return;
        if (timerActive || rewardReady) HidePackage();
        Expire();
    }

    protected override void OnDisable() => NoteActivity();

    /// <summary>Also while a package waits, so that after a crash the time away doesn't count from the level's start.</summary>
    private void NoteActivity()
    {
        if (!_paused) SaveLastActiveTime(Clock.UtcNow);
    }

    private void Expire()
    {
        waitingForRewardTimer = false;
        if (ButterflyTimerStarted.On)
        {
            DecreaseButterflyWaitingTime();
            Report("butterfly_expired");
        }
        Clear();
    }

    private void Clear()
    {
        timerActive = rewardReady = false;
        ButterflyTimerStarted.Value = ButterflyRewardReady.Value = 0;
        SaveButterflyRewardTime(0);
        SetButterflyRewardEventTime(0);
    }

    private static void Report(string name) =>
        Analytics.LogEvent(name + ButterflyKind.Current.Suffix, new EventParam("time", ButterflyInitialWaitingTime.Value));

    // ---- the countdown -----------------------------------------------------------------------------------------

    /// <summary>A butterfly has been caught.</summary>
    public void SetTimer()
    {
        var seconds = Math.Max(0, DrawWaitingTime());
        ButterflyInitialWaitingTime.Value = seconds;
        ButterflyTimerStarted.Value = 1;
        SaveButterflyRewardTime(seconds + butterflyFlyingTime);
        NoteActivity();
        StartCountdown(seconds + butterflyFlyingTime);
    }

    /// <summary>The first package is quick. Where packages can expire, each one that was opened makes the next one slower.</summary>
    private static int DrawWaitingTime()
    {
        var (normal, gold) = (Normal, RemoteClasses.instance.goldenButterflyParameters);
        var (first, golden) = (!ButterflyFirst.On, ButterflyKind.Current.Golden);
        var factor = golden ? gold.timeMultiplier : 1;
        if (normal.backgroundTime <= 0)
            return !first ? Draw(normal.minRewardTimeT1, normal.maxRewardTimeT1) : golden ? gold.firstTimeT1 : normal.firstTimeT1;
        var seconds = !first ? Draw(normal.minRewardTimeT2, normal.maxRewardTimeT2) : golden ? gold.firstTimeT2 + butterflyFlyingTime : normal.firstTimeT2;
        var extra = GetButterflyWaitingTime();
        return golden ? TimeStep * (int)MathF.Round((seconds + factor * extra) / TimeStep) : seconds + extra;

        int Draw(int min, int max) => BrioUtils.GetRandomByStep((int)(factor * min), (int)(factor * max), TimeStep);
    }

    private void StartCountdown(int seconds)
    {
        _remainingTime = remainingTime = seconds;
        timerActive = waitingForRewardTimer = true;
        _package.ShowTime(seconds);
        EnableButton();
    }

    protected override void OnUpdate()
    {
        if (rewardReady) CountWait();
        else if (timerActive) CountDown();
    }

    private void CountDown()
    {
        _remainingTime -= Clock.Delta;
        var seconds = Math.Max(0, (int)MathF.Round(_remainingTime));
        if (seconds == remainingTime && seconds > 0) return;
        _package.ShowTime(remainingTime = seconds);
        playEndAudio |= seconds > SaveInterval;
        if (seconds % SaveInterval != 0) return;
        SaveButterflyRewardTime(seconds);
        NoteActivity();
        if (seconds > 0) return;
        (timerActive, rewardReady) = (false, true);
        ButterflyRewardReady.Value = 1;
        _rewardEventTime = GetButterflyRewardEventTime();
        _package.ShowReady(celebrate: playEndAudio);
    }

    private void CountWait()
    {
        var before = (int)_rewardEventTime;
        var seconds = (int)(_rewardEventTime += Clock.Delta);
        if (seconds == before) return;
        SetButterflyRewardEventTime(seconds);
        if (seconds % SaveInterval == 0) NoteActivity();
        if (before < LongWait && seconds >= LongWait) Analytics.LogEvent("butterfly_reward_wait_5_min");
        else if (before < ShortWait && seconds >= ShortWait) Analytics.LogEvent("butterfly_reward_wait_2_min");
    }

    // ---- the package -------------------------------------------------------------------------------------------

    /// <summary>A level begins: a package from before stands in for its title.</summary>
    public void ShowWaitingPackage()
    {
        if (!timerActive && !rewardReady) return;
        Title.levelTitleEnable = false;
        Title.Node.Alpha = 0;
        Area.Active = true;
    }

    /// <summary>The caught butterfly has arrived. After the level's end its package waits for the next one.</summary>
    public void ShowPackage()
    {
        if ((timerActive || rewardReady) && !GameController.instance!.levelFinished) AnimController.instance!.ShowButterflyrewardUI();
    }

    private void HidePackage()
    {
        _package.Hide();
        ShowLevelText();
    }

    public static void ShowLevelText() => Title.Node.FadeTo(1, 1).Delay(1);

    public void EnableButton() => _package.collectButton.interactable = true;

    public void OnClickRewardUI()
    {
        if (RocketController.animating || ConnectionManager.instance.ShouldPunishUser(PunishmentType.BUTTERFLY)) return;
        if (rewardReady) CreateGiftPopup();
        else if (timerActive)
        {
            _package.Refuse();
            InfoMessageController.instance.DisplayMessage(InfoMessageType.BUTTERFLYTIMER, "");
        }
    }

    private void CreateGiftPopup()
    {
        rewardCollectedForRateUs = true;
        Report("butterfly_opened");
        if (Normal.backgroundTime > 0) IncreaseButterflyWaitingTime();
        Clear();
        ButterflyFirst.Value = 1;
        new ButterflyGiftBoxController(ButterflyKind.Current.Golden).ShowBox(SetPoint);
        HidePackage();
    }
}
