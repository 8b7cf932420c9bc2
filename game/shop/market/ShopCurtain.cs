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
        var (level, menu) = (ObjectHolder.instance, LumoMainMenuComponentHolder.instance);
        Node?[] parts = DailyMetaController.instance is { Live: true } calendar
            ? [calendar.Node]
            : [level?.environment, level?.gameplayZelta, menu?.widthCanvasGroup, menu?.heightCanvasGroup];
        // Nothing is switched off: that would end its routines half-way.
        foreach (var part in parts.OfType<Node>())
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

    private void Restore()
    {
        foreach (var (node, alpha, takesTouches) in _hidden)
        {
            // A fade that was under way has had the last word.
            if (node.Alpha == 0) node.Alpha = alpha;
            node.TakesTouches = takesTouches;
        }
        _hidden.Clear();
    }
}
