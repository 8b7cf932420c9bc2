using System.Numerics;
using Lumo;
using v2Gameplay;

/// <summary>The weekend event in a level: it lays the clovers, counts those that are found, and keeps the event's buttons true.</summary>
public sealed class WeeklyEventGameManager : SceneSingleton<WeeklyEventGameManager>
{
    /// <summary>The same level always gets its clovers on the same cells.</summary>
    private const int Seed = int.MaxValue;

    private const int FewestClovers = 2, MostClovers = 5;

    /// <summary>Game seconds until a found clover starts, and world units that it flies in one.</summary>
    private const float FlightDelay = 0.6f, FlightSpeed = 6.4f;

    private int _flying;

    /// <summary>The event whose clovers lie on the board; null if none do.</summary>
    private int? _placedFor;

    /// <summary>Clovers found in this level. The saved number can't say that at its end, where it is the next level's already.</summary>
    private int _levelClovers;

    public bool IsCloverAnim => _flying > 0;

    /// <summary>Game seconds of the last clover's flight.</summary>
    public float AnimTime { get; private set; }

    /// <summary>The end screen's button while it is shown.</summary>
    public WeeklyEventGameButtonController? LevelEndIcon { get; private set; }

    /// <summary>A prize waits behind the end screen's button, and that has not been explained.</summary>
    public bool IsTutorialDue => LevelEndIcon is not null && Data.Progress.IsRewardReady && PlayerPrefsManager.GetWeeklyGameTutorialOpened() == 0;

    private static WeeklyEventData Data => WeeklyEventData.Instance;

    private static WeeklyEventInGameButtonController InGameButton => GameplayComponentHolder.instance!.eventInGameButton;

    protected override void OnCreate()
    {
        instance = this;
        Data.Init(fetch: true);
        Data.TimeLeftChanged += TimeChanged;
    }

    protected override void OnDestroy() => Data.TimeLeftChanged -= TimeChanged;

    protected override void OnUpdate() => Data.CalculateTime(isInMenu: false);

    protected override void OnFocus(bool focused)
    {
        if (!focused) return;
        Data.Init(fetch: false);
        FollowState();
    }

    private void TimeChanged(TimeSpan left, string text) => FollowState();

    /// <summary>Nothing of an event stays in sight once it is over or all its prizes are taken.</summary>
    private void FollowState()
    {
        if (Data.State == WeeklyEventStates.ACTIVE && (_placedFor ?? Data.EventId) == Data.EventId)
        {
            LevelEndIcon?.Refresh();
            return;
        }
        if (_placedFor is not null) CloverClear();
        InGameButton.Node.Active = false;
        LevelEndIcon?.Node.Active = false;
        LevelEndIcon = null;
    }

    /// <summary>A prize has been collected.</summary>
    public void RefreshButtons()
    {
        FollowState();
        InGameButton.SetProgressBar();
        LevelEndIcon?.SetProgressBar();
    }

    public void InstantiateLevelEndIcon()
    {
        // Not after the level at whose end it was introduced: that names the next level's end.
        var isNew = PlayerPrefsManager.GetTotalPlayedLevelCount() + 2 == PlayerPrefsManager.GetWeeklyEventPopupOpenLevel(Data.EventId);
        if (Data.State != WeeklyEventStates.ACTIVE || isNew || GameplayComponentHolder.instance!.endgame?.weeklyEventBrioButton is not { } button) return;
        LevelEndIcon = button;
        button.Refresh();
        button.SetCloverNumber(_levelClovers);
        button.Node.Active = true;
    }

    // ---- laying clovers ----------------------------------------------------------------------------------------

    /// <summary>The event runs and has been introduced, and this is no daily puzzle.</summary>
    public static bool RunsIn(GameMode mode) => Data.State == WeeklyEventStates.ACTIVE && mode != GameMode.DAILY;

    /// <summary>A level that is started again gets as many places as before; those that were uncovered meanwhile stay empty.</summary>
    public void PlaceClovers(Level level)
    {
        _placedFor = Data.EventId;
        _levelClovers = GameController.OwnProgress ? PlayerPrefsManager.GetLevelCloverNumber() : 0;
        var (number, language) = (PlayerPrefsManager.GetTotalPlayedLevelCount() + 1, PlayerPrefsManager.GetLang());
        var again = number == PlayerPrefsManager.GetLastCloverLevel();
        if (again && PlayerPrefsManager.GetLastWeeklyEventLanguage() is { Length: > 0 } before && before != language) return;
        var places = ChooseCells(level.words, again ? PlayerPrefsManager.GetLastCloverPlaceNumber() : DrawCount());
        foreach (var cell in places)
            if (!cell.found && !cell.hinted) CreateClover(cell);
        PlayerPrefsManager.SetLastCloverLevel(number);
        PlayerPrefsManager.SetLastWeeklyEventLanguage(language);
        if (!again) PlayerPrefsManager.SetLastCloverPlaceNumber(places.Count);
    }

