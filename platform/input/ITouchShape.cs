using System.Numerics;

namespace Lumo;

/// <summary>A touch target whose area is not its node's rectangle.</summary>
public interface ITouchShape : ITouchTarget
{
    bool Contains(Vector2 world);
}
