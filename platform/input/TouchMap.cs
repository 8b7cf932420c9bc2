using System.Numerics;

namespace Lumo;

/// <summary>Finds the topmost object that takes touches, in the order in which the painter draws.</summary>
public static class TouchMap
{
    private static Node? _best;
    private static int _bestLayer;

    public static Node? Topmost(Vector2 world)
    {
        _best = null;
        _bestLayer = int.MinValue;
        Look(Stage.Top, world, 0);
        return _best;
    }

    private static void Look(Node node, Vector2 world, int layer)
    {
        if (!node.Active || !node.TakesTouches) return;
        if (node.Clip is not null && !node.Contains(world)) return;
        layer = node.Layer ?? layer;
        // Later ones are drawn over earlier ones of the same layer.
        if (layer >= _bestLayer && Takes(node, world)) (_best, _bestLayer) = (node, layer);
        var children = node.Children;
        for (var i = 0; i < children.Count; i++) Look(children[i], world, layer);
    }

    private static bool Takes(Node node, Vector2 world)
    {
        if (node.BlocksTouches) return node.Contains(world);
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is { Live: true } component and ITouchTarget)
                return component is ITouchShape shape ? shape.Contains(world) : node.Contains(world);
        return false;
    }
}
