namespace Lumo;

/// <summary>Keeps the back key from the scene while it is live, for a panel that covers everything. The one that came last gets it.</summary>
/// <param name="pressed">What the key does instead; null: nothing.</param>
public sealed class BackKeyCatcher(Action? pressed = null) : Component
{
    private static readonly List<BackKeyCatcher> Catchers = [];

    internal static BackKeyCatcher? Top => Catchers.LastOrDefault();

    internal void Press() => Stage.Guard("The back key", () => pressed?.Invoke());

    protected override void OnEnable() => Catchers.Add(this);

    protected override void OnDisable() => Catchers.Remove(this);
}
