using System.Numerics;

namespace Lumo;

/// <summary>A component that knows how much room its content wants: a text, a row.</summary>
public interface IContent
{
    Vector2 Measure(float maxWidth);
}
