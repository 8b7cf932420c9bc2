using System.Diagnostics.CodeAnalysis;

namespace Lumo;

/// <summary>Small words that views and rules use on nodes and components.</summary>
public static class ObjectExtensions
{
    /// <summary>There is such a node, and it has not been destroyed.</summary>
    public static bool Alive([NotNullWhen(true)] this Node? node) => node is { Destroyed: false };

    /// <summary>There is such a component, and it has not been destroyed.</summary>
    public static bool Alive([NotNullWhen(true)] this Component? component) => component is { Destroyed: false };

    /// <summary>Hands a part of a view that is being written to a field, without leaving the expression.</summary>
    [return: NotNullIfNotNull(nameof(part))]
    public static T Out<T>(this T part, out T field) => field = part;

    /// <summary>The same node, switched off.</summary>
    public static Node Hidden(this Node node)
    {
        node.Active = false;
        return node;
    }

    /// <summary>The same node with some more set on it.</summary>
    public static Node With(this Node node, Action<Node> change)
    {
        change(node);
        return node;
    }
}
