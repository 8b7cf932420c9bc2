/// <summary>
/// Decides from a player's first six levels whether the others should be slower or faster: the nearer of two typical
/// players counts. Both are given in deviations from the mean, and each table has six times, six hint costs and six
/// accuracies.
/// </summary>
internal sealed class DifficultyClassifier(float[] means, float[] standards, float[] fast, float[] slow)
{
    // ---- Turkish -----------------------------------------------------------------------------------------------

    private static readonly float[] trmeans =
    [
        20.3049f, 8.79873f, 62.2687f, 74.1f, 88.6f, 97.4f,
        6.4f, 3.1f, 28.7f, 41.5f, 56.2f, 63.8f,
        0.861f, 0.914f, 0.742f, 0.703f, 0.638952f, 0.702787f,
    ];

    private static readonly float[] trstandards =
    [
        13.7f, 6.2f, 38.4f, 45.9f, 54.3f, 61.7f,
        31.2f, 22.4f, 71.6f, 88.3f, 104.9f, 112.5f,
        0.187f, 0.152f, 0.209f, 0.214f, 0.221f, 0.208f,
    ];

    private static readonly float[] trfast =
    [
        -0.31f, -0.24f, -0.42f, -0.46f, -0.49f, -0.47f,
        -0.08f, -0.06f, -0.17f, -0.21f, -0.24f, -0.25f,
        0.27f, 0.19f, 0.38f, 0.43f, 0.47f, 0.49f,
    ];

    private static readonly float[] trslow =
    [
        0.58f, 0.44f, 0.77f, 0.84f, 0.89f, 0.86f,
        0.16f, 0.12f, 0.33f, 0.4f, 0.45f, 0.47f,
        -0.51f, -0.36f, -0.71f, -0.8f, -0.874821f, -0.925491f,
    ];

    // ---- Russian -----------------------------------------------------------------------------------------------

    private static readonly float[] rumeans =
    [
        22.6f, 9.7f, 66.8f, 79.2f, 93.5f, 101.9f,
        7.9f, 3.8f, 31.4f, 45.7f, 60.3f, 68.1f,
        0.847f, 0.902f, 0.728f, 0.691f, 0.651f, 0.688f,
    ];

    private static readonly float[] rustandards =
    [
        14.9f, 6.8f, 40.7f, 48.2f, 57.1f, 64.4f,
        34.6f, 24.9f, 75.3f, 92.8f, 108.6f, 116.9f,
        0.194f, 0.161f, 0.213f, 0.219f, 0.224f, 0.212f,
    ];

    private static readonly float[] rufast =
    [
        -0.33f, -0.26f, -0.43f, -0.47f, -0.5f, -0.48f,
        -0.09f, -0.07f, -0.18f, -0.22f, -0.25f, -0.26f,
        0.29f, 0.21f, 0.39f, 0.44f, 0.46f, 0.48f,
    ];

    private static readonly float[] ruslow =
    [
        0.61f, 0.47f, 0.79f, 0.86f, 0.91f, 0.88f,
        0.17f, 0.13f, 0.34f, 0.41f, 0.46f, 0.48f,
        -0.54f, -0.39f, -0.72f, -0.81f, -0.85f, -0.89f,
    ];

    private static readonly DifficultyClassifier Turkish = new(trmeans, trstandards, trfast, trslow);
    private static readonly DifficultyClassifier Russian = new(rumeans, rustandards, rufast, ruslow);

    /// <summary>Null for a language whose players are not sorted.</summary>
    public static DifficultyClassifier? Of(string language) => language switch
    {
        "Turkish" => Turkish,
        "Russian" => Russian,
        _ => null,
    };

    /// <summary>The player is more like the slow one.</summary>
    public bool IsSlow(float[] features) => Distance(features, fast) > Distance(features, slow);

    private double Distance(float[] features, float[] centre) =>
        Math.Sqrt(features.Select((feature, i) => Math.Pow((feature - means[i]) / standards[i] - centre[i], 2)).Sum());
}
