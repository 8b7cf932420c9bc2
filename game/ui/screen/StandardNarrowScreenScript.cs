using Lumo;

/// <summary>Makes its object smaller on screens narrower than 9:16. Only its static members are called.</summary>
public sealed class StandardNarrowScreenScript : Component
{
    private const float Standard = 0.5625f;

    /// <summary>The screen's width by its height, measured against 9:16: less than 1 is narrower.</summary>
    public static float GetRatio() => Stage.Pixels.X / Stage.Pixels.Y / Standard;

    /// <summary>Boards and clue cards choose their layout by it.</summary>
    public static ScreenType GetScreenType() => GetRatio() switch
    {
        < 0.99f => ScreenType.NARROW,
        > 1.1f => ScreenType.WIDE,
        _ => ScreenType.STANDARD,
    };

    private bool _smaller;

    protected override void OnEnable()
    {
        Stage.Resized += Fit;
        Fit();
    }

    protected override void OnDisable() => Stage.Resized -= Fit;

    // On other screens its size is not touched, unless it has to come back from a narrow one.
    private void Fit()
    {
        var narrow = GetRatio() < 1;
        if (narrow || _smaller) Node.Scale = new(Math.Min(1, GetRatio()));
        _smaller = narrow;
    }
}
