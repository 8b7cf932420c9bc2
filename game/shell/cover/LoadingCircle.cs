using Lumo;
using SkiaSharp;

/// <summary>A row of tiles that light up one after the other and go out again, while something has to be waited for.</summary>
public sealed class LoadingCircle : Component
{
    private const int Count = 5;
    private const float Side = 48;

    /// <summary>Game seconds from one tile to the next, and for each to change.</summary>
    private const float Next = 0.25f, Change = 0.9f;

    private static readonly SKColor Grey = new(77, 77, 77), Lit = SKColors.White;

    private readonly List<Tween> _changes = [];

    public readonly Shape[] tiles = [.. Enumerable.Range(0, Count).Select(static _ => new Shape(Look.White, 0.24f * Side))];

    protected override void OnBuild()
    {
        Node.Add(new Row { Gap = 16, Along = 0.5f });
        foreach (var tile in tiles) Node.Add(new Node("Tile", Rect.Centre(Side, Side)) { tile });
        enable();
    }

    protected override void OnEnable() => open();

    protected override void OnDisable() => stop();

    /// <summary>The last tile lights up first.</summary>
    public void open() => Turn(Lit, close);

    public void close() => Turn(Grey, open);

    private void Turn(SKColor colour, Action then)
    {
        _changes.RemoveAll(static change => change.Done);
        for (var i = 0; i < tiles.Length; i++) _changes.Add(tiles[^(i + 1)].ColourTo(colour, Change).Delay(i * Next));
        Invoke(then, tiles.Length * Next);
    }

    public void stop()
    {
        CancelInvoke(open);
        CancelInvoke(close);
        enable();
    }

    /// <summary>All tiles go out at once.</summary>
    public void enable()
    {
        foreach (var change in _changes) change.Stop();
        foreach (var tile in tiles) tile.Colour = Grey;
    }
}
