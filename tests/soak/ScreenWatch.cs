using codesubmodule;
using DailyCalendar._Scripts;
using Lumo;
using v2Gameplay;
using static MainTutorialController;

/// <summary>Looks at every frame: notes what interrupts the player and what is new, and finds fault with popups and dims.</summary>
internal sealed class ScreenWatch
{
    public const int MostInARow = 2;

    /// <summary>Seconds for which a board or the menu has to be free to end a row of popups.</summary>
    public const float Breath = 1.5f;

    /// <summary>Seconds for which a dim may outlast its popup; longer if the popup's prizes still fly in front of it.</summary>
    private const float FadeTime = 1, FlightTime = 3;

    /// <summary>Seconds after which a popup has arrived.</summary>
    private const float ArrivalTime = 1;

    private const string Wheel = "prize wheel", Ad = "interstitial";

    /// <summary>What shows that the player has met a feature. False: its level is up to the clock or to the player, not to the game.</summary>
    public static readonly (string Name, bool ByLevel, Func<bool> Met)[] Features =
    [
        ("swiping", true, static () => MainTutorialController.instance is { wordTutorialOpen: true }),
        ("accents", true, Shows<AccentPopup>),
        ("shuffle", true, static () => Done(Tutorials.ShuffleTutorial)),
        ("map", false, Shows<SetTutorialPopup>),
        ("hint", true, static () => Done(Tutorials.HintTutorial)),
        ("welcome gift", true, Shows<WelcomeGiftPopupScript>),
        ("gift of the set", true, static () => EndGameDPController.instance is { giftReady: true }),
        ("rockets", true, Shows<RocketTutorialPopupScript>),
        ("butterfly", true, static () => Butterfly == ButterflyTypes.Normal),
        ("golden butterfly", true, static () => Butterfly == ButterflyTypes.Golden),
        ("hammer", true, static () => Done(Tutorials.HammerTutorial)),
        ("bonus word", true, static () => Newcomer.BoardIsFree && GameController.game!.words.Exists(static word => word.rawBonus)),
        ("daily quest", true, Shows<DailyQuestPopupScript>),
        ("reminders", true, Shows<NotificationPopupScript>),
        ("gifts for ads", true, static () => Newcomer.BoardIsFree && RewardRun.OfferStands),
        ("hint for an ad", false, static () => GameplayComponentHolder.instance?.hintButton.Node.Get<VideoHintController>() is { videoHintAvailable: true }),
        ("banner", true, static () => Stage.BottomRoom > 0),
        (Ad, true, static () => AdRun.Showing is not null),
        ("starter pack", true, Shows<StarterPackPopupScript>),
        ("no ads", false, Shows<RemoveAdsPopupScript>),
        ("coin refill", false, Shows<CoinRefillPopupScript>),
        (Wheel, false, static () => WheelIsOpen),
        ("calendar", false, static () => Shows<DailyMetaTutorialPopupScript>() || DailyMetaController.instance is { Live: true }),
        ("weekend", false, Shows<WeeklyEventIntroductionPopupScript>),
        ("club", false, Shows<ProPopupStandardScript>),
    ];

    private readonly MonthDiary _diary;

    /// <summary>What has come by itself since the player could last do something.</summary>
    private readonly List<string> _row = [];

    private object[] _open = [];
    private float _sinceChange, _free, _bareDim, _dimMayStay;

    public ScreenWatch(MonthDiary diary)
    {
        _diary = diary;
        Stage.FrameEnded += Look;
    }

    /// <summary>The wheel opens because the player has pressed its button.</summary>
    public bool AskedForWheel { get; set; }

    public static bool WheelIsOpen => FortuneWheelHelper.instance?.newWheel is { isActive: true };

    private static ButterflyTypes? Butterfly =>
        GameController.instance?.butterflyController is { createdButterfly: not null } ? ButterflyController.currentButterflyType : null;

    private static IEnumerable<Popup> Popups =>
        (PopupManager.instance.scaleHelper?.Children ?? []).Select(static child => child.Get<Popup>()).OfType<Popup>().Where(static popup => popup.Live);

    private static bool Shows<T>() where T : Popup => PopupManager.instance.TopPopup is T;

