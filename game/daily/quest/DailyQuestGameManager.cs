using System.Collections;
using System.Numerics;
using Lumo;
using SkiaSharp;
using v2Gameplay;

/// <summary>The daily quest in a level: it counts words, marks what counts, and notices midnight.</summary>
public sealed class DailyQuestGameManager : SceneSingleton<DailyQuestGameManager>
{
    /// <summary>Game seconds between two looks at the day, and that a clover gets to leave its cell before the mark comes.</summary>
    private const float CheckInterval = 5, CloverTime = 1;

    private DayOfWeek dayOfWeek;

    /// <summary>The day is still the one on which the scene began.</summary>
    private bool iconTimeControl = true;

    /// <summary>Null until the level has ended.</summary>
    public static DailyQuestEndGameButtonScript? dailyQuestInGameButton => GameplayComponentHolder.instance?.endgame?.dailyQuestButton;

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        WordController.instance!.onWordFound += handleWordFound;
        WordController.instance.onWordAppeared += handleWordFound;
        dayOfWeek = Clock.Now.DayOfWeek;
        DailyQuestUtils.ResetDailyQuest();
        if (DailyQuestUtils.DailyQuestControl(PlayerPrefsManager.GetLevel())) StartRoutine(WatchDay());
    }

    private IEnumerator WatchDay()
    {
        while (true)
        {
            yield return Wait.Seconds(CheckInterval);
            CheckDay();
        }
    }

    private void CheckDay()
    {
        iconTimeControl &= Clock.Now.DayOfWeek == dayOfWeek;
        DailyQuestUtils.ResetDailyQuest();
    }

    private void handleWordFound(Word word, SKColor color, bool isMe, bool fromPreview)
    {
        if (!DailyQuestUtils.Count(DailyQuestType.WORD)) return;
        if (Array.Find(word.cells, static cell => cell.hadClover) is { } clovered) Invoke(() => SetWordGainAnim(clovered), CloverTime);
        else SetWordGainAnim(word.cells[word.cells.Length / 2]);
    }

    /// <summary>Lets "+1" with the quest's icon rise from a cell.</summary>
    private void SetWordGainAnim(Cell cell)
    {
        if (!iconTimeControl || !DailyQuestUtils.Wants(DailyQuestType.WORD)) return;
        var place = cell.bg.Position + new Vector2(cell.bg.Position.X <= 0 ? 0.25f : -0.25f, 0.3f);
        var scale = Math.Clamp(cell.Node.Size.X / 80, 0.6f, 1);
        var mark = new Node("QuestMark", Rect.Centre(122, 60))
        {
            new Shape(new Surface(Look.Set.Header) { Rim = new(Look.White, 3) }, Shape.Pill),
            new Row { Gap = 8, Along = 0.5f },
            Inline.Icon(DailyQuestUtils.Icon, 44),
            Inline.Text(Look.Heading.In(Look.White), "+1"),
        };
        GameplayComponentHolder.instance!.Node.Add(mark);
        (mark.Position, mark.Scale) = (place, default);
        new Sequence(mark)
            .At(0.3f, mark.ScaleTo(scale, 0.25f).Ease(Ease.OutBack))
            .At(0.3f, mark.MoveTo(place + new Vector2(0, 0.5f), 1.1f))
            .At(1.1f, mark.FadeTo(0, 0.3f))
            .Then(mark.Destroy);
    }

    /// <summary>The end-of-level screen has come.</summary>
    public void SetEndGameDailyQuestIcon()
    {
        // Yesterday's count must not meet today's target, however short the new day has been.
        CheckDay();
        if (iconTimeControl && StandardPlayerPrefsManager.GetFirstDailyPopupShown() && DailyQuestUtils.IsUnderWay()) dailyQuestInGameButton?.OpenIcon();
    }
}
