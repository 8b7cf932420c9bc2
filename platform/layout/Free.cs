namespace Lumo;

/// <summary>The parent's layout passes over this node; it stands where its own rectangle says.</summary>
public sealed class Free : Component;
