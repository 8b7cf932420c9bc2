using Lumo;

/// <summary>Records which section stands at the top of a shop's list as the current screen.</summary>
public sealed class ShopSceneLogger(ScrollArea list, Node offers, Node coins, Node rockets, Node extras) : Component
{
    /// <summary>World units within which a heading counts as being at the top.</summary>
    private const float Distance = 1;

    private readonly (Node Header, SceneLoggerEnum Screen)[] headers =
    [
        (offers, SceneLoggerEnum.SHOPOFFERS), (rockets, SceneLoggerEnum.SHOPROCKETS),
        (coins, SceneLoggerEnum.SHOPCOINS), (extras, SceneLoggerEnum.SHOPEXTRAS),
    ];

    private float _offset;

    private IEnumerable<(float Away, SceneLoggerEnum Screen)> Shown
    {
        get
        {
            var top = (int)list.Node.ToWorld(new(0, list.Node.Size.Y / 2)).Y;
            return headers.Where(static one => one.Header.Active).Select(one => (Math.Abs(top - one.Header.Position.Y), one.Screen));
        }
    }

    public void OnScroll() => LogFirst(Shown.Where(static header => header.Away < Distance));

    public void LogNearest() => LogFirst(Shown.OrderBy(static header => header.Away));

    protected override void OnLateUpdate()
    {
        if (_offset == list.Offset) return;
        _offset = list.Offset;
        OnScroll();
    }

    private static void LogFirst(IEnumerable<(float Away, SceneLoggerEnum Screen)> found)
    {
        foreach (var header in found.Take(1)) SceneLogger.LogScreen(header.Screen);
    }
}
