namespace v2Gameplay;

/// <summary>A way to arrange the words of a daily puzzle.</summary>
public abstract class LevelLayout
{
    public abstract void CreateLayout(List<Word> dailyPuzzleWords, float cellSize);
}
