namespace Lumo;

/// <summary>A component that arranges its children or sizes its node, before a picture is drawn.</summary>
public abstract class Layout : Component
{
    /// <summary>Sets sizes and places. Children have been arranged before; called again until nothing moves.</summary>
    protected internal abstract void Arrange();

    /// <summary>Arranges a node and all below it at once, for code that needs the sizes now.</summary>
    public static void Now(Node node)
    {
        for (var i = 0; i < node.Children.Count; i++)
            if (node.Children[i].Active) Now(node.Children[i]);
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is Layout { Enabled: true } layout) Stage.Guard(layout, static layout => ((Layout)layout).Arrange());
    }

    /// <summary>Arranges until sizes that depend on each other stand, whether or not a picture is drawn.</summary>
    public static void Settle(Node node)
    {
        for (var pass = 0; pass < 3; pass++) Now(node);
    }
}