    private void Look()
    {
        if (Scenes.Active is not (GameScene.Name or MenuScene.Name)) return;
        foreach (var (name, _, met) in Features)
            if (!_diary.Introductions.Exists(sight => sight.What == name) && met()) _diary.Introductions.Add(_diary.Seen(name));

        var open = Open().ToArray();
        foreach (var thing in open.Except(_open)) Arrived(thing, open);
        var before = open.SequenceEqual(_open) ? _sinceChange : 0;
        (_open, _sinceChange) = (open, before + Clock.RealDelta);
        if (open is [.., Popup top] && (before == 0 || before < ArrivalTime && _sinceChange >= ArrivalTime)) TryToPressThrough(top);

        _free = open.Length == 0 && (Newcomer.BoardIsFree || Newcomer.MenuIsFree) ? _free + Clock.RealDelta : 0;
        if (_free >= Breath) _row.Clear();
        _bareDim = open.Length == 0 && IsDimmed() ? _bareDim + Clock.RealDelta : 0;
        if (_bareDim == 0) _dimMayStay = FadeTime;
        else if (Popups.Any()) _dimMayStay = FlightTime;
        if (_bareDim > _dimMayStay) _diary.Fault($"A dim without a popup in {Player.Waiting()}");
    }

    /// <summary>All that has the screen for itself, from the lowest up.</summary>
    private static IEnumerable<object> Open()
    {
        if (WheelIsOpen) yield return Wheel;
        if (EndGameDPController.instance is { Live: true, claimControl: false } and ({ giftReady: true } or { bgReady: true }) and var end) yield return end;
        if (CalendarRun.Choice is { } categories) yield return categories;
        foreach (var popup in Popups.Where(static popup => !popup.Closing)) yield return popup;
        if (AdRun.Showing is not null) yield return Ad;
    }

    /// <summary>By the scene's dim, or by one that a popup has brought along.</summary>
    private static bool IsDimmed() => PopupManager.instance is { fadePanel.Active: true }
        || PopupManager.instance.scaleHelper?.All<Dim>().Any(static dim => dim is { Live: true, Node.Alpha: > 0.5f }) == true;

    private void Arrived(object thing, object[] open)
    {
        if (open.Length > 1 && !MayOverlap(open)) _diary.Fault($"On top of each other: {string.Join(", ", open.Select(NameOf))}");
        if (WasAskedFor(thing)) return;
        if (DailyMetaController.instance is { Live: true } && thing is not (Ad or CalendarTutorialPopup)) _diary.Fault($"{NameOf(thing)} over the calendar");
        _row.Add(NameOf(thing));
        _diary.Interruptions.Add(_diary.Seen((_row.Count > 1 ? "> " : "") + NameOf(thing)));
        if (_row.Count > MostInARow) _diary.Fault($"In a row: {string.Join(", ", _row)}");
    }

    /// <summary>
    /// A quest's reward is unpacked over the quest, an interstitial doesn't wait for a level's gift or card, and the wheel's gift
    /// ends with the club's offer.
    /// </summary>
    private static bool MayOverlap(object[] open) =>
        open is [DailyQuestPopupScript, BaseRewardAnimationScript] or [EndGameDPController, Ad] or [Wheel, ProPopupStandardScript];

    /// <summary>It answers the player's own tap, or is a step of a screen that the player has come to.</summary>
    private bool WasAskedFor(object thing) => thing switch
    {
        Wheel => AskedForWheel,
        DailyQuestPopupScript => DailyQuestUtils.IsRewardWaiting,
        _ => thing is EndGameDPController or QuestionSelectionObjectStore or BaseRewardAnimationScript or GiftBoxPopup or GiftPop
            or BonusWordPopupController or WeeklyEventProgressPopup or RocketShopPopupScript or DailyMetaEndGamePopup,
    };

    private static string NameOf(object thing) => thing switch
    {
        string name => name,
        TutorialPopupScript => "tutorial of " + (Scenes.Root!.All<Button>().FirstOrDefault(static button => button.Live && IsLifted(button.Node))?.Node.Name ?? "swiping"),
        _ => thing.GetType().Name,
    };

    private static bool IsLifted(Node? node) => node is not null && (node.Layer is > DrawOrder.Dim and < DrawOrder.Popup || IsLifted(node.Parent));

    /// <summary>Nothing beside a popup answers a finger, but for what it explains and has lifted.</summary>
    private void TryToPressThrough(Popup popup)
    {
        var explains = popup is TutorialPopupScript or DailyMetaTutorialPopupScript or BonusWordPopupController;
        var buttons = Scenes.Root!.All<Button>().Where(static button => button is { Live: true, Usable: true } and not BrioButton { interactable: false });
        var letters = v2Gameplay.WheelController.instance?.letters ?? [];
        foreach (var node in buttons.Select(static button => button.Node).Concat(letters.Select(static letter => letter.Node)))
            if (node.GetInParents<Popup>() != popup && Player.OnTop(node) && !(explains && IsLifted(node)))
                _diary.Fault($"{node} can be pressed through the dim of {NameOf(popup)}");
    }
}
