using System.Numerics;
using Lumo;

/// <summary>Takes presses inside the circle that fills its node.</summary>
public sealed class SwipeArea(Action pressed) : Component, IPointerDown, ITouchShape
{
    public bool Contains(Vector2 world) => Node.ToLocal(world).Length() < Node.Size.X / 2;

    public void OnPointerDown(Touch touch) => pressed();
}
