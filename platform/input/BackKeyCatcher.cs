namespace Lumo;

/// <summary>Keeps the back key from the scene while it is live. Of several, the one that is drawn on top gets the key.</summary>
/// <param name="pressed">What the key does instead; null: nothing.</param>
public sealed class BackKeyCatcher(Action? pressed = null) : Component
{
    /// <summary>Something stands between the player and the scene, such as the store's sheet, an ad or the notice of an update.</summary>
    public static bool AnyIsLive => Top is not null;

    // Within a layer, what stands later in the tree is drawn later.
    internal static BackKeyCatcher? Top =>
        Stage.Top.All<BackKeyCatcher>().Where(static catcher => catcher.Live).OrderBy(static catcher => LayerOf(catcher.Node)).LastOrDefault();

    internal void Press() => Stage.Guard("The back key", () => pressed?.Invoke());

    // Nobody types into a field that is covered.
    protected override void OnEnable()
    {
        if (Keyboard.Target is { } field && field.Node != Node) field.Leave();
    }

    private static int LayerOf(Node? node) => node is null ? 0 : node.Layer ?? LayerOf(node.Parent);
}
