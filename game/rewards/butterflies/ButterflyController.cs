using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;
using Zelta;
using static SpecialEventController;

/// <summary>
/// A level's butterfly: when it comes, and whether it is caught. It lands on the top clue card; spelling that card's answer
/// catches it, and leaving the card or waiting too long lets it go. Each butterfly has one result.
/// </summary>
public sealed class ButterflyController : Component
{
    /// <summary>Game seconds from the level's start to its roll.</summary>
    private const float RollDelay = 3;

    /// <summary>It comes when two words are left at the latest.</summary>
    private const int FewestWordsLeft = 2;

    private const int RewardStep = 5;

    /// <summary>Where it sits, over the clue cards.</summary>
    public required Node butterflyCardHolder;

    public required ButterflyRewardController butterflyRewardController;

    public ButterflyAnimationController? createdButterfly;

    public bool isButterflyWaitingOnCard;

    private QuestionCard? currentQuestion;
    private bool creationEnabled, created;

    /// <summary>It has been caught, has escaped or was removed.</summary>
    private bool finalized;

    /// <summary>Words found since it came, without catching it.</summary>
    private int failCount;

    public static ButterflyTypes currentButterflyType
    {
        get => (ButterflyTypes)PlayerPrefsManager.ButterflyType.Value;
        set => PlayerPrefsManager.ButterflyType.Value = (int)value;
    }

    private static QuestionCard? TopCard => v2Gameplay.BoardController.questionManager?.GetCurrentQuestionCardObject();

    // ---- whether and when it comes -----------------------------------------------------------------------------

    protected override void OnStart()
    {
        SpecialEventController.instance.isProgressiveLevel = GameController.OwnProgress;
        if (Scheduled() is not null) Invoke(RollDice, RollDelay);
    }

    private static ButterflyTypes? Scheduled() => SpecialEventController.instance.GetEvent(PlayerPrefsManager.GetLevel()) switch
    {
        EventTypes.Butterfly => ButterflyTypes.Normal,
        EventTypes.GoldenButterfly => ButterflyTypes.Golden,
        _ => null,
    };

    /// <summary>Decides whether this level has one. A level rolls once, also across restarts, and not while a package waits.</summary>
    public void RollDice()
    {
        creationEnabled = false;
        var level = PlayerPrefsManager.GetLevel();
        if (created || butterflyRewardController.waitingForRewardTimer) return;
        // Not "at least": a gift code, a cloud save and the endless round lead back to lower levels.
        if (PlayerPrefsManager.GetLastButterflyLevel() == level || level < RemoteClasses.instance.butterflyParameters.firstLevel) return;
        PlayerPrefsManager.SetLastButterflyLevel(level);
        if (Scheduled() is not { } type) return;
        var kind = ButterflyKind.Of(type);
        if (level <= kind.FirstLevel) return;
        creationEnabled = true;
        currentButterflyType = type;
        if (kind.CreationTime > 0) Invoke(Create, kind.CreationTime);
    }

    /// <summary>It comes once few enough words are left; the more the player catches, the sooner.</summary>
    public void OnWordFound()
    {
        var threshold = Math.Max(FewestWordsLeft, (int)PlayerPrefsManager.GetButterflyWordTreshold());
        if (creationEnabled && GameController.instance!.LeftWordCount() <= threshold) Create();
    }

    private void Create()
    {
        if (created || GameController.game!.mode != GameMode.NORMAL || GameController.instance!.levelFinished) return;
        created = true;
        PlayerPrefsManager.SetButterflyInterstitialBonus(0);
        createdButterfly = new(ButterflyKind.Current);
        butterflyCardHolder.Add(new Node("butterfly", Rect.Fill) { createdButterfly });
        createdButterfly.StartFlying();
        Analytics.LogEvent("butterfly_appeared" + ButterflyKind.Current.Suffix);
        ConnectionManager.instance.ResetButterflyLogged();
    }

    protected override void OnUpdate()
    {
        if (finalized || isButterflyWaitingOnCard || createdButterfly is not { isAnimFinished: true }) return;
        // A card that crossing words have solved is about to be taken away.
        if (TopCard is { questionData.releatedWord.found: false } card) SetQuestionCard(card);
    }

    private void SetQuestionCard(QuestionCard card)
    {
        currentQuestion = card;
        isButterflyWaitingOnCard = card.hasButterfly = true;
        var seconds = ButterflyKind.Current.WaitingTime;
        createdButterfly!.Sit(seconds);
        Invoke(Failed, seconds);
    }

    // ---- its result --------------------------------------------------------------------------------------------

    /// <summary>A word is found. For the level's last word this runs after the controller was destroyed.</summary>
    /// <param name="card">The top card.</param>
    /// <param name="isMe">The player, or the player's hint, has completed it.</param>
    public void CheckButterflyFound(QuestionCard? card, bool isMe)
    {
        if (!created || finalized) return;
        if (card is { hasButterfly: true })
        {
            if (isMe) Success();
            else Failed();
        }
        else if (++failCount == ButterflyKind.Current.FailCount) Failed();
    }

    /// <summary>The player turns to another card: a butterfly on this one escapes.</summary>
    public void LeaveCard()
    {
        if (TopCard is { hasButterfly: true }) Failed();
    }

    public void Failed()
    {
        if (!Finish()) return;
        createdButterfly!.StartEscape();
        Analytics.LogEvent("butterfly_missed" + ButterflyKind.Current.Suffix);
        PlayerPrefsManager.ButterflyFail();
    }

    private void Success()
    {
        if (!Finish()) return;
        var kind = ButterflyKind.Current;
        PlayerPrefsManager.ButterflyRewardAmount.Value = BrioUtils.GetRandomByStep(kind.MinReward, kind.MaxReward, RewardStep);
        butterflyRewardController.SetTimer();
        Analytics.LogEvent("butterfly_catch" + kind.Suffix);
        PlayerPrefsManager.ButterflySuccess();
        DailyQuestUtils.Count(DailyQuestType.BUTTERFLY);
        GameplayComponentHolder.instance!.levelTitle.Node.FadeTo(0, 1).Delay(1);
        createdButterfly!.StartFlyToUI(butterflyRewardController.SetPoint, butterflyRewardController.ShowPackage);
    }

    /// <summary>Takes it off its card; false if there is none, or it has had its result.</summary>
    private bool Finish()
    {
        if (!created || finalized) return false;
        finalized = true;
        isButterflyWaitingOnCard = false;
        if (currentQuestion is not null) currentQuestion.hasButterfly = false;
        return true;
    }

    /// <summary>Something takes the screen: a butterfly that is still free goes without a result. One that was caught flies on to its package.</summary>
    public void RemoveAllButterfly()
    {
        if (Finish()) createdButterfly!.Node.Destroy();
    }

    public void EnableButterflyRewardButton() => butterflyRewardController.EnableButton();
}
