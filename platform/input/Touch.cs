using System.Numerics;

namespace Lumo;

/// <summary>One press of the pointer, from down to up, in world units.</summary>
public sealed class Touch
{
    /// <summary>Where the pointer is now.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Where it went down.</summary>
    public Vector2 Start { get; internal set; }

    /// <summary>How far it moved with this report.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The topmost node at the press.</summary>
    public Node? Node { get; internal set; }
}