    private static int DrawCount() => (WeeklyEventData.Parameters.cloverNumber ?? "").Split('-') is [var fewest, var most, ..]
        ? Dice.Range(ContentJson.Whole(fewest, FewestClovers), ContentJson.Whole(most, MostClovers) + 1)
        : Dice.Range(FewestClovers, MostClovers + 1);

    /// <summary>At most one cell a word, and no two that touch. Neither the clues' order nor what is solved changes the choice.</summary>
    private static List<Cell> ChooseCells(List<Word> words, int count)
    {
        List<Word> candidates = [.. words.Where(static word => !word.rawBonus)
            .OrderBy(static word => word.questionId).ThenBy(static word => word.word, StringComparer.Ordinal)];
        BrioUtils.ShuffleList(candidates, Seed);
        List<Cell> places = [];
        foreach (var word in candidates)
            if (places.Count < count && word.GetAvailableCloverCell(Seed) is { } cell && !places.Exists(other => Touch(cell, other)))
                places.Add(cell);
        return places;

        static bool Touch(Cell one, Cell other) => Math.Abs(one.x - other.x) <= 1 && Math.Abs(one.y - other.y) <= 1;
    }

    private static void CreateClover(Cell cell)
    {
        var clover = new Node("Clover", Rect.Between(0.1f, 0.1f, 0.9f, 0.9f)) { new Picture(WeeklyEventTheme.Current.Path) };
        cell.bg.Add(clover);
        cell.clovered = true;
        clover.Alpha = 0;
        clover.FadeTo(1, 0.3f).Delay(0.5f);
    }

    private void CloverClear()
    {
        _placedFor = null;
        if (GameController.instance!.levelFinished) return;
        foreach (var cell in GameController.game!.words.SelectMany(static word => word.cells)) cell.ClearClovers();
    }

    // ---- finding them ------------------------------------------------------------------------------------------

    /// <summary>Counts a clover, in the frame in which its word is saved, and flies it to the ring.</summary>
    public void CloverFound(Node clover)
    {
        _levelClovers++;
        if (GameController.OwnProgress) PlayerPrefsManager.SetLevelCloverNumber(_levelClovers);
        PlayerPrefsManager.SetWeeklyEventCurrentCloverCount(Math.Min(Data.Progress.Count + 1, Data.Progress.Thresholds[^1]), Data.EventId);
        SoundManager.instance.CoinGained();
        CloverAnim(InGameButton.slideAnimator!.GetTargetPos(), clover);
    }

    private void CloverAnim(Vector2 target, Node clover)
    {
        var (start, size) = (clover.Position, clover.Size);
        clover.SetParent(GameplayComponentHolder.instance!.Node, keepPlace: false);
        clover.Rect = Rect.Centre(size.X, size.Y);
        (clover.Position, clover.Layer) = (start, DrawOrder.FlyingClover);
        var trail = new Node("Trail", Rect.Centre(0, 0)) { new Trail(WeeklyEventTheme.Current.Shine.Mix(Look.White, 0.7f), size.X * 0.25f, seconds: 0.2f) };
        trail.Layer = DrawOrder.FlyingClover - 1;
        var time = AnimTime = Vector2.Distance(start, target) / FlightSpeed;
        var bend = StandartAnims.Top(start, target, curviness: start.X >= 0 ? -20 : 20);
        _flying++;
        new Sequence(clover)
            .At(0.3f, clover.ScaleTo(1.6f, 0.175f))
            .At(0.475f, clover.ScaleTo(1.28f, 0.125f))
            .At(FlightDelay, SoundManager.instance.WeeklyEventCloverFound)
            .At(FlightDelay, () => clover.Add(trail))
            .At(FlightDelay, StandartAnims.Fly(clover, time, target, bend).Ease(Ease.InOutQuad))
            .At(FlightDelay + time / 2, clover.ScaleTo(0.77f, time / 2))
            .Then(InGameButton.Blink)
            .Then(clover.FadeTo(0, 0.15f))
            .Then(() =>
            {
                _flying--;
                clover.Destroy();
            });
    }
}
