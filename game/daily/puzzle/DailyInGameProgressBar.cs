using System.Numerics;
using Lumo;
using v2Gameplay;

/// <summary>How many words of a daily game are found. It stands in the top bar, in the title's place.</summary>
public sealed class DailyInGameProgressBar : Component
{
    /// <summary>Where it waits above the screen.</summary>
    private static readonly Vector2 Above = new(0, 150);

    private readonly Bar progressBar = new(honey: true, groove: Look.Groove with { Fill = Look.White.Faded(0.28f) });
    private Node _pill = null!;
    private int totalWordsInCurrentDailyGame, foundWordsOnCurrentDailyGame;

    public readonly BrioText foundWordsAllWordsText = new(Look.Heading.At(30).In(Look.White)) { Wrap = false };

    private float Share => (float)foundWordsOnCurrentDailyGame / Math.Max(1, totalWordsInCurrentDailyGame);

    protected override void OnBuild() => Node.Add(new Node("Pill", Rect.Centre(236, ShopButton.Height, Above.X, Above.Y))
    {
        new Shape(Look.Set.Glass, Shape.Pill),
        new Node("Bar", Rect.At(22, 22, 126, 20)) { progressBar },
        new Node("Count", Rect.At(152, 12, 72, 40)) { foundWordsAllWordsText },
    }.Out(out _pill));

    protected override void OnStart()
    {
        GameController.instance!.dailyInGameProgressBar = this;
        SetTotalWordsInCurrentGame(GameController.game!.words.Count);
        _pill.MoveAnchoredTo(Vector2.Zero, 0.7f).Delay(1.76f);
    }

    public void SetTotalWordsInCurrentGame(int count)
    {
        (totalWordsInCurrentDailyGame, foundWordsOnCurrentDailyGame) = (count, GameController.game!.words.Count(static word => word.found));
        progressBar.Share = Share;
        ShowCount();
    }

    public void WordFound()
    {
        foundWordsOnCurrentDailyGame++;
        progressBar.FillTo(Share);
        ShowCount();
    }

    private void ShowCount() => foundWordsAllWordsText.SetText($"{foundWordsOnCurrentDailyGame}/{totalWordsInCurrentDailyGame}");

    public void Leave() => _pill.MoveAnchoredTo(Above, 0.3f).Delay(0.6f);
}
