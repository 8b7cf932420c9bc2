using Brio.Tavik.Tools;

/// <summary>The statistics of the level that the player is at. They are stored as JSON with these names.</summary>
[JsonSerializable]
public sealed class LevelPersistentStatus
{
    /// <summary>A level whose feature is this has not been finished.</summary>
    internal const float Missing = -1000;

    /// <summary>Seconds.</summary>
    public int levelTime;

    public int hintCosts;

    public int sessionCount;

    /// <summary>Right answers among all.</summary>
    public float accuracy;

    public int type;

    public float correctAnswers;

    public float wrongAnswers;

    public int startingSessionCount;

    /// <summary>Counted over all levels ever played, from 1.</summary>
    public int currentPlayingLevel;

    /// <summary>Six times, six hint costs and six accuracies, of the first six levels.</summary>
    public float[] userDifficultySegmentationData = [.. Enumerable.Repeat(Missing, 18)];
}
