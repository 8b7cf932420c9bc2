using Lumo;

/// <summary>The level map: a row for each section.</summary>
public sealed class SectionDynamicContentScroller : Component
{
    /// <summary>The map takes touches: it is neither opening nor celebrating a set.</summary>
    public bool interactionsEnabled;

    public void DisableInteractions() => interactionsEnabled = false;

    public void EnableInteractions() => interactionsEnabled = true;
}
