using System.Collections;
using Lumo;

/// <summary>Hides the scene's own interface while the shop is open, and gives it back as it was.</summary>
public sealed class ShopCurtain : Component
{
    private readonly List<(Node Node, float Alpha, bool TakesTouches)> _hidden = [];
    private Routine? _restoring;

    /// <summary>A scene's place for the shop.</summary>
    public static Node MakeHolder() =>
        new Node("ShopHolder", Rect.Fill) { new ShopCurtain(), new ShopScript() }.With(static node => node.Layer = DrawOrder.Shop);

    public void HideScene()
    {
        _restoring?.Stop();
        Restore();
        if (DailyMetaController.instance is { Live: true } calendar)
        {
            calendar.Node.Active = false;
            MenuController.fromDailyMetatoShop = true;
            return;
        }
        var (level, menu) = (ObjectHolder.instance, LumoMainMenuComponentHolder.instance);
        foreach (var part in new[] { level?.environment, level?.gameplayZelta, menu?.widthCanvasGroup, menu?.heightCanvasGroup }.OfType<Node>())
        {
            _hidden.Add((part, part.Alpha, part.TakesTouches));
            (part.Alpha, part.TakesTouches) = (0, false);
        }
    }

    public void ShowScene()
    {
        _restoring = StartRoutine(NextFrame());

        IEnumerator NextFrame()
        {
            yield return null;
            Restore();
        }
    }

    protected override void OnDestroy() => MenuController.fromDailyMetatoShop = false;

    private void Restore()
    {
        if (MenuController.fromDailyMetatoShop && DailyMetaController.instance is { } calendar) calendar.Node.Active = true;
        MenuController.fromDailyMetatoShop = false;
        foreach (var (node, alpha, takesTouches) in _hidden)
        {
            // A fade that was under way has had the last word.
            if (node.Alpha == 0) node.Alpha = alpha;
            node.TakesTouches = takesTouches;
        }
        _hidden.Clear();
    }
}
