using Lumo;

/// <summary>The level map's list of sections.</summary>
public sealed class SectionDynamicContentScroller : Component
{
    public void DisableInteractions() { }

    public void EnableInteractions() { }
}
