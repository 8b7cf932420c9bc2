using Lumo;

/// <summary>What a view needs of the screen for as long as it is live. The scene's dim and the coin counters follow by themselves.</summary>
public sealed class ScreenNeeds : Component
{
    private static readonly List<ScreenNeeds> Open = [];

    /// <summary>Another view needs something now, or one no longer does.</summary>
    public static event Action? Changed;

    /// <summary>The drawing order of what darkens the scene; 0: it stays bright.</summary>
    public int Dim
    {
        get;
        set
        {
            field = value;
            Tell();
        }
    }

    /// <summary>The drawing order of the coin counter, which takes no taps meanwhile; 0: it stays in its place.</summary>
    public int Coins
    {
        get;
        set
        {
            field = value;
            Tell();
        }
    }

    /// <summary>Where the scene's dim lies; 0 if nobody needs one. A popup over another one brings a dim of its own, so the lowest counts.</summary>
    public static int DimOrder => Open.Select(static view => view.Dim).Where(static order => order > 0).DefaultIfEmpty().Min();

    /// <summary>Where the coins are seen by everyone who needs them; 0 if nobody does.</summary>
    public static int CoinOrder => Open.Select(static view => view.Coins).DefaultIfEmpty().Max();

    protected override void OnEnable()
    {
        Open.Add(this);
        Changed?.Invoke();
    }

    protected override void OnDisable()
    {
        Open.Remove(this);
        Changed?.Invoke();
    }

    private void Tell()
    {
        if (Live) Changed?.Invoke();
    }
}
